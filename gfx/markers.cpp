/*
 * Builds instances that just show a picture. The factories go through show, which makes the
 * instance and sets its sprite and animation speed; the variants then add size, depth, tint or
 * lifetime and return the reference, so the caller can go on changing the marker. The jittering
 * and wobbling types vary how they are drawn without moving their stored position.
 */
#include "gfx/markers.hpp"

#include "core/depth.hpp"
#include "core/instances.hpp"

// --- Plain ones ------------------------------------------------------------------------------------------------------

template <class Marker>
static Ref<Marker> show(double x, double y, Sprite sprite, double frame_speed = 0) {
    const Ref<Marker> marker = make<Marker>(x, y);
    marker->sprite = sprite;
    marker->frame_speed = frame_speed;
    return marker;
}

Ref<obj_marker> scr_marker(double x, double y, Sprite sprite) { return show<obj_marker>(x, y, sprite); }

Ref<obj_marker> scr_dark_marker(double x, double y, Sprite sprite) {
    const Ref<obj_marker> marker = scr_marker(x, y, sprite);
    scr_darksize(marker);
    return marker;
}

Ref<obj_marker> scr_dark_marker_depth(double x, double y, double depth, Sprite sprite) {
    const Ref<obj_marker> marker = scr_dark_marker(x, y, sprite);
    marker->depth = depth;
    return marker;
}

Ref<obj_marker> scr_marker_animated(double x, double y, Sprite sprite, double frame_speed) {
    const Ref<obj_marker> marker = show<obj_marker>(x, y, sprite, frame_speed);
    scr_depth(marker);
    return marker;
}

Ref<obj_marker> scr_dark_marker_animated(double x, double y, Sprite sprite, double frame_speed) {
    const Ref<obj_marker> marker = scr_dark_marker(x, y, sprite);
    marker->frame_speed = frame_speed;
    // Comes last, when place, sprite and double size are all set.
    scr_depth(marker);
    return marker;
}

Ref<obj_marker> scr_marker_ext(Ref<> caller, double x, double y, Sprite sprite, double xscale, double yscale, double frame_speed, double frame, Colour colour,
                               std::optional<double> depth, bool depth_by_y, int lifetime, double alpha) {
    const Ref<obj_marker> marker = show<obj_marker>(x, y, sprite, frame_speed);
    scr_size(marker, xscale, yscale);
    marker->frame = frame;
    marker->colour = colour;
    marker->alpha = alpha;
    // The caller is read only when no depth is given. If depth_by_y is set, the next line replaces
    // either value.
    marker->depth = depth ? *depth : caller->depth;
    if (depth_by_y) scr_depth(marker);
    // The default of -1, like 0, sets no end: the marker stays until something else destroys it.
    if (lifetime > 0) scr_doom(marker, lifetime);
    return marker;
}

// The speed of 1 is what lets it end: at show's default of 0 the animation would never finish and
// the marker would stay.
Ref<obj_marker_animateOnce> scr_marker_playonce(double x, double y, Sprite sprite) { return show<obj_marker_animateOnce>(x, y, sprite, 1); }

Ref<obj_marker_animateOnce> scr_dark_marker_playonce(double x, double y, Sprite sprite) {
    const Ref<obj_marker_animateOnce> marker = scr_marker_playonce(x, y, sprite);
    scr_darksize(marker);
    return marker;
}

// --- Drawn with a blend mode -------------------------------------------------------------------------------------------

void obj_marker_blendmode::draw() {
    // Confines the blend mode to this picture; later drawing gets the old state back.
    const draw::Keep keep;
    draw::state().blend = blendmode;
    draw_self();
}

Ref<obj_marker_blendmode> scr_marker_blend(Ref<> caller, std::optional<double> x, std::optional<double> y, std::optional<Sprite> sprite,
                                           const draw::Blend& blend, std::optional<double> xscale, std::optional<double> yscale, std::optional<double> frame,
                                           std::optional<double> frame_speed, std::optional<double> alpha, Colour colour, std::optional<double> depth,
                                           int lifetime) {
    // Read at once for the defaults, so the caller must exist even if every option is given.
    const Instance& its = *caller;
    const Ref<obj_marker_blendmode> marker =
        show<obj_marker_blendmode>(x.value_or(its.x), y.value_or(its.y), sprite.value_or(its.sprite), frame_speed.value_or(its.frame_speed));
    marker->blendmode = blend;
    scr_size(marker, xscale.value_or(its.xscale), yscale.value_or(its.yscale));
    marker->frame = frame.value_or(its.frame);
    // The tint is not taken from the caller: it is white unless given.
    marker->colour = colour;
    marker->alpha = alpha.value_or(its.alpha);
    marker->depth = depth.value_or(its.depth);
    if (lifetime > 0) scr_doom(marker, lifetime);
    return marker;
}

// --- Jittering and wobbling --------------------------------------------------------------------------------------------

static void draw_jittering(const Instance& it, int amount) {
    // The two offsets are picked separately, and x and y stay as they are, so the jitter never
    // drifts away.
    draw_self_sprite(it, it.sprite, it.frame, chance::whole(-amount, amount), chance::whole(-amount, amount));
}

obj_marker_jitter::obj_marker_jitter() { xscale = yscale = 2; }
void obj_marker_jitter::draw() { draw_jittering(*this, jitteramount); }

obj_marker_wobble::obj_marker_wobble() { xscale = yscale = 2; }
void obj_marker_wobble::step() {
    siner++;
    // With the defaults, the first step gives 15 * sin(0.25), about 3.7 degrees, and a full swing
    // there and back takes about 25 frames (2 pi / 0.25).
    angle = wobbleamount * std::sin(siner * wobblespeed);
}

void obj_marker_jitterwobble::draw() {
    // This type's own step is empty, so the wobble advances here, once per draw; running it in
    // step too would double its speed. It comes before the drawing so that the picture gets this
    // frame's angle.
    Parent::step();
    draw_jittering(*this, jitteramount);
}

Ref<obj_marker_jitter> scr_marker_jitter(double x, double y, Sprite sprite) { return show<obj_marker_jitter>(x, y, sprite); }
Ref<obj_marker_wobble> scr_marker_wobble(double x, double y, Sprite sprite) { return show<obj_marker_wobble>(x, y, sprite); }
Ref<obj_marker_jitterwobble> scr_marker_jitterwobble(double x, double y, Sprite sprite) { return show<obj_marker_jitterwobble>(x, y, sprite); }
