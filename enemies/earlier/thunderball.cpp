// A ball of thunder: it bobs down to the soul, trembles, and bursts to both sides.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "enemies/vovazo/volume.hpp"
#include "pictures/earlier_balls.hpp"

namespace {

constexpr int charges_for = 24, less_when_level = 6, trembles_for = 7, vanishes_in = 8;  // frames
constexpr double charges_above = 36;                                                     // pixels above the soul

// Looks for obj_volumeup only at the moment of the call, so a ball or spark keeps the size it was
// made with.
void swell_when_loud(obj_collidebullet& it) {
    if (!exists<obj_volumeup>()) return;
    it.xscale = it.yscale = 2;
    it.grazepoints += 1;
}

}  // namespace

// Two alarms hold its state. Alarm 4 runs while it charges and ends in the burst; alarm 3 runs
// while it vanishes. With neither running, it falls and bobs.
struct obj_bullet_thunderball : Object<obj_bullet_thunderball, obj_collidebullet> {
    obj_bullet_thunderball() {
        sprite = spr_thunderball;
        frame_speed = 0.25;
        active = false;
        alpha = 0;
    }

    void step() override {
        Parent::step();
        // Without this early return a burst ball would fade in again, become active, and start
        // another charge.
        if (alarm[3] > 0) return flatten();
        alpha = scr_approach(alpha, 1, 0.1);
        active = at_least(alpha, 1);
        timer += pace;
        const bool charged = alarm[4] > 0;
        if (!charged) y -= std::sin(timer / 2);
        if (const Ref<obj_heart> soul = the<obj_heart>()) {
            // Only an uncharged ball may start the countdown, or it would restart in every frame
            // below this height.
            if (!charged && y >= soul->y - charges_above) alarm[4] = charges_for;
            // Cuts the wait short but can't lengthen it: 15 frames left become 6, while 5 stay 5.
            if (y >= soul->y && alarm[4] > less_when_level) alarm[4] = less_when_level;
        }
        if (alarm[4] <= 0) return;
        pace = scr_approach(pace, 2.5, 0.25);
        // It glides at first and brakes hard in the last four frames.
        speed *= alarm[4] > 4 ? 0.95 : 0.5;
    }

    void alarm4() override {  // it bursts
        // Two sparks fly right and two left; on both sides the faster one starts 8 pixels ahead.
        static constexpr struct { double aside, way, pace; } sparks[] = {{0, 0, 2}, {8, 0, 3}, {0, 180, 2}, {-8, 180, 3}};
        for (const auto& it : sparks) {
            const Ref<obj_regularbullet> spark = scr_fire_bullet<obj_regularbullet>(x + it.aside, y, it.way, it.pace, spr_thunderball_spark);
            if (!spark) return;
            spark->frame_speed = 0.25;
            // Negative friction, so they gain speed.
            spark->friction = -0.05;
            swell_when_loud(*spark);
        }
        active = false;
        alarm[3] = vanishes_in;
    }
    void alarm3() override { destroy(); }

    void draw() override {
        // What is added to the width is taken from the height, so the ball looks squeezed.
        const auto wobbling = [this](double phase, Colour tint) {
            const double wide = 0.2 * std::sin(phase);
            return draw::Look{xscale + wide, yscale - wide, angle, tint, alpha};
        };
        const bool trembles = alarm[4] > 0 && alarm[4] < trembles_for;
        const auto shaken = [trembles] { return trembles ? 2 * chance::whole(-1, 1) : 0; };
        // A grey echo at the last position, a little behind in the wobble.
        draw::sprite(sprite, frame, xprevious, yprevious, wobbling(timer / 2 - pace, colour::grey));
        draw::sprite(sprite, frame, x + shaken(), y + shaken(), wobbling(timer / 2, colour));
    }

private:
    double timer = 0, pace = 1;  // phase of its wobbling, and the phase's gain per frame

    void flatten() {  // into a line
        // An eighth a frame empties a full alpha in the eight frames that alarm 3 allows.
        alpha = scr_approach(alpha, 0, 0.125);
        xscale = scr_approach(xscale, 4, 0.5);
        yscale = scr_approach(yscale, 0, 0.125);
    }
};

namespace {

struct Thunder : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        if (!it.every(40)) return;
        const auto ball = it.launch<obj_bullet_thunderball>(chance::between(gt_minx() + 20, gt_maxx() - 20), gt_miny() - 40, 270, 3);
        if (ball) swell_when_loud(*ball);
    }
};
const PatternOf<Thunder> thunder(190);

}  // namespace
