/*
 * Plays the clash as one timed sequence: begin() stores both fighters and creates it, and step()
 * moves it on. The steps in fights() swap Daroz for a joint picture on the knight, call spark()
 * and jolt_knight() with pauses between them, and end with break_off(). These helpers place their
 * effects by the knight's position at the moment of the call. The clash destroys itself at the
 * end, while the shard stays behind as an object of its own.
 */
#include "scenes/snow/clash.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/markers.hpp"
#include "gfx/shake.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"
#include "pictures/snow.hpp"
#include "scenes/cover.hpp"
#include "sounds/couch.hpp"
#include "sounds/impacts.hpp"
#include "sounds/things.hpp"
#include "text/dialoguer.hpp"

// The pauses shrink from 70 to 10 frames, so the sparks quicken; then 130 frames of strain come
// before the last one. Together they last 290 frames.
constexpr int pulses[] = {70, 50, 30, 10, 130};  // frames after each spark
constexpr double shard_lands_x = -170, shard_lands_y = 150;

// Rises in 8 frames, stays for 2 and falls in 8, so the cover is doomed after 18. The fourth pause
// in pulses is only 10 frames, so there two flashes overlap.
static void flash(double whiteness) {
    constexpr int rise_time = 8, stay_time = 2;
    const Ref<obj_marker> all = cover(colour::white, layer::before_the_scene, 0);
    scr_lerpvar(all, &Instance::alpha, 0, whiteness, rise_time, ease::quad, ease::out);
    scr_script_delayed(all, rise_time + stay_time, [=] { scr_lerpvar(all, &Instance::alpha, whiteness, 0, rise_time, ease::quad, ease::out); });
    scr_doom(all, 2 * rise_time + stay_time);
}

void obj_clash::begin(Ref<obj_ch3_PTB02_hollowknave> against, Ref<obj_actor> she) {
    knight = against;
    daroz = she;
    fight = fights();
}

Sequence obj_clash::fights() {
    daroz->auto_walk = daroz->auto_facing = daroz->auto_depth = 0;
    daroz->depth = layer::spotlight;
    daroz->sprite = spr_daroz_clash_jump;
    daroz->frame = 1;
    daroz->frame_speed = 0;
    snd_play(snd_rush);
    flash(1);
    scr_lerpvar(daroz, &Instance::x, daroz->x, knight->x - 30, 10);
    scr_lerpvar(daroz, &Instance::y, daroz->y, knight->y - 20, 10, ease::back, ease::out);
    co_await frames(10);
    // The jump took 10 frames, as long as the flash needs to rise and stay (8 + 2), so the
    // pictures are swapped under full white.
    daroz->visible = false;
    knight->state = obj_ch3_PTB02_hollowknave::at_ease;
    knight->sprite = spr_zodivud_deveda_daroz_clash;
    knight->frame_speed = 0.4;
    knight->shakeamt = 2;
    for (const int rest : pulses) {
        spark();
        jolt_knight();
        co_await frames(rest);
    }

    spark();
    knight->shakeamt = 0;
    knight->frame_speed = 0;
    scr_lerpvar(knight, &Instance::x, knight->x, knight->x + 20, 4, ease::quad, ease::out);
    co_await frames(20);
    snd_play(snd_impact);
    snd_play_pitch(snd_glass, 0.6);
    break_off();
    knight->sprite = spr_zodivud_deveda_clash_pull_back;
    knight->frame = 0;
    daroz->visible = true;
    daroz->frame = 0;
    scr_lerpvar(daroz, &Instance::x, daroz->x, 2480, 14, ease::quad, ease::out);
    scr_lerpvar(daroz, &Instance::y, daroz->y, 142, 14, ease::quad, ease::in);
    co_await frames(4);
    knight->frame = 1;
    // With the 4 frames above this makes 14, the length of Daroz's leap back, so the idle picture
    // comes as Daroz lands.
    co_await frames(10);
    daroz->sprite = spr_daroz_idle_serious;
    daroz->auto_depth = 1;
    co_await frames(6);
    destroy();
}

void obj_clash::spark() const {
    scr_shakescreen();
    snd_play(snd_impact);
    snd_play_pitch(snd_sword, 0.7);
    flash(0.5);
    const Ref<obj_marker> star = scr_marker_ext(this, knight->x - 20, knight->y + 30, spr_hollowknave_block_vfx, 3, 3, 0.4);
    star->depth = knight->depth - 10;
    scr_doom(star, 12);
}

void obj_clash::jolt_knight() const {
    scr_shakeobj_ext(knight, 24, 10, 3, 2);
    // Each pair is speed, then direction; only the fastest trail gets a random direction.
    for (const auto& [speed, direction] : {std::pair{4.0, chance::between(-60, 20)}, {2.0, 4.0}, {1.0, 4.0}}) {
        const Ref<obj_afterimage> trail = scr_afterimage(knight);
        trail->speed = speed;
        trail->direction = direction;
    }
}

// The shard spins through the air and stays in the snow.
void obj_clash::break_off() const {
    const Ref<obj_shard> shard = make<obj_shard>(knight->x, knight->y + 30);
    scr_lerpvar(shard, &Instance::x, shard->x, shard->x + shard_lands_x, 20);
    scr_lerpvar(shard, &Instance::y, shard->y, shard->y + shard_lands_y, 20, ease::back, ease::in);
    // Three full turns, so the shard lands at the angle at which it started.
    scr_lerpvar(shard, &Instance::angle, 0, 1080, 20);
}

obj_shard::obj_shard() {
    sprite = spr_black_shard;
    xscale = yscale = 2;
    frame_speed = 0.1;
}
// Takes the depth of the landing place, not of the start in the air. The 150 has to match
// shard_lands_y.
void obj_shard::create() { depth = layer::standing_at(y + 150); }
void obj_shard::step() {
    if (taken && !d_ex() && global::interact == 0) destroy();
}
