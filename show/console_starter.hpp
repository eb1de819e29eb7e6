// A game console's start-up on the television of tv_room.hpp: coloured screens, the board's title with stars, and a search for a controller.
//
//     const Ref<obj_swordroute_consolestarter> starter = make<obj_swordroute_consolestarter>();
//     starter->standalone = 2;   starter->con = starter->starting;        for the title screen: it stops when the title is visible
//     ...
//     if (starter->con == starter->asks) starter->answer(has_controller);    then it goes on until it is `over`
#pragma once

#include "engine/object.hpp"

struct obj_swordroute_consolestarter : Object<obj_swordroute_consolestarter> {
    enum { starting = 10, parked, asks, refuses, connects, over };
    int standalone = 0;  // 1: the screens alone, 2: until the title
    int con = 0;
    int timer = 0;  // frames in this state
    bool draw_blue = false, draw_green = false, draw_green_intro = false, drawlogo = false;
    bool drawboxcolor = false;  // the whole screen in `drawcolor`
    Colour drawcolor = colour::black, logocolor = colour::white;
    double boxy = 0;  // 0 to 1: how far the green band is open
    bool createstars = false;
    FIELDS(standalone, con, timer, draw_blue, draw_green, draw_green_intro, drawlogo, drawboxcolor, drawcolor, logocolor, boxy, createstars)

    obj_swordroute_consolestarter();
    void step() override;
    void draw() override;
    void clean_up() override;  // destroys its stars
    void answer(bool has_controller);
    Colour glow() const;  // colour of its light in the room

private:
    void look_for_controller();
    void draw_prompt() const;
    void draw_static() const;
    void draw_blocks() const;
    bool has_refused = false;
    void start_up();
    void make_star() const;
    double crttimer = 0;
};
