// A thin rim of light along one side of a figure. The side is opposite to the offset, even if the figure is mirrored or rotated.
//
//     const Ref<obj_sprhighlight> rim = make<obj_sprhighlight>();
//     rim->target = rova;
//     rim->colour = rgb(255, 216, 100);
#pragma once

#include "engine/engine.hpp"

struct obj_sprhighlight : Object<obj_sprhighlight> {
    Ref<> target;
    double xoffset = 0, yoffset = 2;  // pixels; 2 down lights the upper edges
    double strength = 1;              // factor of the offset
    bool fixed_size = true;           // false: the offset grows with the figure's scale
    double min_size = 1;              // lower limit of that scale; a fixed size counts as 1
    bool match_depth = true;          // keeps its depth relative to the figure's
    double depth_offset = -1;         // relative to the figure
    bool outline_only = false;        // false: draws the figure, too
    bool mustbevisible = true;        // no rim while the figure is invisible
    bool auto_cleanup = true;         // destroyed when the figure is gone
    FIELDS(target, xoffset, yoffset, strength, fixed_size, min_size, match_depth, depth_offset, outline_only, mustbevisible, auto_cleanup)

    obj_sprhighlight() { colour = colour::grey; }
    void end_step() override;
    void draw() override;

private:
    draw::Point shift() const;
    draw::Surface picture;
    bool has_begun = false;
};
