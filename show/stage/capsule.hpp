// A glass ball with a character inside.
//
//     const Ref<obj_ch3_GSC07_gacha> ball = capsule_for(daroz, obj_ch3_GSC07_gacha::daroz_caught, layer::standing_at(900));
//     ball->catch_character();                       it closes around her
//     ball->set_pos(95, 306);                        or it is closed from the beginning: the character's x, the ball's y
//
// A closed ball doesn't move. The character inside is drawn with its actor's position and sprite.
#pragma once

#include "engine/object.hpp"

// The two halves of a ball. They come from both sides.
struct obj_ball_halves : Object<obj_ball_halves> {
    double ball_angle = 0, ball_alpha = 0;
    double ball_top_pos_x = 0, ball_top_pos_y = 0, ball_bottom_pos_x = 0, ball_bottom_pos_y = 0;  // positions of its halves
    FIELDS(ball_angle, ball_alpha, ball_top_pos_x, ball_top_pos_y, ball_bottom_pos_x, ball_bottom_pos_y)

    static constexpr int frames_to_close = 21;
    void close(double around_x, double to_x, double to_y, double to_angle);
};

struct obj_ch3_GSC07_gacha : Object<obj_ch3_GSC07_gacha, obj_ball_halves> {
    enum Mode { rova = 1, duzazi, daroz_caught, daroz };
    Ref<> actor_target;  // the character inside; without it, the ball isn't drawn
    int mode = 0;        // a `Mode`, which sets the ball's angle
    bool hangs = false;  // on a chain
    FIELDS(mode)

    obj_ch3_GSC07_gacha();
    void catch_character();
    void set_pos(double x, double y);
    void draw() override;

private:
    void draw_chain() const;
    bool init = false;  // catch_character() or set_pos() has been called
};

Ref<obj_ch3_GSC07_gacha> capsule_for(Ref<> who, int mode, double depth);

// Call this in each step: Daroz hits her ball from inside, again and again. volume 0: without a sound.
void punch_glass(Ref<> daroz, int& timer, double volume);
