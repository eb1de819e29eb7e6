// Rova grabs Daroz, to test how far and how fast the two slide. Confirm starts it, cancel restarts the room.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "gfx/markers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/impacts.hpp"

// Poses the player's figure and a marker side by side and, on confirm, swaps them for a single
// marker that slides away to the left. The first step sets up the figures. After that `grab` runs
// as one long sequence, with waits between its changes of speed, gravity and friction. The step
// function shares `both` with it: it holds that marker at the ground and measures the way it has
// gone.
struct obj_rovagrabdaroztest : Object<obj_rovagrabdaroztest> {
    static constexpr draw::Point rova_at{300, 298}, daroz_at{340, 282};
    static constexpr double ground = 298;
    static constexpr Colour half_dark = rgb(128, 128, 128), screen = hexcolor(0x222222);

    Ref<obj_marker> daroz, both;
    int slid = 0;  // pixels
    FIELDS(slid)

    obj_rovagrabdaroztest() { depth = layer::flat; }
    void step() override {
        // Has to come before the scene's step, since `grab` uses `daroz` as soon as confirm is
        // pressed.
        if (!daroz) set_up();
        scene.step();
        if (both && both->y > ground) {  // the two don't sink into the ground
            both->y = ground;
            both->vspeed = both->gravity = both->frame_speed = 0;
            both->friction = 1.5;
        }
        // Grows to the left: at x = 240 it is 340 - 240 = 100.
        if (both) slid = static_cast<int>(daroz_at.x - both->x);
        if (button2_p()) world::restart_room();
    }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = screen;
        draw::rectangle(128, 32, 512, 320);
    }

private:
    void set_up() {
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        setxy(rova, rova_at.x, rova_at.y);
        global::facing = facing::up;
        global::interact = 0;
        rova->cutscene = rova->freeze = 1;
        rova->sprite = rova->usprite;
        rova->depth = layer::before_the_picture + 9;
        rova->colour = half_dark;
        daroz = scr_dark_marker(daroz_at.x, daroz_at.y, spr_daroz_walk_left_dw);
        daroz->frame_speed = 0;
        daroz->colour = half_dark;
    }

    Sequence grab() {
        while (!button1_p()) co_await frames(1);
        the<obj_mainchara>()->visible = daroz->visible = false;
        snd_play(snd_impact);
        both = scr_dark_marker(daroz_at.x, daroz_at.y, spr_dw_ch3_SM03_grab_2);
        both->frame_speed = 0;
        both->colour = half_dark;
        co_await frames(2);
        for (const int pixels : {4, 2, 2}) {
            both->x -= pixels;
            co_await frames(1);
        }
        both->frame_speed = 0.25;
        // The pair rises at first. Gravity uses up the 3.5 in about four frames, so it is falling
        // again before the wait of six ends.
        both->hspeed = -12, both->vspeed = -3.5, both->gravity = 0.95;
        co_await frames(6);
        both->sprite = spr_dw_ch3_SM03_grab_3;
        scr_lerpvar(both, &Instance::frame, 0, 5, 15);
        co_await frames(1);
        // Ends the arc at the height where it began. Only the horizontal speed is left, and
        // friction takes 12 / 1.5 = 8 frames to use it up.
        both->y = daroz_at.y;
        both->vspeed = both->gravity = 0;
        both->friction = 1.5;
        co_await frames(15);
        both->sprite = spr_dw_ch3_SM03_grab_4;
        scr_lerpvar(both, &Instance::frame_speed, 0.15, 0, 180);
    }
    Sequence scene = grab();
};
