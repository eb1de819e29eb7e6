// Who is in front of whom on the television's boards, from back to front: the lower number is in front. All of it is behind the television's
// glass; the studio around it is a room like others (core/layers.hpp).
#pragma once

namespace layer {

// --- The ground. The map's own tiles are at 1000100 ---
inline constexpr double board_sky = 1000200;    // seen where the ground has holes
inline constexpr double board_floor = 999999;   // as good as ground: water, planks, holes
inline constexpr double board_doors = 999998;   // and what else was built on it
inline constexpr double board_marks = 999995;   // plates, prints, prices
inline constexpr double board_things = 999990;  // all that has no place of its own
inline constexpr double board_finds = 999980;   // treasures
inline constexpr double board_doorways = 999900;

// --- Who stands on it: the lower the feet, the nearer ---
constexpr double standing_on_board(double feet) { return 1000000 - 10 * feet; }

// --- Over them ---
inline constexpr double board_pictures = 990000;  // that fill the screen
inline constexpr double board_shots = 900000;
inline constexpr double board_markers = 850000;  // pictures without a will of their own
inline constexpr double board_party = 800000;
inline constexpr double board_wheel = 700000;
inline constexpr double board_warp = 600000;  // the black between two screens
inline constexpr double board_blast = 500000;
inline constexpr double board_front = 100000;  // words and photos; what flies over everybody is a little behind them

// --- A closet's board lies in the closet's own room: what is drawn between these two is seen on the televisions ---
inline constexpr double closet_board = 2000000;
inline constexpr double closet_wall = 99999;

// --- Before the television ---
inline constexpr double board_numbers = 90000;  // health, points, what is carried
inline constexpr double out_of_the_screen = 5000;

}  // namespace layer
