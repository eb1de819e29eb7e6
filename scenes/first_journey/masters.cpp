// Four masters who explain the battles of the first journey in rhymes, and the hole with which they collect money.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "flags/castle.hpp"
#include "party/party.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/glyphs.hpp"

namespace {

// Lets four masters answer questions about battles, and a hole take one dollar. Each master is a
// Talk with four answers, the last of which is a goodbye, and a Dialogue that turns the number of
// the answer into the next Talk. Some replies depend on the party and on how far the story is. The
// functions look at both when an answer is given, because the constants around them are built only
// once. Of all the conversations here, only the hole changes anything: the money and its flag.
constexpr double late_in_the_story = 150;  // global::plot
// A function and not a constant, because Daroz can join or leave between two conversations.
bool with_daroz() { return scr_havechar(who::daroz); }

// Shared by all four masters, so it rhymes on none of their names.
const Talk farewell = {"masters_farewell", {"* Bye! And if you fall^1, recall us all!"}};

// --- TP ---------------------------------------------------------------------------------------------------------------------------

const Talk tp_master = {"tp_master", {"* I'm the TP MASTER! Ask^1, and cast it faster!"}, {"#What's TP?", "#Secret", "Gaining TP", "Bye"}};
const Talk what_is_tp = {"tp_what",
                         {"* When the orange bar is filled to the top...",
                          "* Your spells come out^1, and the enemies stop!",
                          "* So what does TP mean? It's TOILET PAP...",
                          {"duzazi", 9, "* It means Tension Points."},
                          "\\M1* It does NOT!"}};
const Talk tp_secret = {"tp_secret",
                        {"* Don't save it up^1, don't keep it neat!",
                         "* It's gone when your enemies leave their seat!",
                         {"duzazi", 1, "* What's left of it turns into money, though."},
                         "\\M1* Money!? And I've only ever used ONE square!"}};
const Talk gaining_tp = {"tp_gaining", {"* DEFEND^1, and TP comes to you!", "* Let bullets pass close^1, and it comes to you^1, too!"}};
// Daroz's version of the remark on the rhyme. The next Talk has the same ending, with Duzazi as
// the one who notices.
const Talk rhymed_itself = {"tp_rhymed_itself", {{"daroz", 0, "* You rhymed \"you\" with \"you\"."}, "\\M1* It's IMPORTANT!"}};
const Talk rhymed_itself_kindly = {"tp_rhymed_itself_kindly", {{"duzazi", 1, "* Did you rhyme \"you\" with \"you\"?"}, "\\M1* It's IMPORTANT!"}};
// Written as a chain of tests instead of a table, because the answer about gaining TP has two
// parts, the second of which depends on the party.
const Dialogue on_tp{230, tp_master, [](int choice) -> Reply {
                         if (choice == 0) return what_is_tp;
                         if (choice == 1) return tp_secret;
                         // Everything except 2 is done by now, so the lines below belong to
                         // "Gaining TP" alone.
                         if (choice != 2) return farewell;
                         // The rhyme has to be heard before somebody can complain about it. So it
                         // goes ahead, and the complaint is returned as the reply that follows.
                         go_on(gaining_tp);
                         return with_daroz() ? rhymed_itself : rhymed_itself_kindly;
                     }};

// --- Duzazi ------------------------------------------------------------------------------------------------------------------------

const Talk duzazi_master = {"duzazi_master", {"* I'm the DUZAZI MASTER! He's soft^1, like plaster!"}, {"#Pacify", "#Healing", "Fact", "Bye"}};
const Talk pacify = {"duzazi_pacify",
                     {"* A baby that's tired is easy to keep...",
                      "* Just sing it a song^1, and it falls asleep!",
                      {"duzazi", 9, "* It removes a TIRED enemy from the battle. Safely!"},
                      "\\M1* You FIGHT with BABIES?"}};
const Talk healing = {"duzazi_healing",
                      {"* He heals you with prayers^1, he heals you with light...",
                       "* But why not just open your mouth^1, and bite?",
                       {"duzazi", 1, "* It spares you an ITEM."},
                       "\\M1* ...All those snacks. All those needless snacks."}};
const Talk duzazi_fact = {"duzazi_fact",
                          {"* Give Duzazi money! He loves it^1, it's true!",
                           "* He'll hug you^1, and call you his honeydew!",
                           {"duzazi", 'A', "* I do NOT!"},
                           {"duzazi", 8, "* ...You don't have to pay for a hug."}}};
// Needs no tests, since nothing here depends on the party or the story. The number of the answer
// is the place in the table.
const Dialogue on_duzazi{235, duzazi_master, [](int choice) -> Reply {
                             // As many entries as duzazi_master has labels, in the same order,
                             // with the goodbye at 3. The table holds pointers, so no Talk is
                             // copied into it.
                             const Talk* const answers[] = {&pacify, &healing, &duzazi_fact, &farewell};
                             return *answers[choice];
                         }};

// --- Daroz: the texts depend on the story, and on whether she is there ------------------------------------------------------------------

const Talk daroz_master = {"daroz_master", {"* I'm the DAROZ MASTER! A total disaster!"}, {"#Warning", "#Attack", "Fact", "Bye"}};
const Talk warning = {"daroz_warning",
                      {"* Use WARNING^1, and all of her swings will miss!",
                       "* So when there's a reason^1, you ought to...",
                       {"daroz", 2, "* There's no reason."},
                       "\\M1* But if one doesn't want to hur...",
                       {"daroz", 4, "* NO REASON!"}}};
const Talk attack = {"daroz_attack",
                     {"* She'll always go for the one on top!",
                      "* The first thing she sees is the first to drop!",
                      {"daroz", 2, "* ..."},
                      "\\M1* She's LOOKING at me! Am I on TOP?"}};
const Talk daroz_fact = {"daroz_fact", {"* Give Daroz money! She loves it^1, she'll...", {"daroz", 0, "* I don't care."}, "\\M1* Did I say something funny?"}};
// This and the two after it replace the answers on Daroz while she isn't in the party. Their order
// in the table must match the labels "Warning", "Attack" and "Fact".
const Talk no_warning = {"daroz_gone_warning", {"* Now WARNING is useless^1, for Daroz is gone!", "* You can warn whom you like^1, and they'll all carry on!"}};
const Talk no_attack = {"daroz_gone_attack", {"* No Daroz^1, no hitting! It's up to you two!", "* Whatever she did^1, you'll now have to do!"}};
const Talk no_fact = {"daroz_gone_fact", {"* No Daroz^1, no facts! That's a matter of fact!", "* Whatever she did^1, you'll now have to... act!"}};
const Talk late_warning = {"daroz_late_warning", {"* The days of the WARNING are over and past!", "* She listens to you now. It happened so fast!"}};
// The only one of the late texts with a ~1 in it. The name of the confirm button is put there.
const Talk late_attack = {"daroz_late_attack", {"* Her BUSTER hits harder^1, if you do your part!", "* Press ~1 when it lands^1, and it lands in the heart!"}};
const Talk late_fact = {"daroz_late_fact",
                        {"* She's changed^1, just a little^1, from then until now!", "* It's rare that one grows. And it's rare to see how!"}};
// Chooses in two steps: first the set of texts, by story and party, then the text within the set,
// by the number of the answer. So each question has three versions, and a new question needs an
// entry in all three tables.
const Dialogue on_daroz{240, daroz_master, [](int choice) -> Reply {
                            // Must come before the tables are used. They have three entries each,
                            // and the goodbye, answer 3, would read past their end.
                            if (choice > 2) return farewell;
                            // Three tables in the same order, so that one number fits them all: 1
                            // is the attack in each of them.
                            const Talk *const here[] = {&warning, &attack, &daroz_fact}, *const gone[] = {&no_warning, &no_attack, &no_fact},
                                              *const late[] = {&late_warning, &late_attack, &late_fact};
                            // The story is asked before the party: from 150 on the late texts come
                            // even if Daroz isn't there, while at 149 her absence still counts.
                            // The button's name goes along with all three, though two have no
                            // place for it, which saves a special case.
                            if (global::plot >= late_in_the_story) return {*late[choice], {scr_get_input_name(button::confirm)}};
                            // Before that point in the story, only her presence decides. With
                            // answer 0 it's the warning she interrupts, or the one that is useless
                            // without her.
                            return with_daroz() ? *here[choice] : *gone[choice];
                        }};

// --- Rova --------------------------------------------------------------------------------------------------------------------------------

const Talk rova_master = {"rova_master", {"* I'm the ROVA MASTER! Who's quiet lives faster!"}, {"#Reviving", "#Acting", "Fact", "Bye"}};
const Talk reviving = {"rova_reviving",
                       {"* When somebody's HP goes under the ground...",
                        "* They're down^1, but they'll rise^1, if there's food around!",
                        "* A bun or a spell^1, and they're up by a hair...",
                        "* A MINT^1, and they're up like they'd never been there!",
                        {"duzazi", 0, "* Ordinary food can revive somebody?"},
                        "* It can!"}};
const Talk acting = {"rova_acting",
                     {"* Whoever just ACTs^1, and forgets who's around...",
                      "* Forgets the gold scarf^1, and whom it's around!",
                      {"duzazi", 0, "* He means me! If an ACT makes somebody friendly..."},
                      {"duzazi", 0, "* I can SPARE them on the same turn!"},
                      {"duzazi", 0, "* Or PACIFY them, if they grow TIRED."},
                      {"duzazi", 0, "* Plan ahead, and one turn is enough!"},
                      "\\M1* WHO'S the master here!?"}};
const Talk rova_fact = {"rova_fact",
                        {"* Give money to US! It brings luck! It brings joy!", "* It's better than candy! It's more than a toy!",
                         "* Our BOX has been stolen^1, so now there's a hole...", "* The DONATION HOLE^1, over there! That's our goal!"}};
// Built like on_duzazi. Who is in the party plays no part here.
const Dialogue on_rova{245, rova_master, [](int choice) -> Reply {
                           const Talk* const answers[] = {&reviving, &acting, &rova_fact, &farewell};
                           return *answers[choice];
                       }};

// --- Their hole -----------------------------------------------------------------------------------------------------------------------------

const Talk donation_hole = {
    "hole_donation", {"* (\"DONATION HOLE\".)", "* (\"If you like our tutorials^1, throw money into a hole!\")"}, {"#Throw $1", "#Do not"}};
// What is found on later visits. The moment of filling it has its own words in the next Talk.
const Talk full_of_cash = {"hole_full_of_cash", {"* (The hole is full of cash.)"}};
const Talk became_full = {"hole_became_full", {"* (You threw a dollar into the hole.)", "* (The hole is full.)"}};
const Talk no_dollar = {"hole_no_dollar", {"* (You don't have a dollar.)", "* (You should have budgeted for a hole.)"}};
const Talk another_hole = {"hole_another", {"* (You save your dollar for some other hole.)"}};
// The flag is read each time the hole is looked at. Once it is 1, the text offers no choice, and
// so no second dollar can be thrown in.
const Dialogue hole{250, []() -> Reply { return global::flag[flag_donation] == 1 ? full_of_cash : donation_hole; },
                    [](int choice) -> Reply {
                        if (choice != 0) return another_hole;
                        // Stands before the payment, so gold can't fall below 0 here. With exactly
                        // 1 the dollar is taken and 0 is left. Without one the flag stays as it
                        // was, and the question can come again.
                        if (global::gold < 1) return no_dollar;
                        global::gold -= 1;
                        // Belongs together with the line above: a dollar taken without the flag
                        // would have to be paid again.
                        global::flag[flag_donation] = 1;
                        return became_full;
                    }};

}  // namespace
