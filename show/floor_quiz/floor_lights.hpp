// Floor tiles that glow in turn. One controller in the room starts them. A quiz turns them off until it is over.
#pragma once

#include "engine/object.hpp"

struct obj_marker;

struct obj_dw_ch3_teevie_floor_light : Object<obj_dw_ch3_teevie_floor_light> {
    bool is_active = false, is_paused = false;
    FIELDS(is_active, is_paused)

    obj_dw_ch3_teevie_floor_light();
    void create() override;
    void alarm0() override;
    void pause();
    void unpause();

private:
    void fade(double to);
    Ref<obj_marker> glow;
    double own_depth = 0;
};

struct obj_dw_ch3_teevie_floor_light_controller : Object<obj_dw_ch3_teevie_floor_light_controller> {
    void create() override;
};
void pause_floor_lights();
void unpause_floor_lights();
