/*
 * Implements the vector helpers: unit vectors, reading and setting an instance's position, and
 * rotation in degrees.
 */
#include "core/vectors.hpp"

Vector2 Vector2::normalized(double dx, double dy) {
    const double length = magnitude(dx, dy);
    // A zero vector has no direction and stays zero, which avoids dividing by zero; (3, 4) becomes
    // (0.6, 0.8).
    return length > 0 ? Vector2{dx / length, dy / length} : Vector2{};
}

Vector3 Vector3::normalized(double dx, double dy, double dz) {
    const double length = magnitude(dx, dy, dz);
    return length > 0 ? Vector3{dx / length, dy / length, dz / length} : Vector3{};
}

Vector2 getxy(Ref<> it) { return {it->x, it->y}; }

void setxy_v2(Ref<> it, const Vector2& v) {
    it->x = v.x;
    it->y = v.y;
}

Vector2 scr_rotatevector_xy(double x, double y, double angle) {
    const double c = cos_degrees(angle), s = sin_degrees(angle);
    // Turns counter-clockwise on a screen whose y axis points down: (1, 0) by 90 degrees gives (0,
    // -1).
    return {x * c + y * s, y * c - x * s};
}
Vector2& scr_rotatevector_around(Vector2& v, const Vector2& centre, double angle) {
    const Vector2 turned = scr_rotatevector_xy(v.x - centre.x, v.y - centre.y, angle);
    return v = {centre.x + turned.x, centre.y + turned.y};
}
