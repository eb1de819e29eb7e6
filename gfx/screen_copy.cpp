#include "gfx/screen_copy.hpp"

#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/masks.hpp"

void copy_screen(draw::Surface& to) {
    draw::copy_frame(to);
    // Makes the copy opaque. Masks leave holes in the frame's alpha, which are invisible there but not in the copy.
    const draw::Keep keep;
    const draw::Onto onto(to);
    draw::state() = draw::State();
    write_mask_only();
    draw::rectangle(0, 0, to.width() - 1, to.height() - 1);
}

// The light world's view is shown at double size: a copy has more pixels than the view.
static double pixels_of(const draw::Surface& copy) { return copy.width() / camerawidth(); }

void draw_screen_copy(const draw::Surface& copy, double x, double y, const draw::Look& look) {
    draw_screen_copy_part(copy, {0, 0, camerawidth(), cameraheight()}, x, y, look);
}

void draw_screen_copy_part(const draw::Surface& copy, const draw::Part& part, double x, double y, const draw::Look& look) {
    const double pixels = pixels_of(copy);
    draw::Look in_room = look;
    in_room.xscale /= pixels;
    in_room.yscale /= pixels;
    draw::surface_part(copy, {part.left * pixels, part.top * pixels, part.width * pixels, part.height * pixels}, x, y, in_room);
}

void scr_draw_surface_zoom(const draw::Surface& surface, double x, double y, double xzoom, double yzoom, double amount, double angle, Colour colour,
                           double alpha, bool keep_inside) {
    const double width = camerawidth(), height = cameraheight();
    const double half_width = width / 2 / xzoom, half_height = height / 2 / yzoom;  // of what is seen at full zoom
    x -= camerax();
    y -= cameray();
    if (keep_inside) {
        x = std::clamp(x, half_width, std::max(half_width, width - half_width));
        y = std::clamp(y, half_height, std::max(half_height, height - half_height));
    }
    const draw::Part seen{amount * (x - half_width), amount * (y - half_height), lerp(width, 2 * half_width, amount), lerp(height, 2 * half_height, amount)};
    draw_screen_copy_part(surface, seen, camerax(), cameray(), {width / seen.width, height / seen.height, angle, colour, alpha});
}
