/*
 * Each frame step() lets the shake, flash and squash of the last hit die away, then tests whether
 * Daroz's attack touches the foot of the statue. be_hit() takes one point off hp, throws her back,
 * and decides the game when hp reaches 0. From then on step() returns through come_apart() before
 * the hit test, so the broken statue can't be struck again. draw() shows the shake, flash and
 * scale that these methods leave behind.
 */
#include "minigames/arena/statue_enemy.hpp"

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "gfx/shaders.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/debris.hpp"
#include "minigames/arena/hazard.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "pictures/host.hpp"
#include "pictures/palettes.hpp"
#include "sounds/arena.hpp"

namespace {
constexpr int cools_for = 20;       // frames
constexpr double throw_speed = 32;  // pixels per frame
constexpr Chips gold{.sprite = spr_zidoduduru_statue_chip, .least = 2, .most = 6, .outer = 80, .high = 159, .immune = true};
constexpr Chips rubble{.sprite = spr_zidoduduru_statue_chip, .least = 3, .most = 8, .outer = 80, .high = 159, .immune = true};
}  // namespace

obj_zidoduduru_statue_enemy::obj_zidoduduru_statue_enemy() {
    sprite = spr_darud_point_up;
    xscale = yscale = 2;
    frame_speed = 0;
}

void obj_zidoduduru_statue_enemy::step() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    depth = game->depth_at(y);
    myxcenter = x, myycenter = y - 80;
    shake = scr_approach(shake, 0, 0.5);
    flash = scr_approach(flash, 0, 0.5);
    // The sign flips each frame, so draw() puts the statue left and right of x by turns while
    // shake lasts.
    polarity = -polarity;
    if (damage_cooldown > 0) damage_cooldown--;
    if (hp <= 0) return come_apart();
    xscale = scr_approach(xscale, 2, 0.1), yscale = scr_approach(yscale, 2, 0.05);
    const Ref<obj_zidoduduru_player> she = game->daroz;
    if (damage_cooldown == 0 && she->hitactive && touches_rectangle(*she, x - 50, y - 20, x + 50, y + 20)) be_hit(*she);
}

void obj_zidoduduru_statue_enemy::be_hit(obj_zidoduduru_player& she) {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    shake = flash = 10;
    // step() counts this down before it tests for a hit, so after a hit in frame 100 the next one
    // can land in frame 120.
    damage_cooldown = cools_for;
    xscale = 2.5, yscale = 1.75;
    game->shakes(16);
    throw_chips(*this, gold);
    snd_restart(snd_arena_hit, 1, 0.9);
    she.lands_hit();
    she.thrown(direction_to(x, y, she.myxcenter, she.floor_y()), throw_speed);
    if (--hp > 0) return;
    snd_play(snd_arena_breaks, 1, 0.5);
    const bool in_time = game->time_timer > 0;
    // check_enemies() plans a new enemy at each call while the mode is break_statue. The mode
    // therefore has to change before the enemies are beaten.
    game->mode = obj_zidoduduru_gamecontroller::decided;
    game->beat_all_enemies();
    for (obj_zidoduduru_singlescreen_hazard& it : each<obj_zidoduduru_singlescreen_hazard>()) it.bounce_off();
    game->forget_plans();
    if (in_time) game->over();
}

void obj_zidoduduru_statue_enemy::come_apart() {
    the_arena()->shakes(8);
    flash = 10, shake = 4;
    // After the last hit the scales start at 2.5 and 1.75, so the statue spreads for 20 frames and
    // sinks for 70.
    xscale = scr_approach(xscale, 3, 0.025), yscale = scr_approach(yscale, 0, 0.025);
    if (static_cast<int>(global::time) % 3 != 0) return;
    scr_dark_animation(x + chance::between(-58, 58), y - chance::whole(0, 120), spr_realisticexplosion, 1)->depth = depth - 1;
    throw_chips(*this, rubble);
}

void obj_zidoduduru_statue_enemy::draw() {
    pal_swap_set(spr_darud_palette, 1);
    draw::sprite(sprite, frame, x + shake * polarity, y, look());
    pal_swap_reset();
    if (flash > 0) draw_flash(*this, x + shake * polarity, y, look(), colour::yellow, flash / 10);
}
