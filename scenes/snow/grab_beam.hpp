// The knight's arm grows, and from beyond the picture's edge light streams into its hand: what it wants comes to it.
#pragma once

#include "engine/object.hpp"

struct obj_ch3_PTB02_hollowknave_pull_test : Object<obj_ch3_PTB02_hollowknave_pull_test> {
    Ref<> knight;  // in a picture without that arm
    double triheight = 0;
    double handframe = 0;
    FIELDS(triheight, handframe)

    void create() override;
    void draw() override;
    void let_go();  // and it is gone

private:
    int timer = 0;
    bool holds = false;
    void stream(double hand_x, double hand_y);
};

Ref<obj_ch3_PTB02_hollowknave_pull_test> reach_out(Ref<> knight);
