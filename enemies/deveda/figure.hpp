// The knight's figure outside of battles: it hovers, draws its sword, and carries off others. Scenes control it. An object that takes its place in
// battle continues with its `siner2` and `ystart`, so that the knight doesn't seem to jump.
#pragma once

#include "core/sequence.hpp"
#include "core/sounds.hpp"

struct obj_ch3_PTB02_hollowknave : Object<obj_ch3_PTB02_hollowknave> {
    enum State { at_ease, flickering, in_static };

    int state = at_ease;
    int siner2 = 0;            // frames that it has hovered
    bool stopsiner2 = false;   // true: it doesn't hover
    bool hover_pause = false;  // true: a scene sets its height
    bool after_active = true;
    int after_image_dir = 1;  // 1: its afterimages drift to the right
    double shakeamt = 0;      // pixels
    bool eye_shine = false;
    double eye_shine_anim = 0;
    bool battle_ready = false;  // its sword is in its hand
    bool daroz_grab = false;    // it holds Daroz at daroz_grab_x, daroz_grab_y
    double daroz_grab_x = 0, daroz_grab_y = 0;
    bool vazore_catch = false;  // it carries Vazore
    FIELDS(state, siner2, stopsiner2, hover_pause, after_active, after_image_dir, shakeamt, eye_shine, eye_shine_anim, battle_ready, daroz_grab, vazore_catch)

    obj_ch3_PTB02_hollowknave();
    void step() override;
    void draw() override;
    void clean_up() override { snd_stop(noise); }

    double hover() const { return ystart + 8 * std::cos(siner2 / 8.0); }
    void draw_sword() { drawing = draws_sword(); }  // finished when battle_ready is true
    void put_sword_away() { sword_shown = hand_shown = false; }
    void lose_hat();  // Vazore's hat falls off

private:
    Sequence drawing;
    int timer = 0, static_timer = 0;
    double shakex = 0, shakey = 0, tug = 0, vazore_anim = 0;
    bool sword_shown = false, hand_shown = false, flashes = false, hat_is_off = false;
    double sword_alpha = 0, sword_y = 0;  // sword_y: pixels from the figure
    Sound noise;

    Sequence draws_sword();
    double left() const { return xscale < 0 ? x - width() : x; }  // where the sprite is drawn, so that it covers the same area when it is mirrored
    void leave_afterimage();
    void flicker();
    void show_static();
    void draw_sword_sprite() const;
    void draw_captives();
};
