// The kitchen before the game: the big screen shows the show's logo, and later the lessons.
//
//     kitchen->con = 0;           the television comes on
//     lessons->open(lesson::jump);
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

struct obj_dw_chef_screen : Object<obj_dw_chef_screen> {
    int con = -1;              // below 0: hidden
    bool food_screen = false;  // shows food and cutlery behind the logo
    double logo_pos_y = 40, target_logo_pos_y = 40;
    FIELDS(con, food_screen, logo_pos_y, target_logo_pos_y)

    obj_dw_chef_screen() { depth = layer::behind_everybody; }
    void draw() override;

private:
    double crttimer = 0, star_anim = 0, bg_speed = 0, bg_speed_y = 0, food_anim = 0;
    std::array<double, 2> food_x_pos{0, 1420};
    void draw_food();
};

// The empty kitchen. Its screen shows a countdown, and then a bar that runs out.
struct obj_dw_chef_screen_empty : Object<obj_dw_chef_screen_empty> {
    int con = 0;
    bool countdown = false, countdown_finished = false;
    int countdown_timer = 0, countdown_text = 3;
    double _progress = 1;
    FIELDS(con, countdown, countdown_timer, countdown_text, countdown_finished, _progress)

    obj_dw_chef_screen_empty() { depth = layer::behind_everybody; }
    void start_countdown() { countdown = true; }
    void set_progress(double share) { _progress = share; }
    void draw() override;

private:
    double crttimer = 0;
    void draw_clock() const;
    void count_down();
};

namespace lesson {
enum Lesson { catch_food, throw_food, jump };
}

// The big screen grows until it fills the view, and shows a lesson: a short animation that repeats.
struct obj_dw_chef_lessons : Object<obj_dw_chef_lessons> {
    double screen_scale = 2, target_scale = 2;
    double tut_xscale = 0, tut_yscale = 0;
    FIELDS(screen_scale, target_scale, tut_xscale, tut_yscale)

    obj_dw_chef_lessons() { depth = layer::bubbles; }
    void create() override { target_scale = 14; }
    void draw() override;
    void open(lesson::Lesson);
    void close();

private:
    lesson::Lesson shown = lesson::catch_food;
    int time = 0;
    double crttimer = 0, star_anim = 0;
    draw::Surface picture;
    void draw_lesson();
};
