// A clock wipe: the first half of the progress covers the view clockwise from the top, the second half uncovers it.
#pragma once

#include "engine/engine.hpp"

enum class WipeSign { still, shaking, split };

// progress: 0 and 1 cover nothing, 0.5 everything. with_sign: shows the sign of the show on the covered part.
void scr_quizwipe(double progress, Colour = colour::black, bool with_sign = true, WipeSign = WipeSign::still);
