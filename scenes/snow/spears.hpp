// The police throws spears. The knight curls up and dodges them.
#pragma once

#include "core/sequence.hpp"
#include "enemies/deveda/figure.hpp"

struct obj_ch3_PTB02_hollowknave_speardodge_sequence : Object<obj_ch3_PTB02_hollowknave_speardodge_sequence> {
    Ref<obj_ch3_PTB02_hollowknave> knight;
    double from_x = 0;  // left end of the 160 pixels from which the spears come

    void step() override;
    void throw_so_many(int count) { volleys = throws(count); }  // `count`: volleys. Afterwards, the object is destroyed

private:
    Sequence volleys;
    int timer = 0;
    int rolls_for = -1;  // frames; -1: it hasn't curled up yet
    Sequence throws(int count);
    void throw_one() const;
};

void plant_spears(double from_x, double to_x);  // spears that stick in the snow
