// Arithmetic that the game does again and again.
#pragma once

#include <string>
#include <vector>

#include "engine/engine.hpp"

// --- Step by step ------------------------------------------------------------------------------------------------

double scr_approach(double value, double target, double step);  // never past the target
double scr_movetowards(double value, double target, double step);
double scr_approach_curve(double value, double target, double divisor);  // fast when far away, at least 0.1 a call
double clamp01(double value);
double lerp_clamped(double from, double to, double share);
double clamp_gradual(double value, double low, double high, double step);  // walks back into the range
bool between(double value = 50, double low = 0, double high = 99999);      // the ends don't count
double scr_directOverTime(double from, double to, double step);

// --- From one range into another -----------------------------------------------------------------------------------

double inverselerp(double from, double to, double value);
inline double scr_inverselerp(double from, double to, double value) { return inverselerp(from, to, value); }
double scr_remapvalue(double in_from, double in_to, double value, double out_from, double out_to);
double remap(double in_from, double in_to, double out_from, double out_to, double value);
double remap_clamped(double in_from, double in_to, double out_from, double out_to, double value);

// --- Round and round: each treats the ends of its range differently -------------------------------------------------

double scr_wrap(double value, double low, double high);      // 0..360: 360 stays 360
double scr_wrap_new(double value, double low, double high);  // whole numbers 0..3: 4 becomes 0
double scr_loop(double value, double length);                // 0..length: length becomes 0
double scr_loop_ext(double value, double low, double high);
double scr_pingpong(double value, double length);  // up and down again
double scr_pingpong_ext(double value, double low, double high);

double round_to_multiple(double value, double step);
double ceil_to_multiple(double value, double step);
double floor_to_multiple(double value, double step);
double scr_even(double value);  // the nearest even number: drawn pixels are two wide

// --- Chance and waves ------------------------------------------------------------------------------------------------

int randomsign();
template <class T>
struct Weighted {
    T value;
    double weight;
};
template <class T>
T scr_weighted_choice(std::initializer_list<Weighted<T>> choices) {
    double sum = 0;
    for (const Weighted<T>& choice : choices) sum += std::max(0.0, choice.weight);
    double left = chance::below(sum);
    for (const Weighted<T>& choice : choices)
        if (choice.weight > 0 && (left -= choice.weight) < 0) return choice.value;
    return choices.begin()->value;
}
double scr_wave(double from, double to, double period, double phase);  // period in seconds

// --- Falling: gravity in pixels a frame each frame -------------------------------------------------------------------

double scr_getfalltime(double gravity, double distance);
double scr_getfalldistance(double gravity, double time);
double scr_getfallgravity(double distance, double time);
double scr_getvelocity_fromtime(double gravity, double time);
double scr_getvelocity_fromdistance(double gravity, double distance);
double scr_gettime_fromvelocity(double gravity, double speed);
double scr_getdistance_fromvelocity(double gravity, double speed);
double scr_getjumpspeed(double gravity, double height);
double scr_getjumphspeed(const Instance& jumper, double gravity, double height, double dx, double land_y);

// --- Lists -----------------------------------------------------------------------------------------------------------

template <class T>
std::vector<T> scr_array_sort(std::vector<T> list, bool ascending) {
    std::stable_sort(list.begin(), list.end(), [ascending](const T& a, const T& b) { return ascending ? a < b : b < a; });
    return list;
}
// The entry with this number, or the nearest one that there is: a flag's value comes from a save, and can be anything.
template <class List>
auto& nearest_entry(List& list, double number) {
    return list[static_cast<std::size_t>(std::clamp(number, 0.0, static_cast<double>(std::size(list) - 1)))];
}
void scr_sort_by_distance(double x, double y, std::vector<Ref<>>& list, bool ascending);

// --- View and colours ------------------------------------------------------------------------------------------------

inline double camerax() { return world::view().x; }
inline double cameray() { return world::view().y; }
inline double camerawidth() { return world::view().width; }
inline double cameraheight() { return world::view().height; }

constexpr Colour hexcolor(unsigned value) { return (value & 255) << 16 | (value & 0xff00) | (value >> 16 & 255); }  // 0xRRGGBB
std::string dec_to_hex(int value, int digits = 1);
Colour scr_make_color_hsv(double hue, double saturation, double value);  // 0..255 each; the hue goes round
Colour merge_colour(Colour from, Colour to, double share);
