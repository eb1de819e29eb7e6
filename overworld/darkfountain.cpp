/*
 * Draws the whole fountain anew in each frame. draw() first advances the counters and the two
 * colours that the other methods read, then paints from back to front: two layers of smoke, black
 * at both sides, the column of light, its foot and at last the floor.
 */
#include "overworld/darkfountain.hpp"

#include "core/numbers.hpp"
#include "pictures/illusion.hpp"
#include "pictures/props.hpp"

namespace {
constexpr double floor_y = 280, middle = 320;
constexpr double tile = 240, rise = 40;  // pixels: the smoke's repeat, the column's way while bgsiner grows by 1
// 280 / 40 = 7. When bgsiner wraps there, the column has risen by 280 pixels, the distance between
// its two copies, so the second stands where the first began and no jump shows.
constexpr double column_repeat = floor_y / rise;
}  // namespace

void obj_darkfountain::draw() {
    siner++;
    hscroll = hscroll + 1 > tile ? hscroll + 1 - tile : hscroll + 1;
    bgsiner = std::fmod(bgsiner + 0.0625, column_repeat);
    colcol = scr_make_color_hsv(siner / 4, 160 + 60 * std::sin(siner / 32), 255);
    nowcolor = scr_make_color_hsv(siner / 4, 255, 60 + 40 * std::sin(siner / 16));
    draw_smoke();
    draw_column();
}

void obj_darkfountain::draw_smoke() const {
    draw::sprite_tiled(spr_dw_fountain_tile, 0, -siner, -siner, {2, 2, 0, colcol, 0.7});
    draw::sprite_tiled(spr_dw_fountain_tile, 0, hscroll - tile, siner, {2, 2, 0, colcol, 0.3});
    const draw::Keep keep;
    const double half = draw::sprite_width(spr_dw_fountain_light);  // doubled, then halved
    draw::state().colour = colour::black;
    draw::rectangle(0, 0, middle - half - 1, floor_y - 1);
    draw::rectangle(middle + half, 0, draw::frame_width - 1, floor_y - 1);
}

void obj_darkfountain::draw_column() const {
    const double sway = 12 * std::sin(siner / 16);
    for (const double y : {-rise * bgsiner, floor_y - rise * bgsiner}) {
        draw::sprite(spr_dw_fountain_light, 0, middle, y, {2, 2, 0, colcol});
        for (const double dx : {-sway, sway}) draw::sprite(spr_dw_fountain_light, 0, middle + dx, y, {2, 2, 0, colcol, 0.5});
    }
    // The sine less 1 lies between -2 and 0, so the faintest copy rises by up to 16 pixels, the
    // next by 8, and the opaque one stays in place.
    for (const auto& [height, alpha] : {std::pair{8.0, 0.3}, {4.0, 0.5}, {0.0, 1.0}})
        draw::sprite(spr_fountainbottom, 0, middle, height * (std::sin(siner / 16) - 1), {2, 2, 0, colcol, alpha});
    const draw::Keep keep;
    draw::state().colour = nowcolor;
    draw::rectangle(0, floor_y, draw::frame_width - 1, draw::frame_height - 1);
}
