// Effects in the arena.
#pragma once

#include "engine/engine.hpp"

// Flies from a fallen house to the statue, and repairs it. If the statue is undamaged, it gives a point instead.
struct obj_zidoduduru_repair_spark : Object<obj_zidoduduru_repair_spark> {
    void create() override;
    void step() override;
    void draw() override;

private:
    double xanchor = 0, yanchor = 0, xspeed = 0, yspeed = 0;
    int time_req = 16, abs_counter = 0;  // frames
    double amplitude = 16, half_waves = 1;
    void arrive();
};

// Shows a hit as a flash between the centres of two figures. It shrinks from the scale `size` to 1; 0: from the larger `myhitscale` of the two.
struct obj_arena_figure;
Ref<obj_arena_figure> blow_between(draw::Point one, draw::Point other, double size, double depth);
template <class One, class Other>
Ref<obj_arena_figure> scr_zidoduduru_hiteffect(const One& hitter, const Other& target, double size = 0) {
    return blow_between({hitter.myxcenter, hitter.myycenter}, {target.myxcenter, target.myycenter},
                        size > 0 ? size : std::max(hitter.myhitscale, target.myhitscale), hitter.depth);
}

// A wrecking ball that swings down from far above and destroys the statue.
struct obj_zidoduduru_singlescreen_annoying_object : Object<obj_zidoduduru_singlescreen_annoying_object> {
    double anchor_x = 0, anchor_y = 0, swing = 240;
    bool DESTROY = false;  // it has struck
    FIELDS(swing, DESTROY)

    void create() override;
    void step() override;
    void draw() override;
};
