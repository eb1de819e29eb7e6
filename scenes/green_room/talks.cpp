// Texts of the things and the guests in the green room.
#include "core/globals.hpp"
#include "flags/plot.hpp"
#include "flags/studio.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/studio.hpp"
#include "rooms/green_room.hpp"
#include "scenes/green_room/green_room.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Hands the conversation over to the room: con tells it which scene to play, and the answer is
// scene instead of a text. The room object has to exist when this is called.
Reply begin(obj_room_green_room::Scene which) {
    the<obj_room_green_room>()->con = which;
    return scene;
}

// --- Things. The room refers to these texts by their keys -----------------------------------------------------------------------------

const Talk poster = {"green_poster", {"* (This way to the next BOARD^1!!)"}};
const Talk cactus = {"green_cactus", {"* (It's a copy of a cactus.^1 Somebody took a bite to make sure.)"}};
const Talk other_cactus = {"green_other_cactus", {"* (It's a copy of the other cactus.^1 The bite was copied^1, too.)"}};
// The first look at the screen before Dezoda has been comforted; still_watching follows for later
// looks.
const Talk fish_tank = {"green_old_screen",
                        {"* (An old television.^1 It shows a fish tank.)", "* \"HEY!\"^1 says somebody unseen.^1 \"I was watching that!\""}};
const Talk still_watching = {"green_old_screen_again", {"* (The fish are at a very exciting part.)"}};
// Takes the place of the fish once flag_dezoda_comforted is set. Magnets is its second part.
const Talk licked = {
    "green_old_screen_licked",
    {{"daroz", '2', "* If you lick the glass^1, you see rainbows."}, {"duzazi", 'K', "* How did you find that out?"}, {"daroz", 'M', "* ...Science."}}};
const Talk magnets = {"green_old_screen_magnets", {{"daroz", '2', "* And magnets.^1 You wouldn't BELIEVE magnets."}}};
// The order of the choices matters to lick_it: "Obviously" is 0 and "No thanks" is 1.
const Talk rainbows = {
    "green_old_screen_rainbows", {{"daroz", '2', "* You know you get rainbows if you lick old screens^1, right?"}}, {"#Obviously", "#No thanks"}};
const Talk of_course = {"green_old_screen_of_course", {{"daroz", '8', "* Ha!^1 Of course you'd know that^1, weirdo."}}};
const Talk not_now = {"green_old_screen_not_now", {{"daroz", 'H', "* I didn't mean RIGHT NOW!"}}};
const Talk enough = {"green_old_screen_enough", {{"daroz", '0', "* I've had enough TV for one life."}}};
// The number is what joins this question to the screen, as old_screen answers with 1282 after the
// concert. Choice 0 gets of_course, and whatever else comes in gets not_now.
const Dialogue lick_it{1282, rainbows, [](int choice) -> Reply { return choice == 0 ? of_course : not_now; }};
// Three stages with two texts each, one for talked at 0 and one for later. The latest stage is
// tested first: after the concert the flag for Dezoda no longer matters, even if it is set.
const Says old_screen{room_dw_green_room, "tv_right", [](Addressable&, int talked) -> Reply {
                          // A Talk and a number have no type in common, so both sides are made
                          // into a Reply. The next two lines choose between two Talks and can do
                          // without.
                          if (global::plot >= plot::concert_over) return talked ? Reply(enough) : Reply(1282);
                          if (global::flag[flag_dezoda_comforted] != 0) return talked ? magnets : licked;
                          return talked ? still_watching : fish_tank;
                      }};
const Talk empty_shelf = {"green_bar", {"* (Juice.^1 Juice.^1 Juice.^1 A bottle that says NOT JUICE.)"}};
const Talk cup = {"green_cup", {"* (Somebody has spilled the NOT JUICE.)", "* (The floor has never been cleaner.)"}};
const Talk script = {"green_script", {"* (A script.^1 Every line is crossed out^1, except \"APPLAUSE\".)"}};
const Talk slippers = {"green_slippers", {"* (Two left slippers.^1 Somewhere^1, somebody is walking in circles.)"}};
const Talk cards = {"green_cards", {"* (Somebody was losing at cards^1, and went home.)", "* (He took the table.)"}};
const Talk bow_tie = {"green_bow_tie", {"* (A bow tie.^1 Nobody else had dressed up.)"}};

// --- Doors that are still shut -----------------------------------------------------------------------------------------------------------

const Talk taped = {"green_door_taped",
                    {"* (Somebody used all the tape in the building on this door.)", "* (On the tape it says \"NOT YET\"^1, up to the ceiling.)"}};
// "Enter" is choice 0, which changing_room tests for.
const Talk only_stars = {"green_door_changing", {"* (Exclusive changing room for S-Rank players only!)"}, {"#Enter", "#Do not"}};
// Entering only sets the room's con, and the walk through the door is left to the room. "Do not"
// changes nothing. Neither choice is followed by a text, so the reply is nothing in both cases.
const Dialogue changing_room{1260, only_stars, [](int choice) -> Reply {
                                 if (choice == 0) the<obj_room_green_room>()->con = obj_room_green_room::alone_to_the_stars;
                                 return nothing;
                             }};
// The dialogue is handed over as it is, without a function, so the question doesn't depend on how
// often the player has asked.
const Says changing_door{room_dw_green_room, "changing_room", changing_room};

// Here the machine is named by its picture instead of a key, and the answer is the number of a
// text that is kept elsewhere.
const Says vending{room_dw_green_room, spr_dw_green_room_vending, 1268};
// In the changing room the same picture is given the key "vending" first. The next line answers to
// that key, so the two must be changed together.
const NpcPictures changing_vending{room_dw_changing_room, {{spr_dw_green_room_vending, "vending"}}};
const Says vending_for_stars{room_dw_changing_room, "vending", 1254};

// --- The guests ----------------------------------------------------------------------------------------------------------------------------

const Talk guard = {"green_vovazo", {"* Don't do anything funny.^1 Host's orders.", "* That's HIS job."}};
// A single Talk in place of a function: he says the same whatever has happened.
const Says vovazo{room_dw_green_room, "vovazo", guard};

const Talk old_friends = {"green_zezeruv", {"* Psst.^1 Remember school?^1 You never said who broke that window.", "* It was me.^1 I bet ten bucks I'd miss."}};
const Talk in_private = {"green_zezeruv_later", {"* We should talk in private sometime.^1 Bring something I can win."}};
// The old story is for the first talk. From then on he repeats in_private.
const Says zezeruv{room_dw_green_room, "zezeruv", [](Addressable&, int talked) -> Reply { return talked ? in_private : old_friends; }};

const Talk second_place = {"green_zezeruv_gaming", {"* Why is everyone so dramatic about second place?^1 It pays the same if you bet on it."}};
// A key of its own, so these words don't share a count or a text with zezeruv above.
const Says gambler{room_dw_green_room, "zezeruv_gaming", second_place};

const Talk thanks = {"green_dezoda_thanks", {"* Thanks^1, Rova.^1 It's only drizzling now."}};
// While the flag is 0, talking to him starts the scene instead of a text, and nothing here sets
// the flag. Once it is set, he just says thanks. The cast to Reply matches what begin() returns;
// begin() runs only if its side is chosen, so thanks leaves con alone.
const Says dezoda{room_dw_green_room, "dezoda_gaming", [](Addressable&, int) -> Reply {
                      return global::flag[flag_dezoda_comforted] != 0 ? Reply(thanks) : begin(obj_room_green_room::dezoda_alone);
                  }};
// Said at the first talk. The_three picks made_up for the later ones, so a new line that the
// player must not miss belongs here.
const Talk missed_it = {"green_rozozi",
                        {{"rozozi", 5, "* So there was a CHEF game^1, and nobody lit ME?"},
                         {"duzazi", 'X', "* Forgive us^1, Sir Rozozi!^1 We didn't know you cooked!"},
                         {"rozozi", 1, "* COOK?^1 I am the very flame beneath the pan!"},
                         {"daroz", '1', "* 'S fine.^1 I brought my own."},
                         {"rozozi", 5, "* Thine own FIRE!?"},
                         {"rozozi", 4, "* ...Is she taller than me?"},
                         {"rozozi", 3, "* (Next time I shall bring a souffle.)"}}};
const Talk made_up = {"green_made_up",
                      {{"rozozi", 6, "* Behold!^1 These two have made up!^1 On a COUCH!^1 With FEELINGS!"},
                       "* Tonight's weather: sunny spells!",
                       "* ...And a rainbow^1, if he holds still.",
                       {"rozozi", 3, "* (The rainbow was mine idea.)"}}};
// One key answers for the whole group, whose members speak within the texts.
const Says the_three{room_dw_green_room, "rozozi", [](Addressable&, int talked) -> Reply { return talked ? made_up : missed_it; }};
// There is no condition, so every talk with him sets con and starts the scene.
const Says dizura{room_dw_green_room, "dizura", [](Addressable&, int) -> Reply { return begin(obj_room_green_room::dizura_has_a_job); }};

}  // namespace
