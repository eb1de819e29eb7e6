// Small shops, and a dummy to hug.
#include "core/globals.hpp"
#include "flags/castle.hpp"
#include "flags/earlier_chapters.hpp"
#include "overworld/answers/npc_room.hpp"
#include "party/party.hpp"
#include "party/route.hpp"
#include "pictures/people.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// --- A dummy to hug ------------------------------------------------------------------------------------------------------------

const Talk nobody_looks = {"dummy_nobody_looks", {"* (Nobody's looking.)", "* (Hug the dummy?)"}, {"Hug", "No"}};
const Talk hugged = {"dummy_hugged", {"* (You hugged the dummy.)", "* (A little fluff never hurt anybody.)"}};
const Talk no_fluff = {"dummy_no_fluff", {"* (You didn't.)", "* (You have renounced fluff^1, for good.)"}};
const Dialogue hug{1010, nobody_looks, [](int choice) -> Reply {
                       // Refusing returns before the flag is written, so the flag records a hug
                       // and the vow to renounce fluff is stored nowhere.
                       if (choice != 0) return no_fluff;
                       global::flag[flag_dummy_hugged] = 1;
                       return hugged;
                   }};

// --- Shoes ------------------------------------------------------------------------------------------------------------------------

const Talk dating_shoes = {"shoes_for_two",
                           {{"no_name", "* Two young people! On a SCHOOL NIGHT! My heart!"},
                            {"no_name", "* May I offer you our new DATING SHOES?"},
                            {"zideza", 2, "* Oh! No! We're not..."},
                            {"zideza", 3, "* We're just... friends. I think."},
                            {"zideza", 5, "* (Rova's lived next door forever.)"},
                            {"zideza", 5, "* (We've been through so much.)"},
                            {"zideza", 5, "* (Nobody knows me that well.)"},
                            {"zideza", 5, "* (So why's it hard to say \"friends\"?)"}},
                           {"#We're friends", "We're some-#thing else"}};
const Talk good_to_hear = {"shoes_good_to_hear", {{"zideza", 4, "* Yes! We're friends!"}, {"zideza", 6, "* (It's nice to hear you say it.)"}}};
const Talk something_else = {"shoes_something_else",
                             {{"zideza", 6, "* (S-something ELSE!?)"}, {"zideza", 9, "* (There's no good way to read that. I've tried four.)"}}};
const Dialogue couple{1069, dating_shoes, [](int choice) -> Reply {
                          if (choice == 0) {
                              // The answer "friends" has an effect beyond the text only when
                              // flag_frost_progress is above 0. The call is made before the reply
                              // is returned, so it has already run when Zideza speaks.
                              if (global::flag[flag_frost_progress] > 0) scr_sideb_fail();
                              return good_to_hear;
                          }
                          // Stores the second answer. The first one doesn't write a 0 in its
                          // place, so a 1 from an earlier talk would stay.
                          global::flag[flag_more_than_friends] = 1;
                          return something_else;
                      }};

const Talk neon_shoes = {
    "shoes_sample", {{"no_name", "* Welcome to Neon Shoes II! The first one walked away!"}, {"no_name", "* A free sample?"}}, {"Take", "Don't"}};
const Talk small_shoe = {"shoes_small_shoe", {{"no_name", "* (You got a small shoe with a toothpick in it.)"}}};
const Talk daroz_eats_it = {"shoes_daroz_eats_it", {{"daroz", 7, "* (Chomp.)"}, {"daroz", 0, "* It's okay. We'll pass on the rest."}}};
const Talk daily_shoe = {"shoes_daily_shoe", {{"no_name", "* Nobody grows strong without his daily shoe!"}}};
const Talk custom_made = {"shoes_custom_made", {{"zideza", 3, "* I don't really... do shoes."}, {"zideza", 0, "* Unless they're custom-made."}}};
const Dialogue sample{1073, neon_shoes, [](int choice) -> Reply {
                          if (choice == 0) {
                              // Set as soon as the sample is accepted, before the party is looked
                              // at, so it also counts when Daroz is the one who eats it.
                              global::flag[flag_free_shoe] = 1;
                              // Without Daroz one Talk is the whole reply. With him there are two,
                              // and the shoe must be received before it is eaten: small_shoe goes
                              // to go_on, and daroz_eats_it is returned to follow it.
                              if (!scr_havechar(who::daroz)) return small_shoe;
                              go_on(small_shoe);
                              return daroz_eats_it;
                          }
                          // Zideza speaks up if she is in the party and the count for this sprite
                          // is at most 1. A count of 1 with her there gives both texts; a count of
                          // 2, or a party without her, gives daily_shoe alone. No flag is written
                          // for a refusal.
                          if (talks_with(spr_npc_adseller_blue) > 1 || !scr_havechar(who::zideza)) return daily_shoe;
                          // Goes first because custom_made is Zideza's answer to it.
                          go_on(daily_shoe);
                          return custom_made;
                      }};

}  // namespace
