// Angles, orbits, lines, and places on the screen. Angles are in degrees and aren't wrapped to 0..360.
#pragma once

#include "core/numbers.hpp"
#include "core/vectors.hpp"
#include "core/view.hpp"

double angle_difference(double to, double from);  // the shorter turn, -180..180

// --- Turning: some give the new angle, others the turn to add to it ---------------------------------------------------

double scr_rotatetowards(double angle, double target, double max_step);  // the new angle
double scr_angle_lerp(double from, double to, double share);
double scr_anglechange(double angle, double target, double max_step);  // the turn

char scr_get_cardinal_direction(double angle);             // 'r', 'u', 'l' or 'd'; 'n' if the angle isn't finite
int scr_facing_letter_to_number(std::string_view letter);  // d 0, r 1, u 2, l 3; -1 for anything else

// --- Moving an instance ------------------------------------------------------------------------------------------------

void scr_orbitaroundpoint(Ref<>, double x, double y, double angle);
void scr_rotatearoundpoint(Ref<>, double x, double y, double angle);  // also changes its direction
void scr_pivotonpoint(Ref<>, double picture_x, double picture_y, double angle);
void scr_pivotoncenter(Ref<>, double angle);
void scr_orbitaroundpoint_dx(Ref<>, double x, double y, double radius, double angle);
void scr_fixedorbit(Ref<>, double x, double y, double angle, double radius);
void scr_shiftforward(Ref<>, double distance, double direction);
void scr_obj_movetowards_point(Ref<>, double x, double y, double speed);

// --- Lines: where a ray meets a horizontal or vertical line; the ray's end if it doesn't ---------------------------------

double scr_intercept_x(double x, double y, double length, double direction, double line_y);
double scr_intercept_y(double x, double y, double length, double direction, double line_x);

// --- On the screen ---------------------------------------------------------------------------------------------------

inline double screenx(double x) { return x - camerax(); }
inline double screeny(double y) { return y - cameray(); }
inline double screenx(const Instance& it) { return screenx(it.x); }
inline double screeny(const Instance& it) { return screeny(it.y); }
