/*
 * Fades the screen with one rectangle over the whole room, whose opacity moves by fadespeed in
 * each draw. A fade-out starts transparent and then stays; a fade-in starts black and destroys
 * itself once transparent.
 */
#include "gfx/fades.hpp"

#include "core/layers.hpp"
#include "engine/engine.hpp"

namespace {
// 20 frames give 0.05 a frame; zero or fewer give 1, the full change in a single frame.
double speed_for(double frames) { return frames > 0 ? 1 / frames : 1; }
}  // namespace

obj_screenfade::obj_screenfade() {
    colour = colour::black;
    alpha = 0;
    depth = layer::new_room;
}

static void begin_black(obj_screenfade& fade) {
    fade.alpha = 1;
    fade.fadespeed = -0.08;
    fade.fadein = 1;
}
obj_fadein::obj_fadein() { begin_black(*this); }
obj_persistentfadein::obj_persistentfadein() {
    begin_black(*this);
    persistent = true;
}

void obj_screenfade::draw() {
    // Added before drawing, so a default fade-in first shows 0.92. The sum may run past 0 or 1,
    // hence the clamp below.
    alpha += fadespeed;
    const draw::Keep keep;
    draw::state().colour = colour;
    draw::state().alpha = std::clamp(alpha, 0.0, 1.0);
    draw::rectangle(-20, -20, world::room_width() + 20, world::room_height() + 20);
    if (fadein && at_most(alpha, 0)) destroy();
}

Ref<obj_fadeout> scr_fadeout(double frames) {
    const Ref<obj_fadeout> fade = make<obj_fadeout>();
    fade->fadespeed = speed_for(frames);
    fade->depth = layer::fade;
    return fade;
}

Ref<obj_fadein> scr_fadein(double frames) {
    const Ref<obj_fadein> fade = make<obj_fadein>();
    fade->fadespeed = -speed_for(frames);
    fade->depth = layer::fade;
    return fade;
}
