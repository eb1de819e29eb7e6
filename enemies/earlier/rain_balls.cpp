// A ball of water that attracts raindrops, and grows with each of them.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "gfx/animations.hpp"
#include "gfx/markers.hpp"
#include "pictures/board_blows.hpp"
#include "pictures/weather.hpp"
#include "sounds/weather.hpp"

struct obj_watercooler_bullet_rainball;

// A drop that falls into its ball from any side.
struct obj_rainball_drop : Object<obj_rainball_drop, obj_regularbullet> {
    Ref<obj_watercooler_bullet_rainball> boss;
    static constexpr double farthest = 150;
    double from = 0, away = farthest, pace = 0;  // from: degrees around the ball. away: pixels
    obj_rainball_drop() {
        sprite = spr_ch3_bullet_raindrop;
        alpha = 0;
        active = wall_destroy = false;
    }
    void fall() {
        alpha = std::min(1.0, alpha + 0.1);
        active = at_least(alpha, 1);
        angle = from + 270;
        away -= pace += 0.2;
        const Ref<> ball = Ref<>(boss.handle());
        x = ball->x + x_towards(away, from);
        y = ball->y + y_towards(away, from);
    }
};

struct obj_watercooler_bullet_rainball : Object<obj_watercooler_bullet_rainball, obj_regularbullet> {
    double special = 0;  // the kind of its movement: move()
    int threshold = 3;   // frames between drops
    int side = randomsign();
    double size = 1;
    bool is_thirsty = false;  // if there are two balls: absorbs all bullets that fly into it
    FIELDS(special, threshold, side, size)

    obj_watercooler_bullet_rainball() {
        sprite = spr_rainball;
        active = destroyonhit = false;
        alpha = 0;
        xscale = yscale = 0;  // invisible until step() has placed it
    }
    void create() override {
        Parent::create();
        scr_turntimer(300);
    }

    void step() override {
        constexpr int grazed_again_after = 10;  // frames
        constexpr double fade_in_speed = 0.07;  // alpha per frame
        alpha = std::min(1.0, alpha + fade_in_speed);
        active = at_least(alpha, 1);
        if (++timer >= threshold) {
            timer = 0;
            call_drop();
        }
        Ref<obj_regularbullet> next;  // the drop to absorb in this frame, at most one
        if (is_thirsty && global::turntimer > 10)
            for (const Ref<obj_regularbullet>& other : all_touching<obj_regularbullet>(*this))
                if (!other.as<obj_watercooler_bullet_rainball>()) next = other;
        for (obj_rainball_drop& drop : each<obj_rainball_drop>())
            if (drop.boss == Ref<obj_watercooler_bullet_rainball>(this)) {
                drop.from += drop_rotation();
                drop.fall();
                if (drop.away <= width() / 2) next = &drop;
            }
        if (next) drink(*next);
        if (++regrazetimer >= grazed_again_after) regrazetimer = grazed = 0;
        move();
        xscale = yscale = size / 2;
    }

private:
    int timer = 0, count = 0, regrazetimer = 0, siner = 0;

    // Every fifth drop falls through the soul, and the one before it passes close to the soul.
    void call_drop() {
        double from = chance::whole(0, 359);
        if (count >= 4 && exists<obj_heart>()) from = scr_at_player(x, y) + (count == 4 ? chance::whole(-30, 30) : 0);
        if (count >= 5) gurgle(from);
        count = count >= 5 ? 1 : count + 1;
        const Ref<obj_rainball_drop> drop =
            childbullet<obj_rainball_drop>(x + x_towards(obj_rainball_drop::farthest, from), y + y_towards(obj_rainball_drop::farthest, from));
        drop->boss = this;
        drop->from = from;
        drop->grazepoints = 1;
        drop->grazed = 0;
        snd_play_x(snd_raindrop, 0.3 + size / 8, 0.5 + chance::below(0.1));
    }
    // A bubble marks the start of a drop that will fall through the soul. If there are two balls, this can be behind the other one.
    void gurgle(double from) const {
        constexpr double there = obj_rainball_drop::farthest;
        constexpr int bubble_time = 26;
        const Ref<obj_marker> bubble = scr_dark_marker_depth(x + x_towards(there, from), y + y_towards(there, from), depth - 1, spr_board_bubble);
        bubble->frame_speed = 0;
        for (double Instance::*scale : {&Instance::xscale, &Instance::yscale}) scr_lerpvar(bubble, scale, 0.5, 2, bubble_time);
        scr_doom(bubble, bubble_time);
        for (const int later : {1, 4, 8}) snd_play_delay(bubble, snd_raindrop, later, 0.7, 0.35 + later / 40.0);
    }
    void drink(obj_regularbullet& drop) {
        size += 0.05;
        if (global::turntimer >= 10) {
            const Ref<obj_animation> splash = scr_animation(drop.x, drop.y, spr_raindrop_splash);
            splash->xscale = splash->yscale = 0.5;
            splash->angle = drop.angle + 90;
        }
        snd_play_x(snd_raindrop, 0.5, 0.5 + (size - 1) / 4);
        drop.destroy();
    }
    double drop_rotation() const {  // degrees per frame
        if (same(special, 2)) return 2 * std::sin(siner / 20.0);
        return same(special, 4) ? side : 0;
    }
    void move() {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        siner++;
        if (same(special, 1)) x = xstart + std::sin(siner / 10.0) * siner / 10 * side;
        if (same(special, 2)) x = xstart + 2 * std::sin(siner / 10.0), y = ystart + 2 * std::cos(siner / 10.0);
        if (special < 3 || !box) return;
        threshold = 8;
        x = box->x + 50 * std::sin(siner / 40.0) * side;
        y = box->y + 50 * std::cos(siner / 40.0) * side;
    }
};

namespace {

struct RainBall : Pattern {
    int balls = 1;
    bool came = false;
    void frame(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (came || !box || !exists<obj_heart>()) return;
        came = true;
        for (int i = 0; i < balls; i++) {
            const int side = i == 0 ? -1 : 1;
            const auto ball = it.place<obj_watercooler_bullet_rainball>(box->x + (balls > 1 ? 50 * side : 0), box->y);
            ball->special = it.special;
            if (balls == 1) continue;
            ball->side = side;
            ball->is_thirsty = true;
            ball->threshold = 7;
        }
    }
};
struct TwoRainBalls : RainBall {
    TwoRainBalls() { balls = 2; }
};
const PatternOf<RainBall> rain_ball(135);
const PatternOf<TwoRainBalls> two_rain_balls(136);

}  // namespace
