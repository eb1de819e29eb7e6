// Perspective in a flat room: distant things are smaller and nearer to a vanishing point. At a depth of `focal`, place and size don't change.
#pragma once

#include "core/vectors.hpp"

// Projects a point. The result's z is its scale, except at a depth of `focal`: there it is still the depth.
Vector3 scr_perspective_scale_ext(double x, double y, double z, double vanish_x, double vanish_y, double focal = 100);
// Like scr_perspective_scale_ext, but also sets the instance's depth by its distance. max_scale limits the scale, not the position; 1: no limit.
Vector3 scr_perspective_scale_depth(Ref<>, double x, double y, double z, double vanish_x, double vanish_y, double focal, double base_depth,
                                    double depth_factor = 10, double max_scale = 1);
void draw_self_perspective_scale(Ref<>, const Vector3& projected);

// Draws the instance's shadow on the floor, cast by a light at the vanishing point.
void scr_perspective_shadow_ext(Ref<>, double light_x, double light_y, double floor_y = 0, Colour = colour::black, double focal = 100);
// Like scr_perspective_shadow_ext, but the near edge stays at the floor's y. `floor` is relative to the instance's feet, or with in_room to the room.
void scr_perspective_shadow_alt(Ref<>, double light_x, double light_y, double floor = 0, bool in_room = false, Colour = colour::black, double focal = 100);
