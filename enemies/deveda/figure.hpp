// The knight where it isn't fought: it hovers, draws its sword out of the air, and carries off what it wants. A scene tells it when.
// Whoever takes its place in battle goes on from its `siner2` and `ystart`, and it doesn't seem to move.
#pragma once

#include "core/sequence.hpp"
#include "core/sounds.hpp"

struct obj_ch3_PTB02_hollowknave : Object<obj_ch3_PTB02_hollowknave> {
    enum State { at_ease, flickering, in_static };

    int state = at_ease;
    int siner2 = 0;            // frames that it has hovered
    bool stopsiner2 = false;   // it stands still in the air
    bool hover_pause = false;  // a scene moves it up and down
    bool after_active = true;
    int after_image_dir = 1;  // 1: its afterimages drift to the right
    double shakeamt = 0;      // pixels
    bool eye_shine = false;
    double eye_shine_anim = 0;
    bool battle_ready = false;  // its sword is in its hand
    bool daroz_grab = false;    // it holds Daroz, here
    double daroz_grab_x = 0, daroz_grab_y = 0;
    bool vazore_catch = false;  // it carries Vazore
    FIELDS(state, siner2, stopsiner2, hover_pause, after_active, after_image_dir, shakeamt, eye_shine, eye_shine_anim, battle_ready, daroz_grab, vazore_catch)

    obj_ch3_PTB02_hollowknave();
    void step() override;
    void draw() override;
    void clean_up() override { snd_stop(noise); }

    double hover() const { return ystart + 8 * std::cos(siner2 / 8.0); }
    void draw_sword() { drawing = draws_its_sword(); }  // until battle_ready
    void put_sword_away() { sword_shown = hand_shown = false; }
    void lose_hat();  // Vazore's

private:
    Sequence drawing;
    int timer = 0, static_timer = 0;
    double shakex = 0, shakey = 0, tug = 0, vazore_anim = 0;
    bool sword_shown = false, hand_shown = false, flashes = false, hat_is_off = false;
    double sword_alpha = 0, sword_y = 0;  // from its own place
    Sound noise;

    Sequence draws_its_sword();
    double left() const { return xscale < 0 ? x - width() : x; }  // it turns on the spot
    void leave_afterimage();
    void flicker();
    void be_static();
    void draw_the_sword() const;
    void draw_what_it_carries();
};
