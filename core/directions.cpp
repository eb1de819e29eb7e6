/*
 * Turns angles the short way round and moves instances along circles and lines. angle_difference
 * is the base of all the turning functions. The moving functions work out a new place and write it
 * with setxy_v2. Of these, scr_rotatearoundpoint and the pivot functions that go through it also
 * change the direction.
 */
#include "core/directions.hpp"

namespace {
double sign(double value) { return value > 0 ? 1 : value < 0 ? -1 : 0; }
}  // namespace

double angle_difference(double to, double from) {
    // The inner fmod leaves -360..360, so adding 540 makes the value positive before the second
    // fmod. From 10 to 350: 340 + 540 = 880, 880 mod 360 = 160, 160 - 180 = -20.
    const double turn = std::fmod(std::fmod(to - from, 360) + 540, 360) - 180;
    // A half turn comes out as -180. The sign follows the order of the angles: from 0 to 180 gives
    // 180, from 180 to 0 gives -180.
    return same(turn, -180) && to > from ? 180 : turn;
}

double scr_rotatetowards(double angle, double target, double max_step) {
    const double turn = angle_difference(target, angle);
    // The last step returns the target itself, so the angle can jump by a full turn: 350 towards
    // 10 by at most 30 gives 10, not 370.
    return std::abs(turn) > max_step ? angle + sign(turn) * max_step : target;
}
double scr_angle_lerp(double from, double to, double share) { return from + share * angle_difference(to, from); }
double scr_anglechange(double angle, double target, double max_step) { return std::clamp(angle_difference(target, angle), -max_step, max_step); }

char scr_get_cardinal_direction(double angle) {
    if (!std::isfinite(angle)) return 'n';
    angle = scr_wrap(angle, 0, 360);
    return angle >= 225 && angle <= 315 ? 'd' : angle >= 135 && angle < 225 ? 'l' : angle >= 45 && angle < 135 ? 'u' : 'r';
}

int scr_facing_letter_to_number(std::string_view letter) {
    const std::size_t place = std::string_view("drul").find(letter);
    // find() also accepts longer pieces such as "ru", and the empty text at place 0, so the length
    // has to be checked too.
    return letter.size() == 1 && place != std::string_view::npos ? static_cast<int>(place) : -1;
}

void scr_orbitaroundpoint(Ref<> it, double x, double y, double angle) {
    Vector2 place = getxy(it);
    setxy_v2(it, scr_rotatevector_around(place, {x, y}, angle));
}
void scr_rotatearoundpoint(Ref<> it, double x, double y, double angle) {
    scr_orbitaroundpoint(it, x, y, angle);
    it->direction += angle;
}
void scr_pivotonpoint(Ref<> it, double picture_x, double picture_y, double angle) {
    // The arm from the sprite's origin to the picture point, turned by the current direction,
    // gives the pivot's place before the turn.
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
    // Without this, the last step would pass the point and the instance would swing around it.
    if (speed >= distance(it->x, it->y, x, y)) return setxy_v2(it, {x, y});
    scr_shiftforward(it, speed, direction_to(it->x, it->y, x, y));
}

// Returns how far the ray gets parallel to the line until it meets the line, or until its end if it is too short, points away or starts on the line.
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
