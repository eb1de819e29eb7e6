#include "battle/heroes/heroes.hpp"
#include "battle/hits.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/light_game.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/channel_change.hpp"
#include "gfx/shake.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/cast.hpp"
#include "sounds/enemies.hpp"

// --- The party shoots -----------------------------------------------------------------------------------------------------------------

void obj_lightemup_controller::create() {
    sight = make<obj_shadowman_sharpshoot_cursor>(camerax() + 200, cameray() + 157);
    sight->ammo = obj_shadowman_sharpshoot_cursor::endless;
    sight->leftmost = 220;
    if (!global::fighting) return;
    scr_act_charsprite("duzazi", spr_duzazib_aim);
    scr_act_charsprite("daroz", spr_darozb_aim);
    scr_act_charsprite("rova", spr_rovab_aim);
}
void obj_lightemup_controller::step() {
    constexpr int changes_after = 10;  // frames
    if (sight && !shooting_enabled) sight->stopshooting = true;
    if (transitioninit != other_channel || ++extra_timer < changes_after) return;
    extra_timer = 0;
    transitioninit = none;
    if (!exists<obj_screen_channel_change>()) make<obj_screen_channel_change>()->thin = true;
    the<obj_screen_channel_change>()->change_silently();
}
void obj_lightemup_controller::clean_up() {
    if (sight) sight->destroy();
    destroy_all<obj_shadowman_sharpshoot_heart>();
    destroy_all<obj_darud_lightemup_bullet>();
    if (global::fighting) scr_act_charsprite_end();
}

// --- At him ----------------------------------------------------------------------------------------------------------------------------

obj_darud_target::obj_darud_target() {
    sprite = spr_ball_collision_full_3xscale;
    alpha = 0;
}
void obj_darud_target::be_hit() {
    constexpr double hit = 4;
    if (darudhp <= 0) return;
    darudhp -= hit;
    if (const Ref<obj_actor_darud> host = the<obj_actor_darud>()) {
        host->nose_sintimer = 0;
        host->nose_magnitude = 100;
        host->hitflash = 2;
    }
    if (darudhp <= 0) the<obj_lightemup_controller>()->transitioninit = obj_lightemup_controller::last_hit;
}

// --- And at lights ---------------------------------------------------------------------------------------------------------------------

obj_darud_lightemup_bullet::obj_darud_lightemup_bullet() {
    sprite = spr_ball_collision_full2;
    xscale = yscale = 1;
}

void obj_darud_lightemup_bullet::step() {
    if (vanish) {
        hspeed = 0;
        alpha -= 0.2;
        if (alpha < 0) destroy();
        return;
    }
    constexpr int safe_for = 5;  // frames
    if (timer == 0) maxhp = hp;
    hittable = timer >= safe_for;
    if (shaken > 0) x += (shaken % 2 == 0 ? 1 : -1) * shaken, shaken--;
    colour = merge_colour(colour::red, colour::white, static_cast<double>(hp) / std::max(1, maxhp));
    const int waits_from = specialmovementexpansiontime, attacks_from = waits_from + specialmovementwaittime;
    if (specialmovement && timer == 0) {
        scr_lerpvar(this, &Instance::x, x, x + chance::whole(-150, -20), specialmovementexpansiontime, ease::quad);
        scr_lerpvar(this, &Instance::y, y, y + chance::whole(-76, 76), specialmovementexpansiontime, ease::quad);
    }
    if (specialmovement && timer == attacks_from) {
        damagetimer = specialmovementattacktime;
        scr_lerpvar(this, &Instance::x, x, camerax() + 160, specialmovementattacktime);
        const double until_back = specialmovementattacktime / 1.7;  // it swings away from the middle first
        vspeed = (y - (cameray() + 180)) / until_back;
        gravity = -vspeed / until_back;
        gravity_direction = 270;
    }
    timer++;
    if (--damagetimer <= 0) strike();
}

void obj_darud_lightemup_bullet::be_hit() {
    shaken = 4;
    snd_play(snd_heart_hit);
    if (--hp > 0) return;
    scr_afterimage_grow(this);
    destroy();
}

// Whoever stands there feels it; that it came through is what counts.
void obj_darud_lightemup_bullet::strike() {
    if (global::fighting) {
        global::inv = -1;
        scr_damage_all({.damage = 0});
    }
    scr_shakescreen();
    scr_afterimage_grow(this);
    destroy();
}
