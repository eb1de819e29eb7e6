/*
 * Turns elapsed time into eased values. The ease_ functions taking t, b, c and d divide t by d to
 * get the progress, let a curve bend it, then scale the result by the change c and add the start
 * b. They differ in direction and in the curve constant they pass on. The two lerp_ functions take
 * the progress itself and blend between two end values. Nothing is stored between calls, and the
 * progress isn't clamped here, so t beyond d reaches the curve as a value above 1.
 */
#include "spare/easing.hpp"

double lerp_ease_inout(double from, double to, double u, double curve) { return lerp(from, to, scr_ease_inout(u, curve)); }

double lerp_ease_ext(double from, double to, bool ease_in, bool ease_out, double u, double curve) {
    // Without either flag the progress is used as it is and `curve` is ignored.
    if (!ease_in && !ease_out) return lerp(from, to, u);
    // Both flags together choose inout; otherwise the one that is set decides. At this point at
    // least one is set, so the last case can only mean ease_out.
    return lerp(from, to, eased(u, curve, ease_in && ease_out ? ease::inout : ease_in ? ease::in : ease::out));
}

// The straight line needs no curve: with b 10, c 20, d 4 and t 3 it gives 10 + 60 / 4 = 25. As in
// the functions below, d must not be 0.
double ease_linear(double t, double b, double c, double d) { return b + c * t / d; }
double ease_in_quad(double t, double b, double c, double d) { return b + c * scr_ease_in(t / d, ease::quad); }
double ease_in_cubic(double t, double b, double c, double d) { return b + c * scr_ease_in(t / d, ease::cubic); }
double ease_in_quart(double t, double b, double c, double d) { return b + c * scr_ease_in(t / d, ease::quart); }
double ease_in_quint(double t, double b, double c, double d) { return b + c * scr_ease_in(t / d, ease::quint); }
double ease_in_expo(double t, double b, double c, double d) { return b + c * scr_ease_in(t / d, ease::expo); }
double ease_in_circ(double t, double b, double c, double d) { return b + c * scr_ease_in(t / d, ease::circ); }
double ease_in_back(double t, double b, double c, double d) { return b + c * scr_ease_in(t / d, ease::back); }
double ease_in_elastic(double t, double b, double c, double d) { return b + c * scr_ease_in(t / d, ease::elastic); }
double ease_in_bounce(double t, double b, double c, double d) { return b + c * scr_ease_in(t / d, ease::bounce); }
double ease_out_quad(double t, double b, double c, double d) { return b + c * scr_ease_out(t / d, ease::quad); }
double ease_out_cubic(double t, double b, double c, double d) { return b + c * scr_ease_out(t / d, ease::cubic); }
double ease_out_quart(double t, double b, double c, double d) { return b + c * scr_ease_out(t / d, ease::quart); }
double ease_out_quint(double t, double b, double c, double d) { return b + c * scr_ease_out(t / d, ease::quint); }
double ease_out_expo(double t, double b, double c, double d) { return b + c * scr_ease_out(t / d, ease::expo); }
double ease_out_circ(double t, double b, double c, double d) { return b + c * scr_ease_out(t / d, ease::circ); }
double ease_out_elastic(double t, double b, double c, double d) { return b + c * scr_ease_out(t / d, ease::elastic); }
// Passes its arguments on in the same order, so a change to ease_out_bounce shows here too.
double EaseOutBounce(double t, double b, double c, double d) { return ease_out_bounce(t, b, c, d); }
double ease_inout_quad(double t, double b, double c, double d) { return b + c * scr_ease_inout(t / d, ease::quad); }
double ease_inout_cubic(double t, double b, double c, double d) { return b + c * scr_ease_inout(t / d, ease::cubic); }
double ease_inout_quart(double t, double b, double c, double d) { return b + c * scr_ease_inout(t / d, ease::quart); }
double ease_inout_quint(double t, double b, double c, double d) { return b + c * scr_ease_inout(t / d, ease::quint); }
double ease_inout_expo(double t, double b, double c, double d) { return b + c * scr_ease_inout(t / d, ease::expo); }
double ease_inout_circ(double t, double b, double c, double d) { return b + c * scr_ease_inout(t / d, ease::circ); }
double ease_inout_back(double t, double b, double c, double d) { return b + c * scr_ease_inout(t / d, ease::back); }
double ease_inout_elastic(double t, double b, double c, double d) { return b + c * scr_ease_inout(t / d, ease::elastic); }
double ease_inout_bounce(double t, double b, double c, double d) { return b + c * scr_ease_inout(t / d, ease::bounce); }

// The range is tested before rounding, which keeps the index within 0 to 9: -3.2 is already
// outside, although it would round to -3. Numbers outside the range, and NaN, give a straight
// line.
double scr_ease_in_dx(double t, double b, double c, double d, double curve) {
    // The position in this table is the caller's number plus 3, so its order fixes what each
    // number means. Inserting or moving an entry would change the curve for existing numbers.
    constexpr int curves[] = {ease::bounce, ease::elastic, ease::back, ease::sine, ease::expo, ease::quad, ease::cubic, ease::quart, ease::quint, ease::circ};
    const double u = t / d;
    // A curve of 2 picks entry 5, quad. Fractions go to the nearest number, and halves away from
    // zero: 2.4 is still quad, while 2.5 becomes 3, cubic.
    return b + c * (curve >= -3 && curve <= 6 ? scr_ease_in(u, curves[std::lround(curve) + 3]) : u);
}
