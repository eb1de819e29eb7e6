// Covers the glass of a television that is off. After `turnon = true` it opens like an old tube, and is destroyed.
//
//     const Ref<obj_puzzlecloset_tvturnon> dark = make<obj_puzzlecloset_tvturnon>(524, 32);
//     dark->width = 384, dark->height = 256;
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_puzzlecloset_tvturnon : Object<obj_puzzlecloset_tvturnon> {
    double width = 128, height = 160;  // pixels
    bool turnon = false;
    double timer = 1;  // 1 to 0: how much of the glass is covered
    FIELDS(width, height, turnon, timer)

    obj_puzzlecloset_tvturnon() { depth = layer::before_the_glass + 9; }
    void step() override;
    void draw() override;

private:
    bool opens = false;
};
void sound_of_screens(Ref<> caller, double low = 0.2, double high = 0.4);  // static when screens are switched on: volumes of its two tones
