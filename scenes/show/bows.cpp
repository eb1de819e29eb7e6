// While the party stands before the audience between the rounds, a guest throws Rova a rose for each arrow key that the player presses.
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/idle_hands.hpp"
#include "show/stage/audience.hpp"
#include "show/stage/roses.hpp"
#include "sounds/crowd.hpp"

namespace {
constexpr int frames_between_roses = 12;
constexpr double audience_y = 400, feet_below_rova = 66, aim_aside = 44;
}  // namespace

struct obj_bows : Object<obj_bows> {
    int timer = 0, bows = 0;
    FIELDS(bows)

    void step() override {
        const Ref<obj_actor> rova = actor_called("rova");
        const Ref<obj_ch3_audience> audience = the<obj_ch3_audience>();
        const Inputs hands = idle_hands();
        if (--timer > 0 || !any_arrow(hands) || !rova || !audience || !audience->audience_active || audience->audience_pause) return;
        timer = frames_between_roses;
        bows++;
        const double middle = rova->x + 20;
        const Ref<obj_darudrose> rose = make<obj_darudrose>(middle + 30 * (bows % 3), cameray() + audience_y);
        rose->endx = middle + aim_aside * (hands.press_right - hands.press_left);
        rose->endy = rova->y + feet_below_rova + 10 * (hands.press_down - hands.press_up);
        rose->fadein = true;
        rose->alpha = 0;
        snd_play(snd_crowd_clap, 0.3);
    }
};
