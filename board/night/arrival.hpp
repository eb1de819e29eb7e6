// The beginning of a night's board.
//
//     struct obj_b2s_swordmanager : Object<obj_b2s_swordmanager, obj_board_parent> {
//         Sequence arrival = arrive_at_night(rgb(226, 255, 129), "board_ocean.ogg");
//         void step() override { arrival.step(); }
//     };
#pragma once

#include <string>

#include "core/sequence.hpp"
#include "engine/types.hpp"

inline constexpr int slow_rise = 60;  // frames until a song reaches its full volume

// Runs heart_arrival() on Rova's first visit, scr_board_sword_repeat() when he comes back. Without a song it stays silent.
Sequence arrive_at_night(Colour glow, std::string song = {}, int song_rise_frames = 0);
bool returns_to_board();

// Removes black bars around a heart one by one, while the light rises, then frees the player.
Sequence heart_arrival(Colour glow, std::string song = {}, int song_rise_frames = 0);

// Turns the television on again, with the board that was on it.
Sequence scr_board_sword_repeat(std::string song = {});
