/*
 * Draws a figure over several translucent red copies of itself and a red outline, so the glow
 * stays behind the figure. The glow's motion comes only from siner, which the caller keeps and
 * advances; draw_with_aura() stores nothing. The marker takes its side from its own movement in
 * end_step() and chooses its picture in draw().
 */
#include "battle/roaming/aura.hpp"

#include "core/easing.hpp"
#include "gfx/outlines.hpp"
#include "overworld/scenery/depth.hpp"

void draw_with_aura(const Instance& it, double picture, bool mirrored, double siner) {
    const double w = it.width(), h = it.height(), m = mirrored ? -1 : 1, left = mirrored ? it.x + w : it.x;
    const double small = std::min(80 / h, 1.0);
    const draw::Keep keep;
    const auto put = [&](double dx, double dy, double wider, double taller, Colour tint, double opacity) {
        draw::sprite(it.sprite, picture, left + dx, it.y + dy, {(it.xscale + wider) * m, it.yscale + taller, it.angle, tint, opacity});
    };
    draw::state().blend = draw::blend::add;
    for (int i = 0; i < 5; i++) {
        // Over the five copies, a runs from 0 to 45. With siner growing by 0.5 it gains 1.5 per
        // frame and wraps after six, when each copy has reached the place of the next, so the flow
        // has no jump.
        const double a = 9 * i + std::fmod(3 * siner, 9), out = 0.75 * a + 4 * std::sin(a / 4), up = 45 * scr_ease_in(a / 45, ease::sine);
        put(-out / 180 * m * w, -up / 82 * h * small, out / 36, up / 36 * small, colour::red, 0.5 * (1 - up / 45) * it.alpha);
    }
    draw::state().blend = draw::blend::normal;
    for (const int side : {1, -1}) {
        const double sway = side * std::sin(siner / 5), taller = sway * std::min(16 / h, 0.2);
        put(sway * std::min(280 / w, 4.0), side * std::cos(siner / 5) * std::min(400 / h, 5.0) - h * taller / it.yscale / 2, 0, taller, colour::red,
            0.2 * it.alpha);
    }
    scr_draw_outline_ext(it.sprite, picture, left, it.y, it.xscale * m, it.yscale, it.angle, colour::red, 0.3 * it.alpha, 2);
    put(0, 0, 0, 0, it.colour, it.alpha);
}

void obj_enemy_marker::step() {
    if (sprite && updatedepth) scr_depth_alt(this);
}
void obj_enemy_marker::end_step() {
    if (updatefacing && !same(x, xprevious)) facing = x > xprevious ? 1 : 0;
}
void obj_enemy_marker::draw() {
    if (rsprite && lsprite) sprite = facing ? rsprite : lsprite;
    if (sprite) draw_with_aura(*this, frame, facing && !rsprite, siner += 0.5);
}
