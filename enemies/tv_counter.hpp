// Draws the counter of "I love TV": two red digits in a case that hangs on cords over the battle, like the studio's other scoreboards.
#pragma once

#include "engine/draw.hpp"

void draw_tv_counter(int count, Colour ink, double alpha);
