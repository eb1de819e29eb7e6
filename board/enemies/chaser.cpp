/*
 * Runs an enemy that idles, notices Rova, chases him and starts a battle on contact. step() first
 * settles whether it is held or dazzled, and only then idles, chases or gives up by way of
 * `triggered`; end_step() afterwards takes it out of walls. The spawner makes a chaser on arrival
 * and passes on the encounter and itself, so that begin_battle() can remove both. `freeze` is
 * shared by movement and drawing: 0 is free, 1 is merely held, and more is dazzled by a photo.
 */
#include "board/enemies/chaser.hpp"

#include "battle/controller.hpp"
#include "battle/encounters.hpp"
#include "board/battles/manager.hpp"
#include "board/camera.hpp"
#include "board/enemies/look.hpp"
#include "board/hazard.hpp"
#include "board/health.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "engine/chance.hpp"
#include "engine/placing.hpp"
#include "flags/battle.hpp"
#include "flags/show.hpp"
#include "gfx/outlines.hpp"
#include "gfx/sprites.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/board.hpp"
#include "sounds/board_places.hpp"

struct obj_encounterbasic;

namespace {

constexpr int dazzled_frames = 90, look_frames = 30;
constexpr double walk_speed = 4;
constexpr Colour aura = rgb(255, 0, 0), ice = rgb(78, 187, 195);
const WrongInMaps<obj_chaseenemy_board_spawner> fights_nobody{[](const obj_chaseenemy_board_spawner& it) { return wrong_encounter(it.encounterno); }};

}  // namespace

obj_chaseenemy_board::obj_chaseenemy_board() {
    sprite = spr_board_enemy_shadowman_down;
    direction = 270;
    depth = layer::board_things;
    active = true;  // so that one made in a scene begins at once
}

void obj_chaseenemy_board::step() {
    if (!active) return;
    scr_depth_board(this);
    if (is_default()) sprite = board_look(encounterno, direction);
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    if (!rova) return;
    // Rova also can't move freely while the camera is open, but that alone doesn't hold the
    // chaser, or there would be nothing moving to photograph.
    const bool is_held = (!rova->canfreemove && !exists<obj_board_playercamera>()) || global::interact != 0 || rova->boat;
    if (is_held) {
        // At least 1, so a longer dazzle is kept. Once released, a chaser at 1 spends one more
        // frame standing while it counts down to 0.
        freeze = std::max(freeze, 1);
        speed = 0;
    } else if (freeze > 0) {
        speed = 0;
        if (rova->canfreemove && --freeze == 10) scr_shakeobj(this, 5, 1);  // opening the camera again doesn't shorten it
    } else {
        const bool is_near = gap_between(*this, *rova) < spotradius;
        // look_about() can set `triggered` itself, and then the chase below begins in the same
        // frame.
        if (!triggered) is_default() ? look_about() : wander();
        if (!triggered && is_near) notice();
        if (triggered && (neverstop || is_near)) chase(*rova);
        else if (triggered) give_up();
    }
    frame = speed > 0 ? frame + speed / 10 : 1;
    // Tested outside the branches above, so touching a dazzled chaser starts the battle too.
    for (const Ref<obj_mainchara_board>& piece : all_touching<obj_mainchara_board>(*this))
        if (piece == rova && global::interact == 0 && board_idle()) return begin_battle();
}

void obj_chaseenemy_board::look_about() {
    constexpr int right = 0, left = 180;
    constexpr struct {
        int frame, direction, speed;
    } steps[] = {{4, left, 0}, {8, right, 2}, {12, left, 0}, {16, right, 0}, {22, left, 2}, {26, right, 0}, {30, left, 0}, {40, right, 1}};
    pacetimer++;
    // Each entry holds until the next one: speed 2 from count 8 to 12 takes it right, and from 22
    // to 26 just as far back left.
    for (const auto& step : steps)
        if (pacetimer == step.frame) speed = step.speed, direction = step.direction;
    triggered = pacetimer >= 40;
}

void obj_chaseenemy_board::wander() {
    pacetimer++;
    if (pacetimer < look_frames && pacetimer % 8 == 0) direction = direction < 90 ? 180 : 0;
    if (pacetimer == look_frames) {
        direction = 90 * chance::whole(0, 3);
        speed = walk_speed;
        // Walks for only a few frames, so it stays near its place.
        pacepivottime = chance::one_of({4, 8, 16});
    }
    if (speed > 0) {
        const double to_x = x + hspeed, to_y = y + vspeed;
        if (touching_at<obj_board_solid>(*this, to_x, to_y) || touching_at<obj_board_hazard>(*this, to_x, to_y)) direction = std::fmod(direction + 180, 360);
        // The border tests come after the wall test and override it, so near an edge it turns
        // inwards whatever it has met.
        if (y + vspeed >= board_tiley(6)) direction = 90;
        if (y + vspeed <= board_tiley(0.5)) direction = 270;
        if (x + hspeed >= board_tilex(10)) direction = 180;
        if (x + hspeed <= board_tilex(1)) direction = 0;
    }
    if (pacetimer <= look_frames + pacepivottime) return;
    speed = 0;
    // The random start makes the next rest last between 15 and 45 frames before it walks again.
    pacetimer = chance::whole(-15, 15);
}

void obj_chaseenemy_board::notice() {
    triggered = true;
    // The chase speeds up from the present pace instead of from a standstill.
    myspeed = std::abs(speed);
    if (is_default()) return;
    const Ref<obj_board_marker> sign = scr_board_marker(x + 8, y - board::cell, spr_board_excl, 0, depth - 1);
    scr_lerpvar(sign, &Instance::y, sign->y, sign->y - 8, 10, ease::quad, ease::in);
    scr_doom(sign, 10);
    snd_play(snd_board_alarm);
}

// Slows down, then wanders again.
void obj_chaseenemy_board::give_up() {
    // Aims below zero, because a value that only approached zero would never end the slowdown.
    // From speed 4 it takes ten frames. If Rova comes near meanwhile, `triggered` is still set and
    // the chase goes on without a new sign.
    myspeed += (-0.25 - myspeed) / 4;
    speed = std::max(0.0, myspeed);
    if (myspeed <= 0) triggered = false, myspeed = pacetimer = 0;
}

void obj_chaseenemy_board::chase(const Instance& rova) {
    // Closes an eighth of the gap each frame: from 0 towards 4 it goes 0.5, then about 0.94.
    myspeed += (maxspeed - myspeed) / 8;
    direction = direction_to(x, y, rova.x, rova.y);
    speed = myspeed;
}

// Moves it out of walls, so that it slides along them.
void obj_chaseenemy_board::end_step() {
    if (!active || !touching<obj_board_solid>(*this)) return;
    // Takes back the sideways part first. If that frees it, the vertical part stays and it slides
    // on; both are undone only when neither alone is enough.
    if (!touching_at<obj_board_solid>(*this, x - hspeed, y)) x -= hspeed;
    else if (!touching_at<obj_board_solid>(*this, x, y - vspeed)) y -= vspeed;
    else x -= hspeed, y -= vspeed;
}

void obj_chaseenemy_board::photographed() {
    freeze = dazzled_frames;
    speed = 0;
    scr_shakeobj(this, 20, 2);
}

void obj_chaseenemy_board::screen_left() {
    if (!active) return;
    scr_doom(scr_board_marker(x, y, sprite, 0, depth), 15);  // its picture stays while the screen moves
    destroy();
}

static void stand_far_from(const Instance& rova, obj_chaseenemy_board& enemy) {
    double farthest = 0;
    for (const obj_board_enemySpawnLocation& place : each<obj_board_enemySpawnLocation>()) {
        const double away = distance(place.x, place.y, rova.x, rova.y);
        // Places on other screens don't count. If none is left, the enemy stays where the spawner
        // put it.
        if (!scr_board_onscreen(place) || away <= farthest) continue;
        farthest = away;
        enemy.x = place.x, enemy.y = place.y;
        enemy.direction = place.dir == "right" ? 0 : place.dir == "up" ? 90 : place.dir == "left" ? 180 : 270;
    }
}

void obj_chaseenemy_board_spawner::arrived() {
    if (darudreq && global::flag[flag_host_is_away] == 1) return;
    const Ref<obj_chaseenemy_board> enemy = make<obj_chaseenemy_board>(x, y);
    if (variablelocation) stand_far_from(*board_piece("rova"), *enemy);
    enemy->encounterno = encounterno;
    // Comes after the placing, because the sprite depends on the direction chosen there.
    enemy->sprite = board_look(encounterno, enemy->direction);
    enemy->encounterflag = encounterflag;
    enemy->daddy = this;
    enemy->screen_shown();
}

void obj_chaseenemy_board::begin_battle() {
    global::flag[flag_battle_music] = battle_music::by_battle;
    hold_player(*this);
    board_piece("rova")->battlemode = true;
    for (obj_board_parent& it : each<obj_board_parent>()) it.active = false;
    // Made after the loop above, so the loop can't switch it off.
    const Ref<obj_gameshow_battlemanager> battle = make<obj_gameshow_battlemanager>(x, y);
    battle->encounterno = encounterno, battle->encounterflag = encounterflag;
    if (const auto frame_of_photo = the<obj_board_playercamera>()) frame_of_photo->put_away();
    // Compares the look for one fixed direction, so the result doesn't depend on where the enemy
    // faces now.
    const bool loses_hat = board_look(encounterno, 270) == spr_board_enemy_shadowman_down;
    scr_doom(scr_board_marker(x, y, loses_hat ? spr_board_enemy_shadowman_hit : sprite, 0, depth), 30);
    if (loses_hat) {
        const Ref<obj_board_marker> hat = scr_board_marker(x, y, spr_board_enemy_shadowman_hit_hat, 0, depth);
        hat->vspeed = -8, hat->gravity = 1;
        scr_script_delayed(hat, 14, [hat] { hat->vspeed = hat->gravity = 0; });  // it is on his head again
        scr_doom(hat, 30);
    }
    // Without its spawner, no new chaser appears on the next visit.
    if (daddy) daddy->destroy();
    destroy();
}

void obj_chaseenemy_board::draw() {
    const double left = scr_even(x), top = scr_even(y);
    const double wide = width(), high = height(), k = std::min(80 / high, 1.0);
    // Below 21 the ice goes on and off every three frames: off at 18 to 16, on at 15 to 13.
    const bool is_frozen = freeze > 20 || (freeze > 1 && (freeze + 2) / 3 % 2 == 1);  // it flickers before it thaws
    const Colour glow_colour = freeze > 1 ? ice : aura;
    if (freeze == 0) glow += 0.25;

    {
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        for (int i = 0; i < 5; i++) {  // a flame of five copies that swell and fade
            // `a` runs from 0 to 45 over the five copies. Each moves up 9 and then stands where
            // the next one began, so the loop shows no jump; the last has faded to nothing by 45.
            const double a = 9 * i + std::fmod(3 * glow, 9), ax = 0.75 * a + 4 * std::sin(a / 4), ay = 45 * (1 - std::cos(a / 45 * std::numbers::pi / 2));
            draw::sprite(sprite, frame, left - ax / 180 * wide, top - ay / 82 * high * k,
                         {xscale + ax / 36, yscale + ay / 36 * k, 0, glow_colour, alpha * (1 - ay / 45) * 0.5});
        }
    }
    const double sway = std::sin(glow / 5), lift = std::cos(glow / 5);
    for (const int side : {1, -1})
        draw_sprite_ext_centerscale(this, sprite, frame, left + side * sway * std::min(280 / wide, 4.0), top + side * lift * std::min(400 / high, 5.0), xscale,
                                    yscale + side * sway * std::min(16 / high, 0.2), 0, glow_colour, 0.2);
    scr_draw_outline_ext(sprite, frame, left, top, xscale, yscale, 0, glow_colour, 0.3, 2);
    draw_self_board(*this);
    if (!is_frozen) return;
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    draw::sprite(sprite, frame, left, top, {xscale, yscale, 0, ice, 1});
}
