// A talk that friends begin by themselves as soon as the player is free. The player is held until it ends.
//
//     act = speak_up(*this, way_home);
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"
#include "text/box_frame.hpp"

class Talk;

Sequence speak_up(Instance& scene, const Talk&);                       // if the screen was turned off, the talk waits until it is on again
Sequence speak_up_at_console(Instance& scene, const Talk&, int side);  // during a console's game; side: the box's place, see box_at
