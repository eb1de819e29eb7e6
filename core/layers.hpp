// Depths in a room, from back to front: a lower depth is in front. Boards and battles have their own in board/layers.hpp and battle/layers.hpp. An
// object that belongs to another one has a depth relative to it instead: `depth = owner->depth - 1`.
#pragma once

namespace layer {

// --- Backgrounds. The layers of a room's map have their depths in the .tmj: grounds 1099000, the halls' walls 1000300 ---
inline constexpr double behind_all = 16777000;
inline constexpr double landscape = 1100000;     // visible where the ground ends
inline constexpr double behind_walls = 1000301;  // visible where the walls have holes
inline constexpr double wall = 1000250;
inline constexpr double stage_floor = 1000200;
inline constexpr double backdrop = 1000100;   // as the map's own in rooms with one picture
inline constexpr double painted = 1000050;    // on a wall or on the ground: open doorways, zones
inline constexpr double marks = 1000000;      // on the ground: lines, spikes, a basin
inline constexpr double video_wall = 990000;  // at the back of the stage
inline constexpr double pool_of_light = 950000;
inline constexpr double flat = 900000;    // lies on the floor, below all figures
inline constexpr double danger = 777778;  // the darker floor on which Rova can be hit
inline constexpr double glass = 700000;
inline constexpr double shadows = 600000;  // and cones of light
inline constexpr double flying = 500000;   // figures in the air, which have no place on the floor
inline constexpr double concert = 110000;

// --- Figures on the floor: the lower the feet, the nearer ---
constexpr double standing_at(double feet) { return 100000 - 10 * feet; }
inline constexpr double behind_everybody = standing_at(0);

// The studio's television, behind the figures that stand in front of it.
inline constexpr double tv_wall = 99995;
inline constexpr double tv_frame = 99990;
inline constexpr double tv_console = 99985;
inline constexpr double tv_glass = 99900;  // shows the board
inline constexpr double closet_tv = 99850;
inline constexpr double before_the_glass = 99801;

inline constexpr double behind_the_scene = 90000;  // tints the room and the figures on its floor, but not those with a lower depth of their own
inline constexpr double dark = 50000;              // figures that stay visible in it need a lower depth
inline constexpr double snow = 30000;

// --- In front of all figures: no room is long enough for feet to get here ---
inline constexpr double foreground = 10000;
inline constexpr double before_the_room = 8000;  // bars above and below, figures that leap out of the room
inline constexpr double spotlight = 6000;        // the figure in the spotlight, and the dark around it
inline constexpr double bubbles = 5000;          // speech bubbles, and vending machines
inline constexpr double veil = 1000;             // tints the whole room: night, a low sun
inline constexpr double behind_all_boxes = 100;  // covers the room, but no texts
inline constexpr double menu = 50;
inline constexpr double fade = 3;

// --- Texts, and what covers them ---
inline constexpr double boxes = 0;
inline constexpr double letters = -10;  // also the numbers that rise when a hero is healed
inline constexpr double before_texts = -100;
inline constexpr double before_the_scene = -110;
inline constexpr double screen = -999;  // colours and wipes of the whole picture
inline constexpr double cards = -1000;  // titles, and pictures that fill the screen
inline constexpr double hints = -9000;  // such as the button that quits a minigame
inline constexpr double before_the_picture = -9999;
inline constexpr double tools = -10000;      // for debugging
inline constexpr double new_room = -100000;  // the black at the start of a room
inline constexpr double before_the_black = -999999;
inline constexpr double before_everything = -99999999;
inline constexpr double last_curtain = -999999999;

}  // namespace layer
