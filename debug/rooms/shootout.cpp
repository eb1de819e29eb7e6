// The second ride with all that the story leaves out: cacti and fire to jump over, hearts, bones, and two figures that shoot on a key press.
#include "core/controls.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "minigames/shootout/props.hpp"
#include "minigames/shootout/shootout.hpp"
#include "minigames/shootout/shots.hpp"
#include "minigames/shootout/window.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/heroes.hpp"
#include "pictures/shootout.hpp"

// Cancel makes the host shoot. Confirm shows how he is hit.
struct obj_shootout_vfx_mockup_enemy : Object<obj_shootout_vfx_mockup_enemy> {
    obj_shootout_vfx_mockup_enemy() {
        sprite = spr_shootout_darud_shoot;
        depth = layer::menu - 30;
        xscale = yscale = 2;
    }
    void step() override {
        // Confirm wins if both buttons are pressed in the same step. The picture of the hit stays
        // until cancel is pressed.
        if (button1_p()) {
            sprite = spr_shootout_darud_hit;
            scr_shakeobj(this, 24, 3);
        } else if (button2_p()) {
            sprite = spr_shootout_darud_shoot;
            // The cork starts 50 pixels to the left and 50 below, and its target lies another 150
            // to the left and 50 down.
            const Ref<obj_shootout_vfx_mockup_shot> shot = fire_cork(x - 50, y + 50, depth);
            shot->targetx = x - 200, shot->targety = y + 100;
        }
    }
};

// Confirm makes Rova shoot into the air.
struct obj_shootout_vfx_mockup_rova : Object<obj_shootout_vfx_mockup_rova> {
    int timer = 0;  // frames since the shot
    FIELDS(timer)
    obj_shootout_vfx_mockup_rova() {
        sprite = spr_rova_ride_jump_idle;
        depth = layer::menu - 40;
        xscale = yscale = 2;
    }
    void step() override {
        constexpr int recoil = 6;
        if (button1_p()) {
            sprite = spr_rova_ride_shoot;
            // The picture doesn't advance by itself, because the lines below choose it from
            // `timer`. A press during the recoil starts the recoil again.
            frame_speed = timer = 0;
            const Ref<obj_shootout_vfx_mockup_shot> shot = fire_at_train(x + 28, y - 16, depth);
            shot->targetx = x + 300, shot->targety = y - 100;
        }
        // The sprite itself tells whether a shot is going on.
        if (sprite != spr_rova_ride_shoot) return;
        // The step of the press shows picture 0 and the next four show picture 2. In the sixth
        // step `timer` reaches 6 and the riding sprite returns.
        frame = timer == 0 ? 0 : 2;
        if (++timer >= recoil) sprite = spr_rova_ride_1, frame = 0;
    }
};

// Starts the controller and the two figures, and then sends in obstacles, targets and shots by a
// clock of its own. The clock runs only while the controller is in its `main` state, so the
// timetable stands still otherwise.
struct obj_shootout_tester : Object<obj_shootout_tester> {
    int timer = 0;
    FIELDS(timer)

    void create() override {
        make<obj_shootout_controller>(0, -32, [](obj_shootout_controller& it) {
            it.depth = layer::foreground;
            it.shootout_type = shootout::second_ride;
        });
        make<obj_shootout_vfx_mockup_enemy>(600, 60);
        make<obj_shootout_vfx_mockup_rova>(40, 90);
    }
    void step() override {
        const Ref<obj_shootout_controller> game = the_shootout();
        if (!game || game->state != obj_shootout_controller::main) return;
        timer++;
        // The warning comes at 20, 140, 260 and so on, and the fire 80 frames after each, at 100,
        // 220, 340.
        if (timer % 120 == 20) game->hazard_warning = 40;
        if (timer % 120 == 100) make<obj_shootout_fire>(640, game->rova_y_ground)->depth = game->depth - 1;
        // The remainders 10, 20 and 30 keep these three apart: hearts come at 10, 50, 90, dog
        // items at 20, 60, 100, and lines at 30, 70, 110.
        if (timer % 40 == 10) make<obj_shootout_heart>(game->rova_x + chance::whole(0, 200), 40)->vspeed = 6;
        if (timer % 40 == 20) make<obj_shootout_dog_item>(300, 300)->hspeed = -6;
        if (timer % 40 == 30) {
            const Ref<obj_shootout_line> line = make<obj_shootout_line>(game->rova_x, game->rova_y_ground - 80);
            line->tx = 500, line->ty = 100;
        }
        // Without the test of `char_timer`, a shooting window would make a line in each step of
        // that state.
        for (const obj_shootout_window& it : each<obj_shootout_window>())
            if (it.char_state == obj_shootout_window::shoots && it.char_timer == 1) make<obj_shootout_bullet_line>(it.x, it.y + 40)->parent = it;
        // Happens once, since `timer` never goes back.
        if (timer == 200) make<obj_shootout_bullet>(600, 60);
    }
    void draw() override {}
};
