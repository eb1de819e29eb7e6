// Ranges, falls and lists. The game doesn't use these functions now (docs/frame.md).
#pragma once

#include "core/numbers.hpp"

double lerp_clamped(double from, double to, double share);
double clamp_gradual(double value, double low, double high, double step);  // moves a value outside the range back towards it by `step`
double scr_directOverTime(double from, double to, double step);
inline double scr_inverselerp(double from, double to, double value) { return inverselerp(from, to, value); }
double ceil_to_multiple(double value, double step);
double floor_to_multiple(double value, double step);

// Weights are relative and needn't add up to 1.
template <class T>
struct Weighted {
    T value;
    double weight;
};
// Draws a number below the sum and subtracts weights until it turns negative. With weights 1 and
// 3, a draw of 2.5 leaves 1.5 after the first and falls below 0 at the second, which is chosen.
template <class T>
T scr_weighted_choice(std::initializer_list<Weighted<T>> choices) {
    double sum = 0;
    // Negative weights count as 0 here, matching the test below that passes over them; otherwise
    // the sum and the subtractions would disagree.
    for (const Weighted<T>& choice : choices) sum += std::max(0.0, choice.weight);
    double left = chance::below(sum);
    for (const Weighted<T>& choice : choices)
        if (choice.weight > 0 && (left -= choice.weight) < 0) return choice.value;
    // Reached when no weight is positive, or if rounding leaves a remainder. The list must have at
    // least one entry.
    return choices.begin()->value;
}

double scr_wave(double from, double to, double period, double phase);  // period in seconds

// Physics of falling. Gravity is in pixels per frame, each frame.
double scr_getfalltime(double gravity, double distance);
double scr_getfalldistance(double gravity, double time);
// The gravity that covers the distance in the given time from rest: 100 pixels in 20 frames need
// 0.5.
double scr_getfallgravity(double distance, double time);
double scr_getvelocity_fromtime(double gravity, double time);
double scr_getvelocity_fromdistance(double gravity, double distance);
double scr_gettime_fromvelocity(double gravity, double speed);
double scr_getdistance_fromvelocity(double gravity, double speed);
double scr_getjumpspeed(double gravity, double height);
double scr_getjumphspeed(const Instance& jumper, double gravity, double height, double dx, double land_y);

// Works on its own copy of the list, so the caller must use the result. Equal elements keep their
// order in both directions, and T needs only `<`.
template <class T>
std::vector<T> scr_array_sort(std::vector<T> list, bool ascending) {
    std::stable_sort(list.begin(), list.end(), [ascending](const T& a, const T& b) { return ascending ? a < b : b < a; });
    return list;
}
// Unlike scr_array_sort this reorders the caller's list, and each reference in it must be valid
// because its position is read.
void scr_sort_by_distance(double x, double y, std::vector<Ref<>>& list, bool ascending);
std::string dec_to_hex(int value, int digits = 1);
