#include "gfx/sprites.hpp"

// --- In one colour -------------------------------------------------------------------------------------------------------

void draw_sprite_ext_flash(Sprite sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour colour, double alpha) {
    const draw::Keep keep;
    draw::state().solid = true;
    draw::state().solid_colour = colour;
    draw::sprite(sprite, frame, x, y, {xscale, yscale, angle, colour::white, alpha});
}

void draw_self_flash(const Instance& it, Colour colour, double alpha) {
    draw_sprite_ext_flash(it.sprite, it.frame, it.x, it.y, it.xscale, it.yscale, it.angle, colour, alpha);
}
