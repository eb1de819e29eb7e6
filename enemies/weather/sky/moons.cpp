// Small moons fly in from above, straight at the soul. Water slows them down.
#include "battle/bullets/box.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "enemies/weather/sky/sky.hpp"
#include "pictures/weather.hpp"

namespace {

// The remainder of the timer is compared with first_at, so moons rise at frames 5, 40, 75 and so
// on.
constexpr int frames_between_moons = 35, first_at = 5;  // frames
constexpr double from_afar = 180, hurts_by = 55;

struct Moons : Pattern {
    void begin(obj_dbulletcontroller& it) override { it.side = 0; }
    void frame(obj_dbulletcontroller& it) override {
        const bool water = exists<obj_rainwater>();
        if (static_cast<int>(it.btimer) % frames_between_moons == first_at) rise(it, water);
        for (obj_bullet_submoon& moon : each<obj_bullet_submoon>()) {
            // A moon that has met the water, or has slowdown set, keeps the speed it has.
            if (moon.touched_water || moon.slowdown) continue;
            // With strength 0 and slow_factor 0 the goal is 6 in dry air and 3.2 once there is
            // rainwater. A slow_factor of 200 divides the goal by about 42.
            const double goal = (6 - 1.75 * moon.overpower - 2.8 * water) / (1 + std::pow(moon.slow_factor, 0.7));
            // The speed moves to the goal in steps: 0.11 a frame at slow_factor 0, and 0.3 more
            // with water, so a change of goal never shows as a jump.
            moon.speed = scr_approach(moon.speed, goal, 0.11 * std::sqrt(1 + std::sqrt(moon.slow_factor)) + 0.3 * water);
        }
        if (it.special > 1) sky::dry_up(the<obj_growtangle>()->y);
    }

    static void rise(obj_dbulletcontroller& it, bool water) {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        // A side beyond 1 in size, such as the -9999 that rain.cpp uses, counts as 0 here, so
        // moons still come.
        const int half = std::abs(it.side) > 1 ? 0 : static_cast<int>(it.side);  // of the box, in which the moon comes down: -1 left, 1 right, others both
        // With water the angle is 30 to 45 or 135 to 150 degrees, so moons come in from the sides
        // and not steeply from above.
        const double from = water ? 90 + randomsign() * chance::between(45, 60) : chance::between(30, 150), away = from_afar + 20 * water;
        const double x = half == 0 ? box->x + x_towards(away, from) : box->x + half * chance::below(75), y = box->y + y_towards(away, from) - 50 * water;
        const Ref<obj_bullet_submoon> moon = it.place<obj_bullet_submoon>(x, y);
        if (!moon) return;
        moon->direction = half == 0 ? scr_at_player(x, y) : direction_to(x, y, box->x + half * (20 + chance::whole(0, 60)), box->y);
        moon->speed = 1.5;
        moon->turnrate = (6 - it.special) * randomsign();
        moon->overpower = it.special;
        moon->damage = hurts_by;
        const double size = 1 + it.special / 6;
        sky::fade_in(moon);
        // Two tweens overlap on each scale. The 10-frame one carries it to size + 0.25, and the
        // 15-frame one, which lasts longer, settles it at size.
        scr_lerpvar(moon, &Instance::xscale, 2 * size, size, 15);
        scr_lerpvar(moon, &Instance::yscale, 2 * size, size, 15);
        scr_lerpvar(moon, &Instance::xscale, 0, size + 0.25, 10);  // it swells a little too far first
        scr_lerpvar(moon, &Instance::yscale, 0, size + 0.25, 10);
    }
};
const PatternOf<Moons> pattern(69);

}  // namespace

obj_bullet_submoon::obj_bullet_submoon() {
    sprite = spr_ch3_bullet_moon;
    destroyonhit = false;
}
// The push wears off by 0.2 a frame: a push of 2 moves the moon 2, 1.8, 1.6 and so on, 11 pixels
// in all. slow_factor loses 1 a frame, so slowness needs renewing.
void obj_bullet_submoon::step() {
    Parent::step();
    angle += turnrate;
    y += push;
    push = scr_approach(push, 0, 0.2);
    slow_factor = scr_approach(slow_factor, 0, 1);
}
// Called from meet in sky.cpp when the moon outlives the touch. A raindrop replaces the push with
// half its own fall speed, so several drops don't add up. Other weather adds to slow_factor: 24 at
// strength 1, 96 at strength 2.
void obj_bullet_submoon::doused(const Instance& by, double strength) {
    if (is<obj_bullet_rain>(by)) push = by.vspeed / 2;
    else slow_factor += 24 * strength * strength;
}
