/*
 * Passes a finished rectangle of the room through a television shader: the frame is copied, the
 * wanted part is drawn into a surface with the shader on, and that surface covers the original.
 * Grey areas are drawn before the copy, so they go through the filter, too. Each filtered call
 * also moves the effect on by one frame, since crt_glitch and crttimer change here.
 */
#include "board/screen.hpp"

#include "board/grey.hpp"
#include "board/points.hpp"
#include "board/text_box.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/shaders.hpp"
#include "gfx/television.hpp"

struct obj_quizsequence;

namespace {
constexpr double corners_at_rest = 0.2, darkest_line = 0.1;
}

void ScreenPicture::filter(double left, double top, int width, int height) {
    if (!drawcrt) return;
    grey_photographed_areas();
    draw::copy_frame(frame_copy);
    if (filtered.width() != width || filtered.height() != height) filtered = draw::Surface(width, height);

    const double g = crt_glitch;
    const double corners = g > 0 ? corners_at_rest + chance::below(std::min(g / 200, 0.1)) : corners_at_rest;
    double aberration = chromStrength;
    draw::Point jump;
    if (crt_glitch > 0) {
        // With 20 glitch frames left the factor is 4, so the aberration lies between -16 and 16. A
        // draw of 0 would show none and becomes 1.
        aberration = chance::whole(-4, 4) * std::clamp(g / 5, 1.0, 5.0);
        if (same(aberration, 0)) aberration = 1;
        const double reach = std::clamp(g / crt_glitchstrength, 0.0, 3.0);
        jump = {chance::between(-reach, reach), chance::between(-reach, reach)};
        crt_glitch--;
    }
    // Runs through six values, 0 to 2.5, and starts again.
    crttimer = std::fmod(crttimer + 0.5, 3);
    {
        const draw::Onto onto(filtered);
        draw::clear(colour::black);
        crt_on({.texel_x = 1.0 / width,
                .texel_y = 1.0 / height,
                .vignette_scale = corners,
                .vignette_intensity = std::pow(1.5, 1.5 - corners) * 18,
                .chromatic_scale = aberration,
                .filter_amount = darkest_line + std::min(g / 100, 0.1),
                .time = crttimer});
        // The part is stretched by the jump, so that no bare edge shows: -2 starts it 2 pixels to
        // the left and makes it 2 wider, so it still ends at the right edge.
        draw::surface_part(frame_copy, {left - camerax(), top - cameray(), static_cast<double>(width), static_cast<double>(height)}, std::min(0.0, jump.x),
                           std::min(0.0, jump.y), {1 + std::abs(jump.x) / width, 1 + std::abs(jump.y) / height});
        crt_off();
    }
    draw::surface(filtered, left, top);
}

// Greys the photographed areas, but not while a text or a quiz is on the board.
void ScreenPicture::grey_photographed_areas() {
    if (!exists<obj_board_grayregion>() || obj_board_grayregion::is_of_digits() || exists<obj_quizsequence>() || bw_ex()) return;
    draw::copy_frame(frame_copy);
    sand_grey_on();
    for (const obj_board_grayregion& photo : each<obj_board_grayregion>())
        draw::surface_part(frame_copy, {photo.x - camerax(), photo.y - cameray(), photo.xscale, photo.yscale}, photo.x, photo.y);
    sand_grey_off();
    // In front of the photo's frame, and in colour: a grey loss is hard to read.
    for (const obj_board_pointsGetDisplay& pay : each<obj_board_pointsGetDisplay>())
        if (!pay.outofboard) pay.draw_amount();
}
