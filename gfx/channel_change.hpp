// A television's change of channel: for a few frames, each row of the screen is shifted sideways, under static.
#pragma once

#include "core/sounds.hpp"

// Only one can exist at a time.
struct obj_screen_channel_change : Object<obj_screen_channel_change> {
    double strength = 200;  // greatest shift of a row at the start, in pixels
    static constexpr int usual_lifetime = 7;
    int lifetime = usual_lifetime;             // frames of one change
    int timer = 0;                             // frames left
    bool infinite = false;                     // doesn't run out
    bool scroll = false;                       // the old picture also rolls upwards, and the new one follows
    bool is_finished = false;                  // no longer drawn
    bool thin = false;                         // less static, in proportion to `strength`
    int lightemupcon = 0, lightemuptimer = 0;  // for the host, at the end of his show
    bool above_all = true;                     // false: drawn by its depth in the room
    FIELDS(strength, lifetime, timer, infinite, scroll, is_finished, thin, lightemupcon, lightemuptimer, above_all)

    void create() override;
    void change_silently();
    void change();
    void hold(bool);  // true: keeps the effect at full strength, false: lets it end
    void draw() override;
    void draw_end() override;
    void clean_up() override;

protected:
    double fade_exponent = 2;
    double columns = 2;      // factor of the noise's speed
    bool has_static = true;  // over the picture

private:
    void show();
    void roll(double progress);
    void tear(double pixels);
    void draw_static(double progress);
    void stop_noise();

    double scan_x = 0;  // the column of the noise picture that gives the rows' shifts
    int scroll_dir = 1;
    Sound static_noise;
    bool silent = false;  // this change began without a sound, so its end stops none
    draw::Surface screen, old_screen;
};
