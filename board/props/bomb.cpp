/*
 * Runs a bomb from landing to blast. A cold bomb does nothing until `landed` lights it; then its
 * step counts, flashes and calls `burst`, which sends out four blasts. A blast that touches a cold
 * bomb bursts it at once, so bombs can set each other off in a chain.
 */
#include "board/props/bomb.hpp"

#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/props/breakable_block.hpp"
#include "core/sound_restart.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/desert_west.hpp"
#include "sounds/things.hpp"

namespace {
constexpr int flashes_from = 11, bursts_at = 20;  // frames after it has landed
constexpr double blast_speed = 10;
}  // namespace

obj_board_bomb::obj_board_bomb() { sprite = spr_board_bomb; }

void obj_board_bomb::step() {
    if (con != lit) return;
    if (!board_idle()) return destroy();  // it isn't taken along to the next screen
    scr_depth_board(this);
    if (++timer >= flashes_from) frame += 1;
    if (timer == bursts_at) burst();
}

void obj_board_bomb::burst() {
    snd_restart(snd_explosion_firework, 0.6, 1.2);
    make<obj_board_breakpoof>(x, y);
    for (int way = 0; way < 4; way++) {
        const Ref<obj_board_blast> blast = make<obj_board_blast>(x, y);
        blast->direction = 90 * way;
        blast->speed = blast_speed;
        blast->active_hitbox = fatal;
        blast->reach = reach;
    }
    destroy();
}

obj_board_blast::obj_board_blast() {
    sprite = spr_board_breakpoof;
    mask = spr_board_bomb;
    damage = 2;
    sparesdaroz = true;
    colour = rgb(253, 192, 102);
    frame_speed = 0.5;
    depth = layer::board_blast;
}

void obj_board_blast::step() {
    // With a reach of 72 it is at 2 after seven steps and at -8 after the eighth, which ends the
    // blast.
    reach -= blast_speed;
    // A lit bomb is passed over and keeps to its own count.
    for (const Ref<obj_board_bomb>& other : all_touching<obj_board_bomb>(*this))
        if (other->lift > 0 && other->con == obj_board_bomb::cold) other->burst();
    const Ref<obj_board_solid> wall = touching<obj_board_solid>(*this);
    if (const auto block = wall.as<obj_board_breakableblock>()) block->crack();
    if (reach < 0 || wall) destroy();
}
