// "TAKE 3!": for those who know a challenge by now.
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_gameover_retry : Object<obj_gameover_retry> {
    int take = 1, timer = 0;
    FIELDS(take, timer)

    obj_gameover_retry() { depth = layer::before_texts; }
    void draw() override;
};
