// A figure that Daroz can lift and throw out of the game. The host pays POINTs for the fun.
//
//     v dunes obj_board_grabblenpc extflag=shadowman         or "dezoda", "rerozi"
#pragma once

#include "board/piece.hpp"
#include "board/tools/grab.hpp"

struct obj_board_grabblenpc : Object<obj_board_grabblenpc, obj_board_parent>, BoardThrow {
    obj_board_grabblenpc();
    void create() override;
    void step() override;
    void tossed_away(int facing) override;
    void destroyed() override;

private:
    Ref<obj_board_solid> mysolid;
};
