// The first closet's puzzle: twelve columns on three televisions. A piece that leaves the board on the right comes back on the left.
#pragma once

#include "board/board_object.hpp"
#include "core/sequence.hpp"

// The strip at the board's right end.
struct obj_dw_puzzlecloset_1_solidarea : Object<obj_dw_puzzlecloset_1_solidarea, obj_board_trigger> {
    bool everpressed = false;  // a piece has been there during this visit
    double left_end = 0;       // x at which the piece comes back
    FIELDS(everpressed, left_end)
    void step() override;
};

// A bush that is in the way. Daroz can carry it elsewhere.
struct obj_dw_puzzlecloset_1_bush;

struct obj_dw_puzzlecloset_1_consolesequence : Object<obj_dw_puzzlecloset_1_consolesequence> {
    Con con = -1;  // 0: the console can be used
    FIELDS(con)

    void create() override;
    void step() override;
    void start_console();  // called after a wrong code

private:
    Sequence story;
    Ref<obj_board_marker> herself;  // Daroz on the screen, before the game is played
    Sequence party_notices_console();
    Sequence daroz_notices_sword();
};
