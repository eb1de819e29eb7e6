// A heap of dust across the way. At first, examining it starts a scene. Once the story has passed this scene, it is an ordinary heap.
#pragma once

#include "scenes/couch/dustpile.hpp"

struct obj_ch3_BTB_dustpile : Object<obj_ch3_BTB_dustpile, obj_dustpile> {
    int max_plot = 0;       // value of global::plot from which it only bursts
    bool examined = false;  // for the scene that waits for it
    FIELDS(max_plot, examined)

    void step() override;
    void addressed() override;
    void destroyed() override;
    void open_way();  // removes its wall

private:
    void scatter();
    bool is_leaned_on();
    friend Ref<obj_ch3_BTB_dustpile> put_dust_pile(double x, double y, int max_plot);
    Ref<> wall;
    int leaned_for = 0;               // frames
    Ref<obj_trigger_interact> touch;  // the wall answers like the pile
};
Ref<obj_ch3_BTB_dustpile> put_dust_pile(double x, double y, int max_plot);
