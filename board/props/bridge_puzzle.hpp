// A crossing that Daroz builds of planks. It is solved once a plank lies on every water tile of its screen, and stays so.
//
//     put obj_board_event_bridgepuzzle 1 1 puzzleid=2        not in the outer ring; planks and reset tile have the same number
#pragma once

#include "board/board_object.hpp"

struct obj_board_event_bridgepuzzle : Object<obj_board_event_bridgepuzzle, obj_board_parent> {
    int puzzleid = 0;
    bool solved = false;
    bool reset = false;    // request: puts all planks back
    int resetcount = 0;    // number of the player's resets
    bool dosolve = false;  // request: lays all planks, because the party has to get on
    FIELDS(puzzleid, solved, reset, resetcount, dosolve)

    obj_board_event_bridgepuzzle() { visible = false; }
    void step() override;

private:
    void take_planks_back();
    void lay_planks();
};
Ref<obj_board_event_bridgepuzzle> bridge_puzzle(int puzzleid);
