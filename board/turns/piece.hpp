// Rova's piece on a board with turns. It hops from space to space, or walks about on foot.
#pragma once

#include "board/piece.hpp"
#include "board/turns/stride.hpp"

struct obj_mainchara_board_OLD : Object<obj_mainchara_board_OLD, obj_mainchara_board> {
    std::string movetype = "board";  // or "free": on foot
    int movesleft = 1;
    int movingnow = 0;     // hops that are left, two per cell
    int movebuffer = -1;   // frames until it acts again
    bool canmove = false;  // the result of the last check whether it can move
    FIELDS(movetype, movesleft, movingnow, movebuffer, canmove)

    void create() override;
    void step() override;
    void draw() override;
    bool has_used_all_moves() const { return movetype == "board" && movesleft == 0 && movingnow == 0; }

private:
    void play();
    void choose_way();
    void hop();
    void roam();
    enum { nothing = 0, blocked = -1 };
    int cells_to_space(int way) const;

    int way = 0;
    int since_hop = 100;            // frames
    std::array<bool, 4> is_open{};  // the ways it could go now, by facing
    Stride stride;
};
