/*
 * Starts animations and lets them end by themselves, and changes the scale of figures for a short
 * time. The helpers create an object and fill in its fields; its own step() and animation_end() do
 * the rest. Two of the objects act on another instance, obj_animoverride on its alpha and
 * obj_bounce_land on its scale, and both put a value back when they end normally.
 */
#include "gfx/animations.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "pictures/effects.hpp"

Ref<obj_animation> scr_animation(double x, double y, Sprite sprite, double frame_speed, double frame) {
    const Ref<obj_animation> animation = make<obj_animation>(x, y);
    animation->sprite = sprite;
    animation->frame_speed = frame_speed;
    animation->frame = frame;
    return animation;
}

Ref<obj_animation> scr_dark_animation(double x, double y, Sprite sprite, double frame_speed, double frame) {
    const Ref<obj_animation> animation = scr_animation(x, y, sprite, frame_speed, frame);
    scr_darksize(animation);
    return animation;
}

// Pictures per beat times beats per second, spread over the frames of a second: 8 pictures, one
// loop per beat and 120 bpm make 16 pictures per second. Since it is worked out in each step, bpm
// and sprite can change while it plays.
void obj_sprite_musicsync::step() { frame_speed = draw::sprite_frames(sprite) * loopsPerBeat * bpm / 60 / world::frames_per_second; }
Ref<obj_sprite_musicsync> scr_syncsprite(Sprite sprite, double x, double y, double bpm, double loops_a_beat, double depth) {
    const Ref<obj_sprite_musicsync> it = make<obj_sprite_musicsync>(x, y);
    it->sprite = sprite;
    it->bpm = bpm;
    it->loopsPerBeat = loops_a_beat;
    it->depth = depth;
    return it;
}

void obj_animation_dx::step() {
    begun = true;
    if (played && ++waited >= endtime) destroy();
}

void obj_animation_dx::animation_end() {
    // An end that is reported before the first step doesn't count, nor do further ends while the
    // object waits invisibly.
    if (!begun || played) return;
    if (endtime <= 0) return destroy();
    alpha = 0;
    played = true;
}

void obj_animoverride::step() {
    // Done only in the first step, so the source's alpha isn't forced to 0 again later. It comes
    // before the parent's step, which can destroy this object and so bring the source back.
    if (!hides_source && source) source->alpha = 0;
    hides_source = true;
    Parent::step();
}

void obj_animoverride::destroyed() {
    // The source returns fully opaque, whatever its alpha was before.
    if (source) source->alpha = 1;
}

obj_vfx_twinkle::obj_vfx_twinkle() { sprite = spr_vfx_twinkle; }

// --- Figures -------------------------------------------------------------------------------------------------------------------

struct obj_bounce_land : Object<obj_bounce_land> {
    static constexpr int frames = 10;
    static constexpr double first_width = 1.15, first_height = 0.85;  // scale at the start

    Ref<> target;
    // The start scales are the figure's size at rest, to which it returns.
    double strength = 1, start_xscale = 1, start_yscale = 1;
    int timer = 0;
    FIELDS(target, strength, start_xscale, start_yscale, timer)

    void step() override {
        if (!target) return destroy();
        // The root makes the figure recover quickly at first: about 32% of the way after one
        // frame, 71% after five. In the tenth it is exactly 1, so the resting scale is restored
        // without a remainder.
        const double back = std::sqrt(static_cast<double>(++timer) / frames);
        // At strength 1, a figure of scale 2 springs back from 2.3 in width and 1.7 in height.
        // Strength multiplies the width but divides the height, so a harder landing is both wider
        // and flatter.
        target->xscale = lerp(start_xscale * first_width * strength, start_xscale, back);
        target->yscale = lerp(start_yscale * first_height / strength, start_yscale, back);
        if (timer == frames) destroy();
    }
};

void scr_bounce_land(Ref<> figure, double strength) {
    draw::Point size{figure->xscale, figure->yscale};
    for (obj_bounce_land& earlier : each<obj_bounce_land>())
        if (earlier.target == figure) {  // still squashed from the last landing
            // The figure's present scale is a squashed one. Taken as the resting size, it would
            // leave the figure deformed after the new bounce.
            size = {earlier.start_xscale, earlier.start_yscale};
            earlier.destroy();
        }
    const Ref<obj_bounce_land> bounce = make<obj_bounce_land>(figure->x, figure->y);
    bounce->target = figure;
    bounce->strength = strength;
    bounce->start_xscale = size.x;
    bounce->start_yscale = size.y;
}

obj_sprite_zoom_example::obj_sprite_zoom_example() {
    xscale = yscale = 2;
    depth = layer::before_texts;
}

void obj_sprite_zoom_example::step() {
    constexpr double frames = 70, last_scale = 500, last_y = 600;
    if (scr_debug()) debug_keys();
    if (zoomcon != 1) return;
    // Makes sure that the movements below are started only once, though step() runs on.
    zoomcon = 2;
    scr_lerpvar(this, &obj_sprite_zoom_example::xscale, xscale, last_scale, frames, ease::cubic, ease::in);
    scr_lerpvar(this, &obj_sprite_zoom_example::yscale, yscale, last_scale, frames, ease::cubic, ease::in);
    scr_lerpvar(this, &obj_sprite_zoom_example::y, y, last_y, frames, ease::quad, ease::in);
    frame = 0;
    // The animation comes to rest after 35 frames, halfway through the zoom.
    scr_lerpvar(this, &obj_sprite_zoom_example::frame_speed, 0.5, 0, frames / 2);
}
