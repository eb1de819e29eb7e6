// More patterns of weather: a moon that rocks as it passes (180), umbrellas that float down (181), and large snowflakes (182).
#include "battle/bullets/box.hpp"
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "enemies/weather/sky/sky.hpp"
#include "party/elements.hpp"
#include "pictures/props.hpp"
#include "pictures/weather.hpp"
#include "pictures/weather_large.hpp"

namespace {
constexpr double hurts_by = 55;
}  // namespace

struct obj_bullet_moon : Object<obj_bullet_moon, obj_celestial_body_parent> {
    int timer = 0;
    // A random start, so that moons don't rock in step with each other.
    double tilt = chance::below(3.14);
    FIELDS(timer)

    obj_bullet_moon() {
        sprite = spr_rerozi_moon;
        grazepoints = 6;
        damage = hurts_by;
        frame_speed = 0.1;
    }
    void step() override {
        constexpr int tired_after = 200;
        Parent::step();
        // Forgets the last graze every 4 steps, so staying close to one moon can earn its points
        // again and again.
        if (++timer % 4 == 0) grazed = 0;
        tilt += 0.2;
        // Rocks 18 degrees to either side; at 0.2 a step, a full swing takes about 31 steps.
        angle = 18 * std::sin(tilt);
        // At 2 pixels a step the moon has moved 400 by then: from 140 left of the middle to 260
        // right of it. It stops being active before it fades.
        if (timer <= tired_after) return;
        active = false;
        if ((alpha -= 0.1) <= 0) destroy();
    }
};

struct obj_bullet_umbrella : Object<obj_bullet_umbrella, obj_regularbullet> {
    // The random timer shifts each umbrella's swing, and `base` is a small sideways push that dies
    // away.
    double timer = chance::below(10), base = chance::between(-0.5, 0.5);

    obj_bullet_umbrella() {
        sprite = spr_ch3_dezoda_umbrella;
        xscale = yscale = 2;
        frame_speed = 0;
        vspeed = 1.5;
        damage = hurts_by;
        destroyonhit = false;
    }
    void step() override {
        constexpr double drift_speed = 2, frames_a_radian = 11;
        Parent::step();
        timer++;
        base = scr_approach_curve(base, 0, 50);
        // Speed and tilt use the same sine, so the umbrella leans with its drift. A full sway
        // takes 2 * pi * 11, about 69 steps.
        hspeed = std::sin(timer / frames_a_radian) * drift_speed + base;
        angle = 15 * std::sin(timer / frames_a_radian);
    }
};

struct obj_snowflake_ult_bullet : Object<obj_snowflake_ult_bullet, obj_regularbullet> {
    int timerb = 0;
    FIELDS(timerb)

    obj_snowflake_ult_bullet() {
        sprite = spr_weather_great_flake;
        xscale = yscale = 2;
        grazepoints = 2;
        damage = hurts_by;
        wall_destroy = false;
        spinspeed = 3;
    }
    void step() override {
        constexpr int melts_after = 120;
        Parent::step();
        // The && keeps alpha untouched for the first 120 steps; only then does it lose 0.1 a step.
        if (++timerb > melts_after && (alpha -= 0.1) < 0) destroy();
    }
};

namespace {

// The moons come from the left and from the right in turn, two high, then two low.
struct Moon : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        constexpr double from_middle_x = 140, from_middle_y = 45;
        if (!it.every(70)) return;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        // The last bit of `made` picks the side and the next one the height: 0 is left and high, 1
        // right and high, 2 left and low, 3 right and low, then it starts over.
        const int from = it.made % 2 == 0 ? -1 : 1, height = it.made / 2 % 2 == 0 ? -1 : 1;
        // Counted before the moon is placed, so the order goes on even when no moon comes of it.
        it.made++;
        const Ref<obj_bullet_moon> moon = it.place<obj_bullet_moon>(box->x + from * from_middle_x, box->y + height * from_middle_y);
        if (!moon) return;
        sky::fade_in(moon);
        // Always across the box: from the left (-1) this gives +2, to the right.
        moon->hspeed = -2 * from;
        moon->overpower = it.special;
    }
};
struct Umbrellas : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        if (!it.every(16)) return;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        // Starts 40 pixels above the box, up to 80 to either side of its middle.
        if (const Ref<obj_bullet_umbrella> umbrella = it.place<obj_bullet_umbrella>(box->x + chance::between(-80, 80), gt_miny() - 40)) sky::fade_in(umbrella);
    }
};
struct GreatFlakes : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        constexpr double from_middle = 170;
        if (!it.every(26)) return;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        // A random point on a circle of 170 pixels around the middle of the box. The flake is
        // aimed from there at the soul's place at launch, and its step() does not steer it
        // afterwards.
        const double from = chance::below(360), x = box->x + x_towards(from_middle, from), y = box->y + y_towards(from_middle, from);
        const auto flake = it.launch<obj_snowflake_ult_bullet>(x, y, scr_at_player(x, y), 3.5);
        if (!flake) return;
        sky::fade_in(flake);
        flake->depth = box->depth - 2;
        flake->element = element::dark;
    }
};
// These numbers are how an attack asks for a pattern, so they must be unique and match the attacks
// that use them.
const PatternOf<Moon> moon(180);
const PatternOf<Umbrellas> umbrellas(181);
const PatternOf<GreatFlakes> great_flakes(182);

}  // namespace
