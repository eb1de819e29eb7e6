// The stage's floor gets darker towards the audience.
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"

struct obj_dw_gameshow_stage_overlay : Object<obj_dw_gameshow_stage_overlay> {
    obj_dw_gameshow_stage_overlay() { depth = layer::video_wall - 9500; }  // in front of the video wall and its floor, behind all figures

    void draw() override {
        constexpr int bands = 6;
        constexpr double top = 338, band = 16, bottom = 428, solid_from = 420;
        const draw::Keep keep;
        draw::state().colour = merge_colour(colour::black, rgb(144, 64, 127), 0.15);
        for (int k = 0; k < bands; k++) {
            draw::state().alpha = static_cast<double>(k) / bands;
            draw::rectangle(0, top + band * k, world::room_width(), bottom);
        }
        draw::state().alpha = 1;
        draw::rectangle(0, solid_from, world::room_width(), cameray() + cameraheight());
    }
};
