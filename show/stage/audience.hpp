// The crowd along the lower edge of the view. Scenes switch it on and set requests, which it resets when it acts on them.
//
//     audience->audience_active = audience->audience_show = true;
//
// The scene plays the crowd's sounds.
#pragma once

#include "engine/object.hpp"

struct obj_ch3_audience : Object<obj_ch3_audience> {
    bool audience_active = false;  // false: it is invisible, and requests wait
    bool audience_show = false, audience_hide = false, audience_hide_slow = false;
    bool audience_bounce = false;      // a request: the crowd jumps up for some two seconds
    bool audience_bounce_stop = true;  // false while the crowd jumps
    bool audience_pause = false;       // the crowd stands still
    double base_y_pos = 0;             // the crowd's current y
    double target_y_pos = -1;          // its y when it is visible; 0 and below: 450 pixels below the view's top
    double base_x_scale = 2, base_y_scale = 2;
    Colour blend_mode = colour::white;
    double siner = 0, siner_speed = 0.15;
    bool rose_throw = false;
    int rose_throw_time = 20, rose_throw_timer = 20;  // frames between two roses
    bool rose_throw_full_width = false;
    double roses_land_at = 300;  // on the stage's floor: below the view's top
    FIELDS(audience_active, audience_show, audience_hide, audience_hide_slow, audience_bounce, audience_bounce_stop, audience_pause, base_y_pos, target_y_pos,
           base_x_scale, base_y_scale, blend_mode, siner, siner_speed, rose_throw, rose_throw_time, rose_throw_timer, rose_throw_full_width, roses_land_at)

    void create() override;
    void step() override;
    void draw() override;

private:
    void sink(int frames);
    void jump_up();
    void throw_rose() const;
    void draw_figure(Sprite, double frame, double x, double y) const;
};

void c_show_audience(Ref<obj_ch3_audience>, bool shown);  // in a scene: the crowd rises and moves, or sinks and stands still
