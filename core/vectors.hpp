// Points and directions as values.
#pragma once

#include "engine/engine.hpp"

struct Vector2 {
    double x = 0, y = 0;

    void add(const Vector2& v) { x += v.x, y += v.y; }
    void scale(const Vector2& v) { x *= v.x, y *= v.y; }  // each axis by its own factor
    // The angle of the arrow from the origin to (dx, dy), so it takes the difference of two
    // positions, not the positions themselves.
    static double direction(double dx, double dy) { return direction_to(0, 0, dx, dy); }
    static double magnitude(double dx, double dy) { return std::hypot(dx, dy); }
    static Vector2 normalized(double dx, double dy);
};

struct Vector3 {
    double x = 0, y = 0, z = 0;

    void add(const Vector3& v) { x += v.x, y += v.y, z += v.z; }
    void scale(const Vector3& v) { x *= v.x, y *= v.y, z *= v.z; }
    // Looks along x and y and leaves z out.
    static double direction(double dx, double dy) { return direction_to(0, 0, dx, dy); }
    static double magnitude(double dx, double dy, double dz) { return std::hypot(dx, dy, dz); }
    static Vector3 normalized(double dx, double dy, double dz);
};

// Two opposite corners, not a corner and a size.
struct Rect {
    double x1 = 0, y1 = 0, x2 = 0, y2 = 0;
};

Vector2 getxy(Ref<>);
void setxy_v2(Ref<>, const Vector2&);
Vector2 scr_rotatevector_xy(double x, double y, double angle);
// Changes v itself and returns a reference to it, unlike scr_rotatevector_xy, which returns a new
// value.
Vector2& scr_rotatevector_around(Vector2&, const Vector2& centre, double angle);
