// Where a scene only wants to be watched, hands may have something small to do that changes nothing in the story.
#pragma once

#include "core/controls.hpp"
#include "cutscene/actor.hpp"

Inputs idle_hands();  // the arrows: confirm belongs to the texts. Nothing is pressed while a question waits for its answer
inline bool any_arrow(const Inputs& hands) { return hands.press_left || hands.press_right || hands.press_up || hands.press_down; }

void c_pause(int frames);  // in a scene: c_wait for whoever enjoys it. Confirm ends it
