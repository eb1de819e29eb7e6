// Friends speak up without having been asked: as soon as the player is free, who stands still until he has read it.
//
//     act = speak_up(*this, way_home);
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"
#include "text/box_frame.hpp"

class Talk;

Sequence speak_up(Instance& scene, const Talk&);                       // who was caught hears it once the dark is over
Sequence speak_up_at_console(Instance& scene, const Talk&, int side);  // while he plays; side: where the box hides least, as in box_at
