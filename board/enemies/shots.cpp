/*
 * One clock in the base step drives these shots: it counts frames, turns the hitbox on, ends the
 * shot and calls the virtual move() in every third step. A kind sets its numbers in its
 * constructor and changes its path by overriding move(). The direction comes from aiming at Rova
 * on creation or again with each move, or from the caller that throws the shot. Notes use neither
 * direction nor speed, but count their place from where they began.
 */
#include "board/enemies/shots.hpp"

#include "board/controller.hpp"
#include "board/enemies/creature.hpp"
#include "board/enemies/spawner.hpp"
#include "board/layers.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "flags/party.hpp"
#include "pictures/board.hpp"
#include "pictures/board_blows.hpp"
#include "pictures/board_night.hpp"
#include "rooms/board.hpp"
#include "sounds/board_night.hpp"

namespace {

constexpr int frames_a_move = 3;
constexpr Colour ember = rgb(255, 120, 0), spent = rgb(210, 210, 210);
const Spawns bubble{21, [](obj_board_enemy_spawner& from) { return make<obj_board_enemy_bubble>(from.x + 16, from.y + 16).handle(); }};

}  // namespace

obj_board_enemy_shot::obj_board_enemy_shot() {
    depth = layer::board_front + 1;
    active = true;
    active_hitbox = false;
}

// The timer goes up before it is compared, so the first step is 1. With lifetime 120 the shot
// moves in steps 3, 6 and so on to 117, and is destroyed in step 120 before it could move again:
// 39 moves of 8 pixels, 312 in all.
void obj_board_enemy_shot::step() {
    // Being an equality, this turns the hitbox on in one step only, and does not undo a later
    // change.
    if (++timer == live_from) active_hitbox = true;
    if (timer >= lifetime) return destroy();
    if (++updatetimer < frames_a_move) return;
    updatetimer = 0;
    move();
}

void obj_board_enemy_shot::move() {
    x += x_towards(spd, direction);
    y += y_towards(spd, direction);
}

// Sets the direction once, from the shot's position to a point 16 pixels inside Rova's piece. A
// shot that is to follow him must call it again. Needs a controller that has Rova's piece.
void obj_board_enemy_shot::aim_at_rova() {
    const Ref<obj_mainchara_board> rova = the<obj_board_controller>()->rova_object;
    direction = direction_to(x, y, rova->x + 16, rova->y + 16);
}

void obj_board_enemy_shot::iced() {
    board_splash(*this);
    snd_restart(snd_night_hit);
    destroy();
}

void draw_small_shot(const Instance& it, int drawn, bool is_spent) {
    // Swings between 0 and 1, once in about 19 calls (6 times pi). At drawn = 9 it is 0.997, so
    // the picture is nearly yellow and the rim nearly ember.
    const double glow = std::abs(std::sin(drawn / 6.0));
    const double at_x = scr_even(it.x), at_y = scr_even(it.y);
    draw::sprite(it.sprite, it.frame, at_x, at_y, {2, 2, 0, is_spent ? spent : merge_colour(ember, colour::yellow, glow)});
    draw::sprite(spr_board_small_shot_rim, 0, at_x, at_y, {1, 1, 0, is_spent ? spent : merge_colour(colour::yellow, ember, 0.5 + glow / 2)});
}

// --- Fire -------------------------------------------------------------------------------------------------------------------

obj_board_enemy_fire::obj_board_enemy_fire() {
    sprite = spr_board_fire;
    frame_speed = 0.1;
    depth = layer::board_shots;
}

void obj_board_enemy_fire::create() {
    aim_at_rova();
    snd_restart(snd_night_fire);
}

// --- Pellets ------------------------------------------------------------------------------------------------------------------

obj_board_enemy_pellet::obj_board_enemy_pellet() {
    sprite = spr_board_treeEnemyBullet;
    lifetime = 160;
    destroyonhit = true;
    rovaonly = world::room() == room_board_2 || world::room() == room_board_3;
}

void obj_board_enemy_pellet::draw() { draw_small_shot(*this, drawn++); }

// --- Bubbles ------------------------------------------------------------------------------------------------------------------

obj_board_enemy_bubble::obj_board_enemy_bubble() {
    sprite = spr_board_bubble;
    frame_speed = 0.1;
    lifetime = 160;
    spd = 5;
    destroyonhit = true;
}

// Aims before each move, so the path bends every third frame. In 160 frames it makes 53 moves of 5
// pixels, 265 at most.
void obj_board_enemy_bubble::move() {
    aim_at_rova();
    Parent::move();
}

// The count goes up here because iced(), which does the rest, adds nothing to it.
void obj_board_enemy_bubble::struck(int /*swordlv*/) {
    global::flag[flag_beaten_on_board] += 1;
    iced();
}

// --- Spears -------------------------------------------------------------------------------------------------------------------

obj_board_enemy_spear::obj_board_enemy_spear() {
    sprite = spr_board_spear;
    live_from = 1;
    lifetime = 30;
    spd = 10;
    active_hitbox = true;
}

void obj_board_enemy_spear::create() { snd_restart(snd_night_spear); }

// The speed grows before the move: with spd 10 and acc 2 the first moves are 12, 14 and 16 pixels
// long.
void obj_board_enemy_spear::move() {
    spd += acc;
    frame++;
    Parent::move();
}

// A spear does not aim by itself, so its direction is set here, and angle with it to turn the
// picture along the flight. The caller can still set acc on the result.
Ref<obj_board_enemy_spear> throw_spear(double x, double y, double direction, double spd) {
    const Ref<obj_board_enemy_spear> spear = make<obj_board_enemy_spear>(x, y);
    spear->direction = spear->angle = direction;
    spear->spd = spd;
    return spear;
}

// --- Notes --------------------------------------------------------------------------------------------------------------------

obj_board_enemy_note::obj_board_enemy_note() {
    sprite = spr_board_note;
    frame_speed = 0.1;
    depth = layer::board_front + 3;
    visible = false;
    updatetimer = frames_a_move - 1;  // the first move comes at once
}

// The parent does the counting, so timer is 1 only at the start of the second step. By then the
// first move has put the note at its distance, and it is never seen at its starting point.
void obj_board_enemy_note::step() {
    if (timer == 1) {
        visible = true;
        snd_play(snd_night_note, 1, 0.95 + chance::whole(0, 35) / 100.0);
    }
    Parent::step();
}

// Computes the place afresh from the start, then grows len for the next move: 20, 25, 30 pixels by
// default.
void obj_board_enemy_note::move() {
    x = xstart + x_towards(len, place);
    y = ystart + y_towards(len, place);
    place += place_speed;
    len += len_speed;
}
