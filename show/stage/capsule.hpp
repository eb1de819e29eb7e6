// A glass ball with somebody inside: the host's favourite way to keep an audience.
//
//     const Ref<obj_ch3_GSC07_gacha> ball = make<obj_ch3_GSC07_gacha>();
//     ball->actor_target = daroz, ball->mode = 4;
//     ball->set_pos(95, 306);                        and it is shut
#pragma once

#include "engine/object.hpp"

struct obj_ch3_GSC07_gacha : Object<obj_ch3_GSC07_gacha> {
    Ref<> actor_target;  // who sits in it; no capsule without him
    int mode = 0;        // how it lies
    double ball_angle = 0;
    FIELDS(mode, ball_angle)

    void set_pos(double x, double y);
    void draw() override;

private:
    bool is_shut = false;
};
