// A bunch of pins with glass heads. It sways and rings once when the player passes. During a scene, the arrow keys flick it.
#pragma once

#include "engine/object.hpp"

struct obj_dw_wobbler : Object<obj_dw_wobbler> {
    bool is_vertical = false;  // the way leads past it vertically
    bool wobbled = false;
    FIELDS(is_vertical, wobbled)

    obj_dw_wobbler();
    void create() override;
    void step() override;

private:
    void be_flicked();
};
