// How often somebody has loved TV: two red digits in a case that hangs on cords over the battle, as every scoreboard in the studio does.
#pragma once

#include "engine/draw.hpp"

void draw_tv_counter(int count, Colour ink, double alpha);
