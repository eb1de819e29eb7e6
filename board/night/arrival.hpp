// How a night's board begins.
//
//     struct obj_b2s_swordmanager : Object<obj_b2s_swordmanager, obj_board_parent> {
//         Sequence arrival = arrive_at_night(rgb(226, 255, 129), "board_ocean.ogg");
//         void step() override { arrival.step(); }
//     };
#pragma once

#include <string>

#include "core/sequence.hpp"
#include "engine/types.hpp"

inline constexpr int slowly = 60;  // frames until a song is as loud as it gets

// One of these two, as he comes for the first time or because he fell there. Without a song it stays quiet.
Sequence arrive_at_night(Colour glow, std::string song = {}, int song_rises = 0);
bool returns_to_board();

// Black bars around a heart go one by one, while the light rises; then the player is free.
Sequence heart_arrival(Colour glow, std::string song = {}, int song_rises = 0);

// The television comes on again, with what was on it.
Sequence scr_board_sword_repeat(std::string song = {});
