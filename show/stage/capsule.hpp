// A glass ball with somebody inside: the host's favourite way to keep an audience.
//
//     const Ref<obj_ch3_GSC07_gacha> ball = capsule_for(daroz, obj_ch3_GSC07_gacha::daroz_caught, layer::standing_at(900));
//     ball->catch_character();                       it closes around her
//     ball->set_pos(95, 306);                        or it is shut already, there
//
// Once shut it stays where it is. Whoever sits in it is drawn at the place and with the picture of its actor.
#pragma once

#include "engine/object.hpp"

struct obj_ch3_GSC07_gacha : Object<obj_ch3_GSC07_gacha> {
    enum Mode { rova = 1, duzazi, daroz_caught, daroz };
    Ref<> actor_target;  // who sits in it; no capsule without him
    int mode = 0;        // whose it is, and so how it lies
    bool hangs = false;  // on a chain
    double ball_angle = 0, ball_alpha = 0;
    double ball_top_pos_x = 0, ball_top_pos_y = 0, ball_bottom_pos_x = 0, ball_bottom_pos_y = 0;  // its halves
    FIELDS(mode, ball_angle, ball_alpha, ball_top_pos_x, ball_top_pos_y, ball_bottom_pos_x, ball_bottom_pos_y)

    obj_ch3_GSC07_gacha();
    void catch_character();
    void set_pos(double x, double y);
    void draw() override;

private:
    void draw_chain() const;
    bool init = false;  // it has been thrown or placed
};

Ref<obj_ch3_GSC07_gacha> capsule_for(Ref<> who, int mode, double depth);

// In each step: Daroz hits hers from inside, again and again. 0: nobody wants to hear it.
void punch_glass(Ref<> daroz, int& timer, double volume);
