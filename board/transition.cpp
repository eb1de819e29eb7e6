/*
 * Covers the board ring by ring, waits, and uncovers it from a table of growing rectangles. step()
 * drives `con` from `begins` to `over` and then destroys the object; `tilescovered` counts up to
 * `rings` while closing and back to 0 while opening. The `tile` grid carries the result to draw(),
 * and tiles keep their state until a ring or an opening changes them. The night light follows the
 * same counter, so light and tiles stay in step.
 */
#include "board/transition.hpp"

#include "board/cells.hpp"
#include "board/night/night_room.hpp"
#include "board/night/screen_colour.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"

namespace {
// The part that is open again at each ring: from this column and row to the opposite ones.
struct Opening {
    int column, row;
};
// Indexed by `tilescovered`. Entry 6 opens columns 10 to 13 and rows 6 to 9; entry 0 opens the
// whole grid.
constexpr Opening openings[] = {{0, 0}, {2, 1}, {4, 2}, {6, 3}, {8, 4}, {10, 5}, {10, 6}};
}  // namespace

void obj_board_transition::create() {
    if (const Ref<obj_gameshow_swordroute> night = the<obj_gameshow_swordroute>()) glow = night->screencolor;
}

// At night, fades the television's light out with its picture, and in again with the next screen's colour.
void obj_board_transition::dim_glow() const {
    const Ref<obj_gameshow_swordroute> night = the<obj_gameshow_swordroute>();
    if (!night) return;
    // Ring 0 is already one eighth black and ring 7 fully black, so the light is out when the last
    // ring closes.
    if (con == closes) night->screencolor = merge_colour(glow, colour::black, (tilescovered + 1.0) / rings);
    const Ref<obj_board_screenColorChanger> next = colour_of_this_screen();
    if (con == opens && next) {
        night->screencolor = merge_colour(next->colour, colour::black, static_cast<double>(tilescovered) / rings);
        next->has_shone = true;
    }
}

void obj_board_transition::step() {
    // Done once: filling again in later steps would undo what clear_middle() has opened.
    if (std::exchange(prefill, false))
        for (auto& row : tile) row.fill(true);
    if (con == begins) {
        timer = 0;
        con = closes;
    }
    dim_glow();
    if (con == closes) {
        if (++timer >= transitionspeed) timer = 0, tilescovered++;
        fill_ring();
        if (tilescovered >= rings) con = holds, timer = 0;
    } else if (con == holds && ++timer >= pausetime) {
        // The opening counts down from 8 even if `con` was set to `holds` from outside.
        tilescovered = rings;
        timer = 0;
        con = opens;
    }
    // Not an else, so the step that ends the pause also counts as the first of the opening.
    if (con == opens) {
        if (++timer >= transitionspeed) timer = 0, tilescovered--;
        clear_middle();
        // A second time, after the countdown: at 0 the next screen's full colour must be set
        // before `con` leaves `opens`.
        dim_glow();
        if (tilescovered <= 0) con = over;
    } else if (con == over) {
        if (interactResetter) free_player(*this);
        destroy();
    }
}

void obj_board_transition::fill_ring() {
    // The counter is outside the grid's rings at -1, before a fast start, and at 8, when closing
    // is done.
    if (tilescovered < 0 || tilescovered >= rings) return;
    const std::size_t ring = static_cast<std::size_t>(tilescovered);
    tile[ring].fill(true);
    tile[height - 1 - ring].fill(true);
    for (auto& row : tile) row[ring] = row[width - 1 - ring] = true;
}

void obj_board_transition::clear_middle() {
    // At 8 and 7 there is no entry, and the board stays black.
    if (tilescovered >= static_cast<int>(std::size(openings))) return;
    const auto [left, top] = openings[std::max(0, tilescovered)];
    for (int row = top; row < height - top; row++)
        for (int column = left; column < width - left; column++) tile[static_cast<std::size_t>(row)][static_cast<std::size_t>(column)] = false;
}

void obj_board_transition::draw() {
    const auto [left, top] = board::corner();
    draw::state().colour = colour::black;
    for (int row = 0; row < height; row++)
        for (int column = 0; column < width; column++)
            if (tile[static_cast<std::size_t>(row)][static_cast<std::size_t>(column)])
                draw::rectangle(left + 16 * column, top + 16 * row, left + 16 * column + 15, top + 16 * row + 15);
    draw::state().colour = colour::white;
}
