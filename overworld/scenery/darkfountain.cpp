/*
 * Draws the fountain from a few running counters. Each draw() first advances siner and hscroll,
 * then lets change() set the colours and take back part of that advance according to the mood, and
 * only then paints. Smoke comes before the column, because its black side panels would otherwise
 * cover the column's edges.
 */
#include "overworld/scenery/darkfountain.hpp"

#include "core/numbers.hpp"
#include "pictures/illusion.hpp"

namespace {
constexpr double floor_y = 280, middle = 320;
constexpr double smoke_period = 240, rise_a_step = 40;  // pixels; rise_a_step: how far the column rises while bgsiner grows by 1
// 280 / 40 = 7: after bgsiner has grown by 7, the column has risen by exactly one picture height
// and looks the same again.
constexpr double column_repeat = floor_y / rise_a_step;
}  // namespace

void obj_darkfountain::draw() {
    siner++;
    hscroll = hscroll + 1 > smoke_period ? hscroll + 1 - smoke_period : hscroll + 1;
    change();
    bgsiner = std::fmod(bgsiner + 0.0625, column_repeat);
    draw_smoke();
    draw_column();
}

void obj_darkfountain::change() {
    const auto light = [this](double slower) { return scr_make_color_hsv(siner / slower / 4, 160 + 60 * std::sin(siner / slower / 32), 255); };
    const auto ground = [this](double slower) { return scr_make_color_hsv(siner / slower / 4, 255, 60 + 40 * std::sin(siner / slower / 16)); };
    // Works against the steps that draw() adds in each frame. In stops, slowdown gains 0.02 and is
    // full after 50 frames; then 1 and 1/16 are taken off and added again, so siner and bgsiner
    // stand still. In restarts, siner ends at half speed and bgsiner at 1/16 - 1/24 = 1/48 per
    // frame.
    const auto slow_down = [this](double more, double clock, double column) {
        slowdown = std::min(1.0, slowdown + more);
        siner -= clock * slowdown;
        bgsiner -= column * slowdown;
    };
    if (adjust == plays) {
        colcol = light(1);
        nowcolor = ground(1);
    }
    if (adjust == pales) {
        colcol = merge_colour(colcol, colour::white, 0.06);
        nowcolor = merge_colour(nowcolor, colour::black, 0.06);
    }
    if (adjust == stops) {
        slow_down(0.02, 1, 1.0 / 16);
        nowcolor = merge_colour(nowcolor, colour::white, 0.03);
    }
    if (adjust == restarts) {
        slow_down(0.01, 0.5, 1.0 / 24);
        hscroll -= 0.8 * slowdown;
        // Blends from the floor's colour towards the slow light as slowdown nears 1. It reads
        // nowcolor before the next line changes it.
        colcol = merge_colour(nowcolor, light(4), slowdown);
        nowcolor = merge_colour(nowcolor, ground(4), slowdown);
    }
}

void obj_darkfountain::draw_smoke() const {
    draw::sprite_tiled(spr_dw_fountain_tile, 0, -siner, -siner, {2, 2, 0, colcol, 0.7 * eyebody});
    draw::sprite_tiled(spr_dw_fountain_tile, 0, hscroll - smoke_period, siner, {2, 2, 0, colcol, 0.3 * eyebody});
    const draw::Keep keep;
    const double half = draw::sprite_width(spr_dw_fountain_light);  // half of its width at scale 2
    draw::state().colour = colour::black;
    // The smoke was tiled over the whole frame; these two panels leave it only in the strip behind
    // the column.
    draw::rectangle(0, 0, middle - half - 1, floor_y - 1);
    draw::rectangle(middle + half, 0, draw::frame_width - 1, floor_y - 1);
}

void obj_darkfountain::draw_column() const {
    const double sway = 12 * std::sin(siner / 16);
    // Two copies, 280 pixels apart, close the gap: as the first leaves at the top, the second
    // takes its place.
    for (const double y : {-rise_a_step * bgsiner, floor_y - rise_a_step * bgsiner}) {
        draw::sprite(spr_dw_fountain_light, 0, middle, y, {2, 2, 0, colcol});
        for (const double dx : {-sway, sway}) draw::sprite(spr_dw_fountain_light, 0, middle + dx, y, {2, 2, 0, colcol, 0.5});
    }
    // Fainter layers rise further, by up to 16 and 8 pixels, while the opaque one stays still and
    // is drawn last, on top.
    for (const auto& [height, alpha] : {std::pair{8.0, 0.3}, {4.0, 0.5}, {0.0, 1.0}})
        draw::sprite(spr_fountainbottom, 0, middle, height * (std::sin(siner / 16) - 1), {2, 2, 0, colcol, alpha});
    const draw::Keep keep;
    draw::state().colour = nowcolor;
    draw::rectangle(0, floor_y, draw::frame_width - 1, draw::frame_height - 1);
    draw::state().blend = draw::blend::add;
    draw::sprite(spr_fountain_ground, 0, middle, floor_y, {2, 2 + sway / 60, 0, colcol, 0.7});  // its height pulses
}
