// Rozozi's entrance: darkness, a voice, and a light from above. If his lovers aren't there yet, they fall down beside it.
#pragma once

#include "scenes/cooking_show/kitchen.hpp"
#include "text/talk.hpp"

void c_speak_from_the_dark(const Talk&, double x, double y);  // text without a box at x, y in the view, until it is confirmed
void c_appear_in_a_light(const Ref<obj_snack_guest>&);
void play_hall_song();  // starts the room's song if no music plays
