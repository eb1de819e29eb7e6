/*
 * Repeats pictures over areas by starting at the last tile edge at or before the area and cutting
 * each tile to fit. The parallax function fixes the area and moves just the anchor; the looping
 * strip moves its area and draws copies beside it.
 */
#include "gfx/tiling.hpp"

#include "core/numbers.hpp"
#include "core/view.hpp"

// The start of the first tile that overlaps an area from `from` on.
static double first_tile(double from, double anchor, double size) {
    // fmod keeps the sign of its first operand, so a negative rest needs one more size. From 5,
    // with anchor 12 and size 10, it is -7, then 3, and the tile starts at 2.
    const double into = std::fmod(from - anchor, size);
    return from - (into < 0 ? into + size : into);
}

void scr_draw_sprite_tiled_area(Sprite sprite, double frame, double anchor_x, double anchor_y, double x1, double y1, double x2, double y2, double xscale,
                                double yscale, Colour colour, double alpha) {
    const double width = draw::sprite_width(sprite) * xscale, height = draw::sprite_height(sprite) * yscale;
    // The loops below would never end with a step of 0.
    if (width <= 0 || height <= 0) return;
    for (double x = first_tile(x1, anchor_x, width); x <= x2; x += width)
        for (double y = first_tile(y1, anchor_y, height); y <= y2; y += height) {
            // x2 and y2 are included, hence the + 1. An area from 5 to 24 with tiles at 2, 12 and
            // 22 is drawn as 5 to 12, 12 to 22 and 22 to 25.
            const double left = std::max(x, x1), top = std::max(y, y1), right = std::min(x + width, x2 + 1), bottom = std::min(y + height, y2 + 1);
            draw::sprite_part(sprite, frame, {(left - x) / xscale, (top - y) / yscale, (right - left) / xscale, (bottom - top) / yscale}, left, top,
                              {xscale, yscale, 0, colour, alpha});
        }
}

void draw_sprite_part_parallax(Ref<> it, Sprite sprite, double frame, double offset_x, double offset_y, double alpha, double scale) {
    constexpr int room_scale = 2;  // the area it fills is that of the picture at double size
    const double width = draw::sprite_width(sprite) * room_scale, height = draw::sprite_height(sprite) * room_scale;
    scr_draw_sprite_tiled_area(sprite, frame, it->x + offset_x * scale, it->y + offset_y * scale, it->x, it->y, it->x + width - 1, it->y + height - 1, scale,
                               scale, it->colour, alpha);
}

// Moves the strip by its own size when it has left the edge behind.
static void keep_near(double& place, double edge, double size) {
    // One call moves the strip by one size at most. Afterwards the copies on both sides cover at
    // least one size from the edge on, provided it was no further off than that; an area narrower
    // than the view leaves a gap.
    if (place + size < edge) place += size;
    if (place - size > edge) place -= size;
}

void obj_looping_tiled_area::draw() {
    const double wide = area_width < 0 ? width() : area_width, high = area_height < 0 ? height() : area_height;
    x += x_speed;
    keep_near(x, room_wide ? 0 : camerax(), wide);
    y += y_speed;
    // A strip without vertical speed stays at its height and doesn't follow the view.
    if (y_speed < 0 || y_speed > 0) keep_near(y, cameray(), high);
    const int rows = loop_vertical ? 1 : 0;
    for (int row = -rows; row <= rows; row++)
        for (int column = -1; column <= 1; column++) {
            const double left = x + column * wide, top = y + row * high;
            // The anchor is each copy's own corner, so the pattern starts afresh there.
            scr_draw_sprite_tiled_area(sprite, frame, left, top, left, top, left + wide - 1, top + high - 1, xscale, yscale, colour, alpha);
        }
}
