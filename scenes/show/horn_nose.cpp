// The host's nose is a horn. While he is alone on the stage, each arrow key squeezes it.
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/idle_hands.hpp"
#include "sounds/crowd.hpp"
#include "sounds/things.hpp"

namespace {
constexpr int frames_between_honks = 10;
constexpr int laugh_at = 5;  // honks until the next laugh
}  // namespace

struct obj_horn_nose : Object<obj_horn_nose> {
    int timer = 0, honks = 0;
    FIELDS(honks)

    void step() override {
        const Ref<obj_actor_darud> host = the<obj_actor_darud>();
        const Inputs hands = idle_hands();
        if (--timer > 0 || !any_arrow(hands) || !host || !host->visible) return;
        timer = frames_between_honks;
        host->bounce = 1;
        snd_play(snd_honk, 0.5, hands.press_down ? 0.8 : hands.press_left ? 1 : hands.press_right ? 1.2 : 1.6);
        if (++honks % laugh_at == 0) snd_play(snd_crowd_laugh, 0.6);
    }
};
