/*
 * Makes floor tiles fade between a dim and a brighter glow, each on its own repeating alarm. The
 * controller gives neighbours different first alarms, and from then on each tile sets its own next
 * one. Pausing breaks that chain and hides the glow, and unpausing starts it again; both do
 * nothing in a room without a controller.
 */
#include "show/floor_quiz/floor_lights.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/halls.hpp"

namespace {
constexpr int changes_every = 30, fades_for = 15;  // frames
constexpr double bright = 0.35, dim = 0.15;
constexpr double behind_the_dark = layer::backdrop + 50;
}  // namespace

obj_dw_ch3_teevie_floor_light::obj_dw_ch3_teevie_floor_light() {
    sprite = spr_dw_teevie_floor_light;
    xscale = yscale = 2;
    depth = layer::flat;
}
void obj_dw_ch3_teevie_floor_light::create() {
    glow = scr_dark_marker(x + 20, y + 20, spr_dw_teevie_floor_light_glow);
    glow->alpha = dim;
    scr_depth_alt(glow);
    glow->depth += 410;
}
void obj_dw_ch3_teevie_floor_light::fade(double to) { scr_lerpvar(glow, &Instance::alpha, glow->alpha, to, fades_for, ease::quad, ease::out); }

void obj_dw_ch3_teevie_floor_light::alarm0() {
    if (is_paused) return;
    is_active = !is_active;
    fade(is_active ? bright : dim);
    alarm[0] = changes_every;
}
// Call this once before each unpause: a second call would save the backdrop's depth as the tile's
// own. is_active is kept, so neighbours still alternate afterwards.
void obj_dw_ch3_teevie_floor_light::pause() {
    is_paused = true;
    own_depth = std::exchange(depth, behind_the_dark);
    fade(0);
}
void obj_dw_ch3_teevie_floor_light::unpause() {
    is_paused = false;
    depth = own_depth;
    alarm[0] = 1;
}

// Neighbours take turns.
void obj_dw_ch3_teevie_floor_light_controller::create() {
    visible = false;
    int i = 0;
    for (obj_dw_ch3_teevie_floor_light& light : each<obj_dw_ch3_teevie_floor_light>()) light.alarm[0] = i++ % 2 ? 1 : changes_every;
}
void pause_floor_lights() {
    if (!exists<obj_dw_ch3_teevie_floor_light_controller>()) return;
    for (obj_dw_ch3_teevie_floor_light& light : each<obj_dw_ch3_teevie_floor_light>()) light.pause();
}
void unpause_floor_lights() {
    if (!exists<obj_dw_ch3_teevie_floor_light_controller>()) return;
    for (obj_dw_ch3_teevie_floor_light& light : each<obj_dw_ch3_teevie_floor_light>()) light.unpause();
}
