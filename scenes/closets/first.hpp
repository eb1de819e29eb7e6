// The first closet's puzzle: twelve columns on three televisions. Who leaves the board on the right comes back on the left.
#pragma once

#include "board/board_object.hpp"
#include "core/sequence.hpp"

// The strip at the board's right end.
struct obj_dw_puzzlecloset_1_solidarea : Object<obj_dw_puzzlecloset_1_solidarea, obj_board_trigger> {
    bool everpressed = false;  // somebody has been there in this visit
    double left_end = 0;       // where one goes on
    FIELDS(everpressed, left_end)
    void step() override;
};

// A bush that only stands there. Daroz puts it somewhere else.
struct obj_dw_puzzlecloset_1_bush;

struct obj_dw_puzzlecloset_1_consolesequence : Object<obj_dw_puzzlecloset_1_consolesequence> {
    Con con = -1;  // 0: the console can be used
    FIELDS(con)

    void create() override;
    void step() override;
    void somebody_tried();  // a number, and it was wrong

private:
    Sequence story;
    Ref<obj_board_marker> herself;  // on the screen, before anybody plays
    Sequence they_notice_it();
    Sequence she_notices_sword();
};
