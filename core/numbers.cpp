#include "core/numbers.hpp"

#include <numbers>

double scr_approach(double value, double target, double step) { return value < target ? std::min(value + step, target) : std::max(value - step, target); }
double scr_movetowards(double value, double target, double step) { return value > target ? std::max(value - step, target) : std::min(value + step, target); }
double scr_approach_curve(double value, double target, double divisor) {
    return scr_approach(value, target, std::max(0.1, std::abs(target - value) / divisor));
}
double clamp01(double value) { return std::clamp(value, 0.0, 1.0); }
double lerp_clamped(double from, double to, double share) { return from + (to - from) * clamp01(share); }

double clamp_gradual(double value, double low, double high, double step) {
    if (value < low) value = std::min(value + std::abs(step), low);
    if (value > high) value = std::max(value - std::abs(step), high);
    return value;
}

bool between(double value, double low, double high) { return low < value && value < high; }
double scr_directOverTime(double from, double to, double step) { return same(step, 0) ? 0 : std::floor(std::abs(from - to) / step); }

double inverselerp(double from, double to, double value) { return same(from, to) ? 0 : (value - from) / (to - from); }
double scr_remapvalue(double in_from, double in_to, double value, double out_from, double out_to) { return remap(in_from, in_to, out_from, out_to, value); }
double remap(double in_from, double in_to, double out_from, double out_to, double value) {
    return out_from + (out_to - out_from) * inverselerp(in_from, in_to, value);
}
double remap_clamped(double in_from, double in_to, double out_from, double out_to, double value) {
    return std::clamp(remap(in_from, in_to, out_from, out_to, value), std::min(out_from, out_to), std::max(out_from, out_to));
}

double scr_wrap(double value, double low, double high) {
    if (high <= low) {
        note("wrap error, min higher than max!");
        return value;
    }
    if (!std::isfinite(value)) return low;
    const double length = high - low;
    if (value < low) value += std::ceil((low - value) / length) * length;
    if (value > high) value -= std::ceil((value - high) / length) * length;
    return value;
}

double scr_wrap_new(double value, double low, double high) {
    if (!std::isfinite(value) || high < low) return low;
    if (same(value, std::round(value))) {  // a ring of whole numbers, both ends its own place
        const double places = high - low + 1;
        return value - std::floor((value - low) / places) * places;
    }
    if (value >= low && value <= high) return value;
    return same(low, high) ? value : value - std::floor((value - low) / (high - low)) * (high - low);
}

double scr_loop(double value, double length) {
    if (same(length, 0)) return value;
    if (!std::isfinite(value)) return 0;
    return std::fmod(value, length) + (value < 0 ? length : 0);
}
double scr_loop_ext(double value, double low, double high) { return same(low, high) ? value : low + scr_loop(value - low, high - low); }
double scr_pingpong(double value, double length) {
    if (same(length, 0)) return value;
    const double place = scr_loop(value, 2 * length);
    return place > length ? 2 * length - place : place;
}
double scr_pingpong_ext(double value, double low, double high) { return same(low, high) ? value : low + scr_pingpong(value - low, high - low); }

double round_to_multiple(double value, double step) { return same(step, 0) ? value : round_even(value / step) * step; }
double ceil_to_multiple(double value, double step) { return same(step, 0) ? value : std::ceil(value / step) * step; }
double floor_to_multiple(double value, double step) { return same(step, 0) ? value : std::floor(value / step) * step; }
double scr_even(double value) { return round_even(value / 2) * 2; }

int randomsign() { return chance::whole(0, 1) * 2 - 1; }

double scr_wave(double from, double to, double period, double phase) {
    const double half = (to - from) / 2, seconds = static_cast<double>(world::frame()) / world::frames_per_second;
    return from + half + half * std::sin(2 * std::numbers::pi * (seconds + period * phase) / period);
}

double scr_getfalltime(double gravity, double distance) { return std::sqrt(2 * std::abs(distance) / gravity); }
double scr_getfalldistance(double gravity, double time) { return gravity * time * time / 2; }
double scr_getfallgravity(double distance, double time) { return 2 * distance / (time * time); }
double scr_getvelocity_fromtime(double gravity, double time) { return gravity * time; }
double scr_getvelocity_fromdistance(double gravity, double distance) { return std::sqrt(2 * gravity * distance); }
double scr_gettime_fromvelocity(double gravity, double speed) { return speed / gravity; }
double scr_getdistance_fromvelocity(double gravity, double speed) { return speed * speed / (2 * gravity); }
double scr_getjumpspeed(double gravity, double height) { return std::sqrt(2 * gravity * height); }
double scr_getjumphspeed(const Instance& jumper, double gravity, double height, double dx, double land_y) {
    return dx / (std::sqrt(2 * height / gravity) + std::sqrt(2 * (land_y - (jumper.y - height)) / gravity));
}

void scr_sort_by_distance(double x, double y, std::vector<Ref<>>& list, bool ascending) {
    std::stable_sort(list.begin(), list.end(), [&](const Ref<>& a, const Ref<>& b) {
        const double to_a = distance(x, y, a->x, a->y), to_b = distance(x, y, b->x, b->y);
        return ascending ? to_a < to_b : to_b < to_a;
    });
}

std::string dec_to_hex(int value, int digits) { return digits == 0 && value == 0 ? "" : fmt::format("{:0{}X}", value, std::max(1, digits)); }

Colour scr_make_color_hsv(double hue, double saturation, double value) {
    const double sixth = (hue - 256 * std::floor(hue / 256)) / 255 * 6, s = std::clamp(saturation, 0.0, 255.0) / 255, v = std::clamp(value, 0.0, 255.0);
    const auto channel = [&](double n) {
        const double k = std::fmod(n + sixth, 6);
        return static_cast<int>(std::lround(v - v * s * std::clamp(std::min(k, 4 - k), 0.0, 1.0)));
    };
    return rgb(channel(5), channel(3), channel(1));
}

Colour merge_colour(Colour from, Colour to, double share) {
    const auto channel = [&](int shift) {
        const double a = from >> shift & 255, b = to >> shift & 255;
        return static_cast<int>(std::lround(std::clamp(a + (b - a) * share, 0.0, 255.0)));
    };
    return rgb(channel(0), channel(8), channel(16));
}
