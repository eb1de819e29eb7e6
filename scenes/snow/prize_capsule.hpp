// The grand prize: Rova's mother, asleep in her armchair, in a ball of glass that comes down from the sky.
#pragma once

#include "engine/object.hpp"

struct obj_ch3_PTB02_rovire : Object<obj_ch3_PTB02_rovire> {
    static constexpr double lands_at = 178;   // y of the ball, its chair in the snow
    bool floats = false;                      // it leaves a trail of sparkles
    bool pulled = false;                      // the knight pulls her to the east
    double shadow_alpha = 0, shadow_y = 540;  // on the snow; y relative to the ball
    FIELDS(floats, pulled, shadow_alpha, shadow_y)

    obj_ch3_PTB02_rovire();
    void step() override;
    void draw() override;
    void open();

private:
    double opening = 0;  // 0 to 1
    int timer = 0;
    double shake_x = 0, shake_y = 0;
};
