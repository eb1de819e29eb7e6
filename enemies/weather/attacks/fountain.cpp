// Only one partner is left. Its mascot throws weather until it is exhausted, and the other mascot fades out.
#include "battle/state.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "enemies/weather/mascots.hpp"
#include "party/party.hpp"

namespace {

constexpr int pause_when_well = 6, pause_when_weak = 7, other_pause = 21;
constexpr double tired_from = 500, exhausted_from = 350, stops_at = 250, falls_over_at = 200;  // frames left of the turn
constexpr int never = 9999;
constexpr int drop_lasts = 100, drop_grows = 60;

// Frames between two throws of the favourite. While it tires the pause grows as the turn runs out:
// without an extra rate it is 16 at 490 frames left and 39 at 260. The test for `stops_at` has to
// come first, or the formula would go on throwing to the end.
int favourite_pause(const obj_dezoda_mascotattack& it) {
    if (global::turntimer <= stops_at) return never;
    if (global::turntimer < tired_from) return static_cast<int>(65 + it.extrabulletrate - global::turntimer / 10);
    const bool well = global::hp[who::rova] >= global::maxhp[who::rova] / 2;
    return (well ? pause_when_well : pause_when_weak) + it.extrabulletrate;
}

struct Fountain : MascotPlay {
    void begin(obj_dezoda_mascotattack& it, obj_weather_mascot& favourite, obj_weather_mascot& other) const override {
        favourite.look = obj_weather_mascot::proud;
        favourite.y -= 16;
        favourite.x = it.box_x();
        other.look = obj_weather_mascot::in_tears;
        other.xscale = -1;
        other.yscale = 1;
        other.y -= 20;
        other.x = it.box_x() - 120;
    }
    void move(obj_dezoda_mascotattack& it, obj_weather_mascot& mascot) const override {
        if (!mascot.is_favourite) return;
        const double left = global::turntimer;
        // The two waves add up to at most 5 pixels around the box's centre. From `stops_at` on, x
        // is left alone, so the mascot stays where it was.
        if (left > stops_at) mascot.x = it.box_x() + 3 * std::sin(it.siner / 3.0) + 2 * std::cos(it.siner / 7.0);
        if (left >= tired_from) return;
        // Falls from 0.8 to silence, which it reaches with 100 frames left; max() keeps it from
        // going below zero.
        mus_volume(global::batmusic[1], std::max(0.0, left / 500 - 0.2));
        mascot.look = obj_weather_mascot::worn_out;
        // Picks the picture by hand, counted from the first one of the worn-out look: 400 frames
        // left give +0, 300 give +1 and 150 give +2.
        mascot.frame = 2 * obj_weather_mascot::worn_out + (left < falls_over_at ? 2 : left < exhausted_from ? 1 : 0);
    }
    int pause(const obj_dezoda_mascotattack& it, const obj_weather_mascot& mascot) const override {
        return mascot.is_favourite ? favourite_pause(it) : other_pause + it.extrabulletrate;
    }
    void thrown(obj_dezoda_mascotattack& it, const obj_weather_mascot& by, obj_regularbullet_dezoda& bullet) const override {
        if (!by.is_favourite) {
            // The other mascot's throws only serve as a clock: each one takes a step of the
            // fading, and its bullet goes at once. `by` is const, so the mascot is fetched through
            // the attack.
            fade(*it.mascot[static_cast<std::size_t>(1 - it.favored)]);
            return bullet.destroy();
        }
        const double side = randomsign();
        // Gravity pulls against the sideways speed, so the drop flies out, slows down and curves
        // back.
        bullet.gravity_direction = side > 0 ? 180 : 0;
        bullet.hspeed = 8 * side;
        bullet.vspeed = 0.5 + chance::below(3);
        bullet.y += 10;
        // Weather shrinks as the pauses grow: a pause of 6 gives 2.4, 16 gives 1.4, and 39 would
        // give -0.9 and is held at 0.5.
        const double size = std::clamp(3 - favourite_pause(it) / 10.0, 0.5, 3.0);
        scr_lerpvar(bullet, &Instance::xscale, 1, size, drop_grows, ease::quad);
        scr_lerpvar(bullet, &Instance::yscale, 1, size, drop_grows, ease::quad);
        bullet.lasts = bullet.fades_for = drop_lasts;
    }
    static void fade(obj_weather_mascot& other) {
        constexpr double step = 0.05;
        other.alpha -= step;
        // xscale begins at -1, so this makes the mirrored picture wider while yscale flattens it.
        other.xscale -= step;
        other.yscale = std::max(0.0, other.yscale - step);
        other.x += chance::between(-2, 2);
        other.y += chance::between(-2, 2);
    }
};
const Fountain play;

}  // namespace
const MascotPlay& mascots::fountain = play;
