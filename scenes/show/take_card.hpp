// The card "TAKE 3!", which is shown when a challenge is played again.
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_gameover_retry : Object<obj_gameover_retry> {
    int take = 1, timer = 0;
    FIELDS(take, timer)

    obj_gameover_retry() { depth = layer::before_texts; }
    void draw() override;
};
