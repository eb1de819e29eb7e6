/*
 * Draws a wedge of colour that sweeps round the centre of the view, optionally with a sign added
 * where the wedge is. Without the sign, the wedge goes straight into the room, offset by the
 * camera. With it, both are first drawn on a transparent surface of the frame's size, because the
 * sign uses the wedge's alpha as its mask. That surface is then put down at the camera's position.
 */
#include "gfx/clock_wipe.hpp"

#include "core/easing.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "pictures/studio.hpp"

namespace {

constexpr double reach = 450;  // from the centre; the view's corners are 400 away
// A piece spans at most 45 degrees, so the middle of its outer edge is still 450 * cos(22.5),
// about 416, from the centre, beyond the corners.
constexpr int pieces = 8;
constexpr double sign_x = 540, sign_y = 430;

void draw_wedge(double progress, Colour colour, double x, double y) {
    // In degrees, with 90 at the top and falling clockwise. At progress 0.25 the fan spans 90 to
    // -90, the right half; at 0.75 it spans -90 to -270, the left half.
    const double leading = 90 - 360 * clamp01(2 * progress), trailing = 90 - 360 * clamp01(2 * progress - 1);
    const double alpha = draw::state().alpha;
    std::array<draw::Vertex, pieces + 2> fan{{{x, y, colour, alpha}}};
    for (int i = 0; i <= pieces; i++) {
        const double direction = lerp(trailing, leading, static_cast<double>(i) / pieces);
        fan[static_cast<std::size_t>(i) + 1] = {x + x_towards(reach, direction), y + y_towards(reach, direction), colour, alpha};
    }
    draw::vertices(draw::Shape::fan, fan);
}

// The sign, slanted at random and with shifted colour channels.
void draw_split_sign() {
    constexpr double half_width = 80, half_height = 35;
    // Chosen once, before the loop, so that the three channels share one slant.
    const double top = chance::whole(-3, 3) + 2, bottom = chance::whole(-3, 3) + 2;
    for (int channel = 0; channel < 3; channel++) {
        const draw::Keep keep;
        draw::state().write_red = channel == 0;
        draw::state().write_green = channel == 1;
        draw::state().write_blue = channel == 2;
        // Before the slant, red starts at 460, green at 458 and blue at 456.
        const double left = sign_x - half_width - 2 * channel, right = sign_x + half_width - 2 * channel;
        const draw::Point corners[] = {{left + top, sign_y - half_height},
                                       {right + top + (channel == 0 ? 2 : 0), sign_y - half_height},
                                       {right + bottom, sign_y + half_height},
                                       {left + bottom, sign_y + half_height}};
        draw::sprite_corners(scr_loc_get_sprite("spr_dw_tv_tvtimeSign_quizwipe"), 0, corners, 0.1);
    }
}

void draw_sign(WipeSign sign) {
    const draw::Keep keep;
    using enum draw::Factor;
    // Adds the sign to the wedge's colour, both scaled by the wedge's alpha, and leaves that alpha
    // unchanged for the channels drawn later.
    draw::state().blend = {target_alpha, target_alpha, zero, one};  // only where the wedge is
    draw::state().alpha_test = 0;
    if (sign == WipeSign::still) draw::sprite(scr_loc_get_sprite("spr_dw_tv_tvtimeSign_quizwipe"), 0, sign_x, sign_y, {2, 2, 0, rgb(85, 85, 85)});
    if (sign == WipeSign::shaking)
        draw::sprite(scr_loc_get_sprite("spr_dw_tv_tvtimeSign_quizwipe"), 0, sign_x + chance::whole(-2, 2), sign_y + chance::whole(-2, 2),
                     {1, 1, static_cast<double>(chance::whole(-5, 5)), rgb(102, 102, 102)});
    if (sign == WipeSign::split) draw_split_sign();
}

}  // namespace

void scr_quizwipe(double progress, Colour colour, bool with_sign, WipeSign sign) {
    const double x = draw::frame_width / 2.0, y = draw::frame_height / 2.0;
    draw::state().colour = colour;
    if (!with_sign) return draw_wedge(progress, colour, camerax() + x, cameray() + y);
    const draw::Surface surface(draw::frame_width, draw::frame_height);
    {
        const draw::Onto onto(surface);
        draw::clear(colour::black, 0);
        draw_wedge(progress, colour, x, y);
        draw_sign(sign);
    }
    draw::surface(surface, camerax(), cameray());
}
