// Questions of the first journey: in the prison, in the tower above it, and at the cell below.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/castle.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/west.hpp"
#include "overworld/answers/readables.hpp"
#include "party/equipment.hpp"
#include "party/keyitems.hpp"
#include "party/party.hpp"
#include "scenes/first_journey/waiting.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Holds conversations as constants: a Dialogue joins a number to an opening, either fixed or
// picked by a function at the time of asking, and in nearly all cases to a handler for the answer.
// The handler gets the answer's index, 0 being the first one listed, and returns the next Talk, or
// nothing when no more is to be said. What must be remembered goes into global::flag, where the
// openings read it back at the next visit. Elevator answers end in ride(), which hands the journey
// over to the controllers.
constexpr int yes = 0;

// --- A small cell --------------------------------------------------------------------------------------------------------------

const Talk cycle = {"cell_moss", {"* (Whatever lives has to eat.^1 Even moss drinks water.)", "* (Carry on the cycle?)"}, {"#Perpetuate", "#Do not"}};
const Talk went_on = {"cell_moss_gone", {"* (The moss is eaten.^1 The cycle goes on^1, in you.)"}};
const Talk ate_moss = {"cell_moss_eaten", {"* (You ate the moss.^1 It tasted of moss.)", "* (Your HP was filled to the moss.)"}};
const Talk ends_here = {"cell_moss_left", {"* (The cycle ends here^1, in the corner of a small cell.)"}};
// The flag is read whenever the opening is needed, not when this constant is built. Once the moss
// is eaten the opening is went_on, which has no answers to pick, so the healing isn't offered a
// second time.
const Dialogue corner{295, []() -> Reply { return global::flag[flag_cell_moss_eaten] == 1 ? went_on : cycle; },
                      [](int choice) -> Reply {
                          // Declining leaves before the HP and the flag are touched, so the same
                          // question comes up again next time.
                          if (choice != yes) return ends_here;
                          // Sets the HP to the maximum instead of adding to it: 35 of 90 becomes
                          // 90, and a full 90 stays 90. Only the entry of who::rova changes.
                          global::hp[who::rova] = global::maxhp[who::rova];
                          snd_play(snd_swallow);
                          global::flag[flag_cell_moss_eaten] = 1;
                          return ate_moss;
                      }};

const Talk fashionable = {"cell_shackles", {"* (Shackles.^1 They look oddly fashionable.)", "* (Take them?)"}, {"#Take", "#Do not"}};
const Talk free_now = {"cell_shackles_gone", {"* (Nothing holds you down anymore.)"}};
const Talk took_them = {"cell_shackles_taken", {"* (The IRONSHACKLE was put among your \\cYARMORs\\c0.)"}};
const Talk too_many = {"cell_shackles_no_room", {"* (You carry too many \\cYARMORs\\c0.^1 They hold you down.)"}};
const Talk not_needed = {"cell_shackles_left", {"* (You don't need anything to hold you down.)"}};
const Dialogue shackles{300, []() -> Reply { return global::flag[flag_shackles_taken] == 1 ? free_now : fashionable; },
                        [](int choice) -> Reply {
                            if (choice != yes) return not_needed;
                            // This call both tries to hand over the armor and reports a lack of
                            // room, so it has to come before the flag is set. When there is no
                            // room the flag and the signs stay as they were, and the player can
                            // come back for the shackles later.
                            if (scr_armorget(armor::iron_shackle).noroom) return too_many;
                            // Goes through every obj_npc_sign there is, so a second sign placed in
                            // the same room would change its frame too.
                            for (obj_npc_sign& it : each<obj_npc_sign>()) it.frame = 1;
                            global::flag[flag_shackles_taken] = 1;
                            return took_them;
                        }};

const Talk worried = {"cell_worried",
                      {{"duzazi", 6, "* Thank you for helping her, Rova. She won't say it."},
                       {"duzazi", 1, "* ..."},
                       {"duzazi", 1, "* Rova?"},
                       {"duzazi", 6, "* Are you worried about Daroz?"}},
                      {"#Yes", "She'll#be fine"}};
const Talk think_of_her = {
    "cell_think_of_her",
    {{"duzazi", 6, "* Either way, we have a moment."}, {"duzazi", 0, "* Close your eyes."}, {"duzazi", 6, "* And think of what she's doing now."}}};
// The answer is ignored and nothing is stored: both choices lead to the same lines.
const Dialogue about_daroz{305, worried, [](int) -> Reply { return think_of_her; }};

const Talk out_at_last = {"cell_out_at_last", {{"daroz", 0, "* Okay. I'm out. Where to?"}}, {"#Go Left", "#Go Right"}};
const Talk said_something = {"cell_said_something",
                             {{"daroz", 9, "* Rova? Did you say something back there?"}, {"daroz", 0, "* ...Nah. Can't hear 'em from here."}}};
// Left and right give the same reply, and the direction isn't passed on to anything.
const Dialogue escape{310, out_at_last, [](int) -> Reply { return said_something; }};

// --- The jester behind bars, who thinks that he is free ---------------------------------------------------------------------------

constexpr int offered = 1, cell_open = 5;  // flag_secret_boss_1

const Talk lonely = {"jester_lonely",
                     {"\\TJ* Boo hoo, hoo!",
                      "* So lonely, lonely!",
                      "* But WAIT, wait! I hear steps, steps! THREE of them!",
                      "* Who are you, you?",
                      {"duzazi", 0, "* I am Duzazi. These are Rova and Daroz."},
                      {"daroz", 2, "* What're you doing in there?"},
                      "\\TJ* Nothing, nothing! I only played, played!",
                      "* The kings grew tired of my games, games!",
                      "* They ran, I ran. They never caught me, me!",
                      "* So they built a wall. Around THEMSELVES, selves!",
                      "* Around the whole, whole world!",
                      "* And now I'm the only one who's FREE, FREE!",
                      {"duzazi", 8, "* But... you are the one behind the bars."},
                      "\\TJ* From THERE, it may look so, so!",
                      {"daroz", 2, "* Sure. Whatever works."},
                      "\\TJ* But freedom's lonely, lonely!",
                      "* Play a game with me, me!",
                      "* It will show you what freedom IS, IS!"},
                     {"#Play", "#Refuse"}};
const Talk find_the_key = {"jester_find_the_key",
                           {"\\TJ* Find the key, key! Set me free! ...Free-ER!", "* It's hidden, hidden! An old shopkeeper knows, knows!"}};
const Talk under_way = {"jester_under_way", {"\\TJ* Boo hoo! You can't say NO, no!", "* It began when you came down the stairs, stairs!"}};
// The long speech comes for any flag value except offered. After the first answer the flag is 1,
// so the next talk goes straight to find_the_key, which asks nothing.
const Dialogue a_game{405, []() -> Reply { return global::flag[flag_secret_boss_1] == offered ? find_the_key : lonely; },
                      [](int choice) -> Reply {
                          // Both answers start the search. The test for 0 protects later progress:
                          // a flag that already stands at 3 stays 3 instead of falling back to 1.
                          if (global::flag[flag_secret_boss_1] == 0) global::flag[flag_secret_boss_1] = offered;
                          tell<obj_event_room>(20);
                          return choice == yes ? find_the_key : under_way;
                      }};

const Talk the_key = {
    "jester_the_key", {"\\TJ* Oh! OH! It jingles, jingles!", "* I hear a KEY, key!", "* Come, come! Let the fun OUT, out!"}, {"#Use Key", "#Do not"}};
const Talk set_the_key = {"jester_set_the_key", {"* (You held the Door Key before the door.)"}};
const Talk too_late = {"jester_too_late", {"\\TJ* Too LATE, late! You brought it HERE, here!"}};
const Dialogue at_the_cell{410, the_key, [](int choice) -> Reply {
                               // Raises the flag but never lowers it: 1 becomes 5, while 5 or more
                               // stays. This and the next two steps come before the choice is
                               // looked at, so declining to use the key has the same effect and
                               // changes only the reply.
                               if (global::flag[flag_secret_boss_1] < cell_open) global::flag[flag_secret_boss_1] = cell_open;
                               // The whole key and its three broken parts are all removed, without
                               // asking first which of them the player holds.
                               for (const int part : {key::broken_key_a, key::door_key, key::broken_key_b, key::broken_key_c}) scr_keyitemremove(part);
                               tell<obj_event_room>(5);
                               return choice == yes ? set_the_key : too_late;
                           }};
const Talk hurry = {"jester_hurry", {"\\TJ* Hurry, hurry! The fun gets COLD, cold!"}};
// Needs no handler, since hurry offers no answers.
const Dialogue waits{415, []() -> Reply { return hurry; }};

const Talk knock_knock = {"jester_knock_knock", {"\\TJ* Knock, knock?"}, {"#Who's there", "#No"}};
const Talk nobody = {"jester_nobody", {"* (Nobody's there.)"}};
const Dialogue joke{420, knock_knock, [](int) -> Reply { return nobody; }};

// --- Elevators -------------------------------------------------------------------------------------------------------------------------

constexpr int prison = 0, first_floor = 1, second_floor = 2, hidden = 3;  // flag_elevator_floor
constexpr int down = -1, up = 1;

// Read afresh at each call. Nothing in ride() writes this flag, so while an answer is being
// handled it still names the floor of departure.
int floor_now() { return static_cast<int>(global::flag[flag_elevator_floor]); }
Reply ride(int to, int way) {
    // Direction and target are set separately and not checked against each other, so the caller
    // must pass a way that fits the floor. Returning nothing ends the talk without another line.
    for (obj_elevatorcontroller& it : each<obj_elevatorcontroller>()) it.dir = way, it.newcno = to, it.con = 100;
    return nothing;
}
const Talk where_to = {"elevator_where_to", {"* (Ride the elevator to which floor?)"}, {"#Prison B1", "#Floor 1F", "??????"}};
const Talk already_there = {"elevator_already_there", {"* (You're already there.)"}};
const Dialogue three_stops{435, where_to, [](int choice) -> Reply {
                               // Turns the answer's index into a floor, so the order must match
                               // the answers of where_to. The third answer, index 2, gives hidden,
                               // which is 3, and not second_floor, which is 2.
                               constexpr int floors[] = {prison, first_floor, hidden};
                               const int to = floors[choice];
                               // Has to come before the directions below, which take it for
                               // granted that the floor changes: prison to prison would otherwise
                               // count as a ride up.
                               if (floor_now() == to) return already_there;
                               // The numbers don't tell which floor is higher, so the direction
                               // can't come from comparing them. From 1 to 0 the ride goes down,
                               // but from 3 to 0 it goes up.
                               if (to == prison) return ride(to, floor_now() == first_floor ? down : up);  // the hidden floor lies below everything
                               // Only first_floor and hidden are left here. The first is the top
                               // of these three stops and the second the bottom, so the target
                               // alone settles the direction.
                               return ride(to, to == first_floor ? up : down);
                           }};
const Talk ride_it = {"elevator_ride", {"* (Ride the elevator?)"}, {"#Ride", "#Do not"}};
const Dialogue two_stops{440, ride_it, [](int choice) -> Reply {
                             if (choice != yes) return nothing;
                             // From floor 1 the ride goes up to 2, and from 2 it goes down to 1.
                             // The target is then always the other floor, which is why this
                             // elevator needs no already_there.
                             return floor_now() == first_floor ? ride(second_floor, up) : ride(first_floor, down);
                         }};

}  // namespace
