/*
 * Moves points towards or away from a vanishing point by the scale focal / depth: at twice the
 * focal depth, everything is half as far from that point. An instance is projected first and then
 * drawn with the resulting place and scale. The shadows project the corners of a sprite as points
 * on a floor and pass the four results to draw_sprite_pos_fixed_col.
 */
#include "gfx/perspective.hpp"

#include "core/numbers.hpp"
#include "gfx/quads.hpp"
#include "gfx/sprites.hpp"

static constexpr double no_depth = 0.000001;  // instead of 0, to divide by it

Vector3 scr_perspective_scale_ext(double x, double y, double z, double vanish_x, double vanish_y, double focal) {
    const double depth = same(z, 0) ? no_depth : z;
    // At a depth of focal the scale would be 1, so the place is right as it is. The z returned
    // here is the depth, such as 100, and must not be used as a scale.
    if (same(focal + depth, 0) || same(depth, focal)) return {x, y, z};
    const double scale = focal / depth;
    return {vanish_x + (x - vanish_x) * scale, vanish_y + (y - vanish_y) * scale, scale};
}

Vector3 scr_perspective_scale_depth(Ref<> it, double x, double y, double z, double vanish_x, double vanish_y, double focal, double base_depth,
                                    double depth_factor, double max_scale) {
    // At the viewer or behind, the instance keeps its old depth. With a positive focal the z
    // returned is 0 or negative, which makes draw_self_perspective_scale draw nothing.
    if (focal + z <= 0) return {x, y, same(focal + z, 0) ? 0 : focal / z};
    double depth = same(z, 0) ? no_depth : z;
    const double scale = focal / depth;
    // Must come after scale is computed, because the place keeps the full scale. With focal 100, z
    // 25 and a limit of 2, the place uses scale 4, while the returned scale is 2 and the
    // instance's depth is that of z 50.
    if (max_scale > 1 && scale > max_scale) depth = focal / max_scale;
    it->depth = base_depth + (depth - focal) * depth_factor;
    return {vanish_x + (x - vanish_x) * scale, vanish_y + (y - vanish_y) * scale, focal / depth};
}

void draw_self_perspective_scale(Ref<> it, const Vector3& projected) {
    if (projected.z <= 0) return;
    draw::sprite(it->sprite, it->frame, projected.x, projected.y, {it->xscale * projected.z, it->yscale * projected.z, it->angle, it->colour, it->alpha});
}

// --- Shadows -------------------------------------------------------------------------------------------------------------------

void scr_perspective_shadow_ext(Ref<> it, double light_x, double light_y, double floor_y, Colour colour, double focal) {
    // With focal 100, a top 50 above the floor gets a depth of 50 and lands twice as far from the
    // light. If it is more than focal above the floor, the depth is negative and the corner flips
    // to the other side of the light.
    const Vector2 top = scr_get_sprite_point(it, 0, 0, false), bottom = scr_get_sprite_point(it, 1, 1, false);
    // The higher a row of the picture is, the nearer to the viewer it lies on the floor.
    const auto on_floor = [&](double x, double y) { return scr_perspective_scale_ext(x, floor_y, focal + y - floor_y, light_x, light_y, focal); };
    const Vector3 far_left = on_floor(top.x, top.y), far_right = on_floor(bottom.x, top.y), near_right = on_floor(bottom.x, bottom.y),
                  near_left = on_floor(top.x, bottom.y);
    draw_sprite_pos_fixed_col(it->sprite, it->frame, far_left.x, far_left.y, far_right.x, far_right.y, near_right.x, near_right.y, near_left.x, near_left.y,
                              colour, 1);
}

void scr_perspective_shadow_alt(Ref<> it, double light_x, double light_y, double floor, bool in_room, Colour colour, double focal) {
    const Vector2 left = scr_get_sprite_point(it, 0, 1, false), right = scr_get_sprite_point(it, 1, 1, false);
    const double floor_y = in_room ? floor : left.y + floor;
    const double height = floor_y - scr_get_sprite_point(it, 0, 0, false).y;  // of its top above the floor
    const auto on_floor = [&](double x, double depth) { return scr_perspective_scale_ext(x, floor_y, depth, light_x, light_y, focal); };
    const Vector3 far_left = on_floor(left.x, focal - height), far_right = on_floor(right.x, focal - height);
    // Affects just the x of the near corners, since their y is floor_y. In the room it is 0, so
    // they are at a depth of focal and keep their own x.
    const double below = in_room ? 0 : it->height() - height;  // how far its feet are below the floor
    draw_sprite_pos_fixed_col(it->sprite, it->frame, far_left.x, far_left.y, far_right.x, far_right.y, on_floor(right.x, focal + below).x, floor_y,
                              on_floor(left.x, focal + below).x, floor_y, colour, 1);
}
