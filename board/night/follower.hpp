// Daroz and Duzazi as figures that walk in Rova's steps, on boards where they have no pieces of their own. His sword
// can strike them down, which raises its level.
//
//     put obj_board_caterpillarchara 5 4 name=duzazi
//     bring_follower("duzazi");
#pragma once

#include <array>

#include "board/piece.hpp"

struct obj_board_caterpillarchara : Object<obj_board_caterpillarchara, obj_board_parent> {
    std::string name = "daroz";
    int target = 12;  // steps behind Rova: Daroz 12, Duzazi 24
    bool follow = true;
    int fun = 0;  // 1: other code chooses its picture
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
    void step_out();             // moves it aside if it is hidden behind Rova
    void line_up();              // its steps lead straight to Rova
    std::array<Step, 75> steps;  // Rova's last steps, the newest first
    std::array<Sprite, 4> walk_sprites;
    double walkbuffer = 0, walktimer = 0;
    Ref<obj_mainchara_board> parent;
};
Ref<obj_board_caterpillarchara> bring_follower(std::string name);
