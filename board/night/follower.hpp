// Daroz and Duzazi as figures that walk in Rova's steps, on boards where they have no pieces of their own. His sword cuts them down like
// anything else, and is the better for it.
//
//     put obj_board_caterpillarchara 5 4 name=duzazi
//     bring_follower("duzazi");
#pragma once

#include <array>

#include "board/piece.hpp"

struct obj_board_caterpillarchara : Object<obj_board_caterpillarchara, obj_board_parent> {
    std::string name = "daroz";
    int target = 12;  // steps behind Rova; Duzazi 24
    bool follow = true;
    int fun = 0;  // 1: somebody else chooses its picture
    FIELDS(name, target, follow, fun)

    obj_board_caterpillarchara();
    void end_step() override;
    void draw() override { draw_self_board(*this); }
    void screen_shown() override;
    void screen_left() override {}

private:
    struct Step {
        double x = 0, y = 0;
        int facing = 0;
    };
    void join();
    void walk();
    void be_struck();
    void step_out();             // from behind Rova, and each to a place of its own
    void line_up();              // its steps lead straight to Rova
    std::array<Step, 75> steps;  // the newest first
    std::array<Sprite, 4> walks;
    double walkbuffer = 0, walktimer = 0;
    Ref<obj_mainchara_board> parent;
};
Ref<obj_board_caterpillarchara> bring_follower(std::string name);
