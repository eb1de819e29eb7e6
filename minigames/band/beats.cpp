#include "minigames/band/beats.hpp"

#include <cmath>

// Tolerance for rounding errors in sums of beats.
static constexpr double hair = 1e-9;

template <class Rounding>
static double to_grid(double time, double bpm, double parts, double offset, Rounding rounded) {
    const double step = seconds_a_beat(bpm) / (parts <= 0 ? 1 : parts);
    return rounded((time - offset) / step) * step + offset;
}

double scr_round_to_beat(double time, double bpm, double parts, double offset) {
    return to_grid(time, bpm, parts, offset, [](double steps) { return std::round(steps); });
}
double scr_floor_to_beat(double time, double bpm, double parts, double offset) {
    return to_grid(time, bpm, parts, offset, [](double steps) { return std::floor(steps + hair); });
}
double scr_ceil_to_beat(double time, double bpm, double parts, double offset) {
    return to_grid(time, bpm, parts, offset, [](double steps) { return std::ceil(steps - hair); });
}
