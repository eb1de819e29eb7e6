// Lets the player choose a whole number: up and down change it by small steps, left and right by larger ones. Set the limits in the frame in which it
// is created, then wait for the result:
//
//     const Ref<obj_numberentry> bet = make<obj_numberentry>();
//     bet->num = bet->minnum = 100, bet->maxnum = 500;
//     while (bet->result == obj_numberentry::undecided) co_await frames(1);
//     if (bet->result != obj_numberentry::refused) ...
//     bet->destroy();
#pragma once

#include "engine/object.hpp"
#include "text/box_frame.hpp"

struct obj_numberentry : Object<obj_numberentry>, BoxFrame {
    enum { undecided = -1, refused = -2 };
    int num = 0, minnum = 0, maxnum = 100;
    int numinc = 1;               // step of up and down
    int biginc = 0;               // step of left and right; 0: they do nothing
    bool fasterovertime = false;  // true: while up or down is held, the steps become faster and larger, to round numbers
    int result = undecided;       // the number, once it is chosen
    FIELDS(num, minnum, maxnum, numinc, biginc, fasterovertime, result)

    void step() override;
    void draw() override;

private:
    int up = -1, down = -1, right = -1, left = -1;  // frames since the key was pressed; -1: not held, or held with the opposite one
    int held = 0, pace = 0;                         // frames for which up or down has been held; frames from one step to the next
    int age = 0;                                    // frames, up to lock_after_text
    void move(int by, double pitch);
};
