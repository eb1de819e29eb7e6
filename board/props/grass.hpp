// A tuft that Daroz pulls out: below it are POINTs, nothing, or a pot to throw.
//
//     g grass obj_board_grabbablegrass type_of_find=coin value=20
//
// She calls pull(); it gives her her freedom back.
#pragma once

#include "board/tools/grab.hpp"

struct obj_board_grabbablegrass : Object<obj_board_grabbablegrass, obj_board_parent>, BoardThrow {
    std::string type_of_find = "coin";  // "coin", "marker": a hole, "pot"
    int value = 20;                     // POINTs
    bool infinite = false;              // it grows again
    int puzzleid = -1;
    enum { grows = 0, pulled = 1, carried = 20 };
    int con = grows;
    FIELDS(type_of_find, value, infinite, puzzleid, con)

    obj_board_grabbablegrass();
    void pull(Ref<obj_mainchara_board> daroz);
    void step() override;
    void draw() override;
    void landed() override;

private:
    void find();
    void be_gone();
    void free_her(int frames);
    Ref<obj_mainchara_board> grabdaddy;
    int timer = 0, sway = 0;
};
