/*
 * Builds a row of rope posts in one go. The invisible controller turns its scale into a number of
 * posts and calls put_ropes, which lays a single solid block along the row and then makes the
 * posts. Those seen from the front choose their frame themselves in step; the others are plain
 * markers.
 */
#include "show/halls/ropes.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/plot.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/halls.hpp"
#include "pictures/shapes.hpp"
#include "pictures/tv_world.hpp"

namespace {
constexpr double post_gap = 40;
}

// A post that bows to Rova. It stands still once the studio is empty.
struct obj_dw_ch3_funny_stanchion : Object<obj_dw_ch3_funny_stanchion> {
    bool is_active = true;
    FIELDS(is_active)

    obj_dw_ch3_funny_stanchion() {
        sprite = spr_dw_teevie_funny_stanchion;
        xscale = yscale = 2;
        frame_speed = 0;
    }
    // Decided once, so a later change of the plot doesn't reach posts that already stand.
    void create() override { is_active = global::plot < plot::alone_with_host; }

    void step() override {
        if (!is_active) return;
        const double from_me = the<obj_mainchara>()->x - x;
        // Frame 3 is for Rova within 20 pixels, lower ones for the left, higher ones for the
        // right: at 30 it is 4, at -50 it is 1. Beyond 60 on either side it is 0.
        frame = from_me < -60 || from_me > 60 ? 0 : from_me < -40 ? 1 : from_me < -20 ? 2 : from_me <= 20 ? 3 : from_me <= 40 ? 4 : 5;
    }
};

obj_dw_ch3_funny_stanchion_controller::obj_dw_ch3_funny_stanchion_controller() {
    mask = shape_area;
    visible = false;
}
// Posts are 40 pixels apart and a unit of scale is 20, hence the half: a scale of 6 gives 3 posts.
void obj_dw_ch3_funny_stanchion_controller::create() { put_ropes(x, y, static_cast<int>(std::round(xscale / 2)), front_facing); }

void put_ropes(double x, double y, int posts, bool front_facing, double depth) {
    const double foot = y - (front_facing ? 4 : 10);
    const Ref<> barrier = make<obj_solidblocksized>(x + 4, y - (front_facing ? 10 : 16));
    scr_size(barrier, posts - 0.25, 0.15);
    const Sprite first = front_facing ? spr_dw_teevie_funny_stanchion_left : spr_dw_teevie_funny_stanchion_back_left;
    const Sprite last = front_facing ? spr_dw_teevie_funny_stanchion_right : spr_dw_teevie_funny_stanchion_back_right;
    for (int i = 0; i < posts; i++) {
        const Ref<> post = front_facing ? Ref<>(make<obj_dw_ch3_funny_stanchion>(x + post_gap * i, foot))
                                        : Ref<>(scr_dark_marker(x + post_gap * i, foot, spr_dw_teevie_funny_stanchion_back));
        // A row of a single post gets the left end. A bowing post changes just its frame in step,
        // so the new sprite stays.
        if (i == 0) post->sprite = first;
        else if (i == posts - 1) post->sprite = last;
        scr_depth_alt(post);
        // Must follow scr_depth_alt, whose result it replaces.
        if (depth > 0) post->depth = depth;
    }
}
