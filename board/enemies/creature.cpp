/*
 * Carries an enemy through one step and settles what Rova's sword does to it. step() calls the
 * kind's act(), then take_sword_hit(), be_hurt() and attack(); both act() and a fall can destroy
 * the enemy, so gone() is asked in between. hurttimer and hitdir link these stages: a blow sets
 * them, be_hurt() counts the timer down, be_knocked() and draw() read both. What hurts Rova is a
 * separate object that copies its values from the enemy in end_step(). A fall hands the candy to a
 * splash, which leaves it when its animation ends.
 */
#include "board/enemies/creature.hpp"

#include "board/better_sword.hpp"
#include "board/controller.hpp"
#include "board/enemies/spawner.hpp"
#include "board/health.hpp"
#include "board/layers.hpp"
#include "board/props/ice_block.hpp"
#include "board/sword.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sound_restart.hpp"
#include "engine/chance.hpp"
#include "flags/party.hpp"
#include "pictures/board_night.hpp"
#include "pictures/shapes.hpp"
#include "rooms/board_swords.hpp"
#include "sounds/board_night.hpp"

namespace {

constexpr double knock_step = 20;  // pixels per step, in its first three steps
// A blow sets hurttimer to 10 and be_hurt() lowers it to 9 before the push, so the enemy is pushed
// at 9, 8 and 7: at most 3 * 20 = 60 pixels.
constexpr int knocked_until = 6;

}  // namespace

obj_board_enemy_parent::obj_board_enemy_parent() {
    mask = spr_board_monster;  // a cell, at the scale of figures
    frame_speed = 0.1;
    active = true;
}

void obj_board_enemy_parent::create() {
    if (const Ref<obj_board_controller> controller = the<obj_board_controller>()) aggressive = controller->violence;
    active_hitbox = aggressive;
    scr_depth_board(this);
    // The enemy's own mask is a whole cell; a separate object lets a smaller area hurt Rova. It
    // destroys itself once its parentid is empty.
    damage_hitbox = make<obj_board_enemy_contact_hitbox>(x, y);
    damage_hitbox->parentid = this;
}

obj_mainchara_board& obj_board_enemy_parent::rova() { return *the<obj_board_controller>()->rova_object; }

void obj_board_enemy_parent::step() {
    // A skipped frame also holds hurttimer still, so a kind that moves in every second frame stays
    // hurt for twice as many frames.
    if (skips_frame()) return;
    if (state == appears) state = moves;
    act();
    if (gone()) return;
    if (is_in_the_air()) depth = layer::board_front + 2;
    else scr_depth_board(this);
    take_sword_hit();
    be_hurt();
    if (!gone()) attack();
}

// --- Walking -----------------------------------------------------------------------------------------------------------------

bool obj_board_enemy_parent::is_wall(double at_x, double at_y) const { return static_cast<bool>(touching_at<obj_board_solid>(*this, at_x, at_y)); }

// The outer ring of cells belongs to the doorways.
Instance::Box obj_board_enemy_parent::field() const { return {board_tilex(1), board_tiley(1), board_tilex(10), board_tiley(6)}; }

void obj_board_enemy_parent::choose_way() {
    movedir = chance::whole(0, 3);
    // With walls on all four sides the fourth turn brings back the first direction, and walk_on()
    // has to cope with the wall. The edge of field() isn't tested here.
    for (int turn = 0; turn < 4 && is_wall(x + board::cell * steps[movedir].x, y + board::cell * steps[movedir].y); turn++) movedir = (movedir + 1) % 4;
}

bool obj_board_enemy_parent::walk_on() {
    const Box ground = field();
    // Goes pixel by pixel so that it can't miss the point where it stands on a cell. A spd of 2.5
    // gives three pixels, since 0, 1 and 2 are below it.
    for (int pixel = 0; pixel < spd; pixel++) {
        const double to_x = x + steps[movedir].x, to_y = y + steps[movedir].y;
        // Turning round uses up this pixel without a move. An enemy that stands exactly on a cell
        // thus returns true at once, and its kind can choose again.
        if (to_x < ground.left || to_x > ground.right || to_y < ground.top || to_y > ground.bottom || is_wall(to_x, to_y)) movedir = (movedir + 2) % 4;
        else x = to_x, y = to_y;
        const double along = movedir == right || movedir == left ? x : y;
        if (same(std::fmod(along, board::cell), 0)) return true;
    }
    return false;
}

// --- Being struck --------------------------------------------------------------------------------------------------------------

void obj_board_enemy_parent::take_sword_hit() {
    // No blow counts while it is hurt, so one swing can't take hp in several steps running.
    if (is_hurt() || !can_be_struck()) return;
    const Ref<obj_board_swordhitbox> sword = touching<obj_board_swordhitbox>(*this);
    if (!sword || sword->detectiononly) return;
    if (is_immune_to_sword()) {
        snd_restart(snd_night_clink);
        if (rova().swordlv < sword_immunity_lv) show_needed_swords(*this, sword_immunity_lv);
        else if (world::room() == room_board_dungeon_2) show_sign_of_ice(*this);  // only there the deer can help
        // With hitdir at -1 the enemy pauses, but is neither pushed nor drawn white.
        if (pauses_at_clink()) hitdir = -1, hurttimer = frames_hurt;
        return;
    }
    stop_following();
    snd_restart(snd_night_hit);
    hurttimer = frames_hurt;
    // This is a facing::, which numbers the directions differently from Way: right is 1 here, but
    // 0 in movedir.
    hitdir = rova().facing;
    active_hitbox = false;
    if (hp != invincible) hp--;
}

void obj_board_enemy_parent::be_hurt() {
    if (is_hurt()) active_hitbox = --hurttimer == 0 && hp != maxhp;  // after a hit that only clinked, it stays harmless
    // The timer is at 9 only in the step of the blow itself, so a beaten enemy falls at once,
    // without a push.
    if (hurttimer == frames_hurt - 1 && hp <= 0) return fall();
    be_knocked();
    const Box ground = field();
    // The push stops only at solids, so it can carry the enemy past its field; this brings it
    // back.
    x = std::clamp(x, ground.left, ground.right);
    y = std::clamp(y, ground.top, ground.bottom);
}

void obj_board_enemy_parent::be_knocked() {
    if (hurttimer <= knocked_until || hitdir < 0 || is_in_the_air()) return;
    const auto [dx, dy] = board::ahead(hitdir, 1);
    for (int pixel = 0; pixel < knock_step && !touching_at<obj_board_solid>(*this, x + dx, y + dy); pixel++) x += dx, y += dy;
}

void obj_board_enemy_parent::fall() {
    const Ref<obj_board_enemydefeatsplash> splash = board_splash(*this);
    global::flag[flag_beaten_on_board] += 1;
    rova().xp += xp_given;
    splash->drop_candy = drop_candy && wins_candy();
    // drop_candy adds 0 or 1, so kinds that never leave candy don't bring the next one closer. The
    // count also rises at full health, when wins_candy() refuses.
    rova().monstersdefeated = splash->drop_candy ? 0 : rova().monstersdefeated + drop_candy;
    if (spawnerid) spawnerid->destroy();  // so that the enemy doesn't come back
    destroy();
}

// The chance rises as Rova's health falls. At the latest the seventh enemy since the last candy leaves one, or the fourth if Rova has nearly fallen.
bool obj_board_enemy_parent::wins_candy() const {
    const obj_mainchara_board& piece = rova();
    if (piece.myhealth >= piece.maxhealth) return false;
    const bool is_weak = piece.myhealth < 8, is_dying = piece.myhealth < 3;
    // The terms add up: for a wounded Rova, health 9 gives 5, health 7 gives 25 and health 2 gives
    // 55.
    const int rate = 5 + 20 * is_weak + 30 * is_dying;  // chances in 101
    return chance::whole(0, 100) < rate || piece.monstersdefeated >= (is_dying ? 3 : 6);
}

// The deer's spell gives no rewards. An enemy that doesn't shatter leaves a block of ice, which can be pushed.
void obj_board_enemy_parent::iced() {
    if (shatters) ice_shards(x + 14, y + 14);
    else freeze_to_block(x, y);
    if (spawnerid && shatters) spawnerid->destroy();
    else if (spawnerid) spawnerid->frame = obj_board_enemy_spawner::ice_block;
    destroy();
}

void obj_board_enemy_parent::draw() {
    draw_self_board(*this);
    // It is white at 8, 6, 4 and 2, and so flickers.
    if (!is_hurt() || hitdir < 0 || hurttimer % 2 == 1) return;  // a clink doesn't hurt
    const draw::Keep keep;
    draw::state().solid = true;  // all white
    draw_self_board(*this);
}

// --- Contact hitbox ---------------------------------------------------------------------------------------------------------------

obj_board_enemy_contact_hitbox::obj_board_enemy_contact_hitbox() {
    mask = shape_cell;
    visible = false;
    active = true;
    active_hitbox = false;  // until it has found its enemy
}

void obj_board_enemy_contact_hitbox::end_step() {
    if (!parentid) return destroy();
    active_hitbox = parentid->active_hitbox;
    damage = parentid->damage;
    xscale = yscale = parentid->hitbox_scale;
    // The rim centres the smaller area in the cell: a scale of 0.75 leaves an eighth of a cell on
    // each side.
    const double rim = board::cell * (1 - parentid->hitbox_scale) / 2;
    x = parentid->x + rim, y = parentid->y + rim;
}

void obj_board_enemy_contact_hitbox::has_hurt(obj_mainchara_board& piece) { parentid->has_hurt(piece); }

// --- Splash -------------------------------------------------------------------------------------------------------------------------

obj_board_enemydefeatsplash::obj_board_enemydefeatsplash() {
    sprite = spr_board_defeat;
    frame_speed = 0.3;
    active = true;
}

void obj_board_enemydefeatsplash::create() {
    scr_depth_board(this);
    snd_restart(snd_night_defeat);
}

void obj_board_enemydefeatsplash::animation_end() {
    if (drop_candy) make<obj_board_heal_pickup>(x - 16, y - 16)->depth = the<obj_mainchara_board>()->depth - 1000;
    destroy();
}

Ref<obj_board_enemydefeatsplash> board_splash(const Instance& it) {
    const Ref<obj_board_enemydefeatsplash> splash = make<obj_board_enemydefeatsplash>(centerx(it), centery(it));
    // Set after make(), because create() has already chosen a depth.
    splash->depth = it.depth - 1;
    return splash;
}
