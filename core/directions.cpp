#include "core/directions.hpp"

#include <numbers>

namespace {
double sign(double value) { return value > 0 ? 1 : value < 0 ? -1 : 0; }
double degrees(double radians) { return radians * 180 / std::numbers::pi; }
}  // namespace

double angle_difference(double to, double from) {
    const double turn = std::fmod(std::fmod(to - from, 360) + 540, 360) - 180;
    return same(turn, -180) && to > from ? 180 : turn;
}

double scr_rotatetowards(double angle, double target, double max_step) {
    const double turn = angle_difference(target, angle);
    return std::abs(turn) > max_step ? angle + sign(turn) * max_step : target;
}
double scr_rotatetowards_unclamped(double angle, double target, double step) { return angle + sign(angle_difference(target, angle)) * step; }
double scr_rotatetowards_point(Ref<> it, double angle, double x, double y, double max_step) {
    return scr_rotatetowards_point_ext(angle, it->x, it->y, x, y, max_step);
}
double scr_rotatetowards_point_ext(double angle, double from_x, double from_y, double x, double y, double max_step) {
    return scr_rotatetowards(angle, direction_to(from_x, from_y, x, y), max_step);
}
double scr_angle_lerp(double from, double to, double share) { return from + share * angle_difference(to, from); }
double scr_anglechange(double angle, double target, double max_step) { return std::clamp(angle_difference(target, angle), -max_step, max_step); }
double scr_ease_towards_direction(double angle, double target, double max_step, double damping) {
    return std::clamp((1 - damping) * angle_difference(target, angle), -max_step, max_step);
}
void scr_ease_towards_direction_angle(Ref<> it, double target, double max_step, double damping) {
    it->angle += scr_ease_towards_direction(it->angle, target, max_step, damping);
}
void scr_ease_towards_direction_manual(Ref<> it, double target, double max_step, double damping) {
    it->direction += scr_ease_towards_direction(it->direction, target, max_step, damping);
}

double scr_directionsnap(double angle, int directions) {
    const double apart = 360.0 / std::max(1, directions);
    return std::fmod(angle + apart / 2, apart) - apart / 2;
}

double scr_reflect(double direction, double normal) {
    const double turn = angle_difference(normal, std::fmod(direction + 180, 360));
    return turn >= 90 || turn <= -90 ? direction : normal + turn;
}

char scr_get_cardinal_direction(double angle) {
    if (!std::isfinite(angle)) return 'n';
    angle = scr_wrap(angle, 0, 360);
    return angle >= 225 && angle <= 315 ? 'd' : angle >= 135 && angle < 225 ? 'l' : angle >= 45 && angle < 135 ? 'u' : 'r';
}

int scr_facing_letter_to_number(std::string_view letter) {
    const std::size_t place = std::string_view("drul").find(letter);
    return letter.size() == 1 && place != std::string_view::npos ? static_cast<int>(place) : -1;
}

double scr_getlaunchdirection(double speed, double distance, double gravity, double preference) {
    if (speed * speed / gravity <= distance) return 45;
    const double low = degrees(std::asin(distance * gravity / (speed * speed))) / 2;
    const bool high_arc = preference >= 1 || (preference > -1 && chance::whole(0, 1) == 1);
    return high_arc ? 90 - low : low;
}

void scr_orbitaroundpoint(Ref<> it, double x, double y, double angle) {
    Vector2 place = getxy(it);
    setxy_v2(it, scr_rotatevector_around(place, {x, y}, angle));
}
void scr_orbitaroundobject(Ref<> it, Ref<> centre, double angle) { scr_orbitaroundpoint(it, centre->x, centre->y, angle); }
void scr_rotatearoundpoint(Ref<> it, double x, double y, double angle) {
    scr_orbitaroundpoint(it, x, y, angle);
    it->direction += angle;
}
void scr_rotatearoundobject(Ref<> it, Ref<> centre, double angle) { scr_rotatearoundpoint(it, centre->x, centre->y, angle); }
void scr_pivotonpoint(Ref<> it, double picture_x, double picture_y, double angle) {
    const Vector2 arm = scr_rotatevector_xy(picture_x - draw::sprite_xorigin(it->sprite), picture_y - draw::sprite_yorigin(it->sprite), it->direction);
    scr_rotatearoundpoint(it, it->x + arm.x, it->y + arm.y, angle);
}
void scr_pivotoncenter(Ref<> it, double angle) { scr_pivotonpoint(it, it->width() / 2, it->height() / 2, angle); }
void scr_orbitaroundpoint_dx(Ref<> it, double x, double y, double radius, double angle) {
    setxy_v2(it, {x + x_towards(radius, angle), y + y_towards(radius, angle)});
}
void scr_fixedorbit(Ref<> it, double x, double y, double angle, double radius) { scr_orbitaroundpoint_dx(it, x, y, radius, angle); }
void scr_shiftforward(Ref<> it, double length, double direction) { scr_orbitaroundpoint_dx(it, it->x, it->y, length, direction); }

void scr_obj_movetowards_point(Ref<> it, double x, double y, double speed) {
    if (speed >= distance(it->x, it->y, x, y)) return setxy_v2(it, {x, y});
    scr_shiftforward(it, speed, direction_to(it->x, it->y, x, y));
}
void scr_obj_movetowards_obj(Ref<> it, Ref<> target, double speed, double dx, double dy) {
    scr_obj_movetowards_point(it, target->x + dx, target->y + dy, speed);
}

double scr_orbitx(double cx, double cy, double x, double y, double angle) { return cx + scr_rotatevector_xy(x - cx, y - cy, angle).x; }
double scr_orbity(double cx, double cy, double x, double y, double angle) { return cy + scr_rotatevector_xy(x - cx, y - cy, angle).y; }
double scr_spritecenter_x(Ref<> it) { return it->x + scr_rotatevector_xy(it->width() / 2, it->height(), it->angle).x; }
double scr_spritecenter_y(Ref<> it) { return it->y + scr_rotatevector_xy(it->width() / 2, it->height(), it->angle).y; }

double scr_lines_intersect(double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4, bool segments) {
    const Vector2 u{x2 - x1, y2 - y1}, v{x4 - x3, y4 - y3}, w{x1 - x3, y1 - y3};
    const double cross = v.y * u.x - v.x * u.y;
    if (same(cross, 0)) return 0;
    const double along_first = (v.x * w.y - v.y * w.x) / cross, along_second = (u.x * w.y - u.y * w.x) / cross;
    const auto inside = [](double share) { return share >= 0 && share <= 1; };
    return segments && (!inside(along_first) || !inside(along_second)) ? 0 : along_first;
}

// The ray's place where it crosses the line, or its end when it stops short, leads away or has begun on it.
static double intercept(double along, double across, double to_line) {
    const bool reaches = !same(across, 0) && same(sign(across), sign(to_line)) && std::abs(across) >= std::abs(to_line);
    return reaches ? along * to_line / across : along;
}
double scr_intercept_x(double x, double y, double length, double direction, double line_y) {
    return x + intercept(x_towards(length, direction), y_towards(length, direction), line_y - y);
}
double scr_intercept_y(double x, double y, double length, double direction, double line_x) {
    return y + intercept(y_towards(length, direction), x_towards(length, direction), line_x - x);
}

void draw_self_screenspace(const Instance& it, double dx, double dy) { draw::sprite(it.sprite, it.frame, screenx(it) + dx, screeny(it) + dy, it.look()); }
