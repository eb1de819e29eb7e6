/*
 * Closes a screen with trees and opens it again. shut() turns cells of the event's screen into
 * places on the map and keeps the trees in two lists: those inside the screen and those just
 * beyond its edge. open() removes both, and each of the two resets the board's grid afterwards,
 * because the way has changed.
 */
#include "board/props/tree_gate.hpp"

#include "board/effects.hpp"
#include "board/layers.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"

namespace {
constexpr double pace = 0.125, first_left = 128, first_top = 64;  // pictures per frame; where the map's first screen begins
constexpr double last_column = 11, last_row = 7;
}  // namespace

obj_board_tree_static::obj_board_tree_static() {
    sprite = spr_board_b1tree_left;
    mask = {};
    xscale = yscale = 2;
    visible = true;
    frame_speed = pace;
    depth = layer::board_things;
}

void obj_board_tree_static::create() {
    frame = the<obj_board_tree_static>()->frame;  // all sway in step, also those that are made later
    if (global::flag[flag_oasis_dry] == 1) withered();
}

void obj_board_tree_static::withered() { sprite = spr_board_tree_withered; }

draw::Point board_place(const Instance& it, double column, double row) {
    const auto [left, top] = board::origin();
    // Rounds down to the screen that holds the place. floor() matters to the left of the first
    // screen: 10 pixels before it gives -1 and so the screen before, where cutting off would give
    // 0.
    const auto begin = [](double place, double first, double size) { return first + std::floor((place - first) / size) * size; };
    return {left + begin(it.x - left, first_left, board::width) + column * board::cell, top + begin(it.y - top, first_top, board::height) + row * board::cell};
}

void TreeGate::shut(const Instance& event, std::initializer_list<draw::Point> cells, bool with_smoke) {
    for (const auto& [column, row] : cells) {
        const auto [x, y] = board_place(event, column, row);
        trees.push_back(make<obj_board_tree_static>(x, y));
        if (with_smoke) board_puff(x, y);
        // A cell in column 0 or 11 gets a second tree one cell further out, in the neighbouring
        // screen; a corner cell gets two.
        if (column < 1 || column > last_column - 1) beyond.push_back(make<obj_board_tree_static>(x + (column < 1 ? -1 : 1) * board::cell, y));
        if (row < 1 || row > last_row - 1) beyond.push_back(make<obj_board_tree_static>(x, y + (row < 1 ? -1 : 1) * board::cell));
    }
    scr_board_gridreset();
}

void TreeGate::open(bool with_smoke) {
    for (const Ref<obj_board_tree_static>& tree : trees) {
        // A tree may have been destroyed since shut().
        if (!tree) continue;
        if (with_smoke) board_puff(tree->x, tree->y);
        tree->destroy();
    }
    trees.clear();
    for (const Ref<obj_board_tree_static>& tree : beyond) safe_delete(tree);
    beyond.clear();
    scr_board_gridreset();
}
