#include "board/props/block.hpp"

#include "board/effects.hpp"
#include "board/moves.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "engine/fact.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/heroes.hpp"
#include "sounds/board_places.hpp"

namespace {

const Fact<double> blocks_to_edge{"blocks_to_edge"};  // 1: blocks can also be pushed onto the outer cells

bool is_in_ring(const Instance::Box& box) {  // 4 pixels inside the outer cells
    const auto [left, top] = board::corner();
    const double rim = board::cell - 4;
    return box.top <= top + rim || box.bottom >= top + board::height - rim || box.left <= left + rim || box.right >= left + board::width - rim;
}

}  // namespace

obj_pushableblock_board::obj_pushableblock_board() {
    sprite = spr_board_rocksecret_moveableRock;
    mask = {};
    xscale = yscale = 2;
    lift = 1;
    throwdist = 1;
    active = true;  // so that one made on the shown screen can be pushed at once
}

void obj_pushableblock_board::addressed() {
    const Ref<obj_mainchara_board> pusher = controlled_piece();
    if (!pusher || !pusher->canfreemove || global::interact != 0 || con != idle) return;
    by_player = true;
    hold_player(*this);
    push(pusher->facing);
}

bool obj_pushableblock_board::is_stool() const { return sprite == spr_duzazi_board_stoolforme; }

void obj_pushableblock_board::push(int way) {
    dir = way;
    con = asked;
    x = std::floor(x / board::cell) * board::cell, y = std::floor(y / board::cell) * board::cell;
}

bool obj_pushableblock_board::is_stopped_at(double to_x, double to_y) {
    if (blocked || touching_at<obj_board_solid>(*this, to_x, to_y)) return true;
    if (const Ref<obj_mainchara_board> piece = touching_at<obj_mainchara_board>(*this, to_x, to_y);
        blockedbyplayer && piece && piece->visible && piece->alpha > 0)
        return true;
    if (touching_at<obj_board_solidenemy>(*this, to_x, to_y)) return true;
    if (blocks_to_edge.here() > 0) return false;
    if (is_in_ring(box_at(to_x, to_y))) return true;
    // A block of the same type in the outer ring stops all the others.
    for (const obj_pushableblock_board& other : each<obj_pushableblock_board>())
        if (&other != this && other.active && other.type().is(type()) && is_in_ring(other.box())) return true;
    return false;
}

void obj_pushableblock_board::step() {
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    const bool is_on_rova = rova && touching_at<obj_mainchara_board>(*this, x, y) == rova;
    jello = is_on_rova && (jello || !is_ready || con == moves);
    if (!std::exchange(is_ready, true)) scr_board_gridreset();  // a spawner makes it after the ways were planned
    scr_depth_board(this);
    depth += 2;  // a friend that it was pushed onto stands in front of it
    if (!active) {
        if (daddy && !scr_board_onscreen(*this)) destroy();
        return;
    }
    const auto [dx, dy] = board::ahead(dir);
    if (con == asked) {
        if (is_stopped_at(x + dx, y + dy)) {
            snd_play(is_stool() ? snd_board_stool : snd_board_bump, 1, 1.2);
            if (by_player) board_sign(this, x, y - 24, spr_board_nophoto);  // it can't be pushed this way
            return end_push();
        }
        for (int i = 0; i < 3; i++) snd_play_delay(this, is_stool() ? snd_board_stool : snd_board_push, 1 + 2 * i, 1, 1.5 + 0.05 * i);
        fromx = x, fromy = y;
        pushcount++;
        timer = 0;
        con = moves;
    } else if (con == moves) {
        timer++;
        x = fromx + dx * timer / pushspeed;
        y = fromy + dy * timer / pushspeed;
        if (timer < pushspeed) return;
        waspushed++;
        end_push();
    }
}

void obj_pushableblock_board::end_push() {
    con = pushonce && pushcount != 0 ? locked : idle;
    if (by_player) end_hold(*this);
    by_player = false;
    scr_board_gridreset();
}

void obj_pushableblock_spawner::step() {
    if (!active || block) return;
    block = make<obj_pushableblock_board>(x, y);
    block->daddy = this;
    block->extflag = extflag;
    block->active = true;
}

// Destroys the block when its screen is left, wherever it was pushed.
void obj_pushableblock_spawner::screen_shown() {
    obj_board_parent::screen_shown();
    if (!active && block) block->destroy();
}
