// A man in the shadows offers an egg, on each of the two earlier journeys.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/city.hpp"
#include "flags/town.hpp"
#include "party/keyitems.hpp"
#include "sounds/board_places.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// 2 and 3 are written to two different flags, one for each meeting. They aren't two steps of the
// same flag.
constexpr int yes = 0, answered = 2, answered_again = 3;

const Talk received = {"somebody_egg", {"* (You got an \\cYEgg\\cW.)"}};

// Shared by both meetings, so sound and item stay alike. It writes no flag; that is left to the
// callers.
void take_egg() {
    snd_play(snd_egg);
    scr_keyitemget(key::egg);  // the text says so even if it doesn't fit
}

const Talk offers = {"somebody_offers", {"* (Somebody stands here.)", "* (He holds something out to you.)"}, {"Yes", "No"}};
const Talk shadow = {"somebody_gone", {"* (It was the way the light fell.)"}};
const Dialogue first_time{600, offers, [](int choice) -> Reply {
                              // Written before the choice is looked at, so a no is recorded just
                              // like a yes. The flag says that he was answered, not how.
                              global::flag[flag_somebody_met] = answered;
                              if (choice != yes) return shadow;
                              take_egg();
                              return received;
                          }};

const Talk might_be_happy = {"somebody_again", {"* (Somebody stands here.)", "* (He might be happy to see you.)", "* (What do you think?)"}, {"Yes", "No"}};
const Talk a_coat = {"somebody_again_gone", {"* (It was a coat on a hook.)"}};
const Dialogue second_time{1173, might_be_happy, [](int choice) -> Reply {
                               global::flag[flag_somebody_met_again] = answered_again;
                               if (choice != yes) return a_coat;
                               // flag_somebody_met_again gets the same value for either answer, so
                               // this second flag is needed to know that the egg was accepted.
                               global::flag[flag_egg_taken] = 1;
                               take_egg();
                               return received;
                           }};

}  // namespace
