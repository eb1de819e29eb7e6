/*
 * Bullets test themselves against the soul, but the health that they take is that of Rova's piece
 * on the board. The flower and the tree create them on timers and give them their course; the
 * petal steers itself for a moment first. `global::inv` is shared by the bullets, so one hit
 * shields the soul from the others too. The flower waits for its `con` to be set to `begins`,
 * while the tree starts by itself.
 */
#include "board/turns/dodge.hpp"

#include "battle/bullets/soul.hpp"
#include "board/camera.hpp"
#include "board/death.hpp"
#include "board/health.hpp"
#include "board/layers.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "party/party.hpp"
#include "pictures/board.hpp"
#include "sounds/board.hpp"

namespace {
constexpr int safe_for = 30;  // frames after a hit
}

void obj_board_collidebullet::step() {
    lifetimer++;
    const Ref<obj_heart> soul = the<obj_heart>();
    // The cheap tests come first, and touch() needs a soul that exists. A hit doesn't remove the
    // bullet; `global::inv` is what keeps it from hurting again in the next frame.
    if (!still_hurts || !soul || global::inv > 0 || party_is_down() || !touch(*this, *soul)) return;
    global::inv = safe_for;
    snd_restart(snd_board_hurt);
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    rova->myhealth--;
    flash_health_bar(*rova);
    if (rova->myhealth > 0) return;
    clear_holders();
    make<obj_board_deathevent>(rova->x, rova->y)->target = rova;
}

// --- A flower: a petal at a time -------------------------------------------------------------------------------------------

struct obj_board_enemy_flower_bullet : Object<obj_board_enemy_flower_bullet, obj_board_collidebullet> {
    int timer = 0;
    bool has_opened = false;
    // Starts below zero to delay the turning: -2 becomes -0.75, then about 0.34, and the angle
    // changes from that second step on.
    double spinspeed = -2;
    int spin_direction = 1;  // counter-clockwise on the right of the piece

    obj_board_enemy_flower_bullet() {
        sprite = spr_board_treeEnemyBullet;
        alpha = 0;
    }
    void create() override {
        if (const Ref<obj_mainchara_board> rova = board_piece("rova")) spin_direction = x > rova->x ? 1 : -1;
    }
    void step() override {
        // This override replaces the base step, so the hit test must be called here. It also runs
        // while the petal is still fading in.
        obj_board_collidebullet::step();
        timer++;
        if (!has_opened) {
            alpha += (1 - alpha) / 2;
            // Alpha halves its distance to 1 (0.5, 0.75, 0.875 and so on) and passes 0.98 in the
            // sixth step. The timer restarts to count the frames of aiming.
            if (alpha > 0.98) alpha = 1, has_opened = true, timer = 0;
        } else {
            // Follows the soul for ten frames, then keeps its last direction, so that it can be
            // dodged.
            if (const Ref<obj_heart> soul = the<obj_heart>(); soul && timer <= 10) direction = direction_to(x, y, soul->centre_x(), soul->centre_y());
            speed += (6 - speed) / 4;
        }
        spinspeed += (8 - spinspeed) / 8;
        if (spinspeed > 0) angle += spin_direction * spinspeed;
        // Once it no longer hurts, an opened petal fades for eleven steps before it is destroyed.
        if (!still_hurts && (alpha *= 0.75) < 0.05) destroy();
    }
};

struct obj_board_enemy_flower : Object<obj_board_enemy_flower, obj_board_enemy_parent_old> {
    static constexpr int first_shot = 30, pause = 45;

    obj_board_enemy_flower() {
        sprite = spr_board_flower;
        frame_speed = 0.05;
    }
    void step() override {
        if (con == begins) {
            if (const Ref<obj_mainchara_board> rova = board_piece("rova")) depth = rova->depth - 80;
            timer = 0;
            con = shoots;
        } else if (con == shoots && ++timer == first_shot) {
            make<obj_board_enemy_flower_bullet>(x + 16, y + 14)->depth = depth - 10;
            // Back to 30 - 45 = -15, so the next shot comes 45 frames later, though the first took
            // 30.
            timer = first_shot - pause;
        } else if (con == ends) {
            timer = 0;
            depth = layer::board_things;
            con = rests;
        }
        // Shows the warning while the timer is 19 to 29, the eleven frames before a shot.
        sprite = con == shoots && timer > first_shot - 12 ? spr_board_flower_telegraph : spr_board_flower;
    }
};

// --- A tree, as an example to copy -------------------------------------------------------------------------------------------

struct obj_board_treeEnemy_example : Object<obj_board_treeEnemy_example, obj_board_enemy_parent_old> {
    double timertarg = 15 + chance::below(30);  // value of `timer` for the next shot
    FIELDS(timertarg)

    obj_board_treeEnemy_example() {
        sprite = spr_board_tree_anim2;
        alpha = 0;
        // The negative start makes the first shot wait 15 frames longer than later ones.
        timer = -15;
    }
    void step() override {
        alpha += (1 - alpha) / 8;
        timer++;
        frame = timer > timertarg - 5 ? 1 : 0;
        const Ref<obj_heart> soul = the<obj_heart>();
        // The timer runs on without a soul, so the tree shoots in the first step that has one
        // again.
        if (timer < timertarg || !soul) return;
        const Ref<obj_board_collidebullet> seed = make<obj_board_collidebullet>(x + 6, y + 14);
        seed->sprite = spr_board_treeEnemyBullet;
        seed->direction = direction_to(seed->x, seed->y, soul->x + 2, soul->y + 2);
        seed->speed = 2;
        // Negative friction speeds the seed up: from 2 it reaches 4 after eight frames.
        seed->friction = -0.25;
        seed->depth = depth - 10;
        scr_doom(seed, 90);
        timer = 0, frame = 0;
        timertarg = 15 + chance::below(30);
    }
};
