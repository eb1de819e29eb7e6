// The decoration of a dojo: a disco ball, coloured light, and boomboxes. The ball is pulled up while the enemies attack.
#pragma once

#include "gfx/markers.hpp"

struct obj_dojofx : Object<obj_dojofx> {
    Ref<obj_marker> ball, ballback;
    void create() override;
    void step() override;
    void draw() override;

private:
    int siner = 0;
    double ball_speed = 0;  // pixels per frame
    Colour light = colour::white;
};
