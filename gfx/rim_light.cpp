/*
 * Draws the target's silhouette in one colour onto a surface, erases it again with a shifted copy,
 * and puts the remaining rim over the figure. The surface holds the figure scaled but neither
 * mirrored nor rotated; both are applied when its corners are placed in the room. The target is
 * read anew each frame, and end_step follows its depth.
 */
#include "gfx/rim_light.hpp"

void obj_sprhighlight::end_step() {
    // Without a target it waits until it has had one, so the target may be set after creation.
    if (!target) {
        if (has_begun && auto_cleanup) destroy();
        return;
    }
    has_begun = true;
    if (match_depth) depth = target->depth + depth_offset;
}

draw::Point obj_sprhighlight::shift() const {
    // Unless fixed_size is set, an offset of 2 becomes 6 at scale 3, but stays 2 at scale 0.5
    // because of min_size 1.
    const auto factor = [this](double scale) { return strength * std::max(min_size, fixed_size ? 1 : std::abs(scale)); };
    return {xoffset * factor(target->xscale), yoffset * factor(target->yscale)};
}

void obj_sprhighlight::draw() {
    if (!target || (mustbevisible && !target->visible) || !target->sprite) return;
    const double mirror_x = target->xscale < 0 ? -1 : 1, mirror_y = target->yscale < 0 ? -1 : 1;
    const double wide = std::abs(target->xscale), high = std::abs(target->yscale);
    const int width = static_cast<int>(std::ceil(draw::sprite_width(target->sprite) * wide));
    const int height = static_cast<int>(std::ceil(draw::sprite_height(target->sprite) * high));
    if (width < 1 || height < 1) return;
    if (!outline_only) target->draw_self();
    if (picture.width() != width || picture.height() != height) picture = draw::Surface(width, height);

    const double left = draw::sprite_xorigin(target->sprite) * wide, top = draw::sprite_yorigin(target->sprite) * high;
    const double c = cos_degrees(target->angle), s = sin_degrees(target->angle);
    const auto [dx, dy] = shift();
    // Turns the room's offset back into the upright picture, the reverse of corner below. At 90
    // degrees, 2 down becomes 2 to the left here.
    const double along = (dx * c - dy * s) * mirror_x, across = (dx * s + dy * c) * mirror_y;
    {
        const draw::Onto onto(picture);
        const draw::Keep keep;
        // The surface is reused while the size stays the same, so the last frame's rim must go
        // first.
        draw::clear(colour::black, 0);
        draw::state().solid = true;
        draw::state().solid_colour = colour;
        draw::sprite(target->sprite, target->frame, left, top, {wide, high});
        using enum draw::Factor;
        draw::state().blend = {zero, inverse_source_alpha, zero, inverse_source_alpha};  // erases the shifted figure
        draw::sprite(target->sprite, target->frame, left + along, top + across, {wide, high});
    }
    // Relative to the target's position, which is its origin.
    const double x1 = -left * mirror_x, y1 = -top * mirror_y, x2 = x1 + width * mirror_x, y2 = y1 + height * mirror_y;
    const auto corner = [&](double px, double py) { return draw::Point{target->x + px * c + py * s, target->y - px * s + py * c}; };
    draw::surface_corners(picture, {corner(x1, y1), corner(x2, y1), corner(x2, y2), corner(x1, y2)}, alpha);
}
