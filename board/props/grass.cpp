#include "board/props/grass.hpp"

#include "board/moves.hpp"
#include "board/points.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/party.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "sounds/board.hpp"

namespace {

constexpr int frames_to_pull = 10, frames_to_cash = 20, frames_with_coin = 14, frames_with_pot = 4;
constexpr double coin_rises = 28;

}  // namespace

obj_board_grabbablegrass::obj_board_grabbablegrass() {
    sprite = spr_board_grabbablegrass;
    depth = 999990;
}

void obj_board_grabbablegrass::pull(Ref<obj_mainchara_board> daroz) {
    if (con != grows) return;
    grabdaddy = daroz;
    con = pulled;
    timer = 0;
    daroz->grab = daroz->fun = 1;
    daroz->canfreemove = false;
    daroz->facing = facing::down;
    daroz->sprite = spr_board_daroz_dig;
    daroz->frame = 0;
    global::flag[flag_grass_plucked] = std::min(99.0, global::flag[flag_grass_plucked] + 1);
}

void obj_board_grabbablegrass::step() {
    sway++;
    if (con != pulled) return;
    timer++;
    if (timer == frames_to_pull) find();
    if (timer < frames_to_cash) return;
    if (type_of_find == "coin") make<obj_board_pointsGetDisplay>(grabdaddy->x + 16, grabdaddy->y - 12)->amount = value;
    be_gone();
}

void obj_board_grabbablegrass::find() {
    if (grabdaddy) grabdaddy->frame = 1;
    if (type_of_find == "pot") {
        sprite = spr_board_jar;
        con = carried;
        board_lift(grabdaddy, this);
        return free_her(frames_with_pot);
    }
    if (type_of_find == "coin") {
        snd_play(snd_grab);
        const Ref<obj_board_marker> coin = scr_board_marker(grabdaddy->x, grabdaddy->y, spr_board_pointsGet);
        scr_lerpvar(coin, &Instance::y, coin->y, coin->y - coin_rises, 4, 2);
        scr_doom(coin, frames_to_cash - frames_to_pull);
    } else {
        snd_play(snd_board_dig);
        scr_board_marker(x, y, spr_board_dizura_dug, 0, 999999);
    }
    free_her(frames_with_coin);
}

void obj_board_grabbablegrass::free_her(int frames) {
    scr_script_delayed(grabdaddy, frames, [her = grabdaddy, carries = con == carried] {
        her->fun = 0;
        her->grab = carries;
        her->sprite = carries ? her->carry_sprite(her->facing) : her->walk_sprite(her->facing);
        her->canfreemove = true;
    });
}

// The pot breaks, and the tuft grows where it lies.
void obj_board_grabbablegrass::landed() {
    snd_play(snd_break);
    scr_board_marker(x, y, spr_board_shards, 0.34, depth, 2, true);
    be_gone();
}

void obj_board_grabbablegrass::be_gone() {
    if (infinite && type_of_find != "marker") {
        const Ref<obj_board_grabbablegrass> next = make<obj_board_grabbablegrass>(x, y);
        next->type_of_find = type_of_find, next->value = value, next->puzzleid = puzzleid;
        next->infinite = next->active = true;
    }
    destroy();
}

void obj_board_grabbablegrass::draw() {
    const bool is_there = con == grows || con == carried || infinite || timer < frames_to_pull;
    if (active && is_there) draw_self_board(*this);
}
