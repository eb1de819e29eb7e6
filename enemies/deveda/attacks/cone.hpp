// A cone of light from the knight's finger, in which stars fly. It pushes the box away and snaps shut.
#pragma once

#include "enemies/deveda/attacks/stand_in.hpp"

struct obj_fake_gt;

struct obj_deveda_pointing_cone : Object<obj_deveda_pointing_cone, obj_knight_figure> {
    static constexpr double widest = 60;  // degrees
    enum { points, opens, flashes, returns };
    int con = points;
    double angle_open = 0;  // degrees
    int endtimer = 120;     // frames left of the turn when the stars stop
    FIELDS(con, angle_open, endtimer)

    obj_deveda_pointing_cone();
    void begin(int stars_stop_at);
    void step() override;
    void draw() override;
    double tip_x() const { return x + 22; }
    double tip_y() const { return y + 56; }
    int next_wait();  // frames until the next splinter turns on the soul; they do it one by one, in groups of five

private:
    static constexpr int flash_for = 10;  // frames

    // cone.cpp
    void glide();
    void open_and_close();
    void release_stars();
    void push_box();

    // cone_light.cpp
    void draw_figure();
    void draw_aim();
    void draw_flash() const;
    void draw_light();
    void draw_stars(double left, double top);

    draw::Point from;
    double tween = 0, share = 0, box_x = 0, knockback = 0;
    int timerb = 0, timer = 0, waiting = 0, in_group = 0, echo_timer = 0, light_timer = 0;
    int spread = 0;  // the higher, the faster its afterimages fly away from it
    bool let_go = false;
    Ref<obj_fake_gt> trembling_box;
    draw::Surface light, stars;
    double background_x = 0, lines_x = 0;
};
