// What can be looked at around the couch.
#include "overworld/readables.hpp"

#include "core/globals.hpp"
#include "rooms.hpp"
#include "scenes/couch/controller.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

const Talk bed = {"couch_bed", {"* (It's a couch^1, for sleeping.)", "* (The sleeping part is over.)"}};
const Talk walker = {"couch_walker", {"* (It's a couch^1, for walking.)", "* (It does the walking.)"}};
// The order of the answers matters: answer_to_sleep takes choice 0, "#Sleep", as a yes.
const Talk sleep_again = {"couch_sleep_again",
                          {"* (It's a couch^1, for sleeping.)", "* (If you sleep again^1, you may miss important things.)", "* (Sleep anyway?)"},
                          {"#Sleep", "#Do not"}};

const Talk duzazi_hint = {"eyes_duzazi_hint", {{"duzazi", 5, "* ..."}, {"duzazi", 'J', "* Oh!^1 I'm sorry.^1&Surely you need no hint."}}};
const Talk duzazi_again = {"eyes_duzazi_again", {{"duzazi", 5, "* You only need to press that switch, Rova."}}};
const Talk daroz_hint = {"eyes_daroz_hint", {{"daroz", 7, "* Duzazi could do puzzles for us all the time."}, {"daroz", 'K', "* ...If the light world had any."}}};
const Talk daroz_again = {"eyes_daroz_again", {{"daroz", 'Q', "* Think he does math?"}, {"daroz", 9, "* Think he does&BOOK REPORTS?"}}};

const Talk empty_chest = {"couch_empty_chest", {"* (The chest is empty^1, and holds nothing worth the trouble.)"}};

// Partners say something else once they have been asked.
void first_then(int flag, const Talk& first, const Talk& later) {
    // A reference, so that the write below reaches the global flag and not a copy of it.
    Number& asked = global::flag[static_cast<std::size_t>(flag)];
    (asked == 0 ? first : later).set_messages();
    // Set only after the text has been chosen. With flag 1260 at 0, Duzazi gives duzazi_hint and
    // the flag becomes 1, so the next look gives duzazi_again.
    asked = 1;
}

// bed is the fallback: it is set first and stays if neither flag 1021 nor tempflag 40 is 1. Flag
// 1021 is checked before the other, so with both at 1 the player gets walker and no offer to
// sleep.
const Readings intro{room_dw_couch_overworld_intro, [](obj_readable_room1&) {
                         bed.set_messages();
                         if (global::flag[1021] == 1) return walker.set_messages();
                         if (global::tempflag[40] != 1) return;
                         // 1296 is the number of ask_to_sleep below, which sets sleep_again in
                         // place of bed.
                         global::msc = 1296;
                         scr_text(global::msc);
                     }};
const Dialogue ask_to_sleep{1296, [] { sleep_again.set_messages(); }};
const Dialogue answer_to_sleep{1297, [] {
                                   if (global::choice == 0) send_back_to_sleep();
                                   say_nothing();
                               }};

const Readings eyes{room_dw_couch_overworld_02, [](obj_readable_room1& it) {
                        if (it.extflag == "duzazi") first_then(1260, duzazi_hint, duzazi_again);
                        if (it.extflag == "daroz") first_then(1261, daroz_hint, daroz_again);
                    }};

// empty_chest is set for whatever is looked at in this room. Only the readable with the extflag
// "points" goes on to open the chest, and only while flag 1101 is below 2. The flag then becomes
// 2, so a later look stops after the text.
const Readings chest{room_dw_couch_points, [](obj_readable_room1& it) {
                         empty_chest.set_messages();
                         if (it.extflag != "points" || global::flag[1101] >= 2) return;
                         global::flag[1101] = 2;
                         the<obj_ch3_couch_overworld_controller>()->open_chest = true;
                         it.skip = 1;
                     }};

}  // namespace
