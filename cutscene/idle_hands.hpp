// Input for small things that the player can do while watching a scene. They don't affect the story.
#pragma once

#include "core/controls.hpp"
#include "cutscene/actor.hpp"

Inputs idle_hands();  // the arrow keys, because confirm belongs to the texts. Nothing is pressed while a question is open
inline bool any_arrow(const Inputs& hands) { return hands.press_left || hands.press_right || hands.press_up || hands.press_down; }

void c_pause(int frames);  // like c_wait, but confirm ends it early
