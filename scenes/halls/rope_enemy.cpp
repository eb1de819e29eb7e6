// A Vezuroror hangs out of sight above the last house. When Rova comes near, he comes down on his rope and bounces about. Touching him starts a battle.
#include "battle/controller.hpp"
#include "battle/outcomes.hpp"
#include "battle/roaming/aura.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "flags/battle.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "pictures/houses.hpp"
#include "pictures/vezuroror.hpp"
#include "scenes/halls/house_smash.hpp"
#include "sounds/houses.hpp"
#include "sounds/walking.hpp"

namespace {

// Lets an enemy hang at the height fakey over his place on the ground, drop when Rova comes near,
// and start a battle when touched. Until the touch, draw() also moves him; step() tests for the
// touch and, after meet(), counts the frames of fight(). Daroz is halted by meet() as well,
// through killmove. From then on markers stand in for him, and the outcome goes to the flag that
// create() reads, so a beaten enemy doesn't come back.
const Flag flag_rope_encounter = flag_encounters + 12;
constexpr int dropped_in = 136;  // the encounter
constexpr double notice_distance = 120;
constexpr double hanging_y = -480, landed_y = -12;  // pixels from the ground; negative: above it
constexpr double can_be_touched = -48;
constexpr int battle_at = 31, rope_is_gone_at = 80;  // frames after the touch
constexpr Colour brown = rgb(95, 52, 23);
constexpr draw::Point figure{-20, -54}, hand{0, -26};  // offsets from his position, which is on the rope, beside his chest

}  // namespace

struct obj_dw_teevie_zidoduduru_ropeenemy : Object<obj_dw_teevie_zidoduduru_ropeenemy> {
    // Heights, negative above the ground. The fall alone is in dangle; fakey is what is drawn, and
    // goes on with the bounces after the fall.
    double dangle = hanging_y, fakey = hanging_y;
    bool release = false, active = false;
    enum { hangs_about, is_met };
    int con = hangs_about, timer = 0;
    FIELDS(dangle, fakey, release, active, con, timer)

    obj_dw_teevie_zidoduduru_ropeenemy() {
        sprite = spr_vezuroror_on_rope;
        xscale = yscale = 2;
        frame_speed = 0.1;
    }

    void create() override {
        if (global::flag[flag_rope_encounter] == outcome::beaten) return destroy();
        x = xstart = scr_even(x + chance::whole(-40, 40));
        y = std::clamp(scr_even(y + chance::whole(-40, 40)), 152.0, 300.0);
    }

    void step() override {
        scr_depth_alt(this);
        // The bounces go up towards -100, so he can't be touched in their upper part.
        active = fakey > can_be_touched;
        if (con == hangs_about && active && global::interact == 0 && in_rectangle<obj_mainchara>(x - 30, y + 38, x + 30, y + 62)) meet();
        if (con == is_met) fight();
    }

    void draw() override {
        if (con == hangs_about) move();
        {
            const draw::Keep keep;
            draw::state().colour = brown;
            draw::rectangle(x - 2, cameray(), x + 1, y + fakey + hand.y);
        }
        // Grows and darkens as he comes down: at -480 the scale is 0.4 and the opacity 0.2, at 0
        // they are 1 and 0.5.
        draw::sprite(spr_zidoduduru_shadow, 0, x, y + 60, {1 + fakey / 800, 1 + fakey / 800, 0, colour::white, clamp01(0.5 + fakey / 1600)});
        const draw::Point place{x, y};
        // Moves him for the drawing alone. His place must be put back, since the touch and the
        // bounces count from the ground.
        x += figure.x, y += figure.y + fakey;
        draw_with_aura(*this, frame, false, glow += 0.25);
        x = place.x, y = place.y;
    }

private:
    int siner = 0;
    double glow = 0;
    Ref<obj_marker> shadowman;

    void move() {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        if (!release && std::hypot(x - rova->x - 20, y + 58 - rova->y - 68) < notice_distance) {
            snd_restart(snd_rope_runs, 1, 0.8);
            release = true;
        }
        if (!release || global::interact != 0) return;
        // The fall takes 23 frames from -480 to above -12. After 15 of them he is low enough to be
        // touched.
        if (dangle < landed_y) {
            fakey = dangle *= 0.85;
            return;
        }
        siner++;
        fakey += (-std::abs(std::sin(siner / 20.0) * 100) - fakey) / 4;
        // Takes a hundredth of the gap each frame, so he trails behind the swing and never reaches
        // its full 120 pixels.
        x += (xstart + std::cos(siner / 40.0) * 120 - x) * 0.01;
    }

    void meet() {
        for (obj_dw_teevie_zidoduduru_ropeenemy& it : each<obj_dw_teevie_zidoduduru_ropeenemy>()) it.frame_speed = 0;
        for (obj_dw_teevie_zidoduduru& it : each<obj_dw_teevie_zidoduduru>()) it.killmove = true;
        hold_player(*this);
        snd_play(snd_alert);
        snd_play_delay(this, snd_alert, 8, 1, 1.1);
        con = is_met;
    }

    void fight() {
        timer++;
        if (timer == 1) {
            const Ref<obj_marker> rope = scr_marker_ext(this, x - 2, cameray(), spr_pxwhite, 4, y + fakey + hand.y - cameray(), 0, 0, brown, 89);
            scr_doom(rope, 30);
            shadowman = scr_dark_marker_depth(x + figure.x, y + fakey + figure.y, layer::behind_all_boxes - 12, sprite);
            shadowman->frame = frame;
            // Ends the calls of draw(), because the two markers show the rope and the figure now.
            // The timer in step() goes on.
            visible = false;
        } else if (timer == battle_at) {
            shadowman->sprite = spr_shadowman_idle_a;
            global::flag[flag_outcome_goes_to] = flag_rope_encounter.number;
            scr_battle(dropped_in, battle_end::runs_back, {shadowman});
        } else if (timer == rope_is_gone_at) {
            // Takes away the others too, and this object itself.
            destroy_all<obj_dw_teevie_zidoduduru_ropeenemy>();
        }
    }
};
