// Texts of the street with the police, the hospital and the library.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/party.hpp"
#include "flags/town.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "party/lightitems.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "pictures/town_rooms.hpp"
#include "rooms/town.hpp"
#include "scenes/town/town_event.hpp"
#include "sounds/doors.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Answers for the street outside the police: the tape, the door and its window, Viduru with her
// bicycle, and Vazore on the road. Most of it picks a text by a read count, a global flag or what
// the player carries. Viduru has two conversations, and the heart candy in the player's pocket
// decides which one opens. The first knock at the door goes further: it starts a sequence in
// obj_police_window that waits for the knock's text, closes the blinds, adds a second text and
// then lets the player go.
constexpr Room here = room_town_south;

// --- The police, from outside ------------------------------------------------------------------------------------------

const Talk more_tape = {"south_more_tape",
                        {"* (Police tape^1, and behind it more police tape.)", "* (It shouts^1, \"POLICE^1! POLICE^1! POLICE!\")",
                         "* (It's unclear whether it warns of them^1, or calls them.)"}};
const Talk much_tape = {"south_much_tape", {"* (It's a lot of tape.)"}};
// The long description comes at count 0 and the short one at each later look.
const Says tape{here, "tape", [](Addressable&, int read) -> Reply { return read ? much_tape : more_tape; }};

// Text of the first knock. Its last line leads into the blinds, which start to move once this box
// is closed.
const Talk somebody_comes = {"south_somebody_comes",
                             {"* (You knock at the door of the police.)", "* (Nobody says anything.)", "* (Somebody comes to the window.)"}};
// Spoken by the sequence in obj_police_window, not returned by a Says, because it has to come
// after the animation.
const Talk blinds_closed = {"south_blinds_closed", {"* (They just closed the blinds.)"}};
// The answer to the second knock and those after it, when the blinds are already down.
const Talk no_mood = {"south_no_mood", {"* (The police aren't in the mood.)"}};

// --- Viduru, and what is left of her bicycle --------------------------------------------------------------------------------

const Talk bicycle = {"south_bicycle",
                      {{"no_name", "* (It's a bicycle^1, more or less.)"}, {"no_name", "* (You try the bell.^1 It says \"ding\"^1, very quietly.)"}}};
const Says her_bicycle{here, spr_npc_viduru_bike_broken, bicycle};

const Talk my_bike = {"viduru_my_bike",
                      {{"viduru", 7, "* R-Rova!^1 How's the project coming along?"},
                       {"viduru", 6, "* Oh^1, this?^1 This was my bike."},
                       {"viduru", 1, "* There was a crash.^1 With a police officer."},
                       {"viduru", 'B', "* We'd rather not talk about it.^1 My bike and I."},
                       {"viduru", 0, "* The officer is fine.^1 She's made of rocks."},
                       {"viduru", 2, "* But how are YOU?"}},
                      {"#Complain#About#Police", "#Talk#About#School", "See ya"}};
// The options must stay the same as in my_bike, in the same order: chat has one choice function
// for both openings and sees just the index.
const Talk need_something = {
    "viduru_need_something", {{"viduru", 2, "* D-do you need something^1, Rova?"}}, {"#Complain#About#Police", "#Talk#About#School", "See ya"}};
const Talk decoration = {"viduru_decoration",
                         {{"viduru", 5, "* The police here are only for decoration!"},
                          {"viduru", 8, "* I didn't say that!"},
                          {"viduru", 1, "* I mean^1, they don't have much to do."},
                          {"viduru", 0, "* The mayor sees to that."},
                          {"viduru", 7, "* Last year we had one crime!"},
                          {"viduru", 3, "* It was a duck."},
                          {"viduru", 0, "* The mayor had talked to it before they found their shoes."},
                          {"viduru", 4, "* So do we NEED a police?"},
                          {"viduru", 1, "* Or are they in her way?"},
                          {"viduru", 'B', "* That's politics!^1 I teach spelling!"},
                          {"viduru", 6, "* And she's your neighbor^1, Rova."},
                          {"viduru", 'A', "* Please don't tell her that I said \"duck\"."}}};
const Talk study_group = {"viduru_study_group",
                          {{"viduru", 2, "* How is it going with Daroz?"},
                           {"viduru", 7, "* You went to the LIBRARY?"},
                           {"viduru", 3, "* With Zideza and Dazaze?^1 All four?"},
                           {"viduru", 8, "* That's a study group!"},
                           {"viduru", 6, "* I put out cookies for one^1, every Monday."},
                           {"viduru", 0, "* Did you see the teen corner?"},
                           {"viduru", 1, "* They have cartoon reviews there."},
                           {"viduru", 4, "* Rather well written^1, I've heard."},
                           {"viduru", 7, "* You could mention them.^1 Among friends."},
                           {"viduru", 9, "* Your father used to like one of the shows."},
                           {"viduru", 'A', "* I only know because he hums."},
                           {"viduru", 'B', "* It has nothing to do with me!"}}};
const Talk tomorrow = {"viduru_tomorrow", {{"viduru", 7, "* See you tomorrow!"}, {"viduru", 1, "* ...There's no school tomorrow.^1 I'll be there^1, though."}}};

// "Give" is 0 and "Hoard" is 1; the function in chocolate treats whatever isn't 0 as a refusal.
const Talk for_me = {"viduru_for_me", {{"viduru", 3, "* D-do you have something for me^1, Rova?"}}, {"Give#chocolate", "Hoard#chocolate"}};
const Talk from_the_officer = {"viduru_from_the_officer",
                               {{"viduru", 8, "* Ch-chocolate?^1 For me?"},
                                {"viduru", 'B', "* Oh^1, I can't take that from a pupil!"},
                                {"viduru", 1, "* What would your mother say?^1 She's two doors down!"},
                                {"viduru", 2, "* ...It's not from you?"},
                                {"viduru", 0, "* It's from the officer."},
                                {"viduru", 6, "* A get-well present..."},
                                {"viduru", 3, "* ...for my bike."},
                                {"viduru", 8, "* \"OPEN THIS AND YOU ARE UNDER ARREST.\""},
                                {"viduru", 9, "* She drew a little pair of handcuffs."},
                                {"viduru", 7, "* Tell her thank you!^1 From both of us!"}}};
const Talk not_my_birthday = {"viduru_not_my_birthday", {{"viduru", 'B', "* N-no?^1 Of course not!^1 It isn't even my birthday!"}}};

// The pocket is checked anew at each talk. While the player carries heart candy, 1157 opens and
// the ordinary chat can't be reached; without it, 1028 opens. Her read count plays no part at this
// point.
const Says viduru{here, spr_vidurud, [](Addressable&, int) -> Reply { return scr_litemcheck(light::heart_candy) ? 1157 : 1028; }};
// Number 1028, the ordinary talk. Choice 0 complains about the police, 1 is about school, and the
// last option says goodbye with tomorrow.
const Dialogue chat{1028,
                    []() -> Reply {
                        // An opening function is passed no read count, so this one looks for the
                        // sign with her sprite and reads the count there. For my_bike to be heard,
                        // that count must still be 0 when the first conversation opens. The test
                        // doesn't ask what raised the count, so a talk about the chocolate that
                        // raised it would also lead to need_something.
                        for (const obj_npc_sign& it : each<obj_npc_sign>())
                            if (it.sprite == spr_vidurud && it.read > 0) return need_something;
                        // Reached when no sign with her sprite has a count above 0, which includes
                        // the case that there is no such sign.
                        return my_bike;
                    },
                    [](int choice) -> Reply { return choice == 0   ? decoration
                                                     : choice == 1 ? study_group
                                                                   : tomorrow; }};
// Number 1157, the hand-over. Both ways out return a text, but just one of them changes the game's
// state.
const Dialogue chocolate{1157, for_me, [](int choice) -> Reply {
                             // The flag gets 3 and not 1, so a check for the finished hand-over
                             // has to compare with 3.
                             constexpr double given = 3;
                             // Leaves before the flag and the pocket are touched. The candy is
                             // still there, so the next talk opens 1157 and asks again.
                             if (choice != 0) return not_my_birthday;
                             global::flag[flag_heart_candy] = given;
                             // This brings the ordinary chat back: as long as scr_litemcheck finds
                             // heart candy, she would go on asking for it.
                             scr_litemremove_all(light::heart_candy);
                             return from_the_officer;
                         }};

// --- Vazore, when she still directed the traffic -------------------------------------------------------------------------------

const Talk off_the_road = {"vazore_off_the_road",
                           {{"vazore", 2, "* OFF the road!"},
                            {"vazore", 2, "* You're blocking traffic!"},
                            {"vazore", 1, "* ...You're Vidozo's kid."},
                            {"vazore", 7, "* Sorry.^1 It's a reflex."},
                            {"vazore", 2, "* I wave at this road all DAY!"},
                            {"vazore", 4, "* Nothing ever happens here.^1 Somebody should shake this town."},
                            {"vazore", 7, "* So^1, uh^1, do you have something to report?"}},
                           {"#Viduru", "#Dark World", "Help you", "Nothing"}};
// Repeats the four options of off_the_road in the same order, because the table in on_the_road
// serves both openings.
const Talk to_report = {"vazore_to_report", {{"vazore", 1, "* Something to report^1, kid?"}}, {"#Viduru", "#Dark World", "Help you", "Nothing"}};
const Talk tackle = {"vazore_tackle",
                     {{"vazore", 0, "* Never heard of her."},
                      {"vazore", 3, "* Did she break the law?"},
                      {"vazore", 2, "* When I see her^1, I'll TACKLE her!"},
                      {"vazore", 5, "* She's as good as finished!"},
                      {"vazore", 5, "* HA HA HA!"}}};
const Talk no_such_law = {"vazore_no_such_law",
                          {{"vazore", 1, "* A dark world.^1 In the school."},
                           {"vazore", 2, "* Is there a LAW against dark worlds?"},
                           {"vazore", 5, "* There isn't!^1 I looked it up!"},
                           {"vazore", 5, "* So that's for the school board^1, kid."}}};
const Talk rob_a_bank = {"vazore_rob_a_bank",
                         {{"vazore", 6, "* Get somebody to rob the bank."},
                          {"vazore", 5, "* I'd be on him in SECONDS!"},
                          {"vazore", 1, "* ...Do we have a bank?"},
                          {"vazore", 5, "* Then get somebody to BUILD one!"}}};
const Talk purple_girls = {"vazore_purple_girls",
                           {{"vazore", 6, "* Then stay out of trouble."},
                            {"vazore", 3, "* And report any purple girls.^1 One's wanted."},
                            {"vazore", 4, "* For petty comic offenses."}}};
// std::exchange returns the old value of the flag and stores 1 in the same step. At 0 the player
// hears off_the_road, and from then on to_report. Asking for the opening is therefore what uses up
// the introduction: calling this function twice for one talk would skip it. Any other value the
// flag held is replaced by 1 as well.
const Dialogue on_the_road{335, []() -> Reply { return std::exchange(global::flag[flag_vazore_known], 1) == 0 ? off_the_road : to_report; },
                           [](int choice) -> Reply {
                               // Indexed by the choice, so the order has to follow the options:
                               // Viduru 0, Dark World 1, Help you 2, Nothing 3. The index isn't
                               // checked; a fifth option would need a fifth entry here. The array
                               // holds pointers to globals, so nothing in it dies with the
                               // function except the table itself.
                               const Talk* topics[] = {&tackle, &no_such_law, &rob_a_bank, &purple_girls};
                               return *topics[choice];
                           }};

}  // namespace

// The window beside the door of the police. After a knock, its blinds are closed.
struct obj_police_window : Object<obj_police_window, obj_town_event> {
    // Puts up the window picture that close_blinds animates later, so it has to run before the
    // first knock. The large depth puts the picture behind the street.
    void create() override {
        constexpr double behind_the_street = layer::flat + 40000;
        window = scr_marker(292, 57, spr_police_window);
        window->depth = behind_the_street;
    }
    // Hands the sequence to act. The door calls this at read count 0 and not on later knocks, so
    // the blinds don't close a second time.
    void close() { act = close_blinds(); }

private:
    Ref<obj_marker> window;

    // Runs in stages, with each co_await giving control back to the game until its wait is over.
    // The order keeps text and picture apart: first text, blinds, second text, release.
    Sequence close_blinds() {
        constexpr int closing_time = 28;
        constexpr double pace = 0.1;
        // The door starts this sequence before it returns its own text. Without this wait, the
        // blinds would close while the player is still reading that somebody comes to the window.
        co_await box_closed();
        snd_play(snd_blinds);
        window->frame_speed = pace;
        // A speed of 0.1 over a wait of 28 moves the animation on by 2.8 pictures. The two numbers
        // belong together: change one alone and the blinds stop at another picture.
        co_await held(closing_time);
        // The speed stays set until it is changed, so without this the animation would run on
        // behind the next text.
        window->frame_speed = 0;
        say(blinds_closed);
        co_await box_closed();
        // Comes after the second box has closed. Released any earlier, the player could walk off
        // while the blinds are moving or the text is up.
        free_player(*this);
        global::facing = facing::down;
    }
};

// Stands below the struct because the function calls close(), which needs the full type. The first
// knock plays the sound, starts the window's sequence and returns its text; later ones return at
// once, with no sound and no movement. It relies on an obj_police_window being in the room.
static const Says police_door{here, "knock", [](Addressable&, int read) -> Reply {
                                  if (read) return no_mood;
                                  snd_play(snd_knock);
                                  the<obj_police_window>()->close();
                                  return somebody_comes;
                              }};
