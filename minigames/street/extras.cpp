// The street's zombies: extras in green paint.
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/animations.hpp"
#include "minigames/street/foes.hpp"
#include "minigames/street/giant.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "pictures/street.hpp"
#include "sounds/arena.hpp"
#include "sounds/impacts.hpp"
#include "sounds/things.hpp"

namespace {

// Frames of their sprites. The first four are steps; with a sword there is an additional one after them.
constexpr int steps = 4, leaps_or_aims = 4, flies_off = 5, lies_down = 6;
constexpr int raises_sword = 4, swings_sword = 5;
constexpr double stray_pace = 3;  // pixels per frame

obj_zidoduduru& daroz() { return *the<obj_zidoduduru>(); }

void go_off(double x, double y) {
    scr_dark_animation(x, y - 26, spr_explosion_round, 0.5)->depth = daroz().depth - 20;
    snd_restart(snd_explosion_firework, 0.7, 1.1 + chance::below(0.4));
}

}  // namespace

// --- Attacks at close range -----------------------------------------------------------------------------------------------------------------

obj_zidoduduru_zombie::obj_zidoduduru_zombie() { sprite = spr_street_zombie, stray_speed = stray_pace; }

void obj_zidoduduru_zombie::show(Pose pose) { frame = (pose == lying ? lies_down : flies_off) + has_sword; }

void obj_zidoduduru_zombie::bursts() { go_off(x, y); }

// A leaping zombie is in front of everything. The depth of its y would put it behind Daroz, because the leap changes y.
void obj_zidoduduru_zombie::end_step() {
    Parent::end_step();
    if (!has_sword && same(frame, leaps_or_aims)) depth = layer::before_the_black;
}

void obj_zidoduduru_zombie::act() {
    if (has_sword) sprite = spr_zidoduduru_zombie_giantsword;
    if (attack_timer == 0) {
        for (int i = has_sword ? 2 : 1; i > 0 && attack_timer == 0; i--) chase();
        return;
    }
    attack_timer++;
    if (has_sword) swing();
    else leap();
}

void obj_zidoduduru_zombie::chase() {
    constexpr double near_x = 50, near_y = 25, pace = 4, pace_down = 2, stride_pace = 0.15;
    constexpr double near_enough = 100;  // pixels; a zombie that is farther away from Daroz keeps its y
    const double aside = daroz().x - x, down = daroz().y - y;
    frame = std::fmod(frame + stride_pace, steps);
    xscale = aside < 0 ? -2 : 2;
    if (std::abs(aside) > near_x) step_to(aside < 0 ? -pace : pace, 0);
    const Box me = box(), her = daroz().box();
    if (std::abs(down) > near_y && std::max(her.left - me.right, me.left - her.right) < near_enough) step_to(0, down < 0 ? -pace_down : pace_down);
    if (std::abs(aside) > near_x || std::abs(down) > near_y) return;
    if (has_sword)
        for (const obj_zidoduduru_zombie& it : each<obj_zidoduduru_zombie>())
            if (it.has_sword && it.attack_timer > 0) return;  // one sword at a time
    attack_timer = 1;
    flash_red();
    if (has_sword) frame = raises_sword;
}

// Moves, unless something that can be examined is in the way.
void obj_zidoduduru_zombie::step_to(double dx, double dy) {
    constexpr double half_width = 20, deep = 20;
    const double left = x - half_width + std::min(dx, 0.0), right = x + half_width + std::max(dx, 0.0);
    if (!in_rectangle<obj_interactable>(left, y - deep + std::min(dy, 0.0), right, y + std::max(dy, 0.0))) x += dx, y += dy;
}

// Leaps at Daroz. If the zombie hits her, it dies. If it misses, it lands at the y where it was created, and rests for a moment.
void obj_zidoduduru_zombie::leap() {
    constexpr int jumps_at = 11, may_land_at = 26, pounds_at[] = {56, 86}, over_at = 90;  // frames
    if (attack_timer == jumps_at) {
        const int side = daroz().x < x ? -1 : 1;  // she may have passed it during the warning
        xscale = 2 * side;
        snd_restart(snd_arena_spin, 0.5, 1.6);
        frame = leaps_or_aims;
        vspeed = -8 - chance::below(3);
        gravity = 0.8 + chance::below(0.5);
        hspeed = (3 + chance::below(2)) * side;
    }
    if (attack_timer > may_land_at && vspeed > 0 && y > ystart) {
        hspeed = vspeed = gravity = 0;
        snd_play(snd_impact, 0.4, 1.4);
        scr_shakeobj(this);
        frame = 0;
    }
    if (std::ranges::count(pounds_at, attack_timer) > 0) snd_play(snd_impact, 0.3, 0.8), scr_shakeobj(this);
    if (attack_timer >= over_at) attack_timer = 0;
    if (!same(vspeed, 0)) meet_daroz();
}

// A leap changes y. The body of a zombie that dies in the air falls to where the leap would have ended.
void obj_zidoduduru_zombie::end_leap() {
    if (same(vspeed, 0)) return;
    height = std::max(0.0, ystart - y);
    y += height;
}

void obj_zidoduduru_zombie::meet_daroz() {
    constexpr double explodes_within = 36, arm = 20;
    if (distance(x, y - 20, daroz().x, daroz().y - 50) > explodes_within) return;
    const Ref<obj_zidoduduru_enemy_hitbox> box = make<obj_zidoduduru_enemy_hitbox>(daroz().x - arm / 2, daroz().y - 20 - arm / 2);
    box->sprite = spr_whitepx;
    box->xscale = box->yscale = arm;
    box->visible = false;
    scr_dark_animation(x, y - 16, spr_coaster_explosion, 0.5)->depth = layer::before_the_black;
    snd_restart(snd_arena_hit, 1, 1.1);
    end_leap();
    dies(xscale > 0 ? -3 : 3);
}

void obj_zidoduduru_zombie::swing() {
    constexpr int swings_at = 11;
    constexpr double lunge_speed = 12;
    if (attack_timer == swings_at) {
        snd_restart(snd_arena_spin, 0.8, 1.3);
        frame = swings_sword;
        hspeed = xscale > 0 ? lunge_speed : -lunge_speed;
        friction = 2;
        blade = hit_where<obj_zidoduduru_enemy_hitbox>(*this, 2);
        blade->push = obj_zidoduduru_enemy_hitbox::away;
    } else if (blade) {
        blade->x = x;
    }
    if (attack_timer > swings_at && same(hspeed, 0)) friction = frame = attack_timer = 0;
}

// --- Attacks from a distance ------------------------------------------------------------------------------------------------------------------

struct obj_zombiebullet : Object<obj_zombiebullet, obj_zidoduduru_enemy_hitbox> {
    static constexpr double height = 10;  // above the ground

    obj_zombiebullet() {
        sprite = spr_tennis_ball_bullet;
        destroy_on_hit = true;
        push = away;
    }
    void create() override {
        direction = direction_to(x, y, daroz().x, daroz().y - 30);
        speed = 4;
        y += height;
    }
    void step() override {
        depth = on_street(y);
        const double right = x - camerax(), down = y - cameray();
        if (right < -80 || right > 760 || down < -80 || down > 580) destroy();
    }
    void draw() override { draw::sprite(sprite, frame, x, y - height, look()); }
};

struct obj_zidoduduru_gunzombie : Object<obj_zidoduduru_gunzombie, obj_zidoduduru_enemy> {
    obj_zidoduduru_gunzombie() { sprite = spr_street_gunzombie, stray_speed = stray_pace; }

protected:
    void act() override {
        constexpr int walks_in_for = 20, aims_at = 100, shots[] = {120, 123, 126};  // frames
        constexpr double pace = 6, stride_pace = 0.2;
        if (++timer == 1 && !has_come) xscale = x < camerax() ? 2 : -2, hspeed = xscale > 0 ? pace : -pace;
        if (!same(hspeed, 0)) frame = std::fmod(frame + stride_pace, steps);
        if (timer == walks_in_for && !std::exchange(has_come, true)) hspeed = frame = 0;
        if (timer == aims_at) flash_red(), frame = leaps_or_aims;
        if (std::ranges::count(shots, timer) > 0) {
            snd_play(snd_arena_ball, 0.6, 1.4);
            make<obj_zombiebullet>(x + (xscale > 0 ? 22 : -22), y - 34);
        }
        if (timer >= shots[2]) timer = frame = 0;
    }
    void show(Pose pose) override { frame = pose == lying ? lies_down : flies_off; }
    void bursts() override { go_off(x, y); }

private:
    int timer = 0;
    bool has_come = false;
};
