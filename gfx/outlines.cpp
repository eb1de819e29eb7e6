/*
 * Draws a figure's shape in one colour, either around it as an outline or clipped to it as a
 * silhouette. Outlines put down four copies, shifted both ways along two axes; the hard outline
 * first merges them on a surface, so that alpha and angle apply once to the result. Silhouettes
 * write the picture's alpha into the mask and then draw the moved copy through it.
 */
#include "gfx/outlines.hpp"

#include "gfx/masks.hpp"
#include "gfx/sprites.hpp"

static constexpr double shade = 0.9;  // opacity of the darkening

// --- Outlines ----------------------------------------------------------------------------------------------------------------

void scr_draw_outline_ext(Sprite sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour colour, double alpha,
                          double width) {
    // A rotated picture's copies are moved diagonally, so that the outline rotates with it.
    const bool upright = same(std::remainder(angle, 90), 0);
    // At 45 degrees and width 2, c and s are both about 1.41, so the copies lie 2 pixels away
    // along the diagonals.
    const double c = cos_degrees(angle) * width, s = sin_degrees(angle) * width;
    const draw::Point away[] = {upright ? draw::Point{width, 0} : draw::Point{c, -c}, upright ? draw::Point{0, width} : draw::Point{-s, -s}};
    for (const draw::Point& by : away)
        for (const int side : {1, -1}) draw_sprite_ext_flash(sprite, frame, x + side * by.x, y + side * by.y, xscale, yscale, angle, colour, alpha);
}

void scr_draw_outline(Ref<> it, double width, Colour colour, double alpha) {
    scr_draw_outline_ext(it->sprite, it->frame, it->x, it->y, it->xscale, it->yscale, it->angle, colour, it->alpha * alpha, width);
}

void scr_draw_hard_outline(Sprite sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour colour, double alpha,
                           double width) {
    const double across = draw::sprite_width(sprite) * xscale, down = draw::sprite_height(sprite) * yscale;
    // The outline's top left corner relative to the sprite's origin, for mirrored sprites too. A
    // sprite 20 wide with origin 5, xscale 2 and width 1 gives 0 - 10 - 1 = -11; at xscale -2 it
    // gives -40 + 10 - 1 = -31.
    const double left = std::min(across, 0.0) - draw::sprite_xorigin(sprite) * xscale - width,
                 top = std::min(down, 0.0) - draw::sprite_yorigin(sprite) * yscale - width;
    const draw::Surface merged(static_cast<int>(std::ceil(std::abs(across) + 2 * width)), static_cast<int>(std::ceil(std::abs(down) + 2 * width)));
    {
        const draw::Onto onto(merged);
        draw::clear(colour::black, 0);
        scr_draw_outline_ext(sprite, frame, -left, -top, xscale, yscale, 0, colour, 1, width);
    }
    // The surface turns about its own corner, so that corner is first rotated round the sprite's
    // origin.
    const Vector2 corner = scr_rotatevector_xy(left, top, angle);
    draw::surface(merged, x + corner.x, y + corner.y, {1, 1, angle, colour::white, alpha});
}

// --- Silhouettes ---------------------------------------------------------------------------------------------------------------

void scr_draw_sprite_silhouette_ext(Sprite sprite, double frame, double x, double y, double xscale, double yscale, double dx, double dy, double angle,
                                    Colour colour, double alpha) {
    const draw::Keep keep;
    scr_draw_set_mask(false);
    // Closes the mask where the moved copy will lie; the next line then writes the picture's own
    // alpha. In the other order, this would cut the copy's area out of the picture.
    draw::sprite(sprite, frame, x + dx, y + dy, {xscale, yscale, angle, colour::white, 0});
    draw::sprite(sprite, frame, x, y, {xscale, yscale, angle, colour::white, alpha});
    scr_draw_in_mask_begin();
    draw::sprite(sprite, frame, x + dx, y + dy, {xscale, yscale, angle, colour, 1});
}

void scr_draw_self_silhouette(Ref<> it, double dx, double dy, Colour colour, double alpha) {
    scr_draw_sprite_silhouette_ext(it->sprite, it->frame, it->x, it->y, it->xscale, it->yscale, dx, dy, it->angle, colour, alpha * it->alpha);
}

void scr_draw_self_silhouette_plus(Ref<> it, double dx, double dy) {
    scr_draw_self_silhouette_plus_mask_start(it, dx, dy);
    scr_draw_self_silhouette_plus_mask_end(it, dx, dy);
}

void scr_draw_self_silhouette_plus_mask_start(Ref<> it, double dx, double dy) {
    scr_draw_set_mask(false);
    const Vector2 corner = scr_get_sprite_point(it, 0, 0, false), opposite = scr_get_sprite_point(it, 1, 1, false);
    draw::rectangle(corner.x + dx, corner.y + dy, opposite.x + dx, opposite.y + dy);
    // Shapes that a caller adds before the end call now open the mask instead of closing it.
    draw::state().alpha = 1;
    draw::sprite(it->sprite, it->frame, it->x, it->y, {2, 2, 0, colour::white, shade});
}

void scr_draw_self_silhouette_plus_mask_end(Ref<> it, double dx, double dy) {
    scr_draw_in_mask_begin();
    // Black through a mask of 0.9 leaves a tenth of the colour. With dy 4 the copy sits 4 pixels
    // lower, so the upper rim stays lit.
    draw::sprite(it->sprite, it->frame, it->x + dx, it->y + dy, {2, 2, 0, colour::black, 1});
    scr_draw_in_mask_end(false);
}
