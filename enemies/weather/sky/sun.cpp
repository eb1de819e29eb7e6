// A sun that crosses the box in an arc and throws rings of sparks.
#include "battle/bullets/box.hpp"
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "enemies/weather/sky/sky.hpp"
#include "pictures/effects.hpp"
#include "pictures/weather.hpp"

namespace {

constexpr int crossing_time = 180, sparks_fade_after = 50;  // frames
constexpr double hurts_by = 55, far_away = 150;

// Strong means an overpower of at least 2. One such drop or flake anywhere is enough to drown a
// new ring of sparks.
bool any_strong_weather() {
    for (const obj_precipitation_bullet_parent& it : each<obj_precipitation_bullet_parent>())
        if (it.overpower >= 2) return true;
    return false;
}

struct Sun : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        const Ref<obj_bullet_sun> sun = it.place<obj_bullet_sun>(box->x - 135, box->y - 15);
        if (!sun) return;
        sky::fade_in(sun);
        sun->hspeed = 1.5;
        // The sun climbs for the first half and sinks for the second, about 27 pixels up and down
        // again. Meanwhile 1.5 pixels a frame take it from 135 left of the centre to 135 right of
        // it in 180 frames.
        scr_lerpvar(sun, &Instance::vspeed, -0.6, 0.6, crossing_time);
        // The sun's step tests only whether this is above 0. The time between rings comes from
        // overpower.
        sun->interval = 11 - 3 * it.special;
        sun->overpower = it.special;
        sun->damage = hurts_by;
    }
    void frame(obj_dbulletcontroller& /*it*/) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        for (obj_bullet_sun& sun : each<obj_bullet_sun>()) {
            const bool outside = std::abs(sun.x - box->x) > far_away || std::abs(sun.y - box->y) > far_away;
            const bool leaves = distance(sun.x + sun.hspeed, sun.y + sun.vspeed, box->x, box->y) > distance(sun.x, sun.y, box->x, box->y);
            // The order matters: alpha drops only for a sun that is both outside and moving away,
            // so one on its way in stays visible. From full alpha it is gone after 8 frames.
            if (outside && leaves && (sun.alpha -= 0.125) <= 0) sun.destroy();
        }
    }
};
const PatternOf<Sun> pattern(68);

}  // namespace

obj_bullet_sun::obj_bullet_sun() {
    sprite = spr_rerozi_sun;
    damage = hurts_by;
    grazepoints = 4;
    destroyonhit = false;
    frame_speed = 0.1;
}

// Rings come every 36 frames at strength 0, which makes four before the sun goes at frame 180, and
// every 28 at strength 2, which makes six.
void obj_bullet_sun::step() {
    Parent::step();
    if (++timer >= crossing_time) return destroy();
    if (interval > 0 && timer % std::max(1, static_cast<int>(36 - 4 * overpower)) == 0) throw_sparks();
    if (overpower > 1) sky::dry_up(the<obj_growtangle>()->y);
}

void obj_bullet_sun::throw_sparks() {
    // Read before the tweens start, so that the sun returns to the size it had, even after drops
    // or flakes have shrunk it.
    const double size_now = xscale;
    for (const auto scale : {&Instance::xscale, &Instance::yscale}) {
        scr_lerpvar(this, scale, 2 * size_now, size_now, 9);
        scr_lerpvar(this, scale, size_now, 1.8 * size_now, 3);  // it swells first
    }
    const int sparks = overpower > 0 ? 8 : 6;
    const double from = chance::below(360);
    // Asked once for the whole ring. Drowned sparks can't hurt, shrink to nothing and are removed
    // after 6 to 12 frames.
    const bool drowned = any_strong_weather();
    for (int i = 0; i < sparks; i++) {
        const Ref<obj_bullet_homing> spark = childbullet<obj_bullet_homing>(x, y);
        if (!spark) return;
        // The ring starts at a random angle with even gaps: 60 degrees for 6 sparks, 45 for 8.
        spark->direction = from + i * 360.0 / sparks;
        // Every second spark is faster, so the ring splits in two. The spark's step soon cuts the
        // fast ones down to its limit of 4.
        spark->speed = 3 + chance::below(0.35) + (i % 2 == 1 ? 1.25 : 0);
        spark->home_level = 4;
        spark->overpower = overpower;
        spark->damage = hurts_by;
        spark->grazepoints = 6;
        spark->active = !drowned;
        const double size = drowned ? 0 : 0.6;
        const int time = drowned ? chance::whole(6, 12) : 24;
        scr_lerpvar(spark, &Instance::xscale, 2, size, time);
        scr_lerpvar(spark, &Instance::yscale, 2, size, time);
        if (drowned) scr_doom(spark, time);
    }
}

obj_bullet_homing::obj_bullet_homing() {
    sprite = spr_sunspark;
    frame_speed = 0.25;
    grazepoints = 3;
}
void obj_bullet_homing::step() {
    Parent::step();
    if (const Ref<obj_heart> soul = the<obj_heart>(); soul && home_level > 0) {
        // The turn allowed per frame is home_level divided by speed: at level 4 and speed 4 it is
        // 1 degree, and a slower spark turns more sharply. The 0.1 prevents a division by zero.
        const double turn = home_level / std::max(0.1, speed), wanted = angle_difference(direction_to(x, y, soul->centre_x(), soul->centre_y()), direction);
        direction += std::clamp(wanted, -turn, turn);
        speed = std::min(speed, speed_limit);
        home_level = scr_approach(home_level, home_floor, home_decay);
    }
    // The counterpart of the drops' and flakes' own step: whichever steps first removes the other.
    // Nothing is dried up in the last two frames of the turn.
    if (overpower > 0 && global::turntimer > 2)
        for (obj_precipitation_bullet_parent& it : each<obj_precipitation_bullet_parent>())
            if (distance(x, y, it.x, it.y) < 15 * overpower) sky::puff(it), it.destroy();
    // The fade starts after 50 frames and takes about ten more.
    if (++timer > sparks_fade_after && (alpha -= 0.1) <= 0) destroy();
}
void obj_bullet_homing::destroyed() {
    // A spark that has faded out leaves no smoke, and neither do those removed as the turn ends.
    if (global::turntimer > 2 && alpha > 0) sky::puff(*this);
}
