/*
 * Sends a hazard off on a random diagonal and mirrors its velocity at walls. Each step probes the
 * four sides a few pixels ahead, and the board's edge counts as a wall, so open doorways turn it
 * back too.
 */
#include "board/enemies/bouncy.hpp"

#include "board/enemies/spawner.hpp"
#include "core/sound_restart.hpp"
#include "engine/chance.hpp"
#include "pictures/board_night.hpp"
#include "sounds/board_places.hpp"

namespace {
constexpr double reach = 4;  // pixels from a wall at which it turns
const Spawns bouncy{17, [](obj_board_enemy_spawner& from) { return make<obj_board_enemy_bouncy>(from.x, from.y).handle(); }};
}  // namespace

obj_board_enemy_bouncy::obj_board_enemy_bouncy() {
    sprite = spr_board_bouncy;
    frame_speed = 0.25;
    damage = 2;
    speed = 4;
    active = true;
}

void obj_board_enemy_bouncy::create() { direction = chance::one_of({45, 135, 225, 315}); }

void obj_board_enemy_bouncy::step() {
    scr_depth_board(this);
    const auto bounce = [this](double dx, double dy) {
        const bool is_doorway = x + dx < board_tilex(0) || x + dx > board_tilex(11) || y + dy < board_tiley(0) || y + dy > board_tiley(7);
        if (!is_doorway && !touching_at<obj_board_solid>(*this, x + dx, y + dy)) return;
        // Only a movement towards the wall is reversed; otherwise it would flip back again while
        // the wall is still within reach.
        if (dx * hspeed > 0) hspeed = -hspeed;
        if (dy * vspeed > 0) vspeed = -vspeed;
        snd_restart(snd_board_bump, 0.6, 1.4);
    };
    bounce(-reach, 0);
    bounce(0, -reach);
    bounce(0, reach);
    bounce(reach, 0);
}
