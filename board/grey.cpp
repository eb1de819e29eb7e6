/*
 * Keeps a grey rectangle on the board after a photo and opens camera walls beneath it. The two
 * types aren't linked: the wall's step looks for a region at its four quarters, notes the result
 * in s_active and moves the matching solids, and its draw paints the quarters that are left. When
 * the region destroys itself, the wall closes again in its next active step.
 */
#include "board/grey.hpp"

#include "board/camera.hpp"
#include "board/layers.hpp"
#include "core/numbers.hpp"
#include "fonts.hpp"
#include "pictures/board.hpp"
#include "pictures/effects.hpp"
#include "pictures/shapes.hpp"
#include "rooms/puzzle_closets.hpp"

struct obj_board_playercamera;
struct obj_quizsequence;

obj_board_grayregion::obj_board_grayregion() {
    sprite = spr_whitepixel;
    xscale = 128, yscale = 96;
    depth = layer::board_front + 2;
}

bool obj_board_grayregion::is_of_digits() { return world::room() == room_dw_puzzlecloset_3; }

void obj_board_grayregion::draw() {
    if (!is_of_digits()) return;
    constexpr int size = 16;  // of a digit, in pixels
    const draw::Keep keep;
    draw::state().colour = merge_colour(colour::blue, colour::white, 0.4);
    draw::state().alpha = 0.5;
    draw::rectangle(x, y, x + xscale - 1, y + yscale - 1);
    draw::state().font = fnt_8bit;
    for (int column = 0; column * size < xscale; column++)
        for (int row = 0; row * size < yscale; row++) {
            // Neighbouring columns are 10 frames apart in the wave and neighbouring rows 200, so
            // the zeros fade at different times. The negative half of the sine is skipped, which
            // hides a digit for about half of its cycle of some 188 frames.
            const double seen = std::sin((siner + (column + 20 * row) * 10) / 30.0);
            if (seen <= 0) continue;
            draw::state().alpha = seen;
            draw::state().colour = merge_colour(colour::blue, colour::yellow, std::abs(std::sin((siner + (column + row) * 10) / 30.0)));
            draw::text(x + 1 + column * size, y + row * size, "0");
        }
}

void obj_board_grayregion::step() {
    siner++;
    // Worked out before outlives_frame is updated: the camera of the region's own photo may still
    // exist at first, so a camera counts as the next one only after a step without any.
    const bool is_next_photo = exists<obj_board_playercamera>() && outlives_frame;
    outlives_frame = outlives_frame || !exists<obj_board_playercamera>();
    if (is_next_photo || !board_idle() || exists<obj_quizsequence>()) destroy();
}

namespace {
constexpr double quarter = board::cell / 2.0;
constexpr draw::Point corners[] = {{0, 0}, {quarter, 0}, {0, quarter}, {quarter, quarter}};
constexpr double out_of_the_way = -9999;
}  // namespace

obj_board_camsolid::obj_board_camsolid() {
    sprite = spr_board_camblock;
    mask = shape_cell;
    xscale = yscale = 1;
}

void obj_board_camsolid::create() {
    for (int i = 0; i < 4; i++) {
        mysolid[i] = make<obj_board_solid>(x + corners[i].x, y + corners[i].y);
        mysolid[i]->xscale = mysolid[i]->yscale = 0.5;
    }
}

void obj_board_camsolid::step() {
    if (!active) return;
    bool is_whole = true;
    for (int i = 0; i < 4; i++) {
        const double left = x + corners[i].x, top = y + corners[i].y;
        // The test box is 4 to 8 pixels from the quarter's corner, so grey that merely grazes the
        // quarter's edge doesn't open it.
        s_active[i] = !in_rectangle<obj_board_grayregion>(left + 4, top + 4, left + 8, top + 8, Precise::box);
        is_whole = is_whole && s_active[i];
        // The solid of an open quarter is parked far to the left, not destroyed, so that it can
        // come back when the grey is gone.
        mysolid[i]->x = s_active[i] ? left : out_of_the_way, mysolid[i]->y = top;
    }
    // A wall with a gap drops to the floor's depth, behind the figures that can now walk through.
    if (is_whole) scr_depth_board(this);
    else depth = layer::board_floor;
}

void obj_board_camsolid::draw() {
    if (!active) return;
    for (int i = 0; i < 4; i++)
        if (s_active[i]) draw::sprite(sprite, i, scr_even(x + corners[i].x), scr_even(y + corners[i].y), {2, 2});
}

void obj_board_camsolid::destroyed() {
    for (const Ref<obj_board_solid>& part : mysolid)
        if (part) part->destroy();
}
