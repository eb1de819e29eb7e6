/*
 * Runs a flower that spits pellets on a timer. In each step wake() settles whether it can hurt,
 * bubbletimer counts up if the flower is aggressive and rova().leftdoorway is set, spit() throws
 * the timer back below zero, and look() picks the picture. For flowers that open, this one number
 * gives the pause, the warning and the shot.
 */
#include "board/enemies/flower.hpp"

#include "board/enemies/shots.hpp"
#include "board/enemies/spawner.hpp"
#include "board/layers.hpp"
#include "engine/chance.hpp"
#include "pictures/board.hpp"
#include "rooms/board_swords.hpp"

namespace {

constexpr int opens_at = 16, spits_at = 30, aqua_spits_at = -10;  // values of bubbletimer
constexpr double pace = 0.05, pace_while_opening = 1 / 3.0;       // pictures per frame

bool is_first_board() { return world::room() == room_board_1_sword; }
bool is_second_board() { return world::room() == room_board_2_sword; }

const Spawns flower{4, [](obj_board_enemy_spawner& from) {
                        const Ref<obj_board_enemy_yellowflower> it = make<obj_board_enemy_yellowflower>(from.x, from.y);
                        it->slow = from.type > 0;
                        // Types 2 and 3 replace the start that create() chose: their first shot
                        // comes after 60 to 80 counted steps, or 130 to 150.
                        if (from.type == 2) it->bubbletimer = -30 - chance::whole(0, 20);
                        if (from.type == 3) it->bubbletimer = -100 - chance::whole(0, 20);
                        return it.handle();
                    }};
const Spawns aqua{5, [](obj_board_enemy_spawner& from) {
                      const Ref<obj_board_enemy_yellowflower> it = make<obj_board_enemy_yellowflower>(from.x, from.y);
                      it->is_aqua = true;
                      return it.handle();
                  }};

}  // namespace

obj_board_enemy_yellowflower::obj_board_enemy_yellowflower() {
    sprite = spr_board_flower;
    hitbox_scale = 0.25;
    shatters = true;
    sword_immunity_lv = 2;
    frame_speed = pace;
}

void obj_board_enemy_yellowflower::create() {
    Parent::create();
    // Unless the spawner changes this, a yellow flower first spits after 20 to 40 counted steps,
    // an aqua one in the first.
    bubbletimer = -10 + chance::whole(0, 20);
    for (const obj_board_cold& screen : each<obj_board_cold>()) is_cold = is_cold || screen.active;
    if (is_second_board()) sword_immunity_lv = 0;
}

// The flower is closed and harmless until Rova has a better sword, on the second board until he has any.
void obj_board_enemy_yellowflower::wake() {
    const bool is_awake = is_second_board() ? rova().sword : rova().swordlv > 1;
    if (is_awake) aggressive = true;
    // While the flower is hurt, be_hurt() decides, and keeps it harmless until the timer ends.
    if (!is_hurt()) active_hitbox = is_awake;
    frame_speed = is_first_board() && !is_awake ? 0 : pace;
}

void obj_board_enemy_yellowflower::attack() {
    wake();
    if (rova().leftdoorway && aggressive) {
        // Counts on while the flower is hurt; a shot that falls due then waits until it has
        // recovered.
        bubbletimer++;
        if (!is_hurt() && bubbletimer >= (is_aqua ? aqua_spits_at : spits_at)) spit();
    }
    // Comes after spit(), so that the flower closes in the same step as its shot.
    sprite = look();
    if (frame_speed > 0) frame += is_opening() ? pace_while_opening : chance::whole(0, 3) / 20.0;  // random, so that they don't sway in step
}

bool obj_board_enemy_yellowflower::is_opening() const { return !is_aqua && !is_cold && bubbletimer >= opens_at; }

Sprite obj_board_enemy_yellowflower::look() const {
    if (is_aqua) return spr_board_flower_aqua;
    if (is_cold) return spr_board_flower_caqua;
    if (is_first_board()) return !aggressive ? spr_board_flower_alt_closed : is_opening() ? spr_board_flower_telegraph_alt : spr_board_flower_alt;
    if (is_second_board()) return is_opening() ? spr_board_flower_telegraph_alt : spr_board_flower_alt;
    return is_opening() ? spr_board_flower_telegraph : spr_board_flower;
}

void obj_board_enemy_yellowflower::spit() {
    // From -30 up to 30 is a pause of 60 steps; for an aqua flower, from -30 up to -10 is only 20.
    bubbletimer = is_aqua ? chance::one_of({-30, -20, -40}) : chance::one_of({-30, -16, -60});
    if (slow) bubbletimer = chance::one_of({-100, -125, -110});
    make<obj_board_enemy_pellet>(x + 16, y + 16)->depth = layer::board_front;
}
