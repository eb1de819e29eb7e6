// Plants that wobble when the player passes.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/settings.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/overworld.hpp"
#include "sounds/walking.hpp"

struct obj_wobblything : Object<obj_wobblything> {
    int wobbled = 0;  // 1: it has wobbled, which it does only once
    FIELDS(wobbled)

    obj_wobblything() {
        sprite = spr_wobblything;
        frame_speed = 0;
        xscale = yscale = 2;
    }
    void create() override { scr_depth(this); }
    void step() override {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // Only x counts, so the player also sets it off from far above or below. A plant at 300
        // reacts from 290 to 350.
        if (wobbled || !player || !between(player->x, x - 10, x + 50)) return;
        snd_play(snd_leaves, 1, chance::between(0.8, 1.1));
        frame_speed = 0.2;
        wobbled = 1;
    }
};

// Moves up the screen while the player runs downhill, and returns from below.
struct obj_wobblything_slide : Object<obj_wobblything_slide> {
    int wobbled = 0;
    FIELDS(wobbled)

    obj_wobblything_slide() {
        sprite = spr_wobblything;
        frame_speed = 0;
        vspeed = -20;
        xscale = yscale = 2;
    }
    void create() override { scr_depth(this); }
    void step() override {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // Here y decides, as the plant passes the player vertically.
        if (!wobbled && player && between(player->y, y - 10, y + 50)) {
            frame_speed = global::flag[flag_simple_effects] == 1 ? 0.2 : 0.334;
            wobbled = 1;
        }
        // Waits until the plant is more than 60 pixels above the view, then makes it ready to
        // wobble again.
        if (y >= cameray() - 60) return;
        wobbled = 0;
        frame_speed = 0;
        frame = 0;
        // Added rather than set to a fixed place, so plants keep their distances from each other.
        // At 20 pixels a frame, one round takes 48 frames.
        y += 960;
    }
};
