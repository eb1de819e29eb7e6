/*
 * Moves an enemy by the difference between Rova's last and present positions, so it runs against
 * him. act() takes that difference and hands it to go() one axis at a time; go() turns to
 * slips_round() only when the full step is blocked. A spawner of type 1 also builds walls and sets
 * the hit points to the invincible mark, until be_mortal() resets both the deer and its spawner.
 */
#include "board/enemies/black_deer.hpp"

#include "board/camera.hpp"
#include "board/enemies/spawner.hpp"
#include "board/props/door_wall.hpp"
#include "core/globals.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"

namespace {

const Sprite looks[] = {spr_board_deer_downsprite, spr_board_deer_rightsprite, spr_board_deer_upsprite, spr_board_deer_leftsprite};  // by facing::
constexpr Colour black = rgb(70, 60, 90);
constexpr double corner = 4;  // pixels that it moves aside at a corner
// The deer's own maze, on the board with two plates. The deer is invincible until the maze is gone.
constexpr draw::Point maze[] = {{6, 1}, {6, 2}, {6, 3}, {5, 4}, {5, 5}, {5, 6}, {9, 3}, {8, 4}, {9, 5}, {7, 5}};

const Spawns black_deer{15, [](obj_board_enemy_spawner& from) {
                            const Ref<obj_board_enemy_black_deer> it = make<obj_board_enemy_black_deer>(from.x, from.y);
                            if (from.type != 1) return it.handle();
                            it->hp = it->maxhp = it->invincible;
                            for (const auto& [column, row] : maze) instance_create_board<obj_board_puzzle_wall>(column, row)->active = true;
                            scr_board_gridreset();
                            return it.handle();
                        }};

}  // namespace

obj_board_enemy_black_deer::obj_board_enemy_black_deer() {
    sprite = looks[0];
    mask = spr_board_rova_walk_down;
    colour = black;
}

void obj_board_enemy_black_deer::create() {
    Parent::create();
    active_hitbox = false;
    frame_speed = 0;
    // Without this start the first act() would take Rova's whole position for a step.
    rova_x = rova().x, rova_y = rova().y;
}

void obj_board_enemy_black_deer::be_mortal() {
    hp = maxhp = 1;
    // With type 0 the spawner returns before it builds the maze or raises the hit points.
    if (spawnerid) spawnerid->type = 0;
}

Instance::Box obj_board_enemy_black_deer::field() const { return {board_tilex(0), board_tiley(0), board_tilex(11), board_tiley(7)}; }

void obj_board_enemy_black_deer::act() {
    active_hitbox = false;
    const double dx = rova_x - rova().x, dy = rova_y - rova().y;
    // Stored before the early return, so steps that Rova takes while the deer is hurt or the board
    // is busy are dropped and not made up for later.
    rova_x = rova().x, rova_y = rova().y;
    if (!board_idle() || (same(dx, 0) && same(dy, 0)) || is_hurt()) return;
    go(dx, 0);
    go(0, dy);
    frame += 0.125;
    sprite = looks[std::abs(dx) > std::abs(dy) ? (dx > 0 ? facing::right : facing::left) : (dy > 0 ? facing::down : facing::up)];
}

void obj_board_enemy_black_deer::go(double dx, double dy) {
    if (is_wall(x + dx, y + dy) && slips_round(dx, dy)) return;
    const double length = std::abs(dx + dy), step_x = dx > 0 ? 1 : dx < 0 ? -1 : 0, step_y = dy > 0 ? 1 : dy < 0 ? -1 : 0;
    // Stops at the last free pixel: with 4 to go and a wall after 2, it moves 2.
    for (int pixel = 0; pixel < length && !is_wall(x + step_x, y + step_y); pixel++) x += step_x, y += step_y;
}

bool obj_board_enemy_black_deer::slips_round(double dx, double dy) {
    // Tries 1 pixel to either side first, then up to 4, so it shifts no further than the corner
    // needs.
    for (double aside = 1; aside <= corner; aside++)
        for (const double way : {-aside, aside}) {
            const double to_x = x + dx + (same(dx, 0) ? way : 0), to_y = y + dy + (same(dy, 0) ? way : 0);
            if (is_wall(to_x, to_y)) continue;
            x = to_x, y = to_y;
            return true;
        }
    return false;
}
