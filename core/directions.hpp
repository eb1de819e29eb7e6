// Angles, orbits, lines, and places on the screen. Angles are degrees and are not brought back into 0..360.
#pragma once

#include "core/numbers.hpp"
#include "core/vectors.hpp"

double angle_difference(double to, double from);  // the shorter turn, -180..180

// --- Turning: some give the new angle, others the turn to add to it ---------------------------------------------------

double scr_rotatetowards(double angle, double target, double max_step);        // the new angle
double scr_rotatetowards_unclamped(double angle, double target, double step);  // the new angle, maybe past the target
double scr_rotatetowards_point(Ref<>, double angle, double x, double y, double max_step);
double scr_rotatetowards_point_ext(double angle, double from_x, double from_y, double x, double y, double max_step);
double scr_angle_lerp(double from, double to, double share);
double scr_anglechange(double angle, double target, double max_step);                             // the turn
double scr_ease_towards_direction(double angle, double target, double max_step, double damping);  // the turn
void scr_ease_towards_direction_angle(Ref<>, double target, double max_step, double damping);
void scr_ease_towards_direction_manual(Ref<>, double target, double max_step, double damping);
double scr_directionsnap(double angle, int directions);  // how far it is off the nearest of so many directions
double scr_reflect(double direction, double normal);

char scr_get_cardinal_direction(double angle);                                                    // 'r', 'u', 'l' or 'd'
int scr_facing_letter_to_number(std::string_view letter);                                         // d 0, r 1, u 2, l 3; -1 for anything else
double scr_getlaunchdirection(double speed, double distance, double gravity, double preference);  // 1 the high arc, -1 the low one, 0 either

// --- Moving an instance about something --------------------------------------------------------------------------------

void scr_orbitaroundpoint(Ref<>, double x, double y, double angle);
void scr_orbitaroundobject(Ref<>, Ref<> centre, double angle);
void scr_rotatearoundpoint(Ref<>, double x, double y, double angle);  // it turns with the way
void scr_rotatearoundobject(Ref<>, Ref<> centre, double angle);
void scr_pivotonpoint(Ref<>, double picture_x, double picture_y, double angle);
void scr_pivotoncenter(Ref<>, double angle);
void scr_orbitaroundpoint_dx(Ref<>, double x, double y, double radius, double angle);
void scr_fixedorbit(Ref<>, double x, double y, double angle, double radius);
void scr_shiftforward(Ref<>, double distance, double direction);
void scr_obj_movetowards_point(Ref<>, double x, double y, double speed);
void scr_obj_movetowards_obj(Ref<>, Ref<> target, double speed, double dx = 0, double dy = 0);

double scr_orbitx(double centre_x, double centre_y, double x, double y, double angle);
double scr_orbity(double centre_x, double centre_y, double x, double y, double angle);
double scr_spritecenter_x(Ref<>);
double scr_spritecenter_y(Ref<>);

// --- Lines: how far along the first one they meet; 0 when they don't -----------------------------------------------------

double scr_lines_intersect(double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4, bool segments);
double scr_intercept_x(double x, double y, double length, double direction, double line_y);
double scr_intercept_y(double x, double y, double length, double direction, double line_x);

// --- On the screen ---------------------------------------------------------------------------------------------------

inline double screenx(double x) { return x - camerax(); }
inline double screeny(double y) { return y - cameray(); }
inline double screenx(const Instance& it) { return screenx(it.x); }
inline double screeny(const Instance& it) { return screeny(it.y); }
void draw_self_screenspace(const Instance&, double dx = 0, double dy = 0);
