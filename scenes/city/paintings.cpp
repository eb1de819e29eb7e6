// Zidadu Vuvozoz's questions about the four paintings in her gallery. If all answers are right, or all but the last, she is milder when they fight.
#include "core/globals.hpp"
#include "flags/city.hpp"
#include "scenes/city/waiting.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// The order must match "Left", "Right", "Top", "Bottom" in the three questions, since choice is
// compared with these values, 0 to 3. The right way through is left, bottom, left.
enum { left, right, top, bottom };

const Talk appointment = {
    "paintings", {"* Nine o'clock^1, and here you are. I like that.", "* These paintings hang in NO order. You will help me."}, {"Yes", "No"}};
const Talk which_first = {
    "paintings_first", {"* A good beginning.", "* Question one.", "* Which painting's name comes FIRST in the alphabet?"}, {"Left", "Right", "Top", "Bottom"}};
const Talk which_third = {"paintings_third", {"* Neat.", "* Question two.", "* Which painting's name comes THIRD?"}, {"Left", "Right", "Top", "Bottom"}};
const Talk which_fourth = {"paintings_fourth", {"* Tidy!", "* Question three.", "* Which painting is the FOURTH?"}, {"Left", "Right", "Top", "Bottom"}};
const Talk disobedient = {"paintings_no", {"* DISOBEDIENT!", "* Somebody ought to whip you into shape."}};
const Talk wrong = {"paintings_wrong", {"* Wrong. I don't want to see your sock drawer.", "* Somebody ought to whip you into shape."}};
const Talk correct = {"paintings_right", {"* CORRECT! Oh^1, I have goosebumps^1, in ROWS!", "* Stay there. I'll fetch you a frame!"}};
const Talk second = {"paintings_second",
                     {"* That is the SECOND painting. I asked for the FOURTH.", "* Who mixes up two and four ought to be whipped into shape."}};

// Ends the questioning: tells the manager 1 and hands the verdict back unchanged, so that it can
// stand inside a return. In a ?: it runs just for the branch taken, so a right answer leads to the
// next question without telling the manager anything.
const Talk& over(const Talk& verdict) {
    tell<obj_npc_vozovamanager>(1);
    return verdict;
}
const Dialogue invited{1140, appointment, [](int choice) -> Reply { return choice == 0 ? which_first : over(disobedient); }};
// There is no opening Talk here, because the question already came as the reply to the one before.
// The same goes for third and fourth.
const Dialogue first{1142, [](int choice) -> Reply { return choice == left ? which_third : over(wrong); }};
const Dialogue third{1143, [](int choice) -> Reply { return choice == bottom ? which_fourth : over(wrong); }};
const Dialogue fourth{1144, [](int choice) -> Reply {
                          constexpr double all_right = 1, half_right = 2;
                          // Top and bottom (2 and 3) leave here, so the flag below is written for
                          // left and right alone.
                          if (choice > right) return over(wrong);
                          // left stores 1 and right stores 2. Whoever failed earlier doesn't get
                          // this far, and the flag keeps its old value.
                          global::flag[flag_paintings_sorted] = choice == left ? all_right : half_right;
                          return over(choice == left ? correct : second);
                      }};

}  // namespace
