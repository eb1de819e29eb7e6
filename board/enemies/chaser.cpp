#include "board/enemies/chaser.hpp"

#include "battle/controller.hpp"
#include "board/battles/manager.hpp"
#include "board/camera.hpp"
#include "board/health.hpp"
#include "board/piece.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "engine/chance.hpp"
#include "flags/battle.hpp"
#include "overworld/shakes.hpp"
#include "pictures/board.hpp"
#include "sounds/board.hpp"

struct obj_encounterbasic;

namespace {

constexpr int dazzled = 90, looks_about = 30;
constexpr double walks = 4;
constexpr Colour aura = rgb(255, 0, 0), ice = rgb(78, 187, 195);

}  // namespace

obj_chaseenemy_board::obj_chaseenemy_board() {
    sprite = spr_board_enemy_shadowman_down;
    direction = 270;
    depth = 999990;
    active = true;  // made in a scene, it begins at once
}

void obj_chaseenemy_board::step() {
    if (!active) return;
    scr_depth_board(this);
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    if (!rova) return;
    const bool is_held = (!rova->canfreemove && !exists<obj_board_playercamera>()) || global::interact != 0 || rova->boat;
    if (is_held) {
        freeze = std::max(freeze, 1);
        speed = 0;
    } else if (freeze > 0) {
        speed = 0;
        if (--freeze == 10) scr_shakeobj(this, 5, 1);
    } else {
        const Box me = box(), him = rova->box();
        const double gap = std::hypot(std::max({0.0, him.left - me.right, me.left - him.right}), std::max({0.0, him.top - me.bottom, me.top - him.bottom}));
        if (!triggered) pace();
        if (!triggered && gap < spotradius) {
            triggered = true;
            myspeed = std::abs(speed);
            if (!nobaloon) {
                const Ref<obj_board_marker> sign = scr_board_marker(x + 8, y - board::cell, spr_board_excl, 0, depth - 1);
                scr_lerpvar(sign, &Instance::y, sign->y, sign->y - 8, 10);
                scr_doom(sign, 10);
                snd_play(snd_board_switch);
            }
        }
        if (triggered && (neverstop || gap < spotradius)) chase(*rova);
        else if (triggered) triggered = false, speed = myspeed = 0;
    }
    for (const Ref<obj_mainchara_board>& piece : all_touching<obj_mainchara_board>(*this))
        if (piece == rova && global::interact == 0 && board_idle()) return catch_him();
}

void obj_chaseenemy_board::pace() {
    pacetimer++;
    if (pacetimer == looks_about) {
        direction = 90 * chance::whole(0, 3);
        speed = walks;
        pacepivottime = chance::one_of({4, 8, 16});
    }
    if (speed > 0) {
        if (touching_at<obj_board_solid>(*this, x + hspeed, y + vspeed)) direction = std::fmod(direction + 180, 360);
        if (y + vspeed >= board_tiley(6)) direction = 90;
        if (y + vspeed <= board_tiley(0.5)) direction = 270;
        if (x + hspeed >= board_tilex(10)) direction = 180;
        if (x + hspeed <= board_tilex(1)) direction = 0;
    }
    if (pacetimer <= looks_about + pacepivottime) return;
    speed = 0;
    pacetimer = chance::whole(0, 30) - 15;
}

void obj_chaseenemy_board::chase(const Instance& rova) {
    myspeed += (maxspeed - myspeed) / 8;
    direction = direction_to(x, y, rova.x, rova.y);
    speed = myspeed;
}

// Along walls, not into them.
void obj_chaseenemy_board::end_step() {
    if (!active || !touching<obj_board_solid>(*this)) return;
    if (!touching_at<obj_board_solid>(*this, x - hspeed, y)) x -= hspeed;
    else if (!touching_at<obj_board_solid>(*this, x, y - vspeed)) y -= vspeed;
    else x -= hspeed, y -= vspeed;
}

void obj_chaseenemy_board::photographed() {
    freeze = dazzled;
    speed = 0;
    scr_shakeobj(this, 20, 2);
}

void obj_chaseenemy_board::screen_left() {
    if (active) destroy();
}

void obj_chaseenemy_board_spawner::arrived() {
    const Ref<obj_chaseenemy_board> enemy = make<obj_chaseenemy_board>(x, y);
    enemy->encounterno = encounterno;
    enemy->encounterflag = encounterflag;
    enemy->daddy = this;
    enemy->screen_shown();
}

void obj_chaseenemy_board::catch_him() {
    global::flag[flag_battle_music] = 1;
    global::interact = 1;
    board_piece("rova")->battlemode = true;
    for (obj_board_parent& it : each<obj_board_parent>()) it.active = false;
    const Ref<obj_gameshow_battlemanager> battle = make<obj_gameshow_battlemanager>(x, y);
    battle->encounterno = encounterno, battle->encounterflag = encounterflag;
    if (const auto frame_of_photo = the<obj_board_playercamera>()) frame_of_photo->put_away();
    scr_doom(scr_board_marker(x, y, sprite, 0, depth), 30);
    if (daddy) daddy->destroy();
    destroy();
}

void obj_chaseenemy_board::draw() {
    const double left = scr_even(x), top = scr_even(y);
    if (freeze == 0) glow += 0.25;
    {
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        for (int i = 0; i < 5; i++) {  // a flame of five copies that swell and fade
            const double a = 9 * i + std::fmod(3 * glow, 9), up = 1 - std::cos(a / 45 * std::numbers::pi / 2);
            draw::sprite(sprite, frame, left - a / 8, top - 12 * up, {xscale + a / 90, yscale + up / 2, 0, freeze > 1 ? ice : aura, (1 - up) * 0.5});
        }
    }
    draw_self_board(*this);
}
