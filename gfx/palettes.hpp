// Palette swaps for rooms and single pictures.
#pragma once

#include "engine/engine.hpp"
#include "flags/plot.hpp"

// Gives layers of a room the colours of another time of day, while the story is between plot_begin and plot_end.
struct obj_bg_palette_swap : Object<obj_bg_palette_swap> {
    Sprite palette_sprite;
    double palette_index = 1;
    std::string layer_name;  // several are separated by spaces; empty: all of the room's
    double plot_begin = plot::homewards, plot_end = 999;
    FIELDS(palette_sprite, palette_index, layer_name, plot_begin, plot_end)

    obj_bg_palette_swap();
    void create() override;
    void clean_up() override;
    void draw() override {}

private:
    struct Picture {
        Sprite painted, swapped;  // a layer's picture or a tile set, before and after
    };
    std::vector<Picture> pictures;
    void swap(Layer&);
    Sprite swapped(Sprite painted, const Layer&);
};

struct obj_marker_palette : Object<obj_marker_palette> {
    Sprite current_palette;
    double palette_index = 0;
    FIELDS(current_palette, palette_index)

    void draw() override;
};
