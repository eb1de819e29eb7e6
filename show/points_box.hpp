// A box that shows the POINTs while they are counted up.
#pragma once

#include "engine/object.hpp"

struct obj_dw_points_fake_ui : Object<obj_dw_points_fake_ui> {
    double amount_display = 0;
    bool increase_points = false;
    double xx = 0, yy = 0;  // its upper left corner
    FIELDS(amount_display, increase_points, xx, yy)

    void create() override;
    void add_points(int n = 10);  // they are added at once; the box still shows the old sum
    void show_point_increase();
    void alarm0() override { destroy(); }
    void step() override;
    void draw() override;

private:
    int jewel = 0;
};
