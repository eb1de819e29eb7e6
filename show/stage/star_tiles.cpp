/*
 * Scrolls and fades a tiled star field as it is drawn, so the drift counts drawn frames. The stars
 * are clipped at `floor`, and a black band covers the view below it; stepping only handles debug
 * keys.
 */
#include "show/stage/star_tiles.hpp"

#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "pictures/studio.hpp"

void obj_dw_tv_starbgtile::step() {
    if (!scr_debug()) return;
    for (const auto& [key, brightness] : {std::pair{'1', 0.0}, {'2', 1.0}})
        if (input::key_pressed(key)) desiredImageAlpha = brightness;
    for (const auto& [key, speed] : {std::pair{'8', 0.5}, {'9', 2 / 3.0}, {'0', 1.0}})
        if (input::key_pressed(key)) yscrollspeed = speed;
}

// `draw_tiles` adds the speed before it draws, so this sum is the scroll position of the same
// frame.
void obj_dw_tv_starbgtile::draw() { draw_tiles(yscroll + yscrollspeed); }  // they twinkle as they drift

void obj_dw_tv_starbgtile::draw_tiles(double twinkle) {
    xscroll += xscrollspeed;
    yscroll += yscrollspeed;
    // At a share of 0.25, a fade from 0 to 1 goes through 0.25 and 0.4375, slowing down as it
    // nears its goal.
    alpha = lerp(alpha, desiredImageAlpha, fadelerpspeed);
    const double left = camerax(), top = cameray(), right = left + camerawidth(), bottom = top + cameraheight(), ends = floor > 0 ? top + floor : bottom;
    {
        const draw::Within wall(left, top, right, ends);
        draw::sprite_tiled(spr_dw_tv_starbgtile, twinkle, left + xscroll, top + yscroll, {2, 2, 0, colour::white, alpha});
    }
    if (floor <= 0) return;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = 0.5 * alpha;
    draw::rectangle(left, ends, right, bottom);
}
