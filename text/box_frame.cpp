/*
 * Draws the frames of text boxes from stretched sprites or filled rectangles. BoxFrame::draw_frame
 * turns side and size into corners relative to the camera, then picks the frame by
 * global::darkzone.
 */
#include "text/box_frame.hpp"

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "flags/settings.hpp"
#include "pictures/menu.hpp"

// Each call advances `jewel`, so the animation's pace depends on one call per frame and a counter
// for each box.
void scr_darkbox(double x1, double y1, double x2, double y2, int& jewel) {
    jewel++;
    // The corners take up 63 pixels: a box 592 wide gets edges stretched to 529. Without the limit
    // at 0, a small box would give a negative scale, which mirrors.
    const double w = std::max(0.0, x2 - x1 - 63), h = std::max(0.0, y2 - y1 - 63);
    if (w > 0) {
        draw::sprite(spr_textbox_top, 0, x1 + 32, y1, {w, 2});
        draw::sprite(spr_textbox_top, 0, x1 + 32, y2 + 1, {w, -2});
    }
    if (h > 0) {
        draw::sprite(spr_textbox_left, 0, x1, y1 + 32, {2, h});
        draw::sprite(spr_textbox_left, 0, x2 + 1, y1 + 32, {-2, h});
    }
    // Whole division holds each picture for ten calls: a timer of 25 gives picture 2.
    const double shine = global::flag[flag_simple_effects] != 0 ? 0 : jewel / 10;
    draw::sprite(spr_textbox_topleft, shine, x1, y1, {2, 2});
    draw::sprite(spr_textbox_topleft, shine, x2 + 1, y1, {-2, 2});
    draw::sprite(spr_textbox_topleft, shine, x1, y2 + 1, {2, -2});
    draw::sprite(spr_textbox_topleft, shine, x2 + 1, y2 + 1, {-2, -2});
}

static void fill(double x1, double y1, double x2, double y2, Colour colour) {
    const draw::Keep keep;
    draw::state().colour = colour;
    draw::state().alpha = 1;
    draw::rectangle(x1, y1, x2, y2);
}

void scr_darkbox_black(double x1, double y1, double x2, double y2, int& jewel) {
    fill(x1 + 20, y1 + 20, x2 - 20, y2 - 20, colour::black);
    scr_darkbox(x1, y1, x2, y2, jewel);
}

void BoxFrame::draw_frame() {
    const double x = camerax() + xoff, y = cameray() + yoff;
    if (global::darkzone == 1) {
        // `side` must be top or bottom by now, as -1 would put the box above the view. At the
        // bottom with 3 lines, it spans 312 to 478 below the corner.
        const double left = x + 24, top = y + 2 + 310 * side, width = boxwidth < 0 ? 592 : boxwidth;
        return scr_darkbox_black(left, top, left + width, top + 58 + 36 * boxheight, cur_jewel);
    }
    constexpr double border = 3;
    const double left = x + 16, top = y + 5 + 155 * side, width = boxwidth < 0 ? 288 : boxwidth, height = 21 + 18 * boxheight;
    fill(left, top, left + width, top + height, colour::white);
    fill(left + border, top + border, left + width - border, top + height - border, colour::black);
}
