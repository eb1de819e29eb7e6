/*
 * Builds the couch in create() from a picture, a wall and a readable, unless the saved flag says
 * that it has walked off. step() waits for walkaway, and then for the player to be left of x 850.
 * From there it removes the wall and moves the picture and the readable to the left together until
 * they are out of sight.
 */
#include "scenes/couch/couch.hpp"

#include "core/depth.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "flags/couch.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/couch.hpp"

namespace {
constexpr double walking_speed = 0.5;  // pixels per frame
}  // namespace

void obj_ch3_couch::create() {
    finished_walking = global::flag[flag_couch_walks] == 1;
    if (finished_walking) return;
    const double bottom = y + 2 * draw::sprite_height(spr_dw_couch_walk);
    couch_marker = scr_dark_marker(x, y, spr_dw_couch);
    couch_marker->depth = layer::behind_everybody;
    couch_readable = make<obj_readable_room1>(x + 20, bottom - 40);
    couch_readable->xscale = 14;
    couch_collider = make<obj_solidblock>(x, bottom - 60);
    scr_size(couch_collider, 8, 1);
}

void obj_ch3_couch::step() {
    if (!walkaway || finished_walking) return;
    couch_marker->y = 42;
    // The flag stays set, so the couch keeps walking even if the player turns back to the right.
    if (the<obj_mainchara>()->x < 850) global::flag[flag_couch_walks] = 1;
    if (global::flag[flag_couch_walks] != 1) return;
    // The wall also marks the first walking frame: once it is gone, the readable isn't shifted
    // again.
    if (couch_collider) {
        couch_collider->destroy();
        couch_readable->y -= 20;  // without the wall, Rova can come closer
        couch_readable->yscale = 2;
        couch_marker->sprite = spr_dw_couch_walk;
        couch_marker->frame_speed = 0.2;
    }
    // A couch 300 wide stops at -310. From x 100 that is 410 pixels, or 820 frames at half a pixel
    // each.
    const double outside = -(couch_marker->width() + 10);
    couch_marker->x = scr_movetowards(couch_marker->x, outside, walking_speed);
    couch_readable->x = couch_marker->x + 20;
    if (at_most(couch_marker->x, outside)) finished_walking = true;
}

void obj_ch3_couch::show_sparkle() {
    sparkle = scr_dark_marker(x + 156, y + 150, spr_couch_sparkle);
    sparkle->frame_speed = 0.08;
    scr_depth(sparkle);
}
void obj_ch3_couch::hide_sparkle() { safe_delete(sparkle); }
