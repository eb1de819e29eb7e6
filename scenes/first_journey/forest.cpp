// Questions of the first journey, in the fields and in the forest.
#include "core/globals.hpp"
#include "flags/battle.hpp"
#include "flags/castle.hpp"
#include "overworld/answers/says.hpp"
#include "party/items.hpp"
#include "party/keyitems.hpp"
#include "party/party.hpp"
#include "rooms/field.hpp"
#include "scenes/first_journey/waiting.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Holds what can be read, taken and answered along the way through fields and forest. Most of it
// is pairs: Talks with the words, and a Dialogue that picks the question, takes the number of the
// chosen answer and returns the Talk that follows. What has to be remembered goes into
// global::flag, and some questions read it there to find out what is left. Answers are counted
// from 0 in the order of their labels, so labels and code have to be changed together.
constexpr int yes = 0;

const Talk both_say_castle = {"field_signpost", {"* (Both arms say \"CASTLE\".)", "* (One of them is right^1, depending on which castle.)"}};
// Asks nothing and remembers nothing, so a Says is enough, without a function for answers.
const Says signpost{room_field_start, "signpost", both_say_castle};

// --- Things to take -----------------------------------------------------------------------------------------------------------

const Talk glows = {"forest_glows", {"* (Something glows inside.)", "* (Take it?)"}, {"Yes", "No"}};
// Has no answers to choose from, in contrast to the question it replaces once the flag is set.
const Talk dark_inside = {"forest_dark_inside", {"* (It's dark inside.)"}};
const Talk got_the_shard = {"forest_got_the_shard", {"* (You got the Glowshard.)"}};
const Talk shard_stayed = {"forest_shard_stayed", {"* (It goes on glowing^1, for itself.)"}};
// The question is a function, not a fixed Talk, because the flag has to be read whenever somebody
// looks inside. This constant itself is built only once.
const Dialogue hiding_place{110, []() -> Reply { return global::flag[flag_shard_taken] == 0 ? glows : dark_inside; },
                            [](int choice) -> Reply {
                                // Leaves the flag at 0, so that the same question comes again next
                                // time.
                                if (choice != yes) return shard_stayed;
                                scr_itemget(item::glowshard);
                                global::flag[flag_shard_taken] = 1;
                                return got_the_shard;
                            }};

const Talk two_things = {"tree_two_things", {"* (Two things hang from the tree.)", "* (Take one?)"}, {"Yes", "No"}};
const Talk one_candy = {"tree_one_candy", {"* (A candy hangs from the tree.)", "* (Take it?)"}, {"Yes", "No"}};
// Offers no choice, so pick() isn't needed for an empty tree.
const Talk out_of_reach = {"tree_out_of_reach", {"* (Nothing hangs low enough.)"}};
const Talk got_candy = {"tree_got_candy", {"* (You got the Dark Candy.)"}};
// Used by the trees and by the cake alike, so its words mustn't name what was found.
const Talk hands_full = {"forest_hands_full", {"* (You can't carry any more.)"}};
const Talk left_to_the_tree = {"tree_left", {"* (You left it to the tree.^1 It had grown it^1, after all.)"}};
// The flag of a tree counts what was taken from it: 0 leaves two things, 1 leaves one, and from 2
// on nothing is in reach. The trees have neighbouring flags, starting at flag_candies, and tree is
// the distance from there. Another tree would need the next flag to be free.
Reply under_the_tree(int tree) {
    const double taken = global::flag[flag_candies + tree];
    // Tests the highest count first. The other way round, a count of 2 would already match the
    // test for 1.
    return taken >= 2 ? out_of_reach : taken >= 1 ? one_candy : two_things;
}
// Takes the answer for either tree. The count goes up only when the candy found room: with one
// candy taken and full pockets, the flag stays at 1, and under_the_tree() offers the last candy
// again later.
Reply pick(int choice, int tree) {
    if (choice != yes) return left_to_the_tree;
    // This call already hands over the candy, and its result tells whether there was room. It must
    // come after the test for a refusal, or those who decline would get one as well.
    if (scr_itemget(item::dark_candy).noroom) return hands_full;
    global::flag[flag_candies + tree] += 1;
    return got_candy;
}
// Both functions only add the number of the tree, here 0 and below 1. It must be the same in
// question and answer, or one tree would be asked about and the other one picked.
const Dialogue first_tree{145, []() -> Reply { return under_the_tree(0); }, [](int choice) -> Reply { return pick(choice, 0); }};
const Dialogue second_tree{147, []() -> Reply { return under_the_tree(1); }, [](int choice) -> Reply { return pick(choice, 1); }};

const Talk smoldering = {"cake_smoldering", {"* (What's left of the cake is still smoldering.)", "* (Take a piece?)"}, {"Yes", "No"}};
const Talk only_smoke = {"cake_only_smoke", {"* (What's left of the cake is still smoldering.)"}};
const Talk got_cake = {"cake_got", {"* (The Broken Cake was added to your \\cYKEY ITEMS\\c0.)"}};
const Talk not_in_the_pocket = {"cake_not_in_the_pocket", {"* (Cake^1, in a pocket?^1 You've learned from last time.)"}};
// Works like the trees, but with a single piece: any value other than 0 means that only smoke is
// left.
const Dialogue remains{149, []() -> Reply { return global::flag[flag_cake_taken] == 0 ? smoldering : only_smoke; },
                       [](int choice) -> Reply {
                           if (choice != yes) return not_in_the_pocket;
                           // A key item has its own function. When there's no room for it, the
                           // flag isn't reached, and the piece can still be taken later.
                           if (scr_keyitemget(key::broken_cake).noroom) return hands_full;
                           global::flag[flag_cake_taken] = 1;
                           return got_cake;
                       }};

// --- A snack on a stump -----------------------------------------------------------------------------------------------------------

const Talk evil_scheming = {"stump_evil_scheming",
                            {{"duzazi", 1, "* How is the evil scheming going?"},
                             {"daroz", 6, "* Whoa! Hey!"},
                             {"daroz", 2, "* We got bored. It's snack time."},
                             {"duzazi", 1, "* I see."},
                             {"daroz", 7, "* All I had for breakfast was CHALK!"},
                             {"dizura", 3, "* Dizura had NOTHING! It was delicious!"},
                             {"duzazi", 6, "* I'm sorry to hear it. And what are you having now?"},
                             {"dizura", 2, "* A TREASURE! He hides it in the stump, every day!"},
                             {"duzazi", 8, "* And what is it?"},
                             {"dizura", 1, "* Help yourselves, dear friends!"},
                             {"duzazi", 8, "* Rova? Would you like to try it?"}},
                            {"Duzazi#tries it", "#Try it", "Decline"}};
const Talk duzazi_tries = {"stump_duzazi_tries",
                           {{"duzazi", 6, "* It's a honeypot!"},
                            {"duzazi", 1, "* ...It's full of salsa."},
                            {"dizura", 3, "* Go on! Go ON!"},
                            {"dizura", 1, "* It is his secret stash! It is YOURS!"},
                            {"duzazi", 1, "* ..."},
                            {"duzazi", 8, "* Mmm! Delicious!"},
                            {"daroz", 7, "* HA! He's only moving his MOUTH!"},
                            {"dizura", 3, "* So does Dizura! Every day!"},
                            {"daroz", 6, "* ...What?"}}};
const Talk rova_tries = {"stump_rova_tries",
                         {"* (There was a honeypot in the stump^1, full of salsa.^1 You ate some.)",
                          "* (It restored something.^1 It wasn't HP.)",
                          {"daroz", 2, "* Lemme try. ...What's IN this?"},
                          {"dizura", 3, "* Nobody knows!"}}};
const Talk nobody_else = {"stump_nobody_else",
                          {{"daroz", 2, "* More for me, then."},
                           {"daroz", 6, "* Is that... a jar of BLOOD?"},
                           {"dizura", 3, "* Only salsa! With wholesome lumps!"},
                           {"daroz", 2, "* That's worse."},
                           {"dizura", 3, "* Glad to help!"},
                           {"daroz", 2, "* ...What's IN this?"},
                           {"dizura", 3, "* Nobody knows!"}}};
// The snack happens once the question is answered, so the flag is set for all three answers, even
// for "Decline".
const Dialogue snack{255, evil_scheming, [](int choice) -> Reply {
                         global::flag[flag_stump_snack] = 1;
                         // Same order as the labels of the question: 0 lets Duzazi try, 1 lets
                         // Rova try, 2 declines. A new label needs its Talk at the same place
                         // here.
                         const Talk* const answers[] = {&duzazi_tries, &rova_tries, &nobody_else};
                         return *answers[choice];
                     }};

// --- Suits in a row: a box with nothing but the choice -----------------------------------------------------------------------------

const Talk which_suit = {"suits_which", {}, {"#Add Spade", "#Add Diamond", "Swap"}};
// Leaves the work to the puzzles: it only raises a count in each obj_suitspuzz there is, and says
// nothing afterwards.
const Dialogue suits{290, which_suit, [](int choice) -> Reply {
                         // The brackets choose one of three members, and ++ then changes that
                         // member itself. For this, all three must have the same type. Answer 1,
                         // for instance, adds one to diamonds, and anything but 0 and 1 counts as
                         // a swap.
                         for (obj_suitspuzz& it : each<obj_suitspuzz>()) (choice == 0 ? it.spades : choice == 1 ? it.diamonds : it.swaps)++;
                         return nothing;
                     }};

// --- A Ruroza with a grudge ------------------------------------------------------------------------------------------------------------

enum { apologized = 1, intimidated };  // flag_grudge

const Talk you_beat_me = {
    "grudge_you_beat_me", {"* YOU! You beat me up! In front of my EDGES!", "* I'll NEVER forgive you! Unless you ask!"}, {"We're SO,#SO sorry", "#Intimidate"}};
// The last line speaks of one Ruroza only, as the counts lose just the share kept in the grudge
// flags, not the whole violence of the journey.
const Talk forgives = {"grudge_forgives",
                       {{"duzazi", 6, "* We are deeply sorry!"},
                        {"duzazi", 8, "* It was our first day."},
                        "* Okay! I forgive you! That felt SHINY!",
                        "* (Your violence against this one Ruroza was forgiven.)"}};
const Talk threatens = {"grudge_threatens", {{"daroz", 1, "* Wanna go again?"}, {"daroz", 3, "* I've got all day."}, "* NO! I forgive you! Have a chocolate!"}};
const Talk got_chocolate = {"grudge_got_chocolate", {"* (You got the Choco Diamond.)"}};
const Talk ate_it = {"grudge_ate_it", {{"duzazi", 6, "* But we have no room for it!"}, {"daroz", 2, "* I did."}}};

// Stops at 0, so a count never goes below it: 5 minus 2 leaves 3, but 1 minus 2 leaves 0.
void take_back(Flag count, double share) { global::flag[count] = std::max(0.0, global::flag[count] - share); }
// An apology lowers the counts of beaten enemies, a threat leaves them as they are and brings a
// chocolate. flag_grudge keeps which of the two it was.
const Dialogue grudge{425, you_beat_me, [](int choice) -> Reply {
                          if (choice == 0) {
                              const double by_daroz = global::flag[flag_grudge_by_daroz];
                              take_back(flag_count_beaten_by_daroz, by_daroz);
                              // flag_grudge_beaten includes the share of Daroz, which was already
                              // taken from her own count. With 3 beaten in all and 1 of them by
                              // her, her count loses 1 and this one loses 2.
                              take_back(flag_count_beaten, global::flag[flag_grudge_beaten] - by_daroz);
                              global::flag[flag_grudge] = apologized;
                              return forgives;
                          }
                          global::flag[flag_grudge] = intimidated;
                          // The threat is the same in both cases, so it is said first. Only the
                          // ending, which is returned, depends on the room for the chocolate.
                          go_on(threatens);
                          // The chocolate is handed over by this very call, so it must happen just
                          // once. Without room nobody gets it, and the flag still says
                          // intimidated.
                          return scr_itemget(item::choc_diamond).noroom ? ate_it : got_chocolate;
                      }};

// --- Before a fight, and after the last one ---------------------------------------------------------------------------------------------

const Talk the_stakes = {"challenge_the_stakes",
                         {{"daroz", 0, "* Okay. Here's the deal."},
                          {"daroz", 0, "* You beat us, we go back to being good."},
                          {"daroz", 2, "* We beat you, you're BAD GUYS."},
                          {"daroz", 4, "* And you do what I say. Even homework."},
                          {"dizura", 1, "* HOMEWORK! HOMEWORK!"},
                          {"daroz", 1, "* So?"}},
                         {"#Let's Fight", "#Let's Not"}};
const Talk doesnt_matter = {"challenge_doesnt_matter",
                            {{"daroz", 0, "* Yeah, doesn't matter."}, {"daroz", 2, "* We were gonna fight anyway."}, {"daroz", 3, "* Bye!"}}};
// The answer has no name because it isn't used: both lead to the same words, and no flag keeps
// what was chosen.
const Dialogue challenge{450, the_stakes, [](int) -> Reply { return doesnt_matter; }};

const Talk say_goodbye = {"goodbye_offer",
                          {{"daroz", 0, "* Rova. Wait."},
                           {"daroz", 0, "* I wanna get out of here."},
                           {"daroz", 3, "* Like, yesterday."},
                           {"daroz", 1, "* But you keep looking back."},
                           {"daroz", 2, "* So go. Say bye to everybody."},
                           {"daroz", 3, "* Properly. Not with the shoulder."},
                           {"daroz", 2, "* I'll come with you."}},
                          {"#Yes", "#Don't"}};
const Talk lets_go_back = {"goodbye_lets_go", {{"daroz", 2, "* Thought so."}, {"daroz", 9, "* Come on, before they close!"}}};
const Talk youre_lying = {"goodbye_youre_lying", {{"daroz", 4, "* You're lying. Your ears do a thing."}, {"daroz", 9, "* At least say bye to Dizura!"}}};
// Only chooses the words. Whatever isn't "Yes" counts as a lie.
const Dialogue goodbye{445, say_goodbye, [](int choice) -> Reply { return choice == yes ? lets_go_back : youre_lying; }};

}  // namespace
