// What the party talked about in the neon city, and what Rova answered.
#include "core/globals.hpp"
#include "cutscene/verbs.hpp"
#include "flags/city.hpp"
#include "scenes/city/waiting.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/smallfaces.hpp"

namespace {

// --- Duzazi -------------------------------------------------------------------------------------------------------------------------------

const Talk lackey = {"city_lackey", {{"duzazi", 'K', "* Rova^1, honestly. Am I your lackey?"}}, {"Of course", "Of course not"}};
const Talk what_an_honor = {"city_lackey_yes", {{"duzazi", 'H', "* Really^1? I've never been ANYBODY'S lackey!"}, {"duzazi", 2, "* What do I carry first?"}}};
const Talk something_more = {"city_lackey_no", {{"duzazi", 'D', "* N-not a lackey?"}, {"duzazi", 'I', "* (So what comes after lackey?)"}}};
// choice counts from 0 in the order of lackey's answers, so 0 is "Of course" and anything else
// gets something_more. Nothing is stored; the answer matters for the next text alone.
const Dialogue lackeys{1167, lackey, [](int choice) -> Reply { return choice == 0 ? what_an_honor : something_more; }};

const Talk good_at_games = {
    "city_games", {{"duzazi", 2, "* I would bet my scarf that you're very good at games."}}, {"Gaming is#my life", "Gaming is#not my life"}};
// The \f0 at the end names small face 0. games fills that slot just before it returns this Talk,
// so the two must be kept together. no_passion ends in the same way.
const Talk such_passion = {"city_games_yes", {{"duzazi", 'H', "* Such passion^1! My scarf is safe!\\f0"}}};
const Talk no_passion = {
    "city_games_no", {{"queen", 2, "* Oh. A bored minion is a sssslow minion. I won't enslave you."}, {"duzazi", 5, "* We don't want that^1, either.\\f0"}}};
// Each branch sets small face 0 before it returns its Talk, because the \f0 in the text refers to
// it. Answer 0 gets Daroz and such_passion, answer 1 the queen and no_passion.
const Dialogue games{1177, good_at_games, [](int choice) -> Reply {
                         if (choice == 0) {
                             scr_smallface(0, "daroz", 0, "mid", "bottom", stringsetloc("A printer says it#with more feeling.", "city_games_daroz"));
                             return such_passion;
                         }
                         scr_smallface(0, "queen", 1, "mid", "bottom", stringsetloc("When you are my mmminion#we play dddoubles.", "city_games_dizir"));
                         return no_passion;
                     }};

// --- Zideza -------------------------------------------------------------------------------------------------------------------------------

constexpr int they_like_you = 0, unknown = 1;
// Three answers, numbered 0 to 2. The first two have constants; "Yes" has none and is what remains
// in why_mice when neither of them matches.
const Talk mice = {"city_mice",
                   {{"zideza", 2, "* Why do the mice only ever jump on ME?"}, {"zideza", 3, "* Do I look like that girl in the ballet?"}},
                   {"They like you", "Unknown", "Yes"}};
const Talk a_lunchbox = {"city_mice_like", {{"zideza", 4, "* Then tell them I like lunchboxes!"}, {"zideza", 3, "* They could give me one. Instead of mice."}}};
const Talk unknown_to_whom = {"city_mice_unknown",
                              {{"zideza", 5, "* (\"Unknown.\")"},
                               {"zideza", 6, "* (Nobody else would say that. Nobody.)"},
                               {"zideza", 3, "* (If I wait^1, there might be a second word.)"},
                               {"zideza", 5, "* (...There isn't.)"}}};
const Talk the_hero = {"city_mice_yes",
                       {{"zideza", 1, "* Then you get the sword^1, Rova!"},
                        {"zideza", 4, "* You're the hero. You stand between me and them."},
                        {"zideza", 5, "* ..."},
                        {"zideza", 2, "* Y-you don't have to wear the tights."}}};
const Dialogue why_mice{1183, mice, [](int choice) -> Reply {
                            // Stored one higher than the choice, so this line never writes 0:
                            // "They like you" gives 1, "Unknown" 2, "Yes" 3. Code that reads the
                            // flag has to allow for the shift.
                            global::flag[flag_mice_and_zideza] = choice + 1;
                            // Reads from left to right: 0 gives a_lunchbox, 1 gives
                            // unknown_to_whom, and 2 falls through to the_hero. A fourth answer
                            // would also end there until it got a case of its own.
                            return choice == they_like_you ? a_lunchbox : choice == unknown ? unknown_to_whom : the_hero;
                        }};

// The list of spoken lines is empty, so this Talk consists of its two answers alone. Rova makes
// the offer, and Zideza first speaks in the reply.
const Talk who_rides = {"city_ride", {}, {"Zideza#rides with me", "Sorry"}};
const Talk for_back_then = {"city_ride_yes",
                            {{"zideza", 1, "* With you^1? Me?"},
                             {"zideza", 3, "* I mean^1, if you really want to..."},
                             {"zideza", 0, "* We were always too small for it. They had that wooden bear."},
                             {"zideza", 4, "* So this one is for back then!"},
                             {"zideza", 5, "* (...What did Rova do to the seat?)"}}};
const Talk hopeless = {"city_ride_no", {{"zideza", 4, "* Ha ha! For a second^1, I'd fixed my hair!"}, {"zideza", 0, "* You're a hopeless goof^1, Rova."}}};
const Dialogue riding{1193, who_rides, [](int choice) -> Reply {
                          // The refusal leaves before the flag is written, so a no keeps whatever
                          // flag_ride_with_zideza held before.
                          if (choice != 0) return hopeless;
                          global::flag[flag_ride_with_zideza] = 1;
                          return for_back_then;
                      }};

// --- Dazaze -------------------------------------------------------------------------------------------------------------------------------

const Talk growing = {"city_dazaze", {{"dazaze", 4, "* It's getting stronger...&* And you! What are you DOING!?"}}, {"Proceed", "Protecting#her#from you"}};
const Dialogue dazaze{1175, growing, [](int choice) -> Reply {
                          // The scene object gets 12 for "Proceed" and 14 for the other answer. No
                          // text is returned, so what follows is up to obj_ch2_city_dazaze. If its
                          // numbers change, these two must change as well.
                          tell<obj_ch2_city_dazaze>(choice == 0 ? 12 : 14);
                          return nothing;
                      }};

// --- Shouts that are added to a scene while it is being composed ------------------------------------------------------------------------------

const Dialogue dont_run{1187, []() -> Reply {
                            // Sets message 0 directly and returns nothing instead of a Talk,
                            // because the shout joins messages that a scene is putting together.
                            // That is also why the text carries its own /% at the end, which the
                            // Talks above don't.
                            c_msgsetloc(0, "* Hey^1! Don't you run away!/%", "city_dont_run");
                            return nothing;
                        }};
const Dialogue wait_a_second{1188, []() -> Reply {
                                 // Uses message 0, as dont_run does, so a scene can't hold both
                                 // shouts at the same time.
                                 c_msgsetloc(0, "* WAIT A SECOND!!/%", "city_wait_a_second");
                                 return nothing;
                             }};

}  // namespace
