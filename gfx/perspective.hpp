// Depth in a flat room: what is farther away is smaller and nearer to a vanishing point. At a depth of `focal` everything
// keeps its place and size.
#pragma once

#include "core/vectors.hpp"

// Where a point is seen; z of the result is its scale.
Vector3 scr_perspective_scale_ext(double x, double y, double z, double vanish_x, double vanish_y, double focal = 100);
// The same, and puts the instance behind what is nearer. The scale can be limited; the place is that of the full one.
Vector3 scr_perspective_scale_depth(Ref<>, double x, double y, double z, double vanish_x, double vanish_y, double focal, double base_depth,
                                    double depth_factor = 10, double max_scale = 1);
void draw_self_perspective_scale(Ref<>, const Vector3& seen);

// The instance's picture as its shadow on the floor, thrown by a light at the vanishing point.
void scr_perspective_shadow_ext(Ref<>, double light_x, double light_y, double floor_y = 0, Colour = colour::black, double focal = 100);
// Only its far edge moves. The floor is counted from its feet, unless it is a place in the room.
void scr_perspective_shadow_alt(Ref<>, double light_x, double light_y, double floor = 0, bool in_room = false, Colour = colour::black, double focal = 100);
