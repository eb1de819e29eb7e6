// The lights without him: streams of them, which the party has to put out before they are there.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "enemies/darud/light_game.hpp"

namespace {

// Runs a shooting game in place of the usual dodging. begin() creates the game, hides the soul and
// the box, and sets the turn timer so high that the turn can't run out; play() sends the lights,
// waits until none is left, and then removes the game and sets the timer to 1.
struct LightEmUp : Pattern {
    Ref<obj_lightemup_controller> game;

    void begin(obj_dbulletcontroller& it) override {
        game = make<obj_lightemup_controller>(it.x, it.y);
        global::turntimer = 999999;
        if (const Ref<obj_heart> soul = the<obj_heart>()) soul->canmove = soul->visible = false;  // the keys are for the sight
        if (const Ref<obj_growtangle> box = the<obj_growtangle>()) box->visible = false;
    }
    Sequence play(obj_dbulletcontroller& it) override {
        constexpr int lasts = 270, first_between = 40, last_between = 22, strikes_after = 5;  // frames
        int between = first_between;
        // The gaps shrink from 40 by 2 each time, so nine lights come, at 0, 40, 78 and so on up
        // to 264.
        for (int t = 0; t < lasts; t += between, between = std::max(last_between, between - 2)) {
            const Ref<obj_darud_lightemup_bullet> light = make<obj_darud_lightemup_bullet>(camerax() + 680, cameray() + chance::between(100, 260));
            light->hp = 2;
            light->hspeed = -chance::between(4, 7);
            // The frames it needs to come within 220 pixels of the view's left edge, plus 5. At
            // speed 5 that is 460 / 5 + 5 = 97.
            light->damagetimer = static_cast<int>((light->x - camerax() - 220) / -light->hspeed) + strikes_after;
            light->depth = it.depth - 1;
            co_await frames(between);
        }
        while (exists<obj_darud_lightemup_bullet>()) co_await frames(1);
        game->destroy();
        global::turntimer = 1;
    }
};
const PatternOf<LightEmUp> light_em_up(150);

}  // namespace
