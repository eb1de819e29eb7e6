#include "show/halls/snow.hpp"

#include "core/numbers.hpp"
#include "core/view.hpp"
#include "pictures/green_room.hpp"

Ref<obj_dw_ch3_tvsnow> let_it_snow(double depth, bool veil) {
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
    for (const auto& [aside, sway, down, scale] : layers)
        draw::sprite_tiled(spr_green_snow, 0, camerax() * 0.75 + std::ceil(timer / aside + 18 * std::sin(timer / sway)), timer / down,
                           {.xscale = scale, .yscale = scale, .alpha = 0.1});
    if (!veil) return;
    const draw::Keep keep;
    draw::state().colour = rgb(0, 0, 102);
    draw::state().alpha = 0.4;
    draw::rectangle(0, 0, 9999, 9999);
}
