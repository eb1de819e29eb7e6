/*
 * Moves, maps and wraps numbers, and mixes colours. The stepping functions end in scr_approach,
 * the remapping ones in inverselerp, and scr_pingpong and the _ext forms in scr_loop. A range
 * without length is caught before it can become a divisor.
 */
#include "core/numbers.hpp"

double scr_approach(double value, double target, double step) { return value < target ? std::min(value + step, target) : std::max(value - step, target); }
double scr_movetowards(double value, double target, double step) { return scr_approach(value, target, step); }
// With divisor 10, the way from 0 to 100 goes over 10, 19 and 27.1. The minimum of 0.1 lets it
// arrive instead of only coming closer.
double scr_approach_curve(double value, double target, double divisor) {
    return scr_approach(value, target, std::max(0.1, std::abs(target - value) / divisor));
}
double clamp01(double value) { return std::clamp(value, 0.0, 1.0); }

bool between(double value, double low, double high) { return low < value && value < high; }

// Not clamped: a value outside the range gives less than 0 or more than 1. The 0 for equal ends
// makes remap return out_from.
double inverselerp(double from, double to, double value) { return same(from, to) ? 0 : (value - from) / (to - from); }
double scr_remapvalue(double in_from, double in_to, double value, double out_from, double out_to) { return remap(in_from, in_to, out_from, out_to, value); }
double remap(double in_from, double in_to, double out_from, double out_to, double value) {
    return out_from + (out_to - out_from) * inverselerp(in_from, in_to, value);
}
double remap_clamped(double in_from, double in_to, double out_from, double out_to, double value) {
    // The output range may run downwards, but std::clamp needs the lower bound first.
    return std::clamp(remap(in_from, in_to, out_from, out_to, value), std::min(out_from, out_to), std::max(out_from, out_to));
}

double scr_wrap(double value, double low, double high) {
    if (high <= low) {
        note("wrap error, min higher than max!");
        return value;
    }
    if (!std::isfinite(value)) return low;
    const double length = high - low;
    // Adds as many whole lengths as it takes: -370 in 0..360 gets two and becomes 350.
    if (value < low) value += std::ceil((low - value) / length) * length;
    if (value > high) value -= std::ceil((value - high) / length) * length;
    return value;
}

double scr_wrap_new(double value, double low, double high) {
    if (!std::isfinite(value) || high < low) return low;
    if (same(value, std::round(value))) {  // whole numbers: both ends are values of their own
        // 0..3 has four places, so -1 becomes 3. Fractions wrap by high - low instead: 3.5 becomes
        // 0.5.
        const double places = high - low + 1;
        return value - std::floor((value - low) / places) * places;
    }
    if (value >= low && value <= high) return value;
    return same(low, high) ? value : value - std::floor((value - low) / (high - low)) * (high - low);
}

double scr_loop(double value, double length) {
    if (same(length, 0)) return value;
    if (!std::isfinite(value)) return 0;
    // std::fmod keeps the sign of the value: -30 with length 360 stays -30, and the added length
    // makes it 330.
    return std::fmod(value, length) + (value < 0 ? length : 0);
}
double scr_loop_ext(double value, double low, double high) { return same(low, high) ? value : low + scr_loop(value - low, high - low); }
double scr_pingpong(double value, double length) {
    if (same(length, 0)) return value;
    // There and back is one round of 2 * length: with length 10, 13 becomes 7.
    const double place = scr_loop(value, 2 * length);
    return place > length ? 2 * length - place : place;
}
double scr_pingpong_ext(double value, double low, double high) { return same(low, high) ? value : low + scr_pingpong(value - low, high - low); }

double round_to_multiple(double value, double step) { return same(step, 0) ? value : round_even(value / step) * step; }
double scr_even(double value) { return round_even(value / 2) * 2; }

int randomsign() { return chance::whole(0, 1) * 2 - 1; }

Colour scr_make_color_hsv(double hue, double saturation, double value) {
    const double sixth = (hue - 256 * std::floor(hue / 256)) / 255 * 6, s = std::clamp(saturation, 0.0, 255.0) / 255, v = std::clamp(value, 0.0, 255.0);
    const auto channel = [&](double n) {
        // Hue 85 is sixth 2: k is 1 for red, 5 for green and 3 for blue, so at full saturation
        // only green is left.
        const double k = std::fmod(n + sixth, 6);
        return static_cast<int>(std::lround(v - v * s * std::clamp(std::min(k, 4 - k), 0.0, 1.0)));
    };
    return rgb(channel(5), channel(3), channel(1));
}

// Mixes each channel alone, with red in the lowest byte. Only the result is limited, not the
// share: from 100 to 200, a share of 2 would give 300 and ends at 255.
Colour merge_colour(Colour from, Colour to, double share) {
    const auto channel = [&](int shift) {
        const double a = from >> shift & 255, b = to >> shift & 255;
        return static_cast<int>(std::lround(std::clamp(a + (b - a) * share, 0.0, 255.0)));
    };
    return rgb(channel(0), channel(8), channel(16));
}
