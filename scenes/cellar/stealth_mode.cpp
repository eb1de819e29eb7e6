// Daroz sees the lights on the floor and explains sneaking.
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/tv_world.hpp"
#include "overworld/walking/player.hpp"

const Talk stealth_mode = {"guards_stealth_mode",
                           {{"daroz", '2', "* Hell yeah. Security lights. That means going stealth mode."},
                            {"daroz", 'A', "* Always wanted to sneak like this^1. Let's hit the wall^1, Rova."}}};

struct obj_stealth_mode_scene : Object<obj_stealth_mode_scene, obj_story_scene> {
protected:
    // Without lights there's nothing to explain, so the scene is left out once the switch has been
    // pressed.
    bool due() const override { return global::flag[flag_sneaking_explained] == 0 && global::flag[flag_lights_off] == 0; }
    // Before the first light, which stands at x 426.
    bool ready() override { return global::interact == 0 && the<obj_mainchara>()->x >= 240; }
    void play() override {
        // Read before the view moves, since the way back at the end needs the old place.
        const double view_x = camerax();
        c_pannable(true);
        c_pan(332, cameray(), 30);
        // 10 frames longer than the pan, which leaves a short rest before the talk.
        c_wait(40);
        c_say(stealth_mode);
        c_pan_wait(view_x, cameray(), 30);
        c_pannable(false);
        c_party_back("r");
    }
    void over() override { global::flag[flag_sneaking_explained] = 1; }
};
