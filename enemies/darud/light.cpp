/*
 * Runs the lights that fly at the party in the shooting game, and the beams that clear them away.
 * step() counts damagetimer down, and at zero strike() either reports a miss to the running game
 * or hurts the heroes. be_hit() is the other way out and pays points; both ways end in burst(),
 * which destroys the light. Whoever makes a light must set its hit points and flight before its
 * first step. A beam only marks lights with vanish, and step() then fades them.
 */
#include "battle/hits.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/darud/lights.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/animations.hpp"
#include "gfx/shake.hpp"
#include "party/party.hpp"
#include "pictures/cast.hpp"
#include "pictures/host_battle.hpp"
#include "sounds/enemies.hpp"
#include "sounds/impacts.hpp"

namespace {
constexpr int safe_for = 5;                                                                                 // frames in which the light can't be hit yet
constexpr int lifetime = 200;                                                                               // frames
constexpr int blow_delay = 5;                                                                               // frames from the light's arrival to its blow
constexpr int grace = 30;                                                                                   // frames after a miss in which no other one counts
constexpr double top = 100, bottom = 260, lowest_bounce = 240, party_x = 220, party_y = 160, line_y = 180;  // relative to the view
}  // namespace

obj_darud_lightemup_bullet::obj_darud_lightemup_bullet() {
    sprite = spr_ball_collision_full2;
    xscale = yscale = 1;
    turned = chance::whole(0, 360);
}

void obj_darud_lightemup_bullet::step() {
    const Ref<obj_darud_zoom> air = the<obj_darud_zoom>();
    // The maker sets hp after the constructor has run, so the full value can't be stored before
    // the first step. draw() needs it for tint and size.
    if (timer == 0) maxhp = hp;
    if (air && air->con > obj_darud_zoom::running && !vanish) return go_out();
    if (vanish) {
        hspeed = 0;
        if ((alpha -= 0.2) < 0) destroy();
        return;
    }
    if (air && air->surfing) air->game->hold_channel(7);
    hittable = timer >= safe_for;
    // The order of these conditions matters: alpha drops only for a light that is too old and not
    // harmless. An opaque one is gone about ten frames after its lifetime.
    if (++timer > lifetime && !harmless && (alpha -= 0.1) <= 0) return destroy();
    if (!harmless && --damagetimer == 2) snd_play_volume(snd_spark, 0.5);
    if (damagetimer <= 0) return strike();
    if (damagetimer % 3 == 0) leave_puff();
    if (specialmovement) fly_as_thrown();
    if (comes_by_itself) arrive();
    if (sprite != spr_ball_collision_full_3xscale) y = std::clamp(y, cameray() + top, cameray() + bottom);
    // std::abs sets the direction instead of flipping it, so a light that is still past the edge
    // in the next frame doesn't turn round again.
    if (bounce && y >= cameray() + lowest_bounce) vspeed = -std::abs(vspeed);
    if (bounce && y <= cameray() + top) vspeed = std::abs(vspeed);
    if (shaken > 0) shaken--;
}

// The light spreads out from the clap, hangs still, then attacks. With an expansion of 10 and a
// wait of 8 the attack starts at timer 18. There damagetimer is set anew to the length of the
// movement in x, so the blow falls as that movement ends.
void obj_darud_lightemup_bullet::fly_as_thrown() {
    const int waits_from = specialmovementexpansiontime, attacks_from = waits_from + specialmovementwaittime;
    if (timer == 1) {
        scr_lerpvar(this, &Instance::x, x, x + chance::whole(-150, -20), specialmovementexpansiontime, ease::quad);
        scr_lerpvar(this, &Instance::y, y, y + chance::whole(-76, 76), specialmovementexpansiontime, ease::quad);
    }
    if (timer == attacks_from) {
        damagetimer = specialmovementattacktime;
        scr_lerpvar(this, &Instance::x, x, camerax() + 160, specialmovementattacktime);
        // For an attack of 34 frames this is 20. A light 40 pixels below the line gets vspeed 2
        // and gravity -0.1, comes to rest about 20 pixels further down, and then rises again.
        const double until_back = specialmovementattacktime / 1.7;  // it swings away from the centre first
        vspeed = (y - (cameray() + line_y)) / until_back;
        gravity = -vspeed / until_back;
        gravity_direction = 270;
    }
    if (x < camerax() + 170) y = scr_approach(y, cameray() + line_y, 2);
}

void obj_darud_lightemup_bullet::arrive() {
    if (x >= camerax() + party_x) return;
    // Cleared so that this runs once. From now on strikes_in() reads damagetimer instead of
    // working out the time from the distance.
    comes_by_itself = false;
    damagetimer = blow_delay;
    friction = 1;
    vspeed = 0;
    scr_lerpvar(this, &Instance::y, y, cameray() + party_y, 8, ease::quad);
}

void obj_darud_lightemup_bullet::be_hit() {
    constexpr double generous_until = 70, until_with_two_games = 30;  // points
    shaken = 5;
    snd_play(snd_heart_hit);
    if (--hp > 0) return;
    const Ref<obj_darud_enemy> host = the<obj_darud_enemy>();
    const Ref<obj_darud_minigame_ui> display = the<obj_darud_minigame_ui>();
    const bool late = host && host->minigamecount >= obj_darud_enemy::two_games_from;
    // A light pays 2 points while the score is below the limit, and 1 point from there on or
    // without a display.
    scr_darud_add_score(display && display->myscore < (late ? until_with_two_games : generous_until) ? 2 : 1);
    burst();
}

void obj_darud_lightemup_bullet::go_out() {
    colour = colour::white;
    burst();
}

// The light's own sprite is only its hitbox. draw() adds the visible parts, and its trail consists of puffs.
Ref<> obj_darud_lightemup_bullet::leave_puff() {
    const Ref<obj_animation> puff = scr_dark_animation(x, y, spr_varidev_dustorb, 0.3);
    puff->depth = depth + 1;
    return puff;
}
void obj_darud_lightemup_bullet::burst() {
    const Ref<obj_afterimage_grow> light = scr_afterimage_grow(this);
    light->sprite = spr_light_glow;
    light->xscale = light->yscale = 2;
    for (const int way : {30, 100, 170, 240, 310}) {
        const Ref<> puff = leave_puff();
        puff->direction = way;
        puff->speed = 7;
        puff->friction = 0.5;
    }
    destroy();
}

// A blow counts as a miss only once in `grace` frames. Others cost each hero 1 hit point.
void obj_darud_lightemup_bullet::strike() {
    const Ref<obj_lightemup_controller> party = the<obj_lightemup_controller>();
    const Ref<obj_darud_zoom> air = the<obj_darud_zoom>();
    snd_play(snd_explosion);
    // Only a counted miss starts the grace and sends out a beam from the light's place, which
    // clears other lights nearby.
    if (party && party->invincibility < 1 && air && air->game) {
        air->game->missed();
        party->invincibility = grace;
        make<obj_clearbullets_fx>(x, cameray());
    } else {
        global::inv = -1;
        scr_damage_all({.damage = 0});
    }
    scr_shakescreen();
    go_out();
}

// Frames until the blow. The light's glow shows them.
double obj_darud_lightemup_bullet::strikes_in() const { return comes_by_itself && hspeed < 0 ? blow_delay + (x - camerax() - party_x) / -hspeed : damagetimer; }

void obj_darud_lightemup_bullet::draw() {
    constexpr std::array jolts{0, 1, -2, 3, -4, 5};
    constexpr double swells_for = 30;  // frames before the blow
    const Ref<obj_lightemup_controller> party = the<obj_lightemup_controller>();
    // Thick lights are thrown with 6 hit points and drawn at 1.5. The other thrown ones have 3 or
    // 1 and stay at 1.
    const double size = sprite == spr_ball_collision_full_3xscale ? 3 : sprite == spr_ball_collision_full2 && specialmovement && maxhp > 3 ? 1.5 : 1;
    const double at_x = x + jolts[shaken], wave = std::sin(timer / 6.0);
    const Colour tint = merge_colour(colour::red, colour::white, static_cast<double>(hp) / std::max(1, maxhp));
    // Fifteen frames before the blow swollen is 0.5, so a light of size 1 has a glow of 3 instead
    // of 2, halfway to red.
    const double swollen = harmless ? 0 : clamp01(1 - strikes_in() / swells_for), glow = 2 * size * (1 + swollen);
    draw::sprite(spr_light_glow, timer / 4.0, at_x, y, {glow * xscale, glow * yscale, turned, merge_colour(tint, colour::red, swollen), 0.6 * alpha});
    draw::sprite(spr_light_channel, party ? party->channel() : 1, at_x, y + 2 * wave, {2 * size * xscale, 2 * size * yscale, 8 * wave, tint, alpha});
}

void obj_clearbullets_fx::draw() {
    constexpr double beam_width = 60, least_alpha = 0.3;
    const draw::Keep keep;
    draw::state().alpha = alpha;
    draw::rectangle(x, cameray() - 4, x + beam_width - 1, cameray() + cameraheight() + 4);
    if (alpha > least_alpha)
        for (obj_darud_lightemup_bullet& light : each<obj_darud_lightemup_bullet>())
            if (light.x >= x - 20 && light.x <= x + beam_width + 20) light.vanish = true;
    // Alpha falls with each draw, so a beam spreads in one frame at most. A beam with count 3 and
    // no direction makes a neighbour on both sides with count 2, and each of those makes one more
    // further out, which ends the chain: five beams in all.
    const bool first = same(alpha, 0.4);
    alpha -= 0.1;
    if (alpha < 0.05) return destroy();
    if (!first || --count <= 0) return;
    for (const int way : {1, -1}) {
        if (spread_direction == -way) continue;
        const Ref<obj_clearbullets_fx> next = make<obj_clearbullets_fx>(x + beam_width * way, y);
        next->count = count;
        next->spread_direction = way;
        next->depth = depth;
    }
}
