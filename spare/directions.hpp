// Rotations, orbits and intersections. The game doesn't use these functions now (docs/frame.md).
#pragma once

#include "core/directions.hpp"

double scr_rotatetowards_unclamped(double angle, double target, double step);  // returns the new angle, which can be beyond the target
double scr_rotatetowards_point(Ref<>, double angle, double x, double y, double max_step);
double scr_rotatetowards_point_ext(double angle, double from_x, double from_y, double x, double y, double max_step);
double scr_ease_towards_direction(double angle, double target, double max_step, double damping);  // returns the change of the angle
void scr_ease_towards_direction_angle(Ref<>, double target, double max_step, double damping);
void scr_ease_towards_direction_manual(Ref<>, double target, double max_step, double damping);
double scr_directionsnap(double angle, int directions);  // degrees between the angle and the nearest of `directions` evenly spaced ones
double scr_reflect(double direction, double normal);
double scr_getlaunchdirection(double speed, double distance, double gravity, double preference);  // 1: the high arc, -1: the low one, 0: either
void scr_orbitaroundobject(Ref<>, Ref<> centre, double angle);
void scr_rotatearoundobject(Ref<>, Ref<> centre, double angle);
void scr_obj_movetowards_obj(Ref<>, Ref<> target, double speed, double dx = 0, double dy = 0);
double scr_orbitx(double centre_x, double centre_y, double x, double y, double angle);
double scr_orbity(double centre_x, double centre_y, double x, double y, double angle);
double scr_spritecenter_x(Ref<>);
double scr_spritecenter_y(Ref<>);
double scr_lines_intersect(double x1, double y1, double x2, double y2, double x3, double y3, double x4, double y4, bool segments);
Vector2& screenvec2(Vector2&);  // changes a place in the room to one on the screen
inline Vector2 screenvec2(const Instance& it) { return {screenx(it), screeny(it)}; }
void draw_self_screenspace(const Instance&, double dx = 0, double dy = 0);
Vector2& scr_rotatevector(Vector2&, double angle);  // around 0, 0
double Vector2_distance(const Vector2& a, const Vector2& b);
double Vector2_direction(const Vector2& from, const Vector2& to);
Vector2 scr_dir_to_vector(double direction, double length = 1);
