// Three spikes that separate two lanes while they are up.
#pragma once

#include "engine/object.hpp"

struct obj_dw_ch3_teevie_spikes : Object<obj_dw_ch3_teevie_spikes> {
    bool up = false;
    FIELDS(up)

    obj_dw_ch3_teevie_spikes();
    void create() override;
    void show();
    void hide();
    void draw() override;
    void destroyed() override { wall->destroy(); }

private:
    void move(double to);
    Ref<> wall;
};
