/*
 * Replaces the stage's picture with one drawn through a palette that can turn red. draw() first
 * copies the frame and cuts the podiums out of it; turn_red() then hands that cut-out to a second
 * object, which draws the podiums at a depth of its own. The background object owns the sprite and
 * passes on `palette_index` whenever it draws the red stage.
 */
#include "show/stage/red_stage.hpp"

#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/shaders.hpp"
#include "pictures/palettes.hpp"
#include "pictures/studio.hpp"

namespace {

constexpr double podiums_left = 68, podiums_top = 206, podium_width = 68, podium_height = 88, podium_step = 84;
constexpr int podiums_wide = 236;
constexpr double shadow_top = 338, shadow_band = 16, shadow_bottom = 428, solid_from = 420;

// Cuts the podiums out of the stage's picture, without anything behind or between them.
Sprite cut_out(const draw::Surface& stage) {
    const draw::Surface cut(podiums_wide, static_cast<int>(podium_height));
    const draw::Onto onto(cut);
    const draw::Keep keep;
    draw::clear(colour::black, 0);
    // This first pass supplies the alpha: opaque where a podium is, 0 between them. The width of
    // 236 is two steps of 84 plus one podium of 68.
    for (int i = 0; i < 3; i++)
        draw::sprite(spr_dw_gameshow_podium, 0, podium_step * i + 2 * draw::sprite_xorigin(spr_dw_gameshow_podium),
                     2 * draw::sprite_yorigin(spr_dw_gameshow_podium), {2, 2});
    // With alpha writing and blending off, the copy replaces the colours and leaves the alpha of
    // the first pass. The stage between the podiums is copied too, but stays transparent.
    draw::state().write_alpha = false;
    draw::state().blending = false;
    draw::surface_part(stage, {podiums_left, podiums_top, podiums_wide, podium_height}, 0, 0);
    return draw::sprite_from(cut, {0, 0, podiums_wide, podium_height});
}

}  // namespace

obj_ch3_GSC07_bg::obj_ch3_GSC07_bg() { depth = layer::dark; }

void obj_ch3_GSC07_bg::clean_up() {
    // The podiums' object uses the same sprite, so it must not draw any more after this.
    if (podium_sprite) draw::sprite_free(podium_sprite);
}

void obj_ch3_GSC07_bg::take_picture() {
    draw::Surface stage;
    draw::copy_frame(stage);
    podium_sprite = cut_out(stage);
}

// Not in draw(), or the stage would cover the figures for a frame.
void obj_ch3_GSC07_bg::turn_red() {
    con = is_red;
    depth = layer::shadows;
    podium_vfx = make<obj_ch3_GSC07_podiums>(0, 0);
    // Handed over once, so the picture has to be taken in an earlier draw(). Without it the
    // podiums' object draws nothing.
    podium_vfx->podium_sprite = podium_sprite;
    podium_vfx->con = con;
}

void obj_ch3_GSC07_bg::draw() {
    if (con >= takes_picture && !podium_sprite) {
        take_picture();
    } else if (con == is_red) {
        if (color_changing) {
            red_siner += 0.1;
            // Half a wave of the sine adds up to about 0.4, twice the range, so the colour reaches
            // both limits and rests there for a while. A value below 0.8 jumps to 0.8 at once.
            palette_index = std::clamp(palette_index + 0.02 * std::sin(red_siner), 0.8, 1.0);
        }
        podium_vfx->palette_index = palette_index;
        draw_stage();
    }
    // Comes after the copy, so the black doesn't get into the cut-out.
    if (!show_overlay) return;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::rectangle(camerax(), cameray(), world::room_width(), world::room_height());
}

void obj_ch3_GSC07_bg::draw_stage() const {
    const draw::Keep keep;
    pal_swap_set(spr_dw_gameshow_palette, palette_index);
    draw::sprite(spr_dw_gameshow_bg, 0, 0, 0, {2, 2});
    draw::sprite(spr_gameshow_screen_lights, 0, 48, 0);
    draw::sprite(spr_dw_gameshow_curtain, 0, 0, 0, {2, 2});
    draw::sprite(spr_gameshow_screen_lights, 0, 592, 0, {-1, 1});
    draw::sprite(spr_dw_gameshow_curtain, 0, 640, 0, {-2, 2});
    // The palette must be reset before the shadow, which has a colour of its own.
    pal_swap_reset();
    draw::state().colour = merge_colour(colour::black, rgb(144, 64, 127), 0.15);
    constexpr int bands = 6;
    for (int i = 0; i < bands; i++) {
        draw::state().alpha = static_cast<double>(i) / bands;
        // The bands all reach down to the same bottom, so their alphas add up: 1/6 in the second
        // band, 1 - 5/6 * 4/6 = 0.44 in the third. The first is invisible.
        draw::rectangle(0, shadow_top + shadow_band * i, world::room_width(), shadow_bottom);
    }
    draw::state().alpha = 1;
    draw::rectangle(0, solid_from, world::room_width(), cameray() + cameraheight());
}

void obj_ch3_GSC07_podiums::draw() {
    if (con < 0 || !podium_sprite) return;
    const draw::Keep keep;
    pal_swap_set(spr_dw_gameshow_palette, palette_index);
    if (mode == in_a_row) {
        draw::sprite(podium_sprite, 0, podiums_left, podiums_top);
    } else {  // lower, with the middle one on the left
        constexpr struct { double from, to; } places[] = {{podium_step, 68}, {0, 218}, {2 * podium_step, 368}};
        for (const auto& [from, to] : places) draw::sprite_part(podium_sprite, 0, {from, 0, podium_width, podium_height}, to, 336);
    }
    pal_swap_reset();
}
