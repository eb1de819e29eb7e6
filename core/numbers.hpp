// Common arithmetic.
#pragma once

#include <string>
#include <vector>

#include "engine/engine.hpp"

// --- Step by step ------------------------------------------------------------------------------------------------

double scr_approach(double value, double target, double step);  // never past the target
double scr_movetowards(double value, double target, double step);
double scr_approach_curve(double value, double target, double divisor);  // faster when far away, at least 0.1 per call
double clamp01(double value);
bool between(double value = 50, double low = 0, double high = 99999);  // excludes both ends

// --- From one range into another -----------------------------------------------------------------------------------

double inverselerp(double from, double to, double value);
double scr_remapvalue(double in_from, double in_to, double value, double out_from, double out_to);
double remap(double in_from, double in_to, double out_from, double out_to, double value);
double remap_clamped(double in_from, double in_to, double out_from, double out_to, double value);

// --- Wrapping around: each function treats the ends of its range differently ----------------------------------------

double scr_wrap(double value, double low, double high);      // 0..360: 360 stays 360
double scr_wrap_new(double value, double low, double high);  // whole numbers 0..3: 4 becomes 0
double scr_loop(double value, double length);                // 0..length: length becomes 0, but -length becomes length
double scr_loop_ext(double value, double low, double high);
double scr_pingpong(double value, double length);  // 0..length and back
double scr_pingpong_ext(double value, double low, double high);

double round_to_multiple(double value, double step);
double scr_even(double value);  // the nearest even number: drawn pixels are two wide

// --- Chance ----------------------------------------------------------------------------------------------------------

int randomsign();

// --- Lists -----------------------------------------------------------------------------------------------------------

// The entry at this index, clamped to the list: a flag's value comes from a save file, and can be anything.
template <class List>
auto& nearest_entry(List& list, double number) {
    return list[static_cast<std::size_t>(std::clamp(number, 0.0, static_cast<double>(std::size(list) - 1)))];
}

// --- Colours ---------------------------------------------------------------------------------------------------------

constexpr Colour hexcolor(unsigned value) { return (value & 255) << 16 | (value & 0xff00) | (value >> 16 & 255); }  // 0xRRGGBB
Colour scr_make_color_hsv(double hue, double saturation, double value);                                             // 0..255 each; the hue wraps around
Colour merge_colour(Colour from, Colour to, double share);
