/*
 * Enlarges copies of the screen in draw_end. One object zooms the view itself; the other fills a
 * surface, which screens in the room show through scr_draw_zoom_cam.
 */
#include "gfx/zooms.hpp"

#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/screen_copy.hpp"

obj_fx_zoom::obj_fx_zoom() : zoom_x(camerawidth() / 2), zoom_y(cameraheight() / 2) { depth = layer::behind_everybody; }

void obj_fx_zoom::draw_end() {
    if (same(zoom_lerp, 0)) return;
    copy_screen(picture);
    const double shaped = ease_in || ease_out ? eased(zoom_lerp, pow, ease_in && ease_out ? ease::inout : ease_in ? ease::in : ease::out) : zoom_lerp;
    // With a target, zoom_x and zoom_y are added to its position, including the half view size
    // that the constructor sets.
    const double x = zoom_x + (focus_target ? focus_target->x : 0), y = zoom_y + (focus_target ? focus_target->y : 0);
    scr_draw_surface_zoom(picture, x, y, zoom, zoom, shaped);
}

void obj_fx_zoom_camera::draw_end() {
    copy_screen(screen);
    // Made once, so a later change of `size` doesn't resize it.
    if (!cam_surf) cam_surf = draw::Surface(static_cast<int>(size.x), static_cast<int>(size.y));
    const double width = size.x / zoom, height = size.y / zoom;
    // Keeps the part inside the view: 320 / 2 = 160 wide, it starts at 0 to 160 in a view of 320.
    // The inner max keeps clamp's upper limit from falling below its lower one.
    const double left = std::clamp(x - camerax() - width / 2, 0.0, std::max(0.0, camerawidth() - width));
    const double top = std::clamp(y - cameray() - height / 2, 0.0, std::max(0.0, cameraheight() - height));
    const draw::Onto onto(cam_surf);
    draw_screen_copy_part(screen, {left, top, width, height}, 0, 0, {zoom, zoom});
}

void scr_draw_zoom_cam(const obj_fx_zoom_camera& camera, double x, double y, double width, double height, double angle, Colour colour, double alpha,
                       bool centred) {
    if (!camera.cam_surf) return;
    // Turning the corner along with the picture keeps its centre on x, y.
    const Vector2 corner = centred ? scr_rotatevector_xy(-width / 2, -height / 2, angle) : Vector2{};
    draw::surface(camera.cam_surf, x + corner.x, y + corner.y, {width / camera.size.x, height / camera.size.y, angle, colour, alpha});
}

void obj_fx_zoom_screen::step() {
    if (camera) return;
    camera = the<obj_fx_zoom_camera>();
    if (camera) return;
    camera = make<obj_fx_zoom_camera>(x, y);
    // Has to be set before the camera's first draw_end, which creates the surface at this size.
    camera->size = {width(), height()};
}

void obj_fx_zoom_screen::draw() {
    if (camera) scr_draw_zoom_cam(*camera, x, y, width(), height());
}
