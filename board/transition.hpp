// Black tiles close over the board from its edges, and open from its middle.
#pragma once

#include <array>

#include "board/layers.hpp"
#include "engine/object.hpp"

struct obj_board_transition : Object<obj_board_transition> {
    enum { begins, closes, holds, opens, over };
    int con = begins;
    int timer = 0;
    int transitionspeed = 3;        // frames per ring
    int pausetime = 15;             // frames all black
    int tilescovered = 0;           // the current ring; 0: the outermost. With a speed of 1 begin at -1, else this ring is skipped
    bool prefill = false;           // all black from the start
    bool interactResetter = false;  // frees the player at its end
    FIELDS(con, timer, transitionspeed, pausetime, tilescovered, prefill, interactResetter)

    obj_board_transition() { depth = layer::board_warp; }
    void create() override;
    void step() override;
    void draw() override;

private:
    static constexpr int width = 24, height = 16, rings = 8;
    void fill_ring();
    void clear_middle();
    void dim_glow() const;
    Colour glow = colour::black;                         // the dark room's light at night, when the transition began
    std::array<std::array<bool, width>, height> tile{};  // [row][column]
};
