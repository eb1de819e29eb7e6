// Directions in degrees, counter-clockwise from the right, with y growing downwards.
#pragma once

#include <cmath>
#include <numbers>

// Exact at multiples of 90 degrees, so that straight movement never drifts sideways.
inline double cos_degrees(double angle) {
    const double turn = std::fmod(angle, 360.0);
    if (std::fmod(turn, 90.0) < 0 || std::fmod(turn, 90.0) > 0) return std::cos(turn * std::numbers::pi / 180);
    const int quarter = (static_cast<int>(turn) / 90 + 4) % 4;
    return quarter == 0 ? 1 : quarter == 2 ? -1 : 0;
}
inline double sin_degrees(double angle) { return cos_degrees(angle - 90); }

// The x and y parts of a vector with this length and direction.
inline double x_towards(double length, double direction) { return length * cos_degrees(direction); }
inline double y_towards(double length, double direction) { return -length * sin_degrees(direction); }

inline double direction_to(double x1, double y1, double x2, double y2) {
    const double angle = std::atan2(y1 - y2, x2 - x1) * 180 / std::numbers::pi;
    return angle < 0 ? angle + 360 : angle;
}
inline double distance(double x1, double y1, double x2, double y2) { return std::hypot(x2 - x1, y2 - y1); }
