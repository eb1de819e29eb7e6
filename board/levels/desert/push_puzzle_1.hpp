// The first push puzzle. If the player doesn't touch the block, Daroz throws yogurt, and Duzazi solves the puzzle.
#pragma once

#include "board/levels/remarks.hpp"
#include "board/props/tree_gate.hpp"

struct obj_pushableblock_board;
struct obj_board_blocktrig;

struct obj_bpush1 : Object<obj_bpush1, obj_board_event> {
    enum { none = 0, fast = 1, slow = 2, endless = 3 };
    int timeresult = none;  // the second puzzle's welcome depends on it
    int eventtimer = 0;     // frames that the party needs for the puzzle
    bool solved = false;
    FIELDS(timeresult, eventtimer, solved)

    void create() override;
    void entered() override;
    void shown() override;
    void left() override;
    void screen_shown() override;

private:
    Sequence open_show();
    Sequence wait_for_push();
    Sequence fly_yogurt();
    Sequence solve();
    void throw_yogurt();
    void reveal();
    void free_rova();
    bool was_pushed() const;
    bool is_in_the_way() const;

    TreeGate trees;
    Ref<obj_pushableblock_board> block;
    Ref<obj_board_blocktrig> goal;
    bool clock_runs = false, was_revealed = false;
};
