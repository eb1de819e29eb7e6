// The Dizir's offer to her prisoners. Her scene, which isn't in this chapter, read the answer from global::choice.
#include "text/dialogue/dialogue.hpp"

namespace {

const Talk her_offer = {"dizir_offer",
                        {{"queen", 2, "* Oh Ho Ho Ho Ho"},
                         {"queen", 0, "* I Am Amused"},
                         {"queen", 0, "* I Am Also Impressed I Can Do Both"},
                         {"queen", 0, "* So Here Is A New Compromise"},
                         {"queen", 1, "* You Join My Neon Army"},
                         {"queen", 1, "* And There Is A Fifty Percent Chance"},
                         {"queen", 1, "* That Your Faces Will Not Be Reprogrammed"},
                         {"queen", 0, "* Choose"},
                         {"queen", 0, "* Perish In Cold Destruction"},
                         {"queen", 1, "* Or Flourish Under My Warm Rule It Has A Fan"}},
                        {"Flourish", "Perish"}};
const Dialogue offer{1014, her_offer, [](int) -> Reply { return nothing; }};

}  // namespace
