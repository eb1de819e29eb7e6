// Easing curves over time, as in core/easing.hpp. The game doesn't use these functions now (docs/frame.md).
#pragma once

#include "core/easing.hpp"

double lerp_ease_inout(double from, double to, double progress, double curve);
double lerp_ease_ext(double from, double to, bool ease_in, bool ease_out, double progress, double curve);

// t is the time, b the start, c the change, d the duration, as in core/easing.hpp.
double ease_linear(double t, double b, double c, double d);
double ease_in_quad(double t, double b, double c, double d);
double ease_in_cubic(double t, double b, double c, double d);
double ease_in_quart(double t, double b, double c, double d);
double ease_in_quint(double t, double b, double c, double d);
double ease_in_expo(double t, double b, double c, double d);
double ease_in_circ(double t, double b, double c, double d);
double ease_in_back(double t, double b, double c, double d);
double ease_in_elastic(double t, double b, double c, double d);
double ease_in_bounce(double t, double b, double c, double d);
double ease_out_quad(double t, double b, double c, double d);
double ease_out_cubic(double t, double b, double c, double d);
double ease_out_quart(double t, double b, double c, double d);
double ease_out_quint(double t, double b, double c, double d);
double ease_out_expo(double t, double b, double c, double d);
double ease_out_circ(double t, double b, double c, double d);
double ease_out_elastic(double t, double b, double c, double d);
double EaseOutBounce(double t, double b, double c, double d);
double ease_inout_quad(double t, double b, double c, double d);
double ease_inout_cubic(double t, double b, double c, double d);
double ease_inout_quart(double t, double b, double c, double d);
double ease_inout_quint(double t, double b, double c, double d);
double ease_inout_expo(double t, double b, double c, double d);
double ease_inout_circ(double t, double b, double c, double d);
double ease_inout_back(double t, double b, double c, double d);
double ease_inout_elastic(double t, double b, double c, double d);
double ease_inout_bounce(double t, double b, double c, double d);

// Ease-in curves over time with different numbers: -3 bounce, -2 elastic, -1 back, 0 sine, 1 expo, 2 to 5 powers, 6 circ.
double scr_ease_in_dx(double t, double b, double c, double d, double curve);
