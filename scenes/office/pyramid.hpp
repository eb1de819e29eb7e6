// A pyramid of ten shadows on each other's shoulders.
#pragma once

#include <array>

#include "engine/engine.hpp"

struct obj_marker;

struct obj_shadow_pyramid : Object<obj_shadow_pyramid> {
    bool has_jumped = false;
    FIELDS(has_jumped)

    void create() override;  // its position is the upper left corner of the third row
    void step() override;    // keeps all shadows at their places relative to `x` and `y`, except during a jump
    void destroyed() override;
    void pose(Sprite, double pictures_a_frame, bool in_step = true);
    void come_forward(double to_depth);
    void jump();
    void tip_hats();  // one after the other, from below
    Ref<obj_marker> lowest_right() const { return figures[6]; }

private:
    std::array<Ref<obj_marker>, 10> figures;
    int jumps_for = 0;  // frames
};
