/*
 * Draws drifting static over the view. Each draw combines three moving layers in a small surface,
 * repeats this surface until the view is covered, and tints the result if a veil is wanted.
 */
#include "show/halls/snow.hpp"

#include "core/numbers.hpp"
#include "core/view.hpp"
#include "pictures/green_room.hpp"

Ref<obj_dw_ch3_tvsnow> start_snowfall(double depth, bool veil) {
    const Ref<obj_dw_ch3_tvsnow> snow = make<obj_dw_ch3_tvsnow>();
    snow->bgdepth = depth;
    snow->veil = veil;
    return snow;
}

void obj_dw_ch3_tvsnow::draw() {
    struct Layer {
        double aside, sway, down, scale;
    };
    constexpr Layer layers[] = {{12, 48, 6, 1}, {13, 57, 7, 1}, {14, 64, 8, 0.5}};
    depth = bgdepth;
    timer++;
    // All three layers repeat after the sprite's size. So they are combined in one tile, and this tile is repeated.
    const int width = draw::sprite_width(spr_green_snow), height = draw::sprite_height(spr_green_snow);
    if (!flakes) flakes = draw::Surface(width, height);
    {
        const draw::Onto onto(flakes);
        // Without this, the flakes of earlier frames would pile up in the surface.
        draw::clear(colour::black, 0);
        // The tile itself is drawn relative to the camera. Taking off a quarter of camerax shifts
        // the flakes by about 10 pixels on the screen when the camera moves 40 sideways; taking
        // off all of cameray ties them to the room vertically.
        for (const auto& [aside, sway, down, scale] : layers)
            draw::sprite_tiled(spr_green_snow, 0, std::ceil(timer / aside + 18 * std::sin(timer / sway)) - camerax() / 4, timer / down - cameray(),
                               {.xscale = scale, .yscale = scale, .alpha = 0.1});
    }
    const draw::Keep keep;
    draw::state().blend = {draw::Factor::one, draw::Factor::inverse_source_alpha};  // the surface has premultiplied alpha
    for (int left = 0; left < camerawidth(); left += width)
        for (int top = 0; top < cameraheight(); top += height) draw::surface(flakes, camerax() + left, cameray() + top);
    if (!veil) return;
    // The veil's colour isn't premultiplied, so it needs the usual blending again.
    draw::state().blend = {};
    draw::state().colour = rgb(0, 0, 102);
    draw::state().alpha = 0.4;
    draw::rectangle(0, 0, 9999, 9999);
}
