/*
 * Animates three independent pieces of scenery, each from its own counter. The laughing host and
 * the inflatable one follow sine waves, while the sign leaves afterimages at fixed intervals,
 * either of itself or of a dancing host.
 */
#include "show/stage/standing_host.hpp"

#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "gfx/afterimages.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/host.hpp"
#include "pictures/stage.hpp"

void obj_darud_shimmyarms::draw() {
    // The arms share their height but sway in opposite directions, on circles of 4 pixels. At a
    // rate of 2, a turn takes about 13 frames; the rate must not be 0.
    const double a = ++timer / rate, sway = 4 * std::sin(a), lift = 4 * std::cos(a);
    draw::sprite(spr_darud_laugh_pose_segmented_leftarm, 0, x + sway + 6, y + lift, {2, 2});
    draw::sprite(spr_darud_laugh_pose_segmented_body, 0, x, y, {2, 2 + 0.1 * std::sin(a)});
    draw::sprite(spr_darud_laugh_pose_segmented_rightarm, 0, x - sway, y + lift, {2, 2});
}

obj_ch3_gameshow_darud::obj_ch3_gameshow_darud() {
    sprite = spr_darud_balloon;
    xscale = yscale = 2;
    frame_speed = 0;
}
void obj_ch3_gameshow_darud::create() { scr_depth_alt(this); }
void obj_ch3_gameshow_darud::step() {
    yscale = 2 + 0.1 * std::sin(++siner / 8.0);
    // The picture changes as the height passes 2, so each one lasts for half of a wave of about 50
    // frames.
    frame = yscale >= 2 ? 0 : 1;
}

obj_ch3_latenitesign::obj_ch3_latenitesign() {
    sprite = spr_ch3_latenitesign;
    xscale = yscale = 2;
    depth = layer::flat;
    frame_speed = 0;
    alpha = 0;
}

void obj_ch3_latenitesign::step() {
    timer++;
    if (mode == flashing && timer % 30 == 0) flash();
    if (mode == dancing && timer % 12 == 0) dance();
}

void obj_ch3_latenitesign::flash() {
    frame++;
    // Three copies along a diagonal; the upper left one fades slowest, so the glow seems to shrink
    // towards it. They need their own alpha because the sign's is 0.
    for (const auto& [off, fade] : {std::pair{-2, 0.02}, {0, 0.03}, {2, 0.04}}) {
        const Ref<obj_afterimage> copy = scr_afterimage(this);
        copy->alpha = 0.8;
        copy->depth = depth - 1;
        copy->x += off;
        copy->y += off;
        copy->fadeSpeed = fade;
    }
}

void obj_ch3_latenitesign::dance() {
    constexpr int cycle = 120;
    // The sign itself moves first, because the afterimage is made at its place. Ten figures, at 0
    // to 144 pixels, fill a cycle of 120 frames; then both counters restart together.
    x = xstart + 16 * count;
    y = ystart + 10 * std::sin(timer / 40.0);
    const Ref<obj_afterimage> figure = scr_afterimage(this);
    figure->sprite = spr_darud_dance_cabbage;
    figure->frame = 4 * count;
    figure->frame_speed = 0.2;
    figure->colour = scr_make_color_hsv(timer % 255, 255, 255);
    figure->alpha = 0.6;
    figure->xscale = figure->yscale = 0.5;
    figure->fadeSpeed = 0.01;
    figure->depth = depth - count;
    count++;
    if (timer >= cycle) timer = count = 0;
}
