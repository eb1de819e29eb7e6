// What makes a dojo a place for fights: a disco ball, coloured light, boomboxes. While the enemies attack the ball is pulled up.
#pragma once

#include "gfx/markers.hpp"

struct obj_dojofx : Object<obj_dojofx> {
    Ref<obj_marker> ball, ballback;
    void create() override;
    void step() override;
    void draw() override;

private:
    int siner = 0;
    double rises = 0;  // pixels a frame
    Colour light = colour::white;
};
