// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

#include "engine/object.hpp"

void scr_move_to_charmarker(int group, bool rova_stays, int frames);  // -1: the last group
Colour scr_get_outline_color(Ref<>);                                  // each of the party has one
