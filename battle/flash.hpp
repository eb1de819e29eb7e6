// A white flash over a figure that was hit or takes another one's place.
#pragma once

#include "engine/engine.hpp"

struct obj_oflash : Object<obj_oflash> {
    Ref<> target;
    bool follow = false;
    FIELDS(follow)
    void step() override;
    void draw() override;

private:
    double siner = 0;
};
Ref<obj_oflash> scr_oflash(Ref<> figure, bool follow = false);
