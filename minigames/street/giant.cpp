#include "minigames/street/giant.hpp"

#include "core/controls.hpp"
#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "gfx/shake.hpp"
#include "minigames/street/armed.hpp"
#include "minigames/street/foes.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"
#include "sounds/battle.hpp"
#include "sounds/impacts.hpp"

namespace {

constexpr double pace = 6, pace_down = 3, thrown_at = 8;  // pixels a frame
constexpr int dashes = 4;                                 // frames until she does
constexpr int swings_for = 8, slides_for = 18, holds_for = 10, rises_for = 15, hurts_for = 12;
constexpr double throw_height = 140;
constexpr double highest = 210, lowest = 350;  // of the ground
constexpr int safe_for = 30, safe_after_throw = 20;

void shake(double down) {
    if (const Ref<obj_shake> it = scr_shakescreen()) it->shakex = 0, it->shakey = down;
}

}  // namespace

obj_zidoduduru::obj_zidoduduru() {
    sprite = spr_zidoduduru_idle;
    xscale = yscale = 2;
    frame_speed = 0.125;
}

void obj_zidoduduru::begin(Deed next, Sprite look) {
    deed = next;
    timer = 0;
    if (sprite != look) frame = 0;
    sprite = look;
    frame_speed = next == walks ? 0.125 : 0;
}

void obj_zidoduduru::step() {
    constexpr double trail = 8;
    if (health_waits > 0) health_waits--;
    else health_count_prev = std::max(health_count, health_count_prev - trail);
    if (deed != rises && deed != drops && falls()) {
        shake(bounce_count > 1 ? 2 : 4);
        snd_play(snd_impact, 0.6);
        if (bounce_count > 1) px = 0, begin(walks, spr_zidoduduru_idle);
    }
    if (hitstun > 0) return void(hitstun--);
    if (invincible > 0) invincible--;
    timer++;
    if (deed == walks || deed == rises || deed == drops) walk();
    if (deed == walks && button1_p() && !is_in_air()) attack();
    if (deed == swings) swing();
    if (deed == slides) slide();
    if (deed >= holds && deed <= drops) suplex();
    if (deed == is_hurt && timer >= hurts_for && !is_in_air()) px = 0, begin(walks, spr_zidoduduru_idle);
    move();
}

// --- On foot ------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru::walk() {
    if (is_in_air() && deed == walks) return;  // she hops after a throw
    const int across = left_h() ? -1 : right_h() ? 1 : 0, down = up_h() ? -1 : down_h() ? 1 : 0;
    px = pace * across;
    py = pace_down * down;
    if (deed != walks) {
        px *= 2.0 / 3, py *= 2.0 / 3;
        return;
    }
    if (across != 0) xscale = 2 * across;
    run(across);
    const bool moves = across != 0 || down != 0;
    if (moves && sprite != spr_zidoduduru_walk) sprite = spr_zidoduduru_walk, frame = 0;
    if (!moves) sprite = spr_zidoduduru_idle;
    frame_speed = !moves ? 0.125 : dash == dashes ? 0.5 : 0.33;
}

void obj_zidoduduru::run(int across) {
    const bool wants = button2_h() && let_go;
    if (!button2_h()) let_go = true;
    if (across == 0) return void(dash = 0);
    if (across != dash_way) dash = 0;
    dash_way = across;
    if (wants && dash < dashes && ++dash == dashes) {
        snd_play(snd_arena_spin, 0.7, 1.3);
        scr_dark_animation(x, y, spr_zidoduduru_dashdust, 0.5)->depth = depth - 1;
    }
    if (wants) px *= dash == dashes ? 1.5 : 0.5;
}

void obj_zidoduduru::move() {
    x += px;
    y += py;
    if (deed == walks) py = 0;
    if (deed == rises || deed == drops) return;
    x = std::clamp(x, camerax(), camerax() + camerawidth());
    y = std::clamp(y, highest, lowest);
}

// --- Blows ----------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru::strike(int lasts, bool sliding) const {
    const Ref<obj_zidoduduru_player_hitbox> box = make<obj_zidoduduru_player_hitbox>(x, y);
    box->sprite = spr_zidoduduru_tail_hitbox;
    box->frame_speed = 0.5;
    box->xscale = xscale;
    box->yscale = sliding ? 3 : 2;
    box->timer = lasts;
    box->slides = sliding;
}

void obj_zidoduduru::attack() {
    if (dash == dashes) {
        dash = 0;
        let_go = false;
        begin(slides, spr_zidoduduru_tail);
        snd_play(snd_arena_spin, 1, 0.8);
        return strike(14, true);
    }
    const Ref<obj_zidoduduru_vezuroror> before_her =
        in_rectangle<obj_zidoduduru_vezuroror>(std::min(x, x + 40 * facing()), y - 20, std::max(x, x + 40 * facing()), y + 2);
    px = py = 0;
    if (up_h() && before_her && before_her->hp > 0) {
        grabbed = before_her;
        grabbed->be_grabbed();
        snd_play(snd_arena_armour, 0.5);
        return begin(holds, spr_zidoduduru_suplex);
    }
    begin(swings, spr_zidoduduru_tail);
    snd_play(snd_arena_spin, 1, 1 + chance::below(0.3));
    strike(4, false);
}

void obj_zidoduduru::swing() {
    if (timer == 3) frame = 1;
    if (timer >= swings_for) begin(walks, spr_zidoduduru_idle);
}
void obj_zidoduduru::slide() {
    if (timer == 3) frame = 1;
    if (timer == 6 || timer == 12) px = scr_approach(px, 0, 3), py = scr_approach(py, 0, 1.5);
    if (timer >= slides_for) px = py = 0, begin(walks, spr_zidoduduru_idle);
}

// Up with him, over, and down.
void obj_zidoduduru::suplex() {
    if (deed == holds && timer >= holds_for) {
        begin(rises, spr_zidoduduru_suplex);
        frame = 1;
        snd_play(snd_arena_drop, 0.6, 1.4);
    }
    if (deed == rises) {
        height = throw_height * eased(timer / static_cast<double>(rises_for), ease::cubic, ease::out);
        if (timer >= rises_for) begin(drops, spr_zidoduduru_suplex), frame = 2;
    } else if (deed == drops) {
        height = throw_height * eased(1 - timer / static_cast<double>(rises_for), ease::cubic, ease::out);
        if (timer < rises_for) return;
        height = 0;
        if (grabbed) grabbed->be_thrown();
        invincible = safe_after_throw;
        begin(walks, spr_zidoduduru_idle);
        px = -facing();
        fall_speed = -6;
        bounce_count = 1;
        scr_bounce_land(this, 2);
        shake(6);
        snd_play(snd_impact);
    }
}

void obj_zidoduduru::be_hit(obj_zidoduduru_enemy_hitbox& it) {
    if (health_count <= 0 || it.gone()) return;
    dash = 0;
    if (invincible > 0 || (deed >= holds && deed <= drops)) return;
    health_count = std::max(0.0, health_count - it.damage);
    health_waits = 24;
    begin(is_hurt, spr_zidoduduru_hurt);
    invincible = safe_for;
    py = 0;
    const int away = it.push != 0 ? it.push : it.x < x ? 1 : -1;
    px = 0;
    hspeed = thrown_at * away;
    friction = 2;
    xscale = -2 * away;
    snd_play(snd_hurt);
    scr_shakescreen();
    if (it.knocks_up) be_thrown_up();
    if (it.destroy_on_hit) it.destroy();
}
void obj_zidoduduru::be_thrown_up() {
    speed = 0;
    px = -4 * facing();
    throw_up(9);
}

void obj_zidoduduru::draw() {
    if (invincible % 2 == 0) draw_shifted(0);
}

// --- How she is played well ------------------------------------------------------------------------------------------------------------------------

static const Instance* nearest_foe(const obj_zidoduduru& she) {
    const Instance* best = nullptr;
    const auto consider = [&](const Instance& it) {
        if (!best || std::abs(it.x - she.x) < std::abs(best->x - she.x)) best = &it;
    };
    for (const obj_zidoduduru_enemy& it : each<obj_zidoduduru_enemy>())
        if (it.hp > 0) consider(it);
    for (const obj_zidoduduru_laser_building& it : each<obj_zidoduduru_laser_building>()) consider(it);
    for (const obj_zidoduduru_mansion& it : each<obj_zidoduduru_mansion>())
        if (it.x < camerax() + camerawidth()) consider(it);
    return best;
}
std::string obj_zidoduduru::hold() const {
    constexpr double reach = 70;
    const Instance* const foe = nearest_foe(*this);
    if (!foe) return "right";
    const double aside = foe->x - x, down = foe->y - y;
    std::string keys = std::abs(aside) > reach || aside * facing() < 0 ? (aside < 0 ? "left " : "right ") : "";
    if (std::abs(down) > 12) keys += down < 0 ? "up" : "down";
    return keys;
}
std::string obj_zidoduduru::press() const {
    const Instance* const foe = nearest_foe(*this);
    return foe && std::abs(foe->x - x) < 90 && std::abs(foe->y - y) < 50 ? "confirm" : "";
}
