// Depths on the television's boards, from back to front: the lower number is in front. All but the last two are behind the television's glass; the
// studio around it is a room like others (core/layers.hpp).
#pragma once

namespace layer {

// --- The ground. The map's own tiles are at 1000100 ---
inline constexpr double board_sky = 1000200;    // visible through holes in the ground
inline constexpr double board_floor = 999999;   // water, planks and holes
inline constexpr double board_doors = 999998;   // doors and other buildings on the ground
inline constexpr double board_marks = 999995;   // plates, prints, prices
inline constexpr double board_things = 999990;  // the default
inline constexpr double board_finds = 999980;   // treasures
inline constexpr double board_doorways = 999900;

// --- Standing figures: the lower the feet, the nearer ---
constexpr double standing_on_board(double feet) { return 1000000 - 10 * feet; }

// --- Above them ---
inline constexpr double board_pictures = 990000;  // pictures that fill the screen
inline constexpr double board_shots = 900000;
inline constexpr double board_markers = 850000;  // pictures without behaviour
inline constexpr double board_party = 800000;
inline constexpr double board_wheel = 700000;
inline constexpr double board_warp = 600000;  // the black between two screens
inline constexpr double board_blast = 500000;
inline constexpr double board_front = 100000;  // text and photos; things that fly above all figures are a little behind them

// --- A closet's board lies in the closet's own room: what is drawn between these two is seen on the televisions ---
inline constexpr double closet_board = 2000000;
inline constexpr double closet_wall = 99999;

// --- Before the television ---
inline constexpr double board_numbers = 90000;  // health, points
inline constexpr double out_of_the_screen = 5000;

}  // namespace layer
