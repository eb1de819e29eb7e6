/*
 * Shows a song title at a fixed place in the view, shifted left by offx. step() changes the offset
 * and opacity, then places the picture again through camera_moved(), which also keeps it in place
 * when the camera moves.
 */
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "overworld/scenery/backgrounds.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/lettering.hpp"

// The name of the field's song, shown once in a game: it drifts in, stands, and drifts out.
struct obj_fieldmuslogo : Object<obj_fieldmuslogo, obj_backgrounderparent> {
    static constexpr int arrived_at = 30, leaves_at = 120;
    int siner = 0;
    double offx = 0;
    FIELDS(siner, offx)

    obj_fieldmuslogo() {
        sprite = scr_loc_get_sprite("spr_fieldmuslogo");
        xscale = yscale = 2;
        alpha = 0;
        depth = layer::before_the_room;
    }
    void create() override {
        the<obj_mainchara>()->bg = 1;
        camera_moved();
    }
    void camera_moved() override {
        x = camerax() + 180 - offx;
        y = cameray() + 100;
    }
    void step() override {
        siner++;
        if (siner <= arrived_at) {
            // Slows down to a stop: the step is 2 - 1/15 at first and 0 in frame 30, about 29
            // pixels in all.
            offx += 2 - siner / 15.0;
            alpha = std::min(1.0, alpha + 0.05);
        }
        if (siner > leaves_at) {
            // Starts from rest, as 120 / 15 = 8, and speeds up while the picture fades over about
            // 30 frames.
            offx += siner / 15.0 - 8;
            alpha -= 1 / 30.0;
            if (at_most(alpha, 0)) destroy();
        }
        camera_moved();
    }
};
