// A bunch of pins with glass heads: it sways and rings once when the player passes. Who has to stand and listen flicks it with
// any arrow.
#pragma once

#include "engine/object.hpp"

struct obj_dw_wobbler : Object<obj_dw_wobbler> {
    bool is_vertical = false;  // the way leads past it up or down
    bool wobbled = false;
    FIELDS(is_vertical, wobbled)

    obj_dw_wobbler();
    void create() override;
    void step() override;

private:
    void be_flicked();
};
