// Both mascots are in love: they throw alike, and come closer and closer.
#include "battle/layers.hpp"
#include "core/timed.hpp"
#include "enemies/weather/mascots.hpp"
#include "gfx/markers.hpp"
#include "pictures/couple.hpp"

namespace {

constexpr int eyes_meet = 162, heart_rises = 168, rises_for = 32;  // frames

struct Together : MascotPlay {
    void begin(obj_dezoda_mascotattack& /*attack*/, obj_weather_mascot& /*favourite*/, obj_weather_mascot& /*other*/) const override {}
    void move(obj_dezoda_mascotattack& it, obj_weather_mascot& mascot) const override {
        mascots::sway_inwards(it, mascot);
        // These comparisons need `siner` to hit the exact values. move() runs for each mascot, so
        // the test of `side` keeps it to one heart.
        if (it.siner == eyes_meet) mascot.look = obj_weather_mascot::in_love;
        if (it.siner == heart_rises && mascot.side > 0) show_heart(it);
    }
    static void show_heart(const obj_dezoda_mascotattack& it) {
        const Ref<obj_marker> heart = scr_dark_marker(it.box_x(), it.box_y() + (it.from_below ? 124 : -120), spr_weather_heart);
        heart->depth = layer::bullets + 4;
        // With this friction it comes to rest after about 14 frames, some 27 pixels higher.
        heart->vspeed = -4;  // it stays on the screen
        heart->friction = 0.3;
        // Alpha starts at 3, so the heart stays opaque until the value drops below 1, and only
        // then fades visibly.
        scr_lerpvar(heart, &Instance::alpha, 3, 0, rises_for);
        scr_doom(heart, rises_for);
    }
};
const Together play;

}  // namespace

// The sine cancels out over a full wave; what remains is 0.1 pixels a frame towards the middle, or
// 26 pixels in 260 frames. `side` mirrors the movement for the two mascots.
void mascots::sway_inwards(const obj_dezoda_mascotattack& it, obj_weather_mascot& mascot) { mascot.x -= mascot.side * (std::sin(it.siner / 8.0) + 0.1); }
const MascotPlay& mascots::together = play;
