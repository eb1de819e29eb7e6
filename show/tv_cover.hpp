// Hides the glass of a television that is off, until its owner says `turnon = true`: then it opens as an old tube does, and is gone.
//
//     const Ref<obj_puzzlecloset_tvturnon> dark = make<obj_puzzlecloset_tvturnon>(524, 32);
//     dark->width = 384, dark->height = 256;
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_puzzlecloset_tvturnon : Object<obj_puzzlecloset_tvturnon> {
    double width = 128, height = 160;  // pixels
    bool turnon = false;
    double timer = 1;  // how much of it is left
    FIELDS(width, height, turnon, timer)

    obj_puzzlecloset_tvturnon() { depth = layer::before_the_glass + 9; }
    void step() override;
    void draw() override;

private:
    bool opens = false;
};
void sound_of_screens(Ref<> caller);  // static, as they go on
