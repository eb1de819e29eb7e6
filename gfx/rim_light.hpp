// A thin rim of light along one side of a figure, as if a lamp stood there. It lies opposite to its shift, also on a mirrored or turned one.
//
//     const Ref<obj_sprhighlight> rim = make<obj_sprhighlight>();
//     rim->target = rova;
//     rim->colour = rgb(255, 216, 100);
#pragma once

#include "engine/engine.hpp"

struct obj_sprhighlight : Object<obj_sprhighlight> {
    Ref<> target;
    double xoffset = 0, yoffset = 2;  // pixels of the shift: 2 down lights the upper edges
    double strength = 1;              // times that
    bool fixed_size = true;           // else the shift grows with the figure,
    double min_size = 1;              // by at least this
    bool match_depth = true;          // it stays in front of the figure,
    double depth_offset = -1;         // by this
    bool outline_only = false;        // else it draws the figure, too
    bool mustbevisible = true;        // no rim without the figure
    bool auto_cleanup = true;         // gone with it
    FIELDS(target, xoffset, yoffset, strength, fixed_size, min_size, match_depth, depth_offset, outline_only, mustbevisible, auto_cleanup)

    obj_sprhighlight() { colour = colour::grey; }
    void end_step() override;
    void draw() override;

private:
    draw::Point shift() const;
    draw::Surface picture;
    bool has_begun = false;
};
