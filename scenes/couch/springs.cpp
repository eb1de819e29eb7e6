// Springs to play with while Rova and Daroz lie on the couch. Each arrow key bounces on a different one.
#include "core/sounds.hpp"
#include "cutscene/idle_hands.hpp"
#include "overworld/scenery/shakes.hpp"
#include "sounds/moves.hpp"

struct obj_couch_springs : Object<obj_couch_springs> {
    int bounced = 0;
    FIELDS(bounced)

    void step() override {
        const Inputs hands = idle_hands();
        const Ref<obj_actor> rova = actor_called("rova");
        if (!rova || !any_arrow(hands)) return;
        bounced++;
        snd_play(snd_popup, 0.5, hands.press_down ? 0.6 : hands.press_left ? 0.75 : hands.press_right ? 0.9 : 1.2);
        scr_minishakeobj(rova);
    }
};
