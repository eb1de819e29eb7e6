// The sign "OFFICE", in the player's language.
#include "core/depth.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "gfx/markers.hpp"
#include "pictures/cellar.hpp"

struct obj_dw_ch3_b3bs_officesign : Object<obj_dw_ch3_b3bs_officesign> {
    obj_dw_ch3_b3bs_officesign() {
        sprite = spr_dw_ch3_b3bs_officesign;
        depth = layer::marks - 2;
        // Keeps the frame that create picks by language from running on as an animation.
        frame_speed = 0;
    }
    void create() override {
        scr_darksize(this);
        frame = langopt(0, 1);
        // One deeper than the sign, so the plate lies behind the writing.
        scr_dark_marker_depth(x, y, depth + 1, spr_b3bs_office_plate);
    }
};
