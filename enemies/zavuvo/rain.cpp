// Bullets for Veradez's photos: a shower from above, walls of drops, or diamonds. Their number is the same however
// many enemies attack.
#include "battle/bullets/patterns.hpp"
#include "core/easing.hpp"
#include "core/timed.hpp"
#include "enemies/cushion/diamonds.hpp"
#include "pictures/weather.hpp"

namespace {

// Defines three bullet patterns and registers them under the numbers 145, 146 and 147. Each one
// decides in frame() from the controller's btimer whether to fire. Walls and Shower send their
// raindrops through drop(), which gives them a common look and fade, while Diamonds gets its
// bullets from diamond_near_soul(). Since the rhythm is kept in the controller, code that can
// reach the controller can delay a pattern by changing btimer.
constexpr double from_middle = 150;  // pixels from the box's centre
constexpr int appears_for = 6;       // frames

void drop(obj_dbulletcontroller& it, double x, double y, double direction, double speed) {
    const Ref<obj_regularbullet> made = it.launch<obj_regularbullet>(x, y, direction, speed, spr_ch3_bullet_raindrop);
    made->angle = direction + 90;
    made->grazepoints = 3;
    made->alpha = 0;
    scr_lerpvar(made, &Instance::alpha, 0, 1, appears_for);
}

struct Diamonds : Pattern {
    void begin(obj_dbulletcontroller& it) override { it.timermax = 8; }
    void frame(obj_dbulletcontroller& it) override {
        // Without a heart btimer isn't reset, so a diamond that is due comes as soon as there is a
        // heart again.
        if (it.btimer < it.timermax || !exists<obj_heart>()) return;
        it.btimer = 0;
        diamond_near_soul(it)->grazepoints = 3;
    }
};
struct Walls : Pattern {
    // Starts at the limit, so the first wall doesn't have to wait. Later ones start from 18 and
    // need 32 more.
    void begin(obj_dbulletcontroller& it) override { it.btimer = 50; }
    void frame(obj_dbulletcontroller& it) override {
        if (it.btimer < 50) return;
        it.btimer = 18;
        const double from = 90 * chance::whole(0, 3);
        constexpr int drops = 5;
        for (int i = 0; i < drops; i++) {
            // Spreads the drops evenly across the wall: shares of 0.1 to 0.9 give -65.6 to 65.6,
            // in steps of 32.8.
            const double aside = lerp(-82, 82, (i + 0.5) / drops);
            const Ref<obj_growtangle> box = the<obj_growtangle>();
            // Goes 150 pixels out to the chosen side, then along the wall, and flies back the
            // opposite way. Speeds fall from 3.3 to 1.54, so the wall slants as it comes.
            drop(it, box->x + x_towards(from_middle, from) + x_towards(aside, from - 90), box->y + y_towards(from_middle, from) + y_towards(aside, from - 90),
                 from + 180, 3.3 - 0.44 * i);
        }
    }
};
struct Shower : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        if (static_cast<int>(it.btimer) % 6 != 0) return;
        const double x = the<obj_growtangle>()->x, y = the<obj_growtangle>()->y - from_middle;
        drop(it, x, y, scr_at_player(x, y) + chance::between(-25, 25), chance::between(2, 7));
    }
};
const PatternOf<Diamonds> diamonds(146);
const PatternOf<Walls> walls(147);
const PatternOf<Shower> shower(145);

}  // namespace
