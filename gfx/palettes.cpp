#include "gfx/palettes.hpp"

#include <sstream>

#include "core/globals.hpp"
#include "gfx/shaders.hpp"
#include "pictures/palettes.hpp"

obj_bg_palette_swap::obj_bg_palette_swap() { palette_sprite = spr_palette_evening; }

void obj_bg_palette_swap::create() {
    if (global::plot < plot_begin || global::plot >= plot_end) return;
    std::istringstream names(layer_name);
    for (std::string name; names >> name;) pal_swap_layer(name, palette_sprite, palette_index);
    if (!layer_name.empty()) return;
    for (const Layer& layer : world::layers()) pal_swap_layer(layer.name, palette_sprite, palette_index);
}

void obj_marker_palette::draw() {
    const draw::Keep keep;
    if (current_palette) pal_swap_set(current_palette, palette_index);
    draw::sprite(sprite, frame, x, y);
}
