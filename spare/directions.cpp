/*
 * Angle and vector helpers in degrees. The functions for instances mostly fetch a position or
 * angle and hand it to a plain numeric version, so a change to the numeric one reaches both.
 */
#include "spare/directions.hpp"

#include <numbers>

// Takes the whole step even when less is left: from 0 towards 5 with step 20 the result is 20. An
// angle that already matches the target stays as it is.
double scr_rotatetowards_unclamped(double angle, double target, double step) {
    const double turn = angle_difference(target, angle);
    if (same(turn, 0)) return angle;
    return turn > 0 ? angle + step : angle - step;
}

double scr_rotatetowards_point(Ref<> it, double angle, double x, double y, double max_step) {
    return scr_rotatetowards_point_ext(angle, it->x, it->y, x, y, max_step);
}

double scr_rotatetowards_point_ext(double angle, double from_x, double from_y, double x, double y, double max_step) {
    return scr_rotatetowards(angle, direction_to(from_x, from_y, x, y), max_step);
}

double scr_ease_towards_direction(double angle, double target, double max_step, double damping) {
    // Turns by the undamped share of what is left, up to max_step. With damping 0.8 and max_step
    // 10, a gap of 90 gives 18, cut to 10, and a gap of 20 gives 4. max_step must not be negative,
    // or the limits of std::clamp are reversed.
    return std::clamp((1 - damping) * angle_difference(target, angle), -max_step, max_step);
}

// Turns the instance's `angle`; the manual version below does the same to its `direction`.
void scr_ease_towards_direction_angle(Ref<> it, double target, double max_step, double damping) {
    it->angle += scr_ease_towards_direction(it->angle, target, max_step, damping);
}

void scr_ease_towards_direction_manual(Ref<> it, double target, double max_step, double damping) {
    it->direction += scr_ease_towards_direction(it->direction, target, max_step, damping);
}

double scr_directionsnap(double angle, int directions) {
    const double apart = 360.0 / std::max(1, directions);
    // Adding half a gap and taking it off again centres the result around 0. With 8 directions the
    // gap is 45, and 50 gives 72.5, then 27.5, then 5. The sum must not be negative, since
    // std::fmod keeps the sign.
    return std::fmod(angle + apart / 2, apart) - apart / 2;
}

double scr_reflect(double direction, double normal) {
    // Compares the normal with the way back. Direction 225 onto a floor with normal 90: the way
    // back is 45, the turn 45, the result 135. A turn of 90 or more means it moves along the
    // surface or away from it, and it keeps its direction.
    const double turn = angle_difference(normal, std::fmod(direction + 180, 360));
    return turn >= 90 || turn <= -90 ? direction : normal + turn;
}

double scr_getlaunchdirection(double speed, double distance, double gravity, double preference) {
    // Beyond the longest reach, speed * speed / gravity, no angle arrives, so 45 is used, which
    // goes farthest.
    if (speed * speed / gravity <= distance) return 45;
    // Solves the range formula for level ground. Speed 10, gravity 1 and distance 50 give
    // asin(0.5) = 30, so the low arc is 15 and the high one 75; both land at the same place.
    const double low = std::asin(distance * gravity / (speed * speed)) * 180 / std::numbers::pi / 2;
    const bool high_arc = preference >= 1 || (preference > -1 && chance::whole(0, 1) == 1);
    return high_arc ? 90 - low : low;
}

void scr_orbitaroundobject(Ref<> it, Ref<> centre, double angle) { scr_orbitaroundpoint(it, centre->x, centre->y, angle); }
void scr_rotatearoundobject(Ref<> it, Ref<> centre, double angle) { scr_rotatearoundpoint(it, centre->x, centre->y, angle); }

void scr_obj_movetowards_obj(Ref<> it, Ref<> target, double speed, double dx, double dy) {
    scr_obj_movetowards_point(it, target->x + dx, target->y + dy, speed);
}

// Turns the offset from the centre and adds the centre again, so the distance to it stays the
// same.
double scr_orbitx(double cx, double cy, double x, double y, double angle) { return cx + scr_rotatevector_xy(x - cx, y - cy, angle).x; }
double scr_orbity(double cx, double cy, double x, double y, double angle) { return cy + scr_rotatevector_xy(x - cx, y - cy, angle).y; }
double scr_spritecenter_x(Ref<> it) { return it->x + scr_rotatevector_xy(it->width() / 2, it->height(), it->angle).x; }
double scr_spritecenter_y(Ref<> it) { return it->y + scr_rotatevector_xy(it->width() / 2, it->height(), it->angle).y; }

// Returns how far along the first line the crossing lies, as a share of its length: (0, 0)-(10, 0)
// and (5, -5)-(5, 5) give 0.5. Without `segments` the share can be below 0 or above 1. 0 stands
// for parallel lines and for a miss, but also for a crossing right at the first point.
double scr_lines_intersect(double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4, bool segments) {
    const Vector2 u{x2 - x1, y2 - y1}, v{x4 - x3, y4 - y3}, w{x1 - x3, y1 - y3};
    const double cross = v.y * u.x - v.x * u.y;
    // Parallel lines have a cross product of 0, by which the next line would divide.
    if (same(cross, 0)) return 0;
    const double along_first = (v.x * w.y - v.y * w.x) / cross, along_second = (u.x * w.y - u.y * w.x) / cross;
    const auto inside = [](double share) { return share >= 0 && share <= 1; };
    return segments && (!inside(along_first) || !inside(along_second)) ? 0 : along_first;
}

Vector2& screenvec2(Vector2& v) { return v = {screenx(v.x), screeny(v.y)}; }
void draw_self_screenspace(const Instance& it, double dx, double dy) { draw::sprite(it.sprite, it.frame, screenx(it) + dx, screeny(it) + dy, it.look()); }
// The new vector is complete before it is assigned, so y isn't worked out from an x that has
// already been turned.
Vector2& scr_rotatevector(Vector2& v, double angle) { return v = scr_rotatevector_xy(v.x, v.y, angle); }
double Vector2_distance(const Vector2& a, const Vector2& b) { return distance(a.x, a.y, b.x, b.y); }
double Vector2_direction(const Vector2& from, const Vector2& to) { return direction_to(from.x, from.y, to.x, to.y); }
Vector2 scr_dir_to_vector(double direction, double length) { return {x_towards(length, direction), y_towards(length, direction)}; }
