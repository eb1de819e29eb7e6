// Questions that nothing asks at present. Plays can ask them by number.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/show.hpp"
#include "party/party.hpp"
#include "scenes/backstage/hallway.hpp"
#include "scenes/waiting.hpp"
#include "show/point_display.hpp"
#include "sounds/items.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// --- POINTs into dollars, the reverse of the changing room's machine -----------------------------------------------------------------

const Talk exchange = {"points_exchange", {"* Exchange POINTs into $?"}, {"#50 PTs -> $50", "#200 PTs -> $250", "1000 PTs -> $1500", "Don't exchange"}};
const Talk exchanged = {"points_exchanged", {"* (POINTs exchanged.)"}};
const Talk too_few = {"points_exchange_poor", {"* (Not enough POINTs.)"}};
// The rows follow the order of the answers in `exchange`, so the choice is the index: choice 1
// takes 200 POINTs and gives 250 dollars. A change to an answer's amounts needs the same change
// here.
constexpr struct { int points, dollars; } rates[] = {{50, 50}, {200, 250}, {1000, 1500}};

const Dialogue ask_to_exchange{1405,
                               []() -> Reply {
                                   // Made when the question is asked, so the display is there
                                   // before an answer is chosen.
                                   make<obj_pointdisplay>();
                                   return exchange;
                               },
                               [](int choice) -> Reply {
                                   // "Don't exchange" is choice 3 and has no row in `rates`.
                                   // Leaving here keeps the index within 0 to 2.
                                   if (choice > 2) return nothing;
                                   const auto [points, dollars] = rates[choice];
                                   // Exactly enough is accepted: with 200 POINTs, choice 1 goes
                                   // through and leaves 0; with 199 nothing changes. The test has
                                   // to stand before both changes.
                                   if (global::flag[flag_points] < points) return too_few;
                                   global::flag[flag_points] -= points;
                                   global::gold += dollars;
                                   snd_play(snd_coins);
                                   return exchanged;
                               }};

// --- In the hallway before the stage ---------------------------------------------------------------------------------------------------

const Talk back_to_the_stage = {"hallway_back_to_the_stage", {{"duzazi", 'J', "* Shall we go back to the stage now?"}}, {"#Yes", "#Not yet..."}};
const Dialogue going_back{1308, back_to_the_stage, [](int choice) -> Reply {
                              // Choice 0 is "Yes". The other answer changes nothing.
                              if (choice == 0) tell<obj_room_interstitial>(30);
                              return nothing;
                          }};

}  // namespace
