// Easing curves. Progress runs from 0 to 1.
#pragma once

namespace ease {
// Scenes and room files contain these numbers. Those below -3 or above 7 are linear.
enum Curve { bounce = -3, elastic, back, linear, sine, quad, cubic, quart, quint, expo, circ };
enum Way { in, out, inout };  // slow start, slow end, both
}  // namespace ease

double scr_ease_in(double progress, double curve);
double scr_ease_out(double progress, double curve);
double scr_ease_inout(double progress, double curve);
double eased(double progress, double curve, ease::Way way);

double lerp(double from, double to, double progress);
double lerp_ease_in(double from, double to, double progress, double curve);
double lerp_ease_out(double from, double to, double progress, double curve);

// The same curves over time: t frames of d have passed, the value goes from b to b + c. spare/easing.hpp has the others.
double ease_in_sine(double t, double b, double c, double d);
double ease_out_sine(double t, double b, double c, double d);
double ease_out_back(double t, double b, double c, double d, double overshoot = 1.70158);
double ease_out_bounce(double t, double b, double c, double d);
double ease_inout_sine(double t, double b, double c, double d);
