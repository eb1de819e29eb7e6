// The photo that throws axes.
#pragma once

#include "battle/bullets/bullets.hpp"
#include "core/sequence.hpp"

struct obj_zavuvo_photo_attack : Object<obj_zavuvo_photo_attack, obj_bulletparent> {
    static constexpr double pattern = 77;

    obj_zavuvo_photo_attack();
    void create() override;
    void step() override;
    void draw() override;

    void DoFlip(int image = -1);  // -1: it keeps its image
    void fall();                  // called when the photo that rotates until the end of the turn is taken
    bool has_fallen() const { return falls; }

private:
    static constexpr int flip_time = 8;  // frames
    Sequence slide_in();
    Sequence life;
    int clock = 0, next_image = -1;
    double flip = 1, angle_before = 0, tilt = 0;
    bool falls = false;
};
