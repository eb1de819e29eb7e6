// A combination lock: the player dials a number, digit by digit. Set the code in the frame in which the lock is created, then wait for the result:
//
//     const Ref<obj_codeentry> lock = make<obj_codeentry>();
//     lock->correctcode = "524", lock->side = box_at::top;
//     while (lock->result == obj_codeentry::undecided) co_await frames(1);
//     lock->destroy();
#pragma once

#include <string>

#include "engine/object.hpp"
#include "text/box_frame.hpp"

struct obj_codeentry : Object<obj_codeentry>, BoxFrame {
    enum { undecided = -1, refused = -2, wrong = 0, right = 1 };
    std::string correctcode;  // as many digits, from 0 to 5, as there are wheels
    bool noquit = false;      // cancel does nothing
    int result = undecided;
    std::string entrystring;  // the dialled number, once it is decided
    FIELDS(noquit, result, entrystring)

    void step() override;
    void draw() override;

private:
    std::string wheels;
    std::size_t cursor = 0;
    int up = -1, down = -1;  // frames since the key was pressed; -1: not held, or held with the other one
    int age = 0;             // frames, up to lock_after_text
    int confirmed = 0;       // frames since the player confirmed, from 1 on; 0: not yet
    void turn(int by);
    void move(std::size_t by);
    void decide();
};
