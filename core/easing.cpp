/*
 * Computes easing curves from a progress u, which isn't clamped. The in-curves are the base: an
 * out-curve is one reversed, and an in-out curve mostly joins two at half size. The scr_ease
 * functions check the curve number first and return u unchanged if it is unknown. The functions
 * over time at the end turn t / d into progress and skip that check.
 */
#include "core/easing.hpp"

#include <numbers>

namespace {

using std::numbers::pi;
constexpr double usual_overshoot = 1.70158;

double sine_in(double u) { return 1 - std::cos(u * pi / 2); }
// Starts at 2^-10, about 0.001, rather than at 0, but ends at exactly 1.
double expo_in(double u) { return std::pow(2, 10 * (u - 1)); }
double circ_in(double u) { return 1 - std::sqrt(1 - u * u); }
// Dips below 0 at first and crosses it at u = s / (s + 1), about 0.63 for the usual overshoot.
double back_in(double u, double s) { return u * u * ((s + 1) * u - s); }

double bounce_out(double u) {
    constexpr double k = 7.5625;
    // A parabola with its lowest point at `middle`. Since k is 2.75 squared, the first hop reaches
    // 1 at u = 1 / 2.75, and the others also meet at 1.
    const auto hop = [u](double middle, double height) { return k * (u - middle) * (u - middle) + height; };
    if (u < 1 / 2.75) return hop(0, 0);
    if (u < 2 / 2.75) return hop(1.5 / 2.75, 0.75);
    if (u < 2.5 / 2.75) return hop(2.25 / 2.75, 0.9375);
    return hop(2.625 / 2.75, 0.984375);
}

double elastic_in(double u, double period = 0.3) {
    // The formula would give about -0.0005 at 0, so the ends are returned as they are.
    if (same(u, 0) || same(u, 1)) return u;
    return -std::pow(2, 10 * (u - 1)) * std::sin((u - 1 - period / 4) * 2 * pi / period);
}

// An out-curve is its in-curve reversed. An in-out curve is a half of each.
double from_end(double (*in)(double), double u) { return 1 - in(1 - u); }
// Both halves are computed before one is chosen. The unused one can be out of range, even NaN for
// circ, and is dropped. Quad at u = 0.25: in(0.5) = 0.25, halved to 0.125.
double halves(double in_half, double out_half, double u) { return u < 0.5 ? in_half / 2 : (out_half + 1) / 2; }

double in(double u, int curve) {
    switch (curve) {
        case ease::bounce: return from_end(bounce_out, u);
        case ease::elastic: return elastic_in(u);
        case ease::back: return back_in(u, usual_overshoot);
        case ease::linear: return u;
        case ease::sine: return sine_in(u);
        case ease::expo: return expo_in(u);
        case ease::circ: return circ_in(u);
        // The values of quad to quint are their own exponents, 2 to 5, so renumbering the enum
        // would change these curves.
        default: return std::pow(u, curve);
    }
}
double out(double u, int curve) { return 1 - in(1 - u, curve); }

double inout(double u, int curve) {
    if (curve == ease::linear) return u;
    // The sine halves joined give this same formula on both sides of 0.5.
    if (curve == ease::sine) return (1 - std::cos(pi * u)) / 2;
    if (curve == ease::back) {  // overshoots further, to look the same over half the distance
        constexpr double s = usual_overshoot * 1.525;
        return halves(back_in(2 * u, s), 1 - back_in(2 - 2 * u, s), u);
    }
    if (curve == ease::elastic) return halves(elastic_in(2 * u, 0.45), 1 - elastic_in(2 - 2 * u, 0.45), u);
    return halves(in(2 * u, curve), out(2 * u - 1, curve), u);
}

bool known(double curve) { return curve >= -3 && curve <= 7; }
int whole(double curve) { return static_cast<int>(std::lround(curve)); }

}  // namespace

double scr_ease_in(double u, double curve) {
    if (!known(curve)) return u;
    // A fractional curve becomes a power here, so 2.5 gives u^2.5, while the out and in-out
    // versions round it to 3.
    return same(curve, whole(curve)) ? in(u, whole(curve)) : std::pow(u, curve);
}
double scr_ease_out(double u, double curve) { return known(curve) ? out(u, whole(curve)) : u; }
double scr_ease_inout(double u, double curve) { return known(curve) ? inout(u, whole(curve)) : u; }

double eased(double u, double curve, ease::Way way) {
    return way == ease::in ? scr_ease_in(u, curve) : way == ease::out ? scr_ease_out(u, curve) : scr_ease_inout(u, curve);
}

// Extrapolates outside 0..1, which lets the back and elastic curves overshoot the end values.
double lerp(double from, double to, double u) { return from + (to - from) * u; }
double lerp_ease_in(double from, double to, double u, double curve) { return lerp(from, to, scr_ease_in(u, curve)); }
double lerp_ease_out(double from, double to, double u, double curve) { return lerp(from, to, scr_ease_out(u, curve)); }

// d must not be 0, here and in the functions below.
double ease_in_sine(double t, double b, double c, double d) { return b + c * in(t / d, ease::sine); }
double ease_out_sine(double t, double b, double c, double d) { return b + c * out(t / d, ease::sine); }
double ease_out_back(double t, double b, double c, double d, double overshoot) { return b + c * (1 - back_in(1 - t / d, overshoot)); }
double ease_out_bounce(double t, double b, double c, double d) { return b + c * bounce_out(t / d); }
double ease_inout_sine(double t, double b, double c, double d) { return b + c * inout(t / d, ease::sine); }
