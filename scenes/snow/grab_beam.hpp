// The knight's arm grows, and light streams into its hand from the left edge of the view. Meanwhile, the scene sets `pulled` in Rovire's capsule, which
// moves her towards the knight.
#pragma once

#include "engine/object.hpp"

struct obj_ch3_PTB02_hollowknave_pull_test : Object<obj_ch3_PTB02_hollowknave_pull_test> {
    Ref<> knight;  // must show its sprite without that arm
    double triheight = 0;
    double handframe = 0;
    FIELDS(triheight, handframe)

    void create() override;
    void draw() override;
    void let_go();  // ends the light and destroys the arm

private:
    int timer = 0;
    bool holds = false;
    void stream(double hand_x, double hand_y);
};

Ref<obj_ch3_PTB02_hollowknave_pull_test> reach_out(Ref<> knight);
