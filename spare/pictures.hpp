// Other ways to draw sprites. The game doesn't use these functions now (docs/frame.md).
#pragma once

#include "core/view.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/perspective.hpp"
#include "gfx/quads.hpp"
#include "gfx/shapes.hpp"
#include "gfx/sprites.hpp"

void draw_self_offset(Ref<>, double dx, double dy);

// Places relative to the view, for drawing on a copy of the screen.
inline double surfacex(double x) { return x - camerax(); }
inline double surfacey(double y) { return y - cameray(); }
void draw_self_surfacespace(Ref<>, double dx = 0, double dy = 0);

// The frame in the window, in the window's pixels. The scale is relative to the view.
double application_surface_scale();
double application_surface_x();
double application_surface_y();

void scr_drawpart_rotate(Ref<>, double left, double top, double width, double height, double dx = 0, double dy = 0);
void scr_drawinbox(Ref<>, double centre_x, double centre_y, double width, double height);
inline double scr_get_sprite_point_x(Ref<> it, double share_x = 0.5, bool turned = true) { return scr_get_sprite_point(it, share_x, 0.5, turned).x; }
inline double scr_get_sprite_point_y(Ref<> it, double share_y = 0.5, bool turned = true) { return scr_get_sprite_point(it, 0.5, share_y, turned).y; }
template <class Enemy>
void draw_monster_body_part(const Enemy* enemy, Sprite sprite, double frame, double x, double y) {
    draw_body_part(sprite, frame, x, y, enemy->look(), enemy->flash == 1, enemy->fsiner);
}
template <class Enemy>
void draw_monster_body_part_ext(const Enemy* enemy, Sprite sprite, double frame, double x, double y, double xscale, double yscale, double angle, Colour colour,
                                double alpha) {
    draw_body_part(sprite, frame, x, y, {xscale, yscale, angle, colour, alpha}, enemy->flash == 1, enemy->fsiner);
}
void draw_sprite_rotated(Sprite, double frame, double x, double y, Colour, double alpha, double angle, double strength);
// Without perspective: the sides change their height, but not their distance from the middle.
void draw_sprite_rotated_ext_old(Sprite, double frame, double x, double y, double xscale, double yscale, Colour, double alpha, double angle, double strength);
Vector3 scr_perspective_scale(double x, double y, double z, double focal = 100);            // towards the centre of the screen
void scr_perspective_shadow(Ref<>, double focal = 100);                                     // from the centre of the screen; begins at the feet
void scr_draw_circle_width_qb(double x, double y, double radius, double width, int steps);  // `radius` is that of the ring's centre line

template <class T>
Ref<T> scr_custom_afterimage_ext(Ref<> source, Sprite sprite, double frame, double x, double y, double xscale, double yscale) {
    const Ref<T> copy = scr_custom_afterimage<T>(source);
    copy->sprite = sprite;
    copy->frame = frame;
    copy->x = x;
    copy->y = y;
    copy->xscale = xscale;
    copy->yscale = yscale;
    return copy;
}
