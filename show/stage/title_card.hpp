// The show's title: four pieces pop in on the beats of its jingle, and with each piece the lights around it go on.
//
//     c_title_card();              a scene shows it, and goes on when it is over
//
//     const Ref<obj_darud_tv_time> card = make<obj_darud_tv_time>();
//     card->show_text = true;      is_active follows in its next step and is false again when it is over
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"
#include "text/box_frame.hpp"

void c_title_card(double depth = layer::cards);

struct obj_darud_tv_time : Object<obj_darud_tv_time> {
    bool show_text = false, is_active = false;
    enum State { waiting = 0, counting = 5, popping = 10, complete = 20, resting = 21, over = 22 };
    int con = waiting;
    double text_timer = 0;
    std::size_t timestamp_index = 0;
    double tv_pitch = 1;  // of the jingle; the animation keeps pace with it
    int tv_max = 0;       // visible pieces
    int lights_max = 4;   // parts of the lights that are still dark
    double lights_anim = 0, lights_anim_speed = 0.2;
    BoxFrame box;
    bool intro_mode = false;  // half as large and without a box: the program's start
    FIELDS(show_text, is_active, con, text_timer, tv_pitch, tv_max, lights_max, intro_mode)

    void create() override;
    void step() override;
    void alarm0() override { con++; }
    void draw() override;

private:
    double x_pos = 0, y_pos = 0, room_scale = 1;
    std::array<double, 4> size{};  // of the pieces
    void draw_lights();
};
