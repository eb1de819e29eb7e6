// Places on a board.
//
// A board is a map of many screens, each 12 x 8 cells of 32 pixels. The television shows one of them, always at the same place of the room: the
// board's camera moves the map with all that stands on it. So an instance that the map has placed has two places: `x, y` is the current one in the
// room, `xstart, ystart` the first one on the map. For an instance that is made later, `xstart, ystart` is a place in the room, too.
#pragma once

#include <optional>

#include "engine/engine.hpp"

struct obj_board_marker;

namespace board {
inline constexpr int cell = 32, columns = 12, rows = 8;
inline constexpr double width = cell * columns, height = cell * rows;

int number();                        // 1 to 3: the show's boards, 0: any other. Set in the room's rules by `has board=1`
draw::Point corner();                // upper left corner of the shown screen, in the room
draw::Point origin();                // where the map's 0, 0 lies in the room now
double round_to_cell(double place);  // the nearest multiple of a cell

// Returns the offset of the place that is `far` pixels ahead of a figure with this facing.
draw::Point ahead(int facing, double far = cell);
}  // namespace board

// Pixels of a cell on the shown screen: column 0 to 11, row 0 to 7. 5.5 is halfway between two cells.
double board_tilex(double column);
double board_tiley(double row);

template <class T>
Ref<T> instance_create_board(double column, double row) {
    return make<T>(board_tilex(column), board_tiley(row));
}
// Moves an instance to a place on the map. Without values, its x and y are taken as the place on the map.
void setxy_board(Ref<>, std::optional<double> map_x = {}, std::optional<double> map_y = {});
bool scr_board_onscreen(const Instance&);

void scr_depth_board(Ref<>);            // figures lower on the screen are in front
void draw_self_board(const Instance&);  // draws at even coordinates, because board pixels are two wide
void scr_board_gridreset();             // call it when walls have changed: ways are planned again
bool scr_swordroom();                   // a board of the night, where Rova plays alone

// Puts a picture without behaviour on the board. Depth -1: the usual one, in front of the pieces.
Ref<obj_board_marker> scr_board_marker(double x, double y, Sprite, double frame_speed = 0, double depth = -1, double scale = 2, bool animateonce = false);
