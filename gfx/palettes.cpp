/*
 * Recolours a room's layers once, when the object is created. create picks the layers, swap
 * replaces their picture and tile sets, and swapped renders the new sheet through the palette and
 * remembers it in pictures. The sprites made this way belong to this object, and clean_up frees
 * them.
 */
#include "gfx/palettes.hpp"

#include <set>
#include <sstream>

#include "core/globals.hpp"
#include "gfx/shaders.hpp"
#include "pictures/palettes.hpp"

obj_bg_palette_swap::obj_bg_palette_swap() { palette_sprite = spr_palette_evening; }

void obj_bg_palette_swap::create() {
    // plot_begin is included, plot_end is not.
    if (global::plot < plot_begin || global::plot >= plot_end) return;
    std::istringstream names(layer_name);
    for (std::string name; names >> name;)
        if (Layer* const layer = world::layer(name)) swap(*layer);
    if (!layer_name.empty()) return;
    for (Layer& layer : world::layers()) swap(layer);
}

void obj_bg_palette_swap::clean_up() {
    for (const Picture& it : pictures) draw::sprite_free(it.swapped);
}

void obj_bg_palette_swap::swap(Layer& layer) {
    if (layer.picture) layer.picture = swapped(layer.picture, layer);
    // Tiles keep their column and row, as the new set has the same layout.
    for (Layer::Tile& tile : layer.tiles)
        if (tile.set) tile.set = swapped(tile.set, layer);
}

// Columns and rows of the tiles that the room uses. A tile set has many more.
static std::set<std::pair<int, int>> tiles_in_use() {
    std::set<std::pair<int, int>> cells;
    for (const Layer& layer : world::layers()) {
        for (const Layer::Tile& tile : layer.tiles) cells.emplace(tile.column, tile.row);
        // All frames of animated tiles count too, or the later ones would be missing from the new
        // set.
        for (const Layer::Animation& animation : layer.animations) cells.insert(animation.frames.begin(), animation.frames.end());
    }
    return cells;
}

// Recolours a picture once, when the room begins. Searching the palette for each pixel in each frame is too slow without a graphics card.
Sprite obj_bg_palette_swap::swapped(Sprite painted, const Layer& layer) {
    // Layers that share a set get the same copy, so it is made and freed once.
    const auto known = std::ranges::find(pictures, painted, &Picture::painted);
    if (known != pictures.end()) return known->swapped;
    const draw::Surface surface(draw::sprite_width(painted), draw::sprite_height(painted));
    const draw::Part whole{0, 0, 1.0 * surface.width(), 1.0 * surface.height()};
    const draw::Onto onto(surface);
    const draw::Keep keep;
    // Starts from the default state, so that a tint or alpha left by earlier drawing can't get
    // into the copy.
    draw::state() = draw::State();
    draw::state().blending = false;
    pal_swap_set(palette_sprite, palette_index);
    if (layer.picture) draw::sprite_part(painted, 0, whole, 0, 0);
    else
        for (const auto& [column, row] : tiles_in_use()) {
            // With 40 by 40 tiles, column 3, row 2 is copied from 120, 80 to the same place.
            const double w = layer.tile_width, h = layer.tile_height;
            draw::sprite_part(painted, 0, {column * w, row * h, w, h}, column * w, row * h);
        }
    const Sprite made = draw::sprite_from(surface, whole, draw::sprite_xorigin(painted), draw::sprite_yorigin(painted));
    pictures.push_back({painted, made});
    return made;
}

void obj_marker_palette::draw() {
    const draw::Keep keep;
    // Without a palette the sprite keeps its own colours.
    if (current_palette) pal_swap_set(current_palette, palette_index);
    draw::sprite(sprite, frame, x, y);
}
