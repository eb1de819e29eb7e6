// The snow landscape, fixed to the view, for the fight in front of the fountain. With `split_screen` it slides apart and shows what is behind it.
//
//     const auto snow = make<obj_dw_snow_zone_battle_bg>(0, 0);   snow->depth = layer::standing_at(100);   snow->split_screen = true;
//
// To keep it through a change of room, make it persistent. To end it, call destroy().
#pragma once

#include "engine/object.hpp"

struct obj_dw_snow_zone_battle_bg : Object<obj_dw_snow_zone_battle_bg> {
    bool split_screen = false;
    bool is_active = true;     // false: nothing is drawn
    double bg_pos_offset = 0;  // pixels that each half has slid
    FIELDS(split_screen, is_active, bg_pos_offset)

    void draw() override;

private:
    double fountain_speed = 0.2;
    draw::Surface picture;
    void draw_landscape(double left, double top) const;
};
