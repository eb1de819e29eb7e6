// Snowflakes hang in the box, never too many in one place. Grey ones do no damage yet, or no longer.
#include "battle/bullets/box.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "enemies/weather/sky/sky.hpp"
#include "party/elements.hpp"

namespace {

// A flake's life: grey for 30 frames, harmful until frame 135 to 150, then a fade of 15. That ends
// by frame 165, before it is removed at 180.
constexpr int harmless_for = 30, fades_for = 15, gone_after = 180, tries = 16;  // frames; the last one: places that are tried for a flake
constexpr double hurts_by = 55;
constexpr int from_sun = 6;         // one of this many flakes comes out of a sun
constexpr double slows_from = 250;  // pixels within which a blizzard slows a moon down

int flakes_near(double x, double y, double reach) {
    int near = 0;
    for (const obj_bullet_snow& it : each<obj_bullet_snow>()) near += distance(x, y, it.x, it.y) < reach;
    return near;
}

struct Snow : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        // This runs each frame, ahead of the early return that spaces out the flakes, because
        // slow_factor wears off by 1 a frame.
        if (it.special >= 2) freeze_moons();
        // With ratio 1 and strength 0 a flake is due every 8 frames, or every 7 while there is a
        // sun. Strength 2 makes it 6.
        const int every = static_cast<int>(std::ceil(3 + std::sqrt(it.ratio) * (5 - it.special) - exists<obj_bullet_sun>()));
        if (static_cast<int>(it.btimer) % std::max(1, every) != 0) return;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        const double half = 95 + 20 * it.special;
        // If all 16 places are crowded, no flake comes until the next due frame.
        for (int i = 0; i < tries; i++) {
            const double x = box->x + chance::between(-half, half), y = box->y + chance::between(-half, half);
            // The radius shrinks away from the centre, from 64 pixels there to 59 at a distance of
            // 50, so flakes may hang closer together further out. At strength 0 a place is taken
            // with at most 3 or 4 neighbours.
            if (flakes_near(x, y, 64 - std::sqrt(distance(x, y, box->x, box->y) / 2)) <= 3 + it.special + chance::whole(0, 1)) return fall(it, x, y);
        }
    }

    static void freeze_moons() {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        for (obj_bullet_submoon& moon : each<obj_bullet_submoon>()) {
            // A moon 50 pixels from the centre gets 200. Beyond 250 the difference is negative,
            // and the larger old value stays, as does a higher one from doused.
            moon.slow_factor = std::max(moon.slow_factor, slows_from - distance(moon.x, moon.y, box->x, box->y));
            // The shrinking has no limit of distance: each moon loses a hundredth of its size per
            // frame, about 45 percent in 60 frames.
            moon.xscale *= 0.99, moon.yscale *= 0.99;
        }
    }

    static void fall(obj_dbulletcontroller& it, double x, double y) {
        const Ref<obj_bullet_snow> flake = it.place<obj_bullet_snow>(x, y);
        if (!flake) return;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        // Three flakes in four drift towards a random point around the box, and the fourth goes
        // for the soul.
        const bool strays = chance::whole(1, 4) < 4;
        flake->direction = strays ? direction_to(x, y, box->x + chance::between(-70, 70), box->y + chance::between(-30, 110)) : scr_at_player(x, y);
        flake->speed = 0.1 + chance::below(0.45);
        // The place found before is given up for one beside the sun, and the flake drifts left,
        // within 10 degrees.
        if (const Ref<obj_bullet_sun> sun = the<obj_bullet_sun>(); sun && chance::whole(1, from_sun) == 1) {
            setxy(flake, sun->x + 30 + chance::below(20), sun->y - 10 + chance::below(20));
            flake->direction = 170 + chance::below(20);
        }
        flake->angle = chance::below(360);
        flake->spinspeed = (1 + chance::below(2)) * randomsign();
        flake->overpower = it.special;
        flake->damage = hurts_by;
        flake->element = element::water;
        flake->active = false;
        flake->colour = colour::grey;
        flake->alpha = 0;
        flake->xscale = flake->yscale = 2;
        // The flake is captured by value, since the delayed calls run long after this function has
        // returned.
        const auto turn = [flake](bool hurts) {
            flake->active = hurts;
            flake->colour = hurts ? colour::white : colour::grey;
        };
        scr_lerpvar(flake, &Instance::alpha, 0, 1, fades_for);
        scr_script_delayed(flake, harmless_for, [turn] { turn(true); });
        // The random moment keeps flakes of the same age from vanishing together. A flake turns
        // harmless before it starts to fade.
        scr_script_delayed(flake, chance::whole(135, 150), [turn, flake] {
            turn(false);
            scr_lerpvar(flake, &Instance::alpha, 1, 0, fades_for);
        });
        scr_doom(flake, gone_after);
    }
};
const PatternOf<Snow> pattern(70);

}  // namespace
