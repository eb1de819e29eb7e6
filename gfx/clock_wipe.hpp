// A clock's hand sweeps the view: half a turn of progress covers it clockwise from the top, the other half uncovers it.
#pragma once

#include "engine/engine.hpp"

enum class WipeSign { still, shaking, split };

// 0 and 1 cover nothing, 0.5 everything. With the sign of the show on it, it is put together on a surface of its own.
void scr_quizwipe(double progress, Colour = colour::black, bool with_sign = true, WipeSign = WipeSign::still);
