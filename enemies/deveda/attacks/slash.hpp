// A slash through its position, across the whole box. It lasts for 8 frames and hurts all heroes. The attack that makes it shows the line before.
#pragma once

#include "enemies/deveda/attacks/stand_in.hpp"

struct obj_hollowknave_slash : Object<obj_hollowknave_slash, obj_bulletparent> {
    double width = 8;  // pixels to each side
    FIELDS(width)

    obj_hollowknave_slash() { visible = false; }
    void step() override;
    void draw_line() const;  // called by the attack, which limits where it is visible

private:
    int timer = 0;
};

namespace knight {
// Adds small boxes along a line, for will_hurt().
void add_line(std::vector<Instance::Box>& to, double x, double y, double way);
void add_blade(std::vector<Instance::Box>& to, double x, double y, double way, double half_long);
void add_boxes(std::vector<Instance::Box>& to, double x, double y, double way, double half_long, double apart, double half_a_box);
}  // namespace knight

// A soul that has been cut in two. It hardly moves any more, and is hurt a moment later.
class SlicedSoul {
public:
    bool is_cut() const { return cut_now; }
    void cut(double line_y);
    void hold();  // call it in each end step
    void let_go();
    void draw(double opacity = 1) const;

private:
    bool cut_now = false;
    int slice = 0;
    double x = 0, y = 0;
};

// A growing disc of light: dark in its centre, coloured at its rim.
struct obj_deveda_circle : Object<obj_deveda_circle, obj_bulletparent> {
    double circle_size = 0, size_goal = 960, growth = 40;  // pixels; pixels per frame
    double r = 128, g = 0, b = 0, g_goal = 0, b_goal = 0;
    double fade_time = 28;  // frames in which `g` or `b` falls from 255 to 0
    bool draw_in_box = true;
    bool stays = false;  // true: until `master` is destroyed
    Ref<> master;
    FIELDS(circle_size, size_goal, growth, r, g, b, draw_in_box)

    obj_deveda_circle();
    void step() override;
    void draw() override;
};
