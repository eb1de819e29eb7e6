/*
 * Keeps the hit points of the statue and of Duzazi's tower, and shows hits, repairs and the
 * collapse. take_hit() lowers the hit points and calls the virtual breaks() once they reach 0. The
 * statue then ends the game there, while the tower ends the battle in its own way. The object
 * stays after that, and step() lets it fall apart a little more in every frame.
 */
#include "minigames/arena/statue.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "gfx/animations.hpp"
#include "gfx/shaders.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/debris.hpp"
#include "minigames/arena/hazard.hpp"
#include "minigames/arena/shouts.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "pictures/host.hpp"
#include "pictures/palettes.hpp"
#include "sounds/arena.hpp"

namespace {
constexpr int cools_for = 40, flashes_for = 10;  // frames
constexpr int tower_hurts_after = 20;
}  // namespace

obj_zidoduduru_statue::obj_zidoduduru_statue() {
    sprite = spr_darud_point_up;
    mask = spr_zidoduduru_statue_mask;  // balls fly at its body, and the nearest enemies kick it from the floor in front of its feet
    xscale = yscale = 2;
    frame_speed = 0;
}

// The fewer hit points are left, the less damage a hit does, down to half of it.
void obj_zidoduduru_statue::take_hit(int /*side*/, double damage, double /*knockback*/) {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    if (!game->is_on()) return;
    // A hit during the cooldown does half the damage, is not counted as a miss and does not
    // restart the cooldown.
    const bool is_first = damage_cooldown == 0;
    shake = std::max(shake + 1, 3.0);
    flash = flashes_for;
    if (!is_first) damage /= 2;
    if (is_first) game->missed(), damage_cooldown = cools_for;
    snd_restart(snd_arena_hit, 1, 0.8);
    // Such hits still shake, flash and sound, but take nothing. With no hit points left, this also
    // keeps breaks() from running twice.
    if (hp <= 0 || game->time_timer == 0 || tv_is_forever) return;
    // A hit of 20 takes 20 from 200 of 200. At 60 of 200 the share would be 6, so half the damage,
    // 10, is taken instead. The least is 1.
    hp = std::max(0.0, hp - std::max({1.0, std::floor(damage / 2), std::floor(damage * hp / maxhp)}));
    if (hp > 0) return;
    snd_play(snd_arena_breaks, 1, 0.5);
    breaks();
}

void obj_zidoduduru_statue::breaks() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    game->gameover = true;
    game->forget_plans();
    destroy_all<obj_ch3_darudshouter_alt>();
}

void obj_zidoduduru_statue::step() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    depth = game->depth_at(y);
    myxcenter = x, myycenter = y - 80;
    // Without new hits a shake of 3 fades to 0 within 9 frames. The polarity flips each frame,
    // which turns it into a movement from side to side.
    shake *= 0.8;
    if (shake < 0.5) shake = 0;
    polarity = -polarity;
    for (int* const counter : {&flash, &healflash, &damage_cooldown}) *counter = std::max(0, *counter - 1);
    if (hp <= 0) come_apart();
    // Contact with a laser costs one hit point in each frame in which hits count: even the halved
    // damage of 0.5 is raised to 1 in take_hit(). The miss is counted again only after the
    // cooldown.
    if (!arena_is_over() && hp > 0 && touching<obj_zidoduduru_laser_segment>(*this)) take_hit(1, 1, 1);
}

void obj_zidoduduru_statue::come_apart() {
    constexpr double flattening = 0.025;
    the_arena()->shakes(8);
    // Renewed in every frame, so neither the flash nor the shake can fade during the collapse.
    flash = flashes_for;
    shake = 4;
    // From a scale of 2 it reaches its full width after 40 frames and is flat after 80.
    xscale = scr_approach(xscale, 3, flattening);
    yscale = scr_approach(yscale, 0, flattening);
    // Explosions and chips come in every third frame only.
    if (static_cast<int>(global::time) % 3 != 0) return;
    const Ref<obj_animation> blast = scr_dark_animation(x + chance::between(-58, 58), y - chance::whole(0, 120), spr_realisticexplosion, 1);
    blast->depth = depth - 1;
    throw_chips(*this, {.sprite = spr_zidoduduru_statue_chip, .least = 3, .most = 8, .outer = 80, .high = 159, .immune = true});
}

void obj_zidoduduru_statue::draw_flashes(double dx) const {
    if (flash > 0) draw_flash(*this, x + dx, y, look(), colour::yellow, flash / 10.0);
    if (healflash > 0) draw_flash(*this, x + dx, y, look(), colour::lime, healflash / 10.0);
}

void obj_zidoduduru_statue::draw() {
    pal_swap_set(spr_darud_palette, 1);
    draw::sprite(sprite, frame, x + shake_dx(), y, look());
    pal_swap_reset();
    draw_flashes(shake_dx());
}

// --- Duzazi ----------------------------------------------------------------------------------------------------------------------------------

obj_zidoduduru_duzazi_tower::obj_zidoduduru_duzazi_tower() {
    sprite = spr_zidoduduru_duzazi_tower;
    maxhp = hp = 40;
    frame_speed = 0.125;
}

void obj_zidoduduru_duzazi_tower::draw() {
    // It is half transparent for as long as further hits are halved.
    const double clear = damage_cooldown > 0 && hp > 0 ? 0.5 : 1;
    draw::sprite(sprite, frame, x + shake_dx(), y, {xscale, yscale, angle, colour, clear});
    draw_flashes(shake_dx());
    // breaks() has thrown Duzazi off by now, so there are no eyes left to cover.
    if (hp <= 0) return;
    constexpr draw::Point eyes{32, -68};
    draw::sprite(spr_zidoduduru_censor_bar, 0, x + eyes.x + shake_dx() + censor_bar_jitter(), y + eyes.y + censor_bar_jitter(), {-xscale, yscale});
}

// Replaces the statue's version without calling it, so gameover is not set here.
void obj_zidoduduru_duzazi_tower::breaks() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    if (game->time_timer > 0) {
        game->mode = obj_zidoduduru_gamecontroller::decided;
        // The fall follows 20 frames later, through alarm0().
        alarm[0] = tower_hurts_after;
    }
    game->beat_all_enemies();
    for (obj_zidoduduru_singlescreen_hazard& it : each<obj_zidoduduru_singlescreen_hazard>()) it.bounce_off();
    // These come on top of the miss that take_hit() counts for a first hit.
    for (int i = 0; i < 3; i++) game->missed();
    game->over();

    constexpr int for_good = 999;
    const Ref<obj_dozer_parts> he = throw_part(spr_zidoduduru_duzazi_yeet, 0, {x, y - 48}, y, {6, -10}, depth - 2);
    he->personal_gravity = 0.25;
    he->immune = true;
    he->flash_start = he->endme = for_good;
    // Turns him by 480 degrees within 60 frames as he flies off.
    scr_lerpvar(he, &Instance::angle, 180, -300, 60);
}
void obj_zidoduduru_duzazi_tower::alarm0() { the_arena()->tower_falls(); }
