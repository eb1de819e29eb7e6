// "TAKE 3!": for those who know a challenge by now.
#pragma once

#include "engine/object.hpp"

struct obj_gameover_retry : Object<obj_gameover_retry> {
    int take = 1, timer = 0;
    FIELDS(take, timer)

    obj_gameover_retry() { depth = -100; }
    void draw() override;
};
