// The graveyard: four stones, and Rirev, who looks after them.
#include "core/globals.hpp"
#include "flags/town.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/people.hpp"
#include "rooms/town.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Holds the texts of the graveyard and the rules that pick the next one. A Says ties a thing in
// this room to a dialogue number, and the Dialogue with the same number supplies the opening text
// and a function that turns the player's choice into a further Talk. The bench goes by 190, Rirev
// by 1045. The one piece of state written here is flag_rirev_told, which goes up while the player
// asks questions.
constexpr Room here = room_graveyard;

const Talk historian = {"grave_historian", {"* (DORADE BOOM.^1 HISTORIAN^1, AUTHOR^1, TEACHER.^1 \"TO BE CONTINUED.\")"}};
const Talk snowy_gem = {"grave_snowy_gem", {"* (A gemstone like a snowflake.^1 A PROUD MOTHER^1, OF EVERYBODY.)"}};
const Talk big_bone = {"grave_big_bone", {"* (A big bone lies here^1, for the LEADER OF THE PACK.^1 Nobody has touched it.)"}};
const Talk hanging_out = {"grave_hanging_out",
                          {{"daroz", 0, "* So you wanna hang out^1, and you pick a GRAVEYARD."}, {"daroz", 1, "* ..."}, {"daroz", 'A', "* Works for me."}}};

const Talk bench = {
    "grave_bench",
    {"* (DORADE BOOM MEMORIAL BENCH.)", "* (\"A story should be longer than your legs can stand.\")", "* (\"So sit down^1, child.^1 Sit down.\")"}};
const Talk no_mood = {"grave_no_mood", {"* (You don't feel like it.)"}};
const Talk remains_standing = {"grave_remains_standing", {"* (You remain standing.^1 So does the bench.)"}};
// The 190 must stay equal to the number of plaque below, because the number is what joins the
// bench in the room to its text.
const Says memorial_bench{here, spr_npc_bench, 190};
const Dialogue plaque{190, bench, [](int choice) -> Reply { return choice == 0 ? no_mood : remains_standing; }};

// --- Rirev, who keeps the graves --------------------------------------------------------------------------------------------

const Talk be_welcome = {"rirev_be_welcome",
                         {{"no_name", "* Be welcome^1, Rova."}, {"no_name", "* Is there something you seek of me?"}},
                         {"#Dorade", "#Hammer", "Didura", "Nothing"}};
const Talk my_father = {
    "rirev_my_father",
    {"* My father left us a few years ago.", "* Letters came from all over the world.^1 His readers had questions.",
     "* The last one came in spring.^1 They wanted to know who did it.", "* He never told me^1, either.", "* I am sorry that you never had him as a teacher.",
     "* Miss Viduru took his place.^1 She still says \"his place\".", "* May the Angel lend her a louder voice."}};
const Talk the_hammer = {
    "rirev_the_hammer",
    {"* It is our custom to bury what a life was made with.", "* Here lies a hammer.", "* He was a smith^1, when he was young.",
     "* One day he dug for iron^1, and found a plate with a name on it.", "* So he put down the hammer^1, and asked whose it was.",
     "* They called him a historian then.", "* In the evenings he told us children about it.", "* Where he knew nothing more^1, he made it up.",
     "* We liked those parts best.", "* And today somebody in a far country weeps over them on a train.", "* All that^1, out of a hammer."}};
const Talk confessions = {"rirev_confessions",
                          {"* Didura came to confess when he was seven.", "* He had eaten a cake that was somebody else's.", "* It turned out to be his.",
                           "* Next week^1, he had thought a bad word.", "* The word was \"buttocks\".", "* Then he had let a village burn.",
                           "* It was in a video game.^1 I asked him to load an earlier day.", "* He always asked forgiveness for you^1, too.",
                           "* You were three.^1 I forgave you everything.", "* And then I sent him home for dinner."}};
const Talk blessing = {"rirev_blessing", {"* Then go in peace^1, and mind the step."}};

const Says rirev{here, spr_npc_rirev_back, 1045};
// The choice is the position of the answer in be_welcome: 0 for Dorade, 1 for Hammer, 2 for
// Didura, 3 for Nothing.
const Dialogue keeper{1045, be_welcome, [](int choice) -> Reply {
                          constexpr double all_told = 2;
                          // A reference, so that the addition below changes the global flag itself
                          // and not a local copy.
                          auto& told = global::flag[flag_rirev_told];
                          // Choices 0 and 1 raise the flag by one until it stands at 2; the others
                          // leave it alone. Starting at 0, Hammer makes it 1, and Didura after
                          // that leaves it at 1.
                          if (choice < 2 && told < all_told) told += 1;
                          // The order must follow the answers in be_welcome, since the choice is
                          // used as the index without a range check. A new answer there needs an
                          // entry here.
                          const Talk* topics[] = {&my_father, &the_hammer, &confessions, &blessing};
                          return *topics[choice];
                      }};

}  // namespace
