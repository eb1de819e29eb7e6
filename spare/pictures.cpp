/*
 * Drawing helpers that mostly work out coordinates and hand them to the general sprite, quad and
 * perspective functions. Several supply the middle of the current view as the centre, so their
 * results follow the camera. The application_surface_ functions convert between the frame and the
 * window through window_pixel, which they divide by.
 */
#include "spare/pictures.hpp"

#include "core/instances.hpp"
#include "engine/draw/window.hpp"

static double middle_x() { return camerax() + camerawidth() / 2; }
static double middle_y() { return cameray() + cameraheight() / 2; }

void draw_self_offset(Ref<> it, double dx, double dy) { draw_self_sprite(*it, it->sprite, it->frame, dx, dy); }

// Subtracting the camera turns room coordinates into view coordinates: with the camera at 300, an
// instance at 320 is drawn at 20.
void draw_self_surfacespace(Ref<> it, double dx, double dy) { draw_self_offset(it, dx - camerax(), dy - cameray()); }

// Returns the size of a pixel of the window, in the frame's pixels; 1 without a window.
static double window_pixel() {
    // Taking the difference of two neighbouring points cancels the frame's offset in the window
    // and leaves only the scale.
    const double size = draw::in_frame(1, 0).x - draw::in_frame(0, 0).x;
    return size > 0 ? size : 1;
}
// A frame 640 wide with a window pixel of 0.5 covers 1280 window pixels; for a view 320 wide the
// scale is 4.
double application_surface_scale() { return draw::frame_width / window_pixel() / camerawidth(); }
// in_frame(0, 0) is the window's corner seen from the frame, hence the minus: -40 with a window
// pixel of 0.5 puts the frame at 80.
double application_surface_x() { return -draw::in_frame(0, 0).x / window_pixel(); }
double application_surface_y() { return -draw::in_frame(0, 0).y / window_pixel(); }

void scr_drawpart_rotate(Ref<> it, double left, double top, double width, double height, double dx, double dy) {
    draw_sprite_part_ext_rot(it->sprite, it->frame, left, top, (left + width) * it->xscale, (top + height) * it->yscale, it->x + dx, it->y + dy, it->xscale,
                             it->yscale, it->angle, it->colour, it->alpha);
}

void scr_drawinbox(Ref<> it, double centre_x, double centre_y, double width, double height) {
    // The edges come from the centre: a centre of 100 and a width of 40 give 81 to 121.
    const double left = centre_x - width / 2 + 1, top = centre_y - height / 2 + 1;
    scr_drawpart_crop(it, left, top, left + width, top + height);
}

void draw_sprite_rotated(Sprite sprite, double frame, double x, double y, Colour colour, double alpha, double angle, double strength) {
    draw_sprite_rotated_ext(sprite, frame, x, y, 1, 1, colour, alpha, angle, strength);
}

void draw_sprite_rotated_ext_old(Sprite sprite, double frame, double x, double y, double xscale, double yscale, Colour colour, double alpha, double angle,
                                 double strength) {
    const double width = draw::sprite_width(sprite) * xscale, height = draw::sprite_height(sprite) * yscale;
    // Finds the sprite's centre from its origin: x 100, width 40 and origin 10 give 110. The local
    // middle_y hides the function of that name here.
    const double middle = x + width / 2 - draw::sprite_xorigin(sprite) * xscale, middle_y = y + height / 2 - draw::sprite_yorigin(sprite) * yscale;
    // The width shrinks with the cosine and vanishes at 90 degrees. `nearer` lengthens one side by
    // the share it takes from the other: at 0.2, a height of 50 gives halves of 30 on the left and
    // 20 on the right.
    const double half = width / 2 * cos_degrees(angle), nearer = -strength * sin_degrees(angle);
    const double left_half = height / 2 * (1 + nearer), right_half = height / 2 * (1 - nearer);
    // The corners go round from the top left: top right, bottom right, bottom left.
    draw_sprite_pos_fixed_col(sprite, frame, middle - half, middle_y - left_half, middle + half, middle_y - right_half, middle + half, middle_y + right_half,
                              middle - half, middle_y + left_half, colour, alpha);
}

Vector3 scr_perspective_scale(double x, double y, double z, double focal) { return scr_perspective_scale_ext(x, y, z, middle_x(), middle_y(), focal); }

void scr_perspective_shadow(Ref<> it, double focal) {
    // The point is taken without the sprite's rotation, so turning the instance doesn't move the
    // line where the shadow begins.
    scr_perspective_shadow_ext(it, middle_x(), middle_y(), scr_get_sprite_point(it, 0, 1, false).y, colour::black, focal);
}

void scr_draw_circle_width_qb(double x, double y, double radius, double width, int steps) {
    // Outer radius first, then inner: radius 50 and width 10 give 55 and 45.
    scr_draw_circle_width_radius(x, y, radius + width / 2, radius - width / 2, steps);
}
