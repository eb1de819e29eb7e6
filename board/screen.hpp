// What a console's television does to the board in its glass: scan lines, colours that part, dark corners; and grey where a photo was taken.
//
// A board's room has this in its controller. Any other room that shows a board puts a screen around it:
//
//     make<obj_board_screen>(64, 96, [](obj_board_screen& it) { it.screenwidth = 512, it.screenheight = 160; });
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

struct ScreenPicture {
    bool drawcrt = true;             // false: the board as it is
    int crt_glitch = 0;              // frames in which the picture jumps
    double crt_glitchstrength = 10;  // more is less
    double chromStrength = 0.5;      // how far the colours part
    double crttimer = 0;

    // All that was drawn so far between these sides, in the room's pixels, is drawn anew.
    void filter(double left, double top, int width, int height);

private:
    void drain_photos();
    draw::Surface seen, shown;
};

struct obj_board_screen : Object<obj_board_screen>, ScreenPicture {
    int screenwidth = 128, screenheight = 128;
    FIELDS(screenwidth, screenheight, drawcrt, crt_glitch, crt_glitchstrength, chromStrength)

    obj_board_screen() { depth = layer::behind_all_boxes - 50; }
    void draw() override { filter(x, y, screenwidth, screenheight); }
};
