#include "minigames/band/performer.hpp"

#include "core/numbers.hpp"
#include "gfx/masks.hpp"
#include "gfx/sprites.hpp"
#include "minigames/band/band.hpp"

void obj_rhythmgame_performer::animation_end() {
    if (loop || same(frame_speed, 0)) return;
    main_speed = frame_speed;
    frame_speed = 0;
    frame = draw::sprite_frames(sprite) - 1;
}

void obj_rhythmgame_performer::strike() {
    if (loop) return;
    frame = 0;
    if (same(frame_speed, 0)) frame_speed = main_speed;
}

// Moves the figure itself, so that the light on it and its reflection shake, too.
void obj_rhythmgame_performer::begin_step() {
    x = xstart;
    if (shakeamt <= 0) return;
    x += shakeamt * on;
    shakeamt -= shakereduct;
    on = -on;
}

void obj_rhythmgame_performer::draw() {
    if (loop && rhythmer && rhythmer->notespacing > 0) {
        const double turns = rhythmer->trackpos * animspeed / rhythmer->notespacing;
        frame = (turns - std::floor(turns)) * draw::sprite_frames(sprite);
    }
    if (silhouette) return draw_silhouette();
    draw_self();
}

// Draws a dark figure, cut off at the floor's edge. The light from behind leaves a rim in the sprite's own colours.
void obj_rhythmgame_performer::draw_silhouette() const {
    constexpr double rim = 4;
    const double side = name == "daroz" ? -2 : name == "duzazi" ? 2 : 0;
    const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
    const double floor = band ? band->y + 396 : y + height();
    const double left = x - draw::sprite_xorigin(sprite) * xscale, top = y - draw::sprite_yorigin(sprite) * yscale;
    const draw::Within above_floor(left - rim, top, left + width() + rim, floor);
    draw_self();
    scr_draw_set_mask(true);
    draw::state().alpha_test = 0;
    draw::sprite(sprite, frame, x, y, look());
    scr_draw_in_mask_begin();
    draw_sprite_ext_flash(sprite, frame, x + side, y + rim, xscale, yscale, angle, colour::black, 0.9);
    scr_draw_in_mask_end();
}
