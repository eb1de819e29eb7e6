// Texts of the things in the couch area, and of Daroz and Duzazi at the eye puzzle.
#include "core/globals.hpp"
#include "flags/couch.hpp"
#include "flags/plot.hpp"
#include "flags/temporary.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "rooms/couch.hpp"
#include "scenes/couch/controller.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// --- The couch that they wake up on ----------------------------------------------------------------------------------------

const Talk bed = {"couch_bed", {"* (It's a couch^1, for sleeping.)", "* (The sleeping part is over.)"}};
const Talk walker = {"couch_walker", {"* (It's a couch^1, for walking.)", "* (It does the walking.)"}};
// The order of the answers decides what sleep does: "#Sleep" is choice 0.
const Talk sleep_again = {"couch_sleep_again",
                          {"* (It's a couch^1, for sleeping.)", "* (If you sleep again^1, you may miss important things.)", "* (Sleep anyway?)"},
                          {"#Sleep", "#Do not"}};
// The walking couch is checked first, so once it walks it no longer offers sleep, whatever the
// temporary flag says. The reply 1296 isn't a text but the number of the dialogue below, which
// asks the question.
const Says couch{room_dw_couch_overworld_intro, [](Addressable&, int) -> Reply {
                     if (global::flag[flag_couch_walks] == 1) return walker;
                     if (global::tempflag[temp::skip_of_chapter_3] == 1) return 1296;
                     return bed;
                 }};
// Choice 0 sends the player back to sleep. Any other choice does nothing, and neither is followed
// by more text.
const Dialogue sleep{1296, sleep_again, [](int choice) -> Reply {
                         if (choice == 0) send_back_to_sleep();
                         return nothing;
                     }};

// --- Around it, and in the dead end beside it ------------------------------------------------------------------------------------

const Talk care_label = {"couch_care_label", {"* (It's the couch's care label.)", "* (\"Do not iron.^1 Do not bleach.^1 Do not wake.\")"}};
const Talk spill = {"couch_spill", {"* (It's lime soda.^1 It was the dog^1, everybody said.)", "* (There is no dog.)"}};

const Talk calculator = {"couch_calculator", {"* (It's a calculator.^1 You press 2 plus 2.)", "* (It begins to sweat.)"}};
const Talk act_normal = {"couch_calculator_again", {"* (It's a calculator.)", "* (You both act as if nothing had happened.)"}};
// The text depends on whether the couch has popped up, not on how often the calculator was read:
// until that flag is 1, the player can press 2 plus 2 again and again.
const Says guard_in_disguise{room_dw_couch_overworld_intro_left, "calculator",
                             [](Addressable&, int) -> Reply { return global::flag[flag_couch_popped_up] == 1 ? act_normal : calculator; }};

// --- Duzazi and Daroz, who wait at the eyes ----------------------------------------------------------------------------------

const Talk duzazi_hint = {"eyes_duzazi_hint", {{"duzazi", 5, "* ..."}, {"duzazi", 'J', "* Oh!^1 I'm sorry.^1&Surely you need no hint."}}};
const Talk duzazi_again = {"eyes_duzazi_again", {{"duzazi", 'K', "* You only need to press that switch^1, Rova."}}};
const Talk daroz_hint = {"eyes_daroz_hint",
                         {{"daroz", 'A', "* Duzazi's good at this."},
                          {"daroz", 2, "* He could do puzzles for us ALL the time."},
                          {"daroz", 'K', "* ...If the Light World had any."}}};
const Talk daroz_again = {"eyes_daroz_again", {{"daroz", 6, "* Think he does math?"}, {"daroz", 'A', "* Think he does&BOOK REPORTS?"}}};

// std::exchange stores 1 and hands back the old value in one step. The first time it gives 0, so
// Duzazi says duzazi_hint; from then on it gives 1 and he says duzazi_again.
const Says duzazi{room_dw_couch_overworld_02, "duzazi",
                  [](Addressable&, int) -> Reply { return std::exchange(global::flag[flag_duzazi_hint], 1) == 0 ? duzazi_hint : duzazi_again; }};
// A flag of its own, so asking Duzazi doesn't use up Daroz's first answer.
const Says daroz{room_dw_couch_overworld_02, "daroz",
                 [](Addressable&, int) -> Reply { return std::exchange(global::flag[flag_daroz_hint], 1) == 0 ? daroz_hint : daroz_again; }};

// --- The poster with the rules, beside the hourglass ----------------------------------------------------------------------------

const Talk rules = {"couch_rules",
                    {"* (It's the rules of a game.^1 \"First^1, turn the hourglass over.\")",
                     "* (\"Somebody stands on each lit tile.^1 Whoever is left over cheers.\")",
                     "* (\"Three rounds.^1 No pushing.\")",
                     {"daroz", 'K', "* Pushing's the best part."},
                     {"duzazi", 'Q', "* You run ahead^1, Rova!^1 We'll be right behind you."}}};

const Talk spikes = {"couch_spikes", {"* (Spikes.^1 Three rows.)", {"duzazi", 'Q', "* Perhaps that poster knows how one gets past?"}}};
// The spikes have something to say only before the floor glows. From plot::floor_glows on, the
// reply is nothing, so the hint at the poster doesn't come up once the game has begun.
const Says gates{room_dw_couch_overworld_03, "spikes", [](Addressable&, int) -> Reply {
                     if (global::plot >= plot::floor_glows) return nothing;
                     return spikes;
                 }};

// Before the hourglass is turned, all tiles are dark. They, and the remote control's red button, tell the player where to begin.
const Talk dark_tile = {"couch_dark_tile", {"* (A dark tile^1, with room for two feet.)", {"daroz", 'K', "* Jumped on it already.^1 Go turn that hourglass."}}};
const Talk still_dark = {"couch_dark_tile_again", {"* (It's still dark.^1 On the wall^1, the hourglass looks bored.)"}};
// times_read() counts by the name "dark_tile", so the count isn't kept by this object. While it is
// 0 the player gets the long text with Daroz's advice, and afterwards the short one.
const Says tile{room_dw_couch_overworld_03, "dark_tile", [](Addressable&, int) -> Reply { return times_read("dark_tile") ? still_dark : dark_tile; }};

const Talk red_button = {"couch_red_button",
                         {"* (It's the red button of a remote control.^1 You jump on it.)", "* (Upstairs^1, a whole family shouts \"HEY!\")"}};
const Talk hourglass_first = {"couch_red_button_hint", {{"duzazi", 'Q', "* Perhaps the hourglass first^1, Rova?"}}};
const Talk good_part = {"couch_red_button_again", {"* (You leave the red button alone.^1 They were at the good part.)"}};
// A second press gives good_part at any point of the plot, so that check comes first. On the first
// press the plot decides: once the floor glows, red_button is all there is to say. Before that,
// red_button is handed to go_on() and Duzazi's hint about the hourglass is returned, so both texts
// are used. A player who presses early and comes back later gets good_part, not red_button again.
const Says button{room_dw_couch_overworld_03, "red_button", [](Addressable&, int talked) -> Reply {
                      if (talked) return good_part;
                      if (global::plot >= plot::floor_glows) return red_button;
                      go_on(red_button);
                      return hourglass_first;
                  }};

// --- The chest under the dust ------------------------------------------------------------------------------------------------

const Talk empty_chest = {"couch_empty_chest", {"* (The chest is empty.)", "* (You check again^1, in case.)"}};
// The first look opens the chest without any text, and later looks find it empty. The flag keeps
// the two apart: below 2 the chest is still to be opened, and from 2 on it is done.
const Says chest{room_dw_couch_points, "points", [](Addressable&, int) -> Reply {
                     if (global::flag[flag_couch_chest] >= 2) return empty_chest;
                     // Set in the same call that opens the chest, so that a second look can't open
                     // it again.
                     global::flag[flag_couch_chest] = 2;
                     // The chest isn't opened here. This only tells the controller of the couch
                     // area, which has to exist in this room.
                     the<obj_ch3_couch_overworld_controller>()->open_chest = true;
                     return nothing;
                 }};

}  // namespace
