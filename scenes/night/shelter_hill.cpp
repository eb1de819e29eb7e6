#include "scenes/night/shelter_hill.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "gfx/shaders.hpp"
#include "overworld/scenery/musicer.hpp"
#include "pictures/night.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/night.hpp"

namespace {
constexpr double lock_x = 177, lock_y = 1127, lid_x = 191, lid_hangs = 1128, lid_falls_by = 17;
constexpr double grass_x = 186, grass_y = 1161;
constexpr double threshold_y = 1160;  // figures below it are drawn in front
constexpr double last_lamp_y = 420;   // the last lamp that is on
constexpr double drone_pitch = 0.15;
constexpr double before_the_night = layer::veil - 100;  // above the night's blue, because the lock's three fields and the eyes in the slit glow
}  // namespace

obj_town_shelter_event::obj_town_shelter_event() { sprite = spr_shelter_shut; }

void obj_town_shelter_event::create() {
    depth = layer::standing_at(threshold_y);
    if (global::plot >= plot::homewards) return;
    start_into_silence("mus_birdnoise.ogg", 1);
    drone_stream = snd_init("deep_noise.ogg");
    drone = mus_loop_ext(drone_stream, 0, drone_pitch);
}

// By day, the birds fall silent halfway down, and a low drone fades in.
void obj_town_shelter_event::step() {
    if (global::plot >= plot::homewards || !player()) return;
    const double y = player()->y;
    const bool among_needles = y >= last_lamp_y;
    mus_volume(global::currentsong[1], among_needles ? std::clamp(1 - (y - 620) / 400, 0.0, 1.0) : 1, 0);
    mus_volume(drone, among_needles ? std::max(0.0, (y - 1100) / 300) : 0, 0);
}

void obj_town_shelter_event::room_end() {
    if (drone_stream) snd_free(drone_stream);
}

// The lid swings on its last screw, then falls.
void obj_town_shelter_event::drop_lid() {
    scr_script_delayed(this, 4, [this] {
        is_bare = true;
        scr_marker(lock_x, lock_y, spr_shelter_panel_light)->depth = before_the_night;
        snd_play(snd_lid_swings);
        scr_lerpvar(this, &obj_town_shelter_event::lid_angle, -45, 0, 12, ease::elastic, ease::out);
    });
    scr_script_delayed(this, 20, [this] {
        snd_play(snd_lid_falls);
        scr_lerpvar(this, &obj_town_shelter_event::lid_y, lid_hangs, lid_hangs + lid_falls_by, 6, ease::quart, ease::in);
    });
}

void obj_town_shelter_event::show_eyes() { scr_marker(x, y, spr_shelter_eyes)->depth = before_the_night; }

void obj_town_shelter_event::draw() {
    const draw::Keep keep;
    if (global::plot >= plot::homewards) pal_swap_set(spr_shelter_palette, 1);
    draw_self();
    if (!is_bare) return;
    draw::sprite(spr_shelter_panel_terminal, 0, lock_x, lock_y);
    draw::sprite(spr_shelter_panel_cover, 0, lid_x, lid_y, {1, 1, lid_angle});
    draw::sprite(spr_shelter_grass, 0, grass_x, grass_y);
}
