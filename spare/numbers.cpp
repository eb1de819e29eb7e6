/*
 * Small calculations on numbers, a sort by distance and a hexadecimal formatter. The fall
 * functions all rearrange the same two rules, distance = gravity * time² / 2 and speed = gravity *
 * time, so their results fit together. Only scr_wave depends on something besides its arguments,
 * the world's frame count.
 */
#include "spare/numbers.hpp"

#include <numbers>

double lerp_clamped(double from, double to, double share) { return from + (to - from) * clamp01(share); }

// The step stops at the edge of the range: with high 10 and step 5, 20 becomes 15, and 12 becomes
// 10 rather than 7. The sign of the step doesn't matter.
double clamp_gradual(double value, double low, double high, double step) {
    if (value < low) value = std::min(value + std::abs(step), low);
    if (value > high) value = std::max(value - std::abs(step), high);
    return value;
}

// Counts whole steps only: from 0 to 10 by 3 gives 3.
double scr_directOverTime(double from, double to, double step) { return same(step, 0) ? 0 : std::floor(std::abs(from - to) / step); }
// Rounds towards the greater value, also below zero: with step 5, 7 gives 10 and -7 gives -5. A
// step of 0 leaves the value alone instead of dividing by it.
double ceil_to_multiple(double value, double step) { return same(step, 0) ? value : std::ceil(value / step) * step; }
double floor_to_multiple(double value, double step) { return same(step, 0) ? value : std::floor(value / step) * step; }

double scr_wave(double from, double to, double period, double phase) {
    const double half = (to - from) / 2, seconds = static_cast<double>(world::frame()) / world::frames_per_second;
    // The phase is a share of the period. From 0 to 10 with phase 0.25, frame 0 gives 5 + 5 *
    // sin(90°) = 10. Calls with equal period and phase swing together, since they share the frame
    // count.
    return from + half + half * std::sin(2 * std::numbers::pi * (seconds + period * phase) / period);
}

// Gravity 0.5 and distance 100 give sqrt(400) = 20 frames. The sign of the distance is ignored, so
// upward distances work too.
double scr_getfalltime(double gravity, double distance) { return std::sqrt(2 * std::abs(distance) / gravity); }
double scr_getfalldistance(double gravity, double time) { return gravity * time * time / 2; }
double scr_getfallgravity(double distance, double time) { return 2 * distance / (time * time); }
double scr_getvelocity_fromtime(double gravity, double time) { return gravity * time; }
double scr_getvelocity_fromdistance(double gravity, double distance) { return std::sqrt(2 * gravity * distance); }
double scr_gettime_fromvelocity(double gravity, double speed) { return speed / gravity; }
double scr_getdistance_fromvelocity(double gravity, double speed) { return speed * speed / (2 * gravity); }
double scr_getjumpspeed(double gravity, double height) { return std::sqrt(2 * gravity * height); }

// Divides dx by the frames of the rise plus those of the fall from the top. With gravity 0.5,
// height 100 and landing at the starting y, that is 20 + 20 frames, so a dx of 80 needs 2 per
// frame. land_y must not lie above the top, or the second root is of a negative number.
double scr_getjumphspeed(const Instance& jumper, double gravity, double height, double dx, double land_y) {
    return dx / (std::sqrt(2 * height / gravity) + std::sqrt(2 * (land_y - (jumper.y - height)) / gravity));
}

void scr_sort_by_distance(double x, double y, std::vector<Ref<>>& list, bool ascending) {
    std::stable_sort(list.begin(), list.end(), [&](const Ref<>& a, const Ref<>& b) {
        const double to_a = distance(x, y, a->x, a->y), to_b = distance(x, y, b->x, b->y);
        return ascending ? to_a < to_b : to_b < to_a;
    });
}

// `digits` is a minimum width: 255 with 4 gives 00FF, and longer numbers aren't cut. Only 0 with 0
// digits gives an empty text.
std::string dec_to_hex(int value, int digits) { return digits == 0 && value == 0 ? "" : fmt::format("{:0{}X}", value, std::max(1, digits)); }
