// The stage after the host has taken over: its curtains, its floor and its podiums turn red together.
//
//     const Ref<obj_ch3_GSC07_bg> stage = make<obj_ch3_GSC07_bg>();
//     stage->con = obj_ch3_GSC07_bg::takes_picture;     in a frame without figures on the stage: the podiums are cut out of this picture
//     stage->turn_red(), stage->palette_index = 0.6;
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

// Draws the podiums again, in front of the figures behind them.
struct obj_ch3_GSC07_podiums : Object<obj_ch3_GSC07_podiums> {
    enum { in_a_row = 0, apart = 1 };
    int con = -1;  // 0 and more: they are drawn
    int mode = in_a_row;
    double palette_index = 0;
    Sprite podium_sprite;  // all three, cut out; its creator frees it
    FIELDS(con, mode, palette_index)

    obj_ch3_GSC07_podiums() { depth = layer::foreground + 1000; }
    void draw() override;
};

struct obj_ch3_GSC07_bg : Object<obj_ch3_GSC07_bg> {
    enum { as_it_is = -1, takes_picture = 1, is_red = 2 };
    int con = as_it_is;
    bool show_overlay = true;     // covers everything behind it with black
    double palette_index = 0;     // 0: the usual colours, 1: red
    bool color_changing = false;  // the red glows, between 0.8 and 1
    Ref<obj_ch3_GSC07_podiums> podium_vfx;
    FIELDS(con, show_overlay, palette_index, color_changing)

    obj_ch3_GSC07_bg();
    void turn_red();
    void draw() override;
    void clean_up() override;

private:
    Sprite podium_sprite;
    double red_siner = 0;
    void take_picture();
    void draw_stage() const;
};
