// Balls of yarn, thrown in high arcs. Every third one comes down where the soul is.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "pictures/suits.hpp"

namespace {
constexpr int grows_for = 10, first_after = 8;  // frames
constexpr double falls = 0.6, aimed_for = 0.5;  // it comes down a little early
constexpr int yarn = 6;                         // element
}  // namespace

// Grows in the thrower's hands before it flies.
struct obj_rozozi_yarnball : Object<obj_rozozi_yarnball, obj_regularbullet> {
    double launch_way = 90, launch_speed = 8;

    obj_rozozi_yarnball() {
        sprite = spr_yarnbullet;
        xscale = yscale = 0;
        active = false;
        spinspeed = 12;
        element = yarn;
        grazepoints = 7;
    }
    void step() override {
        const double top = y;
        y = std::max(y, cameray());  // it may fly out above
        Parent::step();
        y = top;
        if (timer++ >= grows_for) return;
        xscale = yscale = timer / static_cast<double>(grows_for);
        if (timer < grows_for) return;
        active = true;
        direction = launch_way;
        speed = launch_speed;
        gravity = falls;
    }

private:
    int timer = 0;
};

namespace {

// Upwards to the left, so that it comes down so far away; out of reach: half way up.
double high_arc(double speed, double far) {
    const double needed = aimed_for * far / (speed * speed);
    return std::abs(needed) > 1 ? 135 : 90 + std::asin(needed) * 90 / std::numbers::pi;
}

struct YarnBalls : Pattern {
    void begin(obj_dbulletcontroller& it) override { it.btimer = 10 * it.ratio - first_after; }
    void frame(obj_dbulletcontroller& it) override {
        if (it.creatorid) it.y = it.creatorid->y;
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!soul || !it.every(10)) return;
        const bool aimed = it.made++ % 3 == 2;
        const double far = aimed ? it.x - soul->x + 4 : chance::below(250) + it.x - it.maxx;
        const Ref<obj_rozozi_yarnball> ball = it.place<obj_rozozi_yarnball>(it.x + 46, it.y + 34);
        if (!ball) return;
        ball->element = yarn;
        ball->launch_speed = std::max(4.0, scr_remapvalue(40, 200, it.y - cameray(), 8, 16));
        ball->launch_way = high_arc(ball->launch_speed, far);
    }
};
const PatternOf<YarnBalls> yarn_balls(72);

}  // namespace
