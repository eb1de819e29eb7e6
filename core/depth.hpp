// Z-order by position: instances lower on the screen are in front.
#pragma once

#include "engine/object.hpp"

inline void scr_depth(Ref<> it) { it->depth = 100000 - 10 * (it->y + it->height()); }  // by its feet
