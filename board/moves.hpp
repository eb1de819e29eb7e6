// Moves the party's pieces in a scene: to a place around walls, or by a recorded walk.
//
//     scr_pathfind_to_point("daroz", 3, 5, facing::up);   to that cell; it walks while the player is free
//     scr_board_checklocation("daroz", 3, 5)              true if she is there
//     scr_play_recording("duzazi", "0R0R0R0W");           three frames to the right, exactly as if they had been pressed
#pragma once

#include "core/globals.hpp"
#include "engine/object.hpp"

// A place with x below 12 and y below 8 is a cell, any other is in pixels. Diagonals: 1 yes, 0 no, -1 as before.
void scr_pathfind_to_point(std::string_view name, double x, double y, int facing = facing::keep, int diagonals = -1);
void scr_pathfind_to_point_face(std::string_view name, double x, double y, int facing);
void scr_pathfind_end(std::string_view name);
void scr_pathfind_follow(std::string_view name);  // walks to Rova
// Walks to the nearest free side of a thing of one cell, and turns towards it.
void scr_pathfind_to_closest_point_32x32(std::string_view name, double x, double y, int facing, bool diagonals);
bool scr_board_checklocation(std::string_view name, double x, double y, double tolerance = 4);

// Each frame is a "0" and the letters of what is pressed in it: L R U D, 1 2, W for nothing. The last letter is never applied, so end with "0W".
void scr_play_recording(std::string_view name, std::string_view presses);
inline void scr_play_daroz_recording(std::string_view presses) { scr_play_recording("daroz", presses); }
inline void scr_play_duzazi_recording(std::string_view presses) { scr_play_recording("duzazi", presses); }
void scr_stop_recording(std::string_view name);
inline void scr_stop_daroz_recording() { scr_stop_recording("daroz"); }
inline void scr_stop_duzazi_recording() { scr_stop_recording("duzazi"); }

// Call it after a scene has moved a piece: Duzazi then follows in a straight line.
void scr_board_caterpillar_interpolate(Ref<> piece);
void scr_board_caterpillar_interpolate_duzazi(Ref<> caller);
