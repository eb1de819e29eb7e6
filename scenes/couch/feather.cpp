// A feather to play with while Daroz and Duzazi talk. It comes down beside Rova, and the arrow keys blow it up or aside.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/idle_hands.hpp"
#include "pictures/illusion.hpp"
#include "sounds/moves.hpp"

namespace {
constexpr double sink_speed = 0.8, lift_speed = 3.4, side_speed = 1.6, drag = 0.06;  // pixels per frame; drag: change per frame
constexpr double farthest_aside = 70, floor_y = 68;                                  // relative to Rova
constexpr int comes_after = 60;                                                      // frames
enum { tilted, flat };
}  // namespace

struct obj_feather : Object<obj_feather> {
    int timer = -comes_after;
    int blown = 0;  // number of times that it was blown since the last landing
    FIELDS(timer, blown)

    obj_feather() {
        sprite = spr_feather;
        xscale = yscale = 2;
        frame_speed = 0;
        visible = false;
    }

    void step() override {
        const Ref<obj_actor> rova = actor_called("rova");
        if (!rova || ++timer < 0) return;
        if (timer == 0) x = rova->x + 50, y = cameray() - 10, visible = true;
        depth = rova->depth - 1;  // so that it is darkened together with Rova
        const double swing = std::sin(timer / 14.0);
        hspeed = scr_approach(hspeed, 0, drag) + 0.1 * swing;
        vspeed = scr_approach(vspeed, sink_speed, 2 * drag);
        xscale = swing < 0 ? -2 : 2;
        frame = std::abs(swing) < 0.4 ? flat : tilted;
        const double lowest = rova->y + floor_y;
        if (y >= lowest && vspeed > 0) {
            y = lowest, hspeed = vspeed = 0, frame = flat;
            blown = 0;
        }
        if (const Inputs hands = idle_hands(); any_arrow(hands)) blow(hands);
        if (std::abs(x + hspeed - rova->x - 20) > farthest_aside) hspeed = -hspeed / 2;
        if (y < cameray() + 10) vspeed = std::max(vspeed, 0.0);
    }

private:
    void blow(const Inputs& hands) {
        blown++;
        vspeed = hands.press_down ? 2 * sink_speed : -lift_speed;
        hspeed += side_speed * (hands.press_right - hands.press_left);
        snd_play(snd_wing, 0.25, 1.8 + 0.05 * std::min(blown, 12));
    }
};
