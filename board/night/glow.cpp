/*
 * Changes the brightness of the board and its light in the room by scheduling the steps in
 * advance, each with its own delay. The functions return at once, so a caller that needs the end
 * has to wait for it: 90 frames for raise_glow() and 50 for the other two, plus after in
 * darken_board().
 */
#include "board/night/glow.hpp"

#include "board/board_object.hpp"
#include "board/layers.hpp"
#include "board/night/night_room.hpp"
#include "board/night/television.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "pictures/effects.hpp"

namespace {

constexpr int eighths = 8, frames_an_eighth = 15, fifths = 5, frames_a_fifth = 10;

Ref<obj_board_marker> black_sheet() {
    const Ref<obj_board_marker> sheet = scr_board_marker(board_tilex(0), board_tiley(0), spr_whitepixel, 0, layer::board_shots, 640);
    sheet->colour = colour::black;
    return sheet;
}

void set_glow(Colour colour, int frames) {
    const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
    scr_script_delayed(room, frames, [room, colour] {
        // Asked when the change is due, so that a television switched off meanwhile doesn't light
        // up again.
        if (television_is_on()) room->screencolor = colour;
    });
}

}  // namespace

void raise_glow(Colour colour) {
    // Begins with 2 / 8 after 15 frames and ends with 7 / 8 after 90.
    for (int step = 2; step < eighths; step++)
        set_glow(merge_colour(colour::black, colour, static_cast<double>(step) / eighths), frames_an_eighth * (step - 1));
}

void darken_board(Colour glow, int after) {
    // Nothing here removes this sheet, so it goes on covering the board after the last step.
    const Ref<obj_board_marker> sheet = black_sheet();
    sheet->alpha = 0;
    for (int step = 1; step <= fifths; step++) {
        const double share = static_cast<double>(step) / fifths;
        scr_delay_var(sheet, &Instance::alpha, share, after + frames_a_fifth * step);
        set_glow(merge_colour(glow, colour::black, share), after + frames_a_fifth * step);
    }
}

void lighten_board(Colour glow) {
    const Ref<obj_board_marker> sheet = black_sheet();
    for (int step = 1; step <= fifths; step++) {
        const double share = static_cast<double>(step) / fifths;
        scr_delay_var(sheet, &Instance::alpha, 1 - share, frames_a_fifth * step);
        set_glow(merge_colour(colour::black, glow, share), frames_a_fifth * step);
    }
    // One frame after the last step at 50, when the sheet is already transparent.
    scr_doom(sheet, frames_a_fifth * fifths + 1);
}
