/*
 * Moves the scenery of the ride and shows the points. Carriages have no motion of their own: each
 * step places them anew from the controller's train position, while cactus and dust look after
 * themselves and are destroyed once out of view or played out. The points run entirely on their
 * own alpha.
 */
#include "minigames/shootout/train.hpp"

#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "fonts.hpp"
#include "minigames/shootout/shootout.hpp"
#include "pictures/shootout.hpp"
#include "text/captions.hpp"

namespace {
constexpr double out_of_view = -100;
}

// --- The train ----------------------------------------------------------------------------------------------------------------------------

obj_shootout_carriage::obj_shootout_carriage() {
    sprite = spr_shootout_train_wagon;
    xscale = yscale = 2;
}

void obj_shootout_carriage::step() {
    constexpr double frames_of_jolt = 6;
    const Ref<obj_shootout_controller> game = the_shootout();
    x = game->train_x + x_offset;
    // The carriage sways between 0 and 1 pixel below `train_y`. Its offset shifts the phase, so
    // that carriages don't all move together, and wave 3 sways three times as fast as wave 1.
    y = game->train_y + 0.5 * std::cos(x_offset + global::time * game->wave / frames_of_jolt) + 0.5;
}

// --- On the ground --------------------------------------------------------------------------------------------------------------------------

obj_shootout_cactus::obj_shootout_cactus() {
    sprite = spr_shootout_cactus;
    frame_speed = 0.2;
    xscale = yscale = 2;
}
void obj_shootout_cactus::step() {
    if (x < out_of_view) destroy();
}

obj_shootout_dust::obj_shootout_dust() {
    sprite = spr_shootout_dust;
    xscale = yscale = 2;
    hspeed = -4;
    gravity = -0.1;
    frame_speed = 0.3 + chance::below(0.2);
    rotspd = -1 - chance::whole(0, 4);
}
void obj_shootout_dust::step() {
    angle += rotspd;
    // Fades in step with the pictures, so little is left to see when animation_end() destroys it.
    alpha = 1 - frame / draw::sprite_frames(sprite);
}

// --- Words ----------------------------------------------------------------------------------------------------------------------------------

void obj_shootout_text::draw() {
    // Alpha doubles as a clock. It climbs to 2 in steps of 0.1 and back to 0, but is clamped for
    // drawing: ten frames to appear and jump, about twenty at full strength, ten to fade and sink.
    constexpr double jump = 20, fade = 0.1, stays_until = 2;
    const draw::Keep keep;
    draw::state().font = fnt_main;
    draw::state().align = draw::Align::centre;
    draw::state().colour = colour;
    draw::state().alpha = clamp01(alpha);
    draw_text_transformed_outline(x, y - ease_out_back(clamp01(alpha), 0, jump, 1), text, 2, 2);

    if (--timer > 0) return;
    alpha += fades ? -fade : fade;
    if (at_least(alpha, stays_until)) fades = true;
    if (fades && at_most(alpha, 0)) destroy();
}
