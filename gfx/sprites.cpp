/*
 * Draws pictures cut, turned or scaled about a chosen point, or filled with one colour. The
 * cutting and pivoting functions work out where a point of the picture lands in the room and move
 * the drawing position to match, so that the visible part stays where the whole picture would have
 * it. The flashes and glows switch the drawing state to a solid colour and draw the same shape
 * again. Versions that take an instance read its fields without a null check, except
 * scr_get_sprite_point.
 */
#include "gfx/sprites.hpp"

#include "core/instances.hpp"

// --- Parts -----------------------------------------------------------------------------------------------------------------

void draw_sprite_part_ext_rot(Sprite sprite, double frame, double left, double top, double right, double bottom, double x, double y, double xscale,
                              double yscale, double angle, Colour colour, double alpha) {
    // Limited before the corner and the size are worked out, since both depend on it.
    left = std::max(left, 0.0);
    top = std::max(top, 0.0);
    // The part's top-left corner relative to the origin, scaled and then turned like the whole
    // picture.
    const Vector2 corner = scr_rotatevector_xy((left - draw::sprite_xorigin(sprite)) * xscale, (top - draw::sprite_yorigin(sprite)) * yscale, angle);
    // right and bottom are divided by the scale because they are in drawn pixels: a picture 40
    // wide at scale 2 has right = 80, and with left = 10 the part is 80 / 2 - 10 = 30 wide.
    draw::sprite_part(sprite, frame, {left, top, right / xscale - left, bottom / yscale - top}, x + corner.x, y + corner.y,
                      {xscale, yscale, angle, colour, alpha});
}

void scr_draw_sprite_crop(Sprite sprite, double frame, double x1, double y1, double x2, double y2, double x, double y, double xscale, double yscale,
                          Colour colour, double alpha) {
    // Where the picture's own 0, 0 lies in the room.
    const double left = x - draw::sprite_xorigin(sprite) * xscale, top = y - draw::sprite_yorigin(sprite) * yscale;
    // Turns the room's rectangle into columns and rows of the picture. With left = 80 and scale 2,
    // the room's 90 to 110 are columns 5 to 15. A negative scale swaps the two ends, and minmax
    // puts them back in order.
    const auto columns = std::minmax({(x1 - left) / xscale, (x2 - left) / xscale}), rows = std::minmax({(y1 - top) / yscale, (y2 - top) / yscale});
    // A rectangle that begins before the picture is cut to start at its first column and row; the
    // drawing position below moves along with it.
    const double column = std::max(columns.first, 0.0), row = std::max(rows.first, 0.0);
    draw::sprite_part(sprite, frame, {column, row, columns.second - column, rows.second - row}, left + column * xscale, top + row * yscale,
                      {xscale, yscale, 0, colour, alpha});
}

void scr_drawpart_crop(Ref<> it, double x1, double y1, double x2, double y2) {
    scr_draw_sprite_crop(it->sprite, it->frame, x1, y1, x2, y2, it->x, it->y, it->xscale, it->yscale, it->colour, it->alpha);
}

// --- About another point ------------------------------------------------------------------------------------------------------

void draw_sprite_center_pivot(Ref<> it, Sprite sprite, double frame, double x, double y) {
    const double half_width = it->width() / 2, half_height = it->height() / 2;
    // The way from the box's centre to its top-left corner, after the turn. At angle 0 it cancels
    // the half sizes and the picture is drawn at x, y. The box is the instance's, even if `sprite`
    // has another size.
    const Vector2 back = scr_rotatevector_xy(-half_width, -half_height, it->angle);
    draw::sprite(sprite, frame, x + half_width + back.x, y + half_height + back.y, it->look());
}

void draw_sprite_ext_centerscale(Ref<> it, Sprite sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour colour,
                                 double alpha) {
    // For an origin of 0, 0 and an instance at scale 1, the pivot is the picture's centre: 20 for
    // a width of 40.
    draw_sprite_ext_pivotscale(it, sprite, frame, x, y, xscale, yscale, angle, colour, alpha,
                               (draw::sprite_width(sprite) - draw::sprite_xorigin(sprite)) * it->xscale / 2,
                               (draw::sprite_height(sprite) - draw::sprite_yorigin(sprite)) * it->yscale / 2);
}

void draw_sprite_ext_pivotscale(Ref<> it, Sprite sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour colour,
                                double alpha, double pivot_x, double pivot_y) {
    // Growing by some factor pushes the pivot away from the origin, and the shift takes that back.
    // With a pivot of 20, going from scale 1 to 1.5 moves the picture 10 to the left, and the
    // pivot stays at x + 20, as -10 + 20 * 1.5 = 20.
    draw::sprite(sprite, frame, x - pivot_x * (xscale - it->xscale), y - pivot_y * (yscale - it->yscale), {xscale, yscale, angle, colour, alpha});
}

Vector2 scr_get_sprite_point(Ref<> it, double share_x, double share_y, bool turned) {
    if (!it) return {};
    Vector2 point{it->x + it->width() * share_x - draw::sprite_xorigin(it->sprite) * it->xscale,
                  it->y + it->height() * share_y - draw::sprite_yorigin(it->sprite) * it->yscale};
    // The instance's position is the point it turns about, so the result follows the drawn
    // picture.
    return turned ? scr_rotatevector_around(point, {it->x, it->y}, it->angle) : point;
}

// --- In one colour ------------------------------------------------------------------------------------------------------------

void draw_sprite_ext_flash(Sprite sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour colour, double alpha) {
    const draw::Keep keep;
    draw::state().solid = true;
    draw::state().solid_colour = colour;
    draw::sprite(sprite, frame, x, y, {xscale, yscale, angle, colour::white, alpha});
}

void draw_self_flash(Ref<> it, Colour colour, double alpha) {
    draw_sprite_ext_flash(it->sprite, it->frame, it->x, it->y, it->xscale, it->yscale, it->angle, colour, alpha);
}

// `put` draws the picture, whole or in part, with a tint and an alpha.
template <class Put>
static void draw_glowing(Colour colour, double alpha, double glow, Colour glow_colour, Put put) {
    const bool brightens = glow_colour == colour::white;
    // The plain picture comes first, so that the glow lies over it; at a glow of 1 it is left out.
    // White leaves the tint alone because its pass adds light, while another colour is also mixed
    // into the tint.
    if (glow < 1) put(brightens ? colour : merge_colour(colour, glow_colour, glow), alpha);
    if (glow <= 0) return;
    const draw::Keep keep;
    if (brightens) draw::state().blend = draw::blend::add;
    draw::state().solid = true;
    draw::state().solid_colour = glow_colour;
    put(colour, glow);
}

void draw_sprite_ext_glow(Sprite sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour colour, double alpha, double glow,
                          Colour glow_colour) {
    draw_glowing(colour, alpha, glow, glow_colour, [&](Colour tint, double a) { draw::sprite(sprite, frame, x, y, {xscale, yscale, angle, tint, a}); });
}

void draw_sprite_part_ext_glow(Sprite sprite, double frame, double left, double top, double width, double height, double x, double y, double xscale,
                               double yscale, Colour colour, double alpha, double glow, Colour glow_colour) {
    draw_glowing(colour, alpha, glow, glow_colour, [&](Colour tint, double a) {
        draw::sprite_part(sprite, frame, {left, top, width, height}, x, y, {xscale, yscale, 0, tint, a});
    });
}

void draw_body_part(Sprite sprite, double frame, double x, double y, const draw::Look& look, bool flash, double fsiner) {
    draw::sprite(sprite, frame, x, y, look);
    // The second drawing has the same place and look, so it covers the first exactly. Its alpha
    // swings between 0.2 and 1, once in about 31 frames.
    if (flash) draw_sprite_ext_flash(sprite, frame, x, y, look.xscale, look.yscale, look.angle, look.colour, flash_alpha(fsiner));
}
