// The dark of the couch area, with a circle of light that follows the player.
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_circlezoom : Object<obj_circlezoom> {
    enum { fixed = 2, following = 3 };
    int type = following;
    double radius = 200;
    int siner = 0;
    bool placed = false;
    FIELDS(type, radius, siner)

    obj_circlezoom() { depth = layer::behind_all_boxes; }
    void end_step() override;
    void draw() override;

private:
    void follow_player();
    void darken();
    draw::Surface surf;  // the dark, as large as the room
};
