// How a night's board begins.
//
//     struct obj_b2s_swordmanager : Object<obj_b2s_swordmanager, obj_board_parent> {
//         Sequence arrival = returns_to_board() ? scr_board_sword_repeat() : heart_arrival(rgb(226, 255, 129));
//         void step() override { arrival.step(); }
//     };
#pragma once

#include "core/sequence.hpp"
#include "engine/types.hpp"

bool returns_to_board();  // he fell there, or was sent away

// Black bars around a heart go one by one, while the light rises; then the player is free, and no song plays.
Sequence heart_arrival(Colour glow);

// The television comes on again, with what was on it.
Sequence scr_board_sword_repeat();
