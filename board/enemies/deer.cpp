#include "board/enemies/deer.hpp"

#include "board/better_sword.hpp"
#include "board/camera.hpp"
#include "board/enemies/spawner.hpp"
#include "board/layers.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "flags/settings.hpp"
#include "pictures/board.hpp"
#include "sounds/board_night.hpp"

namespace {

const Sprite looks[] = {spr_board_deer_downsprite, spr_board_deer_rightsprite, spr_board_deer_upsprite, spr_board_deer_leftsprite};  // by facing::
constexpr int flashes_for = 10;

constexpr double spell_speed = 12, ring = 8, flake_turns = 8, flake_pace = 0.3;  // pixels per frame; pixels; degrees and pictures per frame
constexpr int flakes = 5, spell_lasts = 90;
constexpr Instance::Box spell_reaches{64, 0, 544, 320};

// The spawner makes the deer only once; from then on it is where Rova is.
const Spawns deer{14, [](obj_board_enemy_spawner& from) {
                      from.destroy();
                      return make<obj_board_enemy_deer>(from.x, from.y).handle();
                  }};

}  // namespace

obj_board_enemy_deer::obj_board_enemy_deer() {
    sprite = looks[0];
    hp = maxhp = invincible;
}

void obj_board_enemy_deer::create() {
    Parent::create();
    active_hitbox = false;
}

void obj_board_enemy_deer::turn(int facing) { sprite = looks[facing]; }

Instance::Box obj_board_enemy_deer::field() const { return follow ? Box{board_tilex(0), board_tiley(0), board_tilex(11), board_tiley(7)} : Parent::field(); }

// --- Following Rova ----------------------------------------------------------------------------------------------------------------

void obj_board_enemy_deer::screen_left() {
    follow = true;
    visible = false;
    if (std::exchange(has_joined, true)) return;
    snd_play(snd_night_warp, 1, 0.5);
}

void obj_board_enemy_deer::screen_shown() {
    Parent::screen_shown();
    if (!follow) return;
    visible = true;
    x = rova().x, y = rova().y;
    steps.fill({x, y, rova().facing});
}

void obj_board_enemy_deer::act() {
    frame_speed = 0;
    active_hitbox = false;
    if (!follow) return look_at_rova();
    if (!board_idle()) return;
    // While a piece is on a trigger, a scene is about to begin: the deer stays behind, and comes back to Rova in a straight line.
    for (const obj_mainchara_board& piece : each<obj_mainchara_board>())
        if (touching<obj_board_trigger>(piece)) return lay_straight_way();
    follow_rova();
}

// Before it follows Rova, the deer turns towards him.
void obj_board_enemy_deer::look_at_rova() {
    const double dx = rova().x - x, dy = rova().y - y;
    if (std::abs(dx) > std::abs(dy)) turn(dx > 0 ? facing::right : facing::left);
    else turn(dy > 0 ? facing::down : facing::up);
}

// A blow of the sword doesn't hurt the deer. A snowflake shows that it can cast ice.
void obj_board_enemy_deer::attack() {
    active_hitbox = false;
    if (follow) depth += 1;  // behind Rova, because both stand on one spot at a doorway
    if (!follow && hurttimer == frames_hurt - 1) show_sign_of_ice(*this);
}

void obj_board_enemy_deer::lay_straight_way() {
    const std::size_t last = steps.size() - 1;
    for (std::size_t i = 0; i <= last; i++) {
        const double share = static_cast<double>(i) / static_cast<double>(last);
        steps[i] = {rova().x + (x - rova().x) * share, rova().y + (y - rova().y) * share, facing::down};
    }
}

void obj_board_enemy_deer::follow_rova() {
    if (distance(rova().x, rova().y, steps[0].x, steps[0].y) <= 0) return;
    std::shift_right(steps.begin(), steps.end(), 1);
    steps[0] = {rova().x, rova().y, rova().facing};
    x = steps.back().x, y = steps.back().y;
    turn(steps.back().facing);
    frame += 0.125;
}

void obj_board_enemy_deer::draw() {
    draw_self_board(*this);
    const int flash = std::max(flashtimer, hurttimer);
    if (flashtimer > 0) flashtimer--;
    if (flash % 4 == 0 || flash % 4 == 3 || global::flag[flag_simple_effects] == 1) return;
    const draw::Keep keep;
    draw::state().solid = true;
    draw_self_board(*this);
}

// --- Its spell --------------------------------------------------------------------------------------------------------------------------

void obj_board_enemy_deer::cast_ice(int facing) {
    flashtimer = flashes_for;
    for (Step& step : steps) step.facing = facing;
    turn(facing);
    const Ref<obj_board_enemy_deer_ice_spell> spell = make<obj_board_enemy_deer_ice_spell>(x + 16, y + 16);
    spell->speed = spell_speed;
    spell->direction = 90 * facing - 90;
}

obj_board_enemy_deer_ice_spell::obj_board_enemy_deer_ice_spell() {
    sprite = spr_board_snowflake;
    depth = layer::board_front + 1;
    active = true;
}

void obj_board_enemy_deer_ice_spell::create() { snd_play(snd_night_spear, 1, 0.9 + chance::below(0.5)); }

void obj_board_enemy_deer_ice_spell::step() {
    const Box& sky = spell_reaches;
    if (++timer > spell_lasts || x < sky.left || x > sky.right || y < sky.top || y > sky.bottom) return destroy();
    for (const Ref<obj_board_parent>& it : all_touching<obj_board_parent>(*this)) {
        if (!it || std::ranges::find(frozen, Ref<>(it)) != frozen.end()) continue;  // a shattered enemy destroys its spawner
        frozen.push_back(it);
        it->iced();
    }
}

void obj_board_enemy_deer_ice_spell::draw() {
    for (int i = 0; i < flakes; i++) {
        const double way = flake_turns * timer + i * 360.0 / flakes;
        draw::sprite(sprite, flake_pace * timer, scr_even(x + x_towards(ring, way)), scr_even(y + y_towards(ring, way)), {2, 2, 0, colour, alpha});
    }
}
