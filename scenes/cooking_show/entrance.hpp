// How Rozozi comes onto a stage: darkness, a voice, and a light from above. If his lovers aren't there yet, they fall down beside it.
#pragma once

#include "scenes/cooking_show/kitchen.hpp"
#include "text/talk.hpp"

void c_speak_from_the_dark(const Talk&, double x, double y);  // letters without a box, there in the view, until they are confirmed
void c_appear_in_a_light(const Ref<obj_snack_guest>&);
void play_hall_song();  // the room's own, when nothing plays
