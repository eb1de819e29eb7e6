// Talks with the three guests at the counter.
#include "overworld/answers/says.hpp"
#include "rooms/studio.hpp"
#include "text/dialogue/dialogue.hpp"

// --- The snacks -----------------------------------------------------------------------------------------------------------------------
const Talk mix = {"chef_snacks", {"* (A snack mix.)", "* (Somebody has picked out all the bagel chips.)"}};
// The snacks ask nothing, so Says takes the Talk itself. The three guests below give a number
// instead, under which a Dialogue holds their talk and its replies. Objects in one source file are
// set up from top to bottom, so a Talk has to stand above the Says or Dialogue that takes it.
const Says snacks{room_dw_teevie_chef, "snacks", mix};
const Talk oven = {"chef_oven", {"* (The oven is on.^1 A note on it says \"BACK IN FIVE MINUTES\".)", "* (The note is well done.)"}};

// --- Rerozi counts ----------------------------------------------------------------------------------------------------------------------
const Talk less_alone = {"chef_rerozi",
                         {{"no_name", "* As Rozozi always says..."},
                          {"rozozi", 5, "* \"Waxie\"^1! To THEE I am \"Waxie\"!"},
                          {"no_name", "* ...Waxie says: being together means not being alone."},
                          {"no_name", "* So with TWO of them^1, I'm even LESS alone!"}},
                         {"#Hear more", "#Enough"}};
// Reply to the first choice. It lists no choices of its own, unlike less_alone, so nothing more is
// asked after it.
const Talk combo = {"chef_rerozi_more",
                    {{"no_name", "* It's about the collective stat total!"},
                     {"no_name", "* The higher it gets^1, the stronger our combo attacks!"},
                     {"no_name", "* And after every hour with him^1, I look at Dezoda..."},
                     {"no_name", "* ...and I'm so glad that she's there!"}}};
const Talk enough = {"chef_rerozi_enough", {{"no_name", "* Sure!"}}};
// The number has to be the same as in about_combos, because it is what connects the guest with
// that dialogue.
const Says rerozi{room_dw_teevie_chef, "rerozi", 1397};
// choice follows the order of the list in less_alone: 0 is "#Hear more" and gives combo, 1 is
// "#Enough" and gives enough. Whoever reorders that list must change this test too.
const Dialogue about_combos{1397, less_alone, [](int choice) -> Reply { return choice == 0 ? combo : enough; }};

// --- Dezoda has it in writing -------------------------------------------------------------------------------------------------------------
const Talk on_cards = {"chef_dezoda",
                       {{"no_name", "* I learn so much from Rozozi..."},
                        {"rozozi", 5, "* \"Wicky\"^1! To THEE I am \"Wicky\"!"},
                        {"no_name", "* ...from Wicky.^1 He makes us write everything on cards."},
                        {"rozozi", 6, "* My CARD SYSTEM!"}},
                       {"#Hear more", "#No more"}};
// The speaker can change within one Talk, as each line names its own. The "no_name" lines carry no
// second value, while the "rozozi" lines have one, a number or in one place a letter.
const Talk the_system = {"chef_dezoda_more",
                         {{"rozozi", 1, "* What thou feelest^1, write it on a card!"},
                          {"rozozi", 4, "* Show it to nobody!^1 Write another!"},
                          {"rozozi", 8, "* And when it's time to TALK^1, throw them ALL AT ONCE!"},
                          {"rozozi", 3, "* (Mind the corners.)"},
                          {"rozozi", 9, "* For what we three need lieth right here^1, at my chest."},
                          {"no_name", "* In our hearts?"},
                          {"rozozi", 'C', "* What?^1 No."},
                          {"rozozi", 6, "* That is where I keep MINE.^1 They are stronger."},
                          {"rozozi", 2, "* Love is about the better DECK!"},
                          {"no_name", "* ..."},
                          {"no_name", "* Isn't Rerozi bright today?"}}};
// Shares 1399 with about_cards and with no other guest here; a new guest needs a number of their
// own.
const Says dezoda{room_dw_teevie_chef, "dezoda", 1399};
// Choice 1, "#No more", gets no answer. The explicit Reply gives the conditional expression a type
// that suits both branches, a Talk and nothing.
const Dialogue about_cards{1399, on_cards, [](int choice) -> Reply { return choice == 0 ? Reply(the_system) : nothing; }};

// --- Rozozi has changed ---------------------------------------------------------------------------------------------------------------------
const Talk no_violence = {"chef_rozozi",
                          {{"rozozi", 9, "* I have renounced violence!"}, {"rozozi", 1, "* For I have found LOVE!^1 It was at the buffet!"}},
                          {"#Hear more", "#Please no more"}};
const Talk chores = {"chef_rozozi_more",
                     {{"rozozi", 4, "* Moon Girl watereth the herbs!"},
                      {"rozozi", 4, "* Sun Guy drieth the laundry!"},
                      {"rozozi", 1, "* She filleth my bath!^1 He heateth it!"},
                      {"rozozi", 7, "* (I do not go in.^1 I'm a candle.)"},
                      {"rozozi", 6, "* On Mondays they do the dishes!"},
                      {"rozozi", 6, "* On Tuesdays, they do the other dishes!"},
                      {"rozozi", 9, "* I look on^1, and give light."},
                      {"rozozi", 3, "* (It would be cool to have more of them.)"}}};
// Reply to "#Please no more": refusing still gets a last word here, unlike with Dezoda's cards.
const Talk jealous = {
    "chef_rozozi_jealous",
    {{"rozozi", 2, "* Gehahah!^1 Jealous!"}, {"rozozi", 6, "* There are three of YOU, too!"}, {"rozozi", 8, "* But is it a THROUPLE?^1 I think NOT!"}}};
const Says rozozi{room_dw_teevie_chef, "rozozi", 1401};
// Both branches are Talks, so no explicit Reply is needed as in about_cards; the chosen one is
// converted on return.
const Dialogue about_love{1401, no_violence, [](int choice) -> Reply { return choice == 0 ? chores : jealous; }};
