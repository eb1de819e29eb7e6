// The filter of a television that shows a board: scan lines, chromatic aberration, a vignette, and grey areas where photos were taken.
//
// obj_board_controller has it, and so has a closet (board/closet_screens.hpp). A room without either needs a screen of its own:
//
//     make<obj_board_screen>(64, 96, [](obj_board_screen& it) { it.screenwidth = 512, it.screenheight = 160; });
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

struct ScreenPicture {
    bool drawcrt = true;             // false: the board is shown without the filter
    int crt_glitch = 0;              // frames for which the picture still jumps
    double crt_glitchstrength = 10;  // a higher value makes it jump less
    double chromStrength = 0.5;      // strength of the chromatic aberration
    double crttimer = 0;

    // Redraws through the filter all that was drawn so far in this rectangle of the room.
    void filter(double left, double top, int width, int height);

private:
    void grey_photographed_areas();
    draw::Surface frame_copy, filtered;
};

struct obj_board_screen : Object<obj_board_screen>, ScreenPicture {
    int screenwidth = 128, screenheight = 128;
    FIELDS(screenwidth, screenheight, drawcrt, crt_glitch, crt_glitchstrength, chromStrength)

    obj_board_screen() { depth = layer::behind_all_boxes - 50; }
    void draw() override { filter(x, y, screenwidth, screenheight); }
};
