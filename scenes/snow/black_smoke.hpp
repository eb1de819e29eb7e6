// Black smoke over the whole view. The further east the player is, the denser it gets.
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_dw_blacksmoke : Object<obj_dw_blacksmoke> {
    obj_dw_blacksmoke() { depth = layer::bubbles; }
    void draw() override;

private:
    int timer = 0;
};
