#include "minigames/street/foes.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "minigames/arena/figures.hpp"
#include "minigames/street/giant.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "pictures/street.hpp"
#include "sounds/arena.hpp"
#include "sounds/impacts.hpp"

namespace {
constexpr int reels_for = 11;  // frames: out and back
obj_zidoduduru& daroz() { return *the<obj_zidoduduru>(); }
void explode(const Instance& it, double up) { scr_dark_animation(it.x, it.y - up, spr_zidoduduru_explosion1, 0.5)->depth = it.depth - 20; }
}  // namespace

// --- Blows ------------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_enemy::struck(obj_zidoduduru_player_hitbox& box) {
    if (hp <= 0 || state != unhurt || !can_be_hit()) return;
    const int away = daroz().facing();
    hp = std::max(0, hp - costs(box));
    snd_stop(snd_arena_hit);
    snd_play(snd_arena_hit, 1, 1.1);
    box.lands();
    hspeed = vspeed = gravity = friction = 0;
    if (hp == 0) return dies(away);
    state = reels;
    timer = 0;
    thrown_to = away;
}

void obj_zidoduduru_enemy::dies(double away) {
    hp = 0;
    state = flies;
    timer = 0;
    hspeed = 3 * away;
    vspeed = chance::between(-1, 1);
    throw_up(9);
}

void obj_zidoduduru_enemy::step() {
    constexpr int lies_for = 10, blinks_for = 20;  // frames
    if (warning > 0) warning--;
    if (falls()) snd_play(snd_impact, 0.4, 1.4), vspeed = 0;
    if (state == unhurt) return act();
    if (state == reels) {
        if (++timer >= reels_for) state = unhurt, timer = 0;
        return;
    }
    if (state == flies && !is_in_air()) state = lies, hspeed = vspeed = 0;
    if (state != lies || ++timer <= lies_for) return;
    visible = timer % 2 == 0;
    if (timer < lies_for + blinks_for) return;
    explode(*this, 30);
    destroy();
}

void obj_zidoduduru_enemy::draw() {
    const bool is_thrown = state == flies || state == lies;
    const double upright = angle;
    if (is_thrown) angle = (hspeed < 0 || xscale > 0 ? 1 : -1) * (state == lies ? 90 : 45);
    draw_shifted(state == reels ? thrown_to * timer * (reels_for - timer) / 2.0 : 0);
    if (warning > 0 && warning % 4 > 1) draw_flash(*this, x, y - height, look(), colour::red, 1);
    angle = upright;
}

// --- Zombies ------------------------------------------------------------------------------------------------------------------------------------

obj_zidoduduru_zombie::obj_zidoduduru_zombie() { sprite = spr_street_zombie; }

void obj_zidoduduru_zombie::act() {
    if (has_sword) sprite = spr_zidoduduru_zombie_giantsword;
    if (deed == 0) {
        for (int i = has_sword ? 2 : 1; i > 0; i--) chase();
        return;
    }
    deed++;
    if (has_sword) swing();
    else leap();
}

void obj_zidoduduru_zombie::chase() {
    constexpr double near_x = 50, near_y = 25, pace = 4, pace_down = 2;
    const double aside = daroz().x - x, down = daroz().y - y;
    xscale = aside < 0 ? -1 : 1;
    if (std::abs(aside) > near_x) x += pace * xscale;
    if (std::abs(down) > near_y) y += down < 0 ? -pace_down : pace_down;
    if (std::abs(aside) > near_x || std::abs(down) > near_y) return;
    deed = 1;
    flash_red();
}

// Onto her, and that's the end of him, too. Who misses lands where he once came from.
void obj_zidoduduru_zombie::leap() {
    constexpr int jumps_at = 11, may_land_at = 26, over_at = 90;  // frames
    constexpr double near = 36;
    if (deed == jumps_at) {
        snd_play(snd_arena_spin, 0.5, 1.6);
        frame = 1;
        vspeed = -8 - chance::below(3);
        gravity = 0.8 + chance::below(0.5);
        hspeed = (3 + chance::below(2)) * xscale;
    }
    if (deed > may_land_at && vspeed > 0 && y > ystart) {
        hspeed = vspeed = gravity = 0;
        y = ystart;
        frame = 0;
        scr_shakeobj(this);
    }
    if (deed >= over_at) deed = 0;
    if (same(vspeed, 0) || distance(x, y - 20, daroz().x, daroz().y - 50) > near) return;
    const Ref<obj_zidoduduru_enemy_hitbox> box = make<obj_zidoduduru_enemy_hitbox>(daroz().x - 10, daroz().y - 40);
    box->sprite = spr_whitepx;
    box->xscale = box->yscale = 20;
    box->visible = false;
    box->push = 0;
    scr_dark_animation(x, y - 16, spr_zidoduduru_explosion1, 0.5)->depth = -999999;
    hspeed = vspeed = gravity = 0;
    dies(-xscale);
}

void obj_zidoduduru_zombie::swing() {
    constexpr int swings_at = 11;
    if (deed == swings_at) {
        snd_play(snd_arena_spin, 0.8, 1.3);
        hspeed = 12 * xscale;
        friction = 2;
        angle = -60 * xscale;
        const Ref<obj_zidoduduru_enemy_hitbox> box = make<obj_zidoduduru_enemy_hitbox>(std::min(x, x + 60 * xscale), y - 60);
        box->sprite = spr_whitepx;
        box->xscale = 60, box->yscale = 60;
        box->visible = false;
        box->push = 0;
    }
    if (deed > swings_at && same(hspeed, 0)) friction = angle = deed = 0;
}

// --- Those with guns -------------------------------------------------------------------------------------------------------------------------------

struct obj_zombiebullet : Object<obj_zombiebullet, obj_zidoduduru_enemy_hitbox> {
    obj_zombiebullet() {
        sprite = spr_tennis_ball_bullet;
        destroy_on_hit = true;
        push = 0;
    }
    void create() override {
        direction = direction_to(x, y, daroz().x, daroz().y - 30);
        speed = 4;
    }
    void step() override {
        constexpr double beyond = 120;
        depth = 100000 - 10 * (y + 20);
        if (x < camerax() - beyond || x > camerax() + camerawidth() + beyond || y < -beyond || y > 480 + beyond) destroy();
    }
};

struct obj_zidoduduru_gunzombie : Object<obj_zidoduduru_gunzombie, obj_zidoduduru_enemy> {
    obj_zidoduduru_gunzombie() { sprite = spr_street_gunzombie; }

protected:
    void act() override {
        constexpr int walks_in_for = 20, aims_at = 100, shots[] = {120, 123, 126};
        timer++;
        if (timer == 1 && !is_in) xscale = x < camerax() + 320 ? 1 : -1, hspeed = 6 * xscale;
        if (timer == walks_in_for && !std::exchange(is_in, true)) hspeed = 0;
        if (timer == aims_at) flash_red(), frame = 1;
        if (std::ranges::count(shots, timer) > 0) snd_play(snd_arena_ball, 0.6, 1.4), make<obj_zombiebullet>(x + 15 * xscale, y - 45);
        if (timer >= shots[2]) timer = frame = 0;
    }

private:
    int timer = 0;
    bool is_in = false;
};

// --- Bombs -------------------------------------------------------------------------------------------------------------------------------------------

obj_zidoduduru_roller::obj_zidoduduru_roller() {
    sprite = spr_street_roller;
    xscale = yscale = 2;
    frame_speed = 0;
}
void obj_zidoduduru_roller::step() {
    constexpr double beyond = 80, turns = 4;
    x += px;
    angle -= turns * px;
    if ((px < 0 && x < camerax() - beyond) || (px > 0 && x > camerax() + camerawidth() + beyond)) return destroy();
    const bool meets = reflected ? static_cast<bool>(touching<obj_zidoduduru_enemy>(*this)) : touch(*this, daroz());
    if (!meets) return;
    blast(x, y, reflected);
    destroy();
}
void obj_zidoduduru_roller::struck(obj_zidoduduru_player_hitbox& box) {
    constexpr double returns_at = 10;
    if (std::exchange(reflected, true)) return;
    px = returns_at * daroz().facing();
    snd_play(snd_arena_parry, 0.6);
    box.lands();
}
