// Who is in front of whom in a room, from back to front: the lower number is in front. The television's boards and the battles have pages of
// their own, board/layers.hpp and battle/layers.hpp. Who belongs to somebody stays with them instead: `depth = owner->depth - 1`.
#pragma once

namespace layer {

// --- What the room is painted on. The layers of its map have their depths in the .tmj: grounds 1099000, the halls' walls 1000300 ---
inline constexpr double behind_all = 16777000;
inline constexpr double landscape = 1100000;     // seen where the ground ends
inline constexpr double behind_walls = 1000301;  // seen where the walls have holes
inline constexpr double wall = 1000250;
inline constexpr double stage_floor = 1000200;
inline constexpr double backdrop = 1000100;   // as the map's own in rooms with one picture
inline constexpr double painted = 1000050;    // on a wall or on the ground: open doorways, zones
inline constexpr double marks = 1000000;      // on the ground: lines, spikes, a basin
inline constexpr double video_wall = 990000;  // at the back of the stage
inline constexpr double pool_of_light = 950000;
inline constexpr double flat = 900000;    // lies on the floor: everybody steps over it
inline constexpr double danger = 777778;  // the darker floor on which something may hit Rova
inline constexpr double glass = 700000;
inline constexpr double shadows = 600000;  // and cones of light
inline constexpr double flying = 500000;   // figures that no floor puts in order
inline constexpr double concert = 110000;

// --- Who stands on the floor: the lower the feet, the nearer ---
constexpr double standing_at(double feet) { return 100000 - 10 * feet; }
inline constexpr double behind_everybody = standing_at(0);

// The studio's television, behind whoever stands before it.
inline constexpr double tv_wall = 99995;
inline constexpr double tv_frame = 99990;
inline constexpr double tv_console = 99985;
inline constexpr double tv_glass = 99900;  // here the board's picture is shown
inline constexpr double closet_tv = 99850;
inline constexpr double before_the_glass = 99801;

inline constexpr double behind_the_scene = 90000;  // what a scene colours here leaves its figures as they are
inline constexpr double dark = 50000;              // whoever shall be seen in it comes nearer
inline constexpr double snow = 30000;

// --- Before everybody: no room is so long that feet get here ---
inline constexpr double foreground = 10000;
inline constexpr double before_the_room = 8000;  // bars above and below, who leaps out of the room
inline constexpr double spotlight = 6000;        // who alone counts now, and the dark around
inline constexpr double bubbles = 5000;          // speech, and machines that one buys from
inline constexpr double veil = 1000;             // colours the whole room: night, a low sun
inline constexpr double behind_all_boxes = 100;  // covers the room; texts can be read
inline constexpr double menu = 50;
inline constexpr double fade = 3;

// --- Texts, and what covers them ---
inline constexpr double boxes = 0;
inline constexpr double letters = -10;  // and numbers that rise where something was won
inline constexpr double before_texts = -100;
inline constexpr double before_the_scene = -110;
inline constexpr double screen = -999;  // colours and wipes of the whole picture
inline constexpr double cards = -1000;  // titles, and pictures that fill the screen
inline constexpr double hints = -9000;  // which button ends this
inline constexpr double before_the_picture = -9999;
inline constexpr double tools = -10000;      // of who makes the game
inline constexpr double new_room = -100000;  // the black in which a room begins
inline constexpr double before_the_black = -999999;
inline constexpr double before_everything = -99999999;
inline constexpr double last_curtain = -999999999;

}  // namespace layer
