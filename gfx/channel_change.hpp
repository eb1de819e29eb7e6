// The television changes channel: for a few frames every row of the picture is torn sideways, under static.
#pragma once

#include "core/sounds.hpp"

// There is one at most.
struct obj_screen_channel_change : Object<obj_screen_channel_change> {
    double strength = 200;  // how far rows are torn at first, in pixels
    static constexpr int usual_lifetime = 7;
    int lifetime = usual_lifetime;             // frames of one change
    int timer = 0;                             // what is left of it
    bool infinite = false;                     // stays as it is now
    bool is_finished = false;                  // never seen again
    bool thin = false;                         // less static, and the less the weaker it is
    int lightemupcon = 0, lightemuptimer = 0;  // the host's, for the end of his show
    bool above_all = true;                     // or in the room, by its depth
    FIELDS(strength, lifetime, timer, infinite, is_finished, thin, lightemupcon, lightemuptimer, above_all)

    void create() override;
    void change_silently();
    void change();
    void hold(bool);  // as it is now, until it is let go
    void draw() override;
    void draw_end() override;
    void clean_up() override;

protected:
    double fades = 2;        // the power of time with which it dies away
    double columns = 2;      // how much of the noise passes by
    bool has_static = true;  // over the picture

private:
    void show();
    void tear(double pixels);
    void draw_static(double progress);
    void stop_noise();

    double scan_x = 0;  // the column of the noise picture that tells how far each row goes
    int scroll_dir = 1;
    Sound static_noise;
    bool silent = false;  // this change began without the noise, and its end stops none
    draw::Surface screen;
};
