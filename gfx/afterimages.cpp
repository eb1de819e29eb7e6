/*
 * Makes copies of an instance, or echoes of the screen, that change a little each frame and remove
 * themselves once they have faded. The functions at the end create a copy at the source's place
 * and copy_look() takes over its appearance once, so later changes of the source don't reach it.
 * Some kinds fade in step(), others in draw(), where the fading also decides what is drawn. The
 * echo of the screen copies no instance: it takes a new picture of the screen each time it is
 * drawn.
 */
#include "gfx/afterimages.hpp"

#include "core/instances.hpp"
#include "core/view.hpp"
#include "gfx/screen_copy.hpp"
#include "gfx/sprites.hpp"

// --- The kinds ---------------------------------------------------------------------------------------------------------

static void fade_and_grow(Instance& it, double fade, double xrate = 0, double yrate = 0) {
    it.alpha -= fade;
    it.xscale += xrate;
    it.yscale += yrate;
    // An alpha of exactly 0 still survives this frame; only a negative one ends the copy.
    if (it.alpha < 0) it.destroy();
}

void obj_afterimage::step() { fade_and_grow(*this, fadeSpeed); }

void obj_afterimage_blend::draw() {
    const draw::Keep keep;
    draw::state().blend = blendmode;
    draw_self();
}

void obj_afterimage_glow::draw() {
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    if (solidcolor) draw_self_flash(*this, *solidcolor, alpha);
    else draw_self();
}

void obj_afterimage_grow::step() {
    // Without a target, or once the target is gone, the copy stays where it is.
    if (target) setxy(this, target->x, target->y);
    fade_and_grow(*this, fade, xrate, yrate);
    // A destroytime of 5 ends the copy in its fifth step, unless it has faded before. 0 becomes -1
    // here and so sets no limit, like -1 itself.
    if (destroytime > -1 && --destroytime == 0) destroy();
}

void obj_afterimage_fade_to_white::draw() {
    draw_self();
    if (!falling) whitealpha += fadeSpeed;
    if (!falling && whitealpha >= 1) {
        // From here on only the white silhouette is visible, since the copy's own alpha is 0. With
        // the usual fadeSpeed of 0.13, white passes 1 in the eighth frame and already falls to
        // 0.87 in the same one.
        falling = true;
        whitealpha = 1;
        alpha = 0;
    }
    if (falling) whitealpha -= fadeSpeed;
    if (whitealpha < 0) return destroy();
    draw_self_flash(*this, colour::white, whitealpha);
}

void obj_afterimage_anim::draw() {
    if (reverse) {
        // Runs once, in the first draw. The negated fade then lets alpha climb from 0, and the
        // copy ends above 1 instead of below 0.
        reverse = false;
        maxalpha = alpha;
        alpha = 0;
        fade *= -1;
    }
    alpha -= fade;
    if (alpha < 0 || alpha > 1) return destroy();
    // Alpha is also the position in the animation: with 5 pictures, alpha 1 gives picture 0, 0.5
    // gives 2 and 0 gives 4. The alpha from before a reversal only scales the opacity, through
    // maxalpha.
    frame = (1 - alpha) * (draw::sprite_frames(sprite) - 1);
    draw_sprite_ext_flash(sprite, frame, x, y, xscale, yscale, 0, colour, alpha * maxalpha);
}

void obj_afterimage_cut::draw() {
    if (flash) {
        flash = false;
        // Returns before siner and alpha change, so the white frame takes nothing from the flight.
        return draw_self_flash(*this, colour::white, alpha);
    }
    siner++;
    alpha -= faderate;
    if (alpha < 0) return destroy();
    // The quarters start fast and slow down: the sine is taken of 27 degrees in the first frame
    // and of 90 in the eighth, where the distance is greatest, half the height.
    const double spread = height() / 2 * sin_degrees((siner + 2) / 10.0 * 90);
    const double half_width = draw::sprite_width(sprite) / 2.0, half_height = draw::sprite_height(sprite) / 2.0;
    const double left = x - draw::sprite_xorigin(sprite) * xscale / 2, top = y - draw::sprite_yorigin(sprite) * yscale / 2;
    for (const int right : {0, 1})
        for (const int below : {0, 1})
            draw::sprite_part(sprite, frame, {right * half_width, below * half_height, half_width, half_height}, left + (right ? spread : -spread),
                              top + (below ? spread : -spread), {xscale, yscale, 0, colour, alpha});
}

void obj_afterimage_screen::create() {
    anchor_x = x - camerax();
    anchor_y = y - cameray();
}

void obj_afterimage_screen::step() {
    xscale += xrate;
    yscale += yrate;
    alpha = scr_approach(alpha, 0, faderate);
    if (alpha <= 0) destroy();
}

void obj_afterimage_screen::draw() {
    if (!over_everything) draw_echo();
}

void obj_afterimage_screen::draw_end() {
    if (!over_everything) return;
    draw_echo();
    // The echo has just covered these objects, so they are drawn a second time, on top of it.
    for (const obj_above_echoes& it : each<obj_above_echoes>())
        if (it.visible) it.draw_self();
}

void obj_afterimage_screen::draw_echo() {
    copy_screen(picture);
    // Keeps the point where the echo was made in place while the picture grows: with an anchor of
    // 100 and a scale of 1.1, the left edge lies 110 pixels left of x, and so pixel 100 still
    // falls on x.
    draw_screen_copy(picture, x - anchor_x * xscale, y - anchor_y * yscale, {xscale, yscale, 0, colour::white, alpha});
}

// --- Making afterimages ------------------------------------------------------------------------------------------------

void copy_look(Ref<> copy, Ref<> source) {
    copy->sprite = source->sprite;
    copy->frame = source->frame;
    // The copy keeps showing the picture that the source had at this moment. Alpha isn't taken
    // over, so a half transparent source doesn't make its copy fainter.
    copy->frame_speed = 0;
    copy->colour = source->colour;
    copy->depth = source->depth;
    copy->xscale = source->xscale;
    copy->yscale = source->yscale;
    copy->angle = source->angle;
}

template <class T>
static Ref<T> make_copy(Ref<> source) {
    const Ref<T> copy = make<T>(source->x, source->y);
    copy_look(copy, source);
    return copy;
}

Ref<obj_afterimage> scr_afterimage(Ref<> source) { return make_copy<obj_afterimage>(source); }

Ref<obj_afterimage> scr_afterimagefast(Ref<> source) {
    const Ref<obj_afterimage> copy = scr_afterimage(source);
    copy->fadeSpeed = 0.08;
    return copy;
}

Ref<obj_afterimage_grow> scr_afterimage_grow(Ref<> source) { return make_copy<obj_afterimage_grow>(source); }

void scr_afterimage_grow_attached(Ref<> source, Ref<> target, Colour colour, bool in_front) {
    const Ref<obj_afterimage_grow> copy = scr_afterimage_grow(source);
    copy->target = target;
    copy->colour = colour;
    if (in_front) copy->depth = source->depth - 1;
}

Ref<obj_afterimage_cut> scr_afterimage_cut(Ref<> source) { return make_copy<obj_afterimage_cut>(source); }
