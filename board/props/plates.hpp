// Plates in the floor. They only tell that they are pressed; the screen's event decides what that means.
#pragma once

#include "board/board_object.hpp"

struct BoardPlate : Object<BoardPlate, obj_board_parent> {
    bool pressed = false;
    bool used = false;  // its puzzle is solved: it doesn't change any more
    FIELDS(pressed, used)

    BoardPlate();
    void step() override;
    virtual bool is_stood_on() { return false; }
};
struct obj_board_switchtile : Object<obj_board_switchtile, BoardPlate> {  // pressed by a piece
    bool is_stood_on() override;
};
struct obj_board_blocktrig : Object<obj_board_blocktrig, BoardPlate> {  // pressed by a block
    bool is_stood_on() override;
};

struct obj_board_glacier_switch3 : Object<obj_board_glacier_switch3, BoardPlate> {  // pressed by a piece, a block or the deer
    bool is_stood_on() override;
};

// True if `needed` plates with this extflag are pressed in the same frame. From then on they stay down.
template <class Plate>
bool hold_down(int needed, std::string_view extflag = "none") {
    std::vector<Ref<Plate>> held;
    for (Plate& plate : each<Plate>())
        if (plate.pressed && plate.extflag == extflag) held.push_back(plate);
    if (static_cast<int>(held.size()) < needed) return false;
    for (const Ref<Plate>& plate : held) plate->used = true;
    return true;
}

// A tile that resets its puzzle when the player's piece steps on it.
struct obj_board_resettile : Object<obj_board_resettile, obj_board_parent> {
    enum { off = 2 };
    int pressed = 0;
    bool reset = false;  // read and cleared by the puzzle
    int resetcount = 0, resetcounttimer = 0;
    int puzzleid = 0;
    FIELDS(pressed, reset, resetcount, puzzleid)

    obj_board_resettile();
    void step() override;
};
struct obj_board_resetbell : Object<obj_board_resetbell, obj_board_resettile> {
    obj_board_resetbell();
};
