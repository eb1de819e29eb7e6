// Texts of the statues and televisions in the host's halls.
#include "text/talk.hpp"

namespace {

// Holds what the player reads at a statue, at two sizes of television wall and at the picture of
// the employee of the month, each as a Talk with its name and texts.
const Talk statue = {"hall_statue", {"* (A statue of the host.^1 \"ME\"^1, it says.)", "* (Somebody on the staff keeps his hat there.)"}};
const Talk televisions = {"hall_televisions", {"* (Four shows at once.^1 You missed all of them.)"}};
const Talk nine_televisions = {"hall_nine_televisions", {"* (Nine shows at once.^1 The fish is winning.)"}};
const Talk of_the_month = {"hall_of_the_month",
                           {"* (\"EMPLOYEE OF THE MONTH.\"^1 It was the host^1, eleven times.)", "* (The twelfth has been crossed out^1, by the runner-up.)"}};

}  // namespace
