// A board that is played in turns. Each turn has three moves, and a move carries the piece to the next space in its row or column. Where the last
// one ends something happens; then a menu opens for the space that it stands on, and the next turn begins.
//
//     turns.cpp   turns, dice, the menu       spaces/     what happens on spaces       piece.hpp      Rova's piece
//     wheel.hpp   the wheel that decides      places.cpp  spaces to look at            warps.cpp      to other screens, and on foot
//
// The line `room obj_gameshow_turns` below a board's tiles makes it one: assets/rooms/room_board1_oldtest.board
#pragma once

#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "core/language.hpp"
#include "core/sequence.hpp"

struct obj_board_readable;
struct obj_mainchara_board_OLD;

namespace global {
extern int turnnumber;
}

struct obj_gameshow_turns : Object<obj_gameshow_turns, obj_ch3_gameshow> {
    enum {
        space_decides = -1,
        piece_moves = 0,
        is_over = 1,  // the turn: its menu opens
        show_goes_on = 2,
        on_foot = 3,
        counts = 99
    };
    int phase = piece_moves;
    int inputbuffer = 0;  // frames for which the menu ignores the buttons
    int dice = 1;         // number of dice; each can be used for one turn
    bool fight_introduced = false;

    enum { move = 0, item = 1 };  // higher numbers are the options of the space
    std::vector<Text> menuoptions;
    int menucoord = 0;
    int menooptionmem = 0;  // the cursor's last place
    bool menu_open = false;
    FIELDS(phase, inputbuffer, dice, menucoord, menooptionmem, menu_open)

    void create() override;
    void step() override;
    void draw() override;

private:
    void replace_piece();
    void open_menu();
    void use_menu();
    Sequence roll();
    Sequence rolling;
    int rolled = 0;  // the die's face, while it is shown
    Ref<obj_mainchara_board_OLD> piece;
};

// Shows "TURN 4", then gives the piece three moves.
struct obj_board_spinner : Object<obj_board_spinner> {
    int moves = 3;
    int timer = 0;
    FIELDS(moves, timer)

    obj_board_spinner() { depth = layer::board_wheel; }
    void create() override;
    void end_step() override;
    void draw() override;
};

void set_turn_phase(int phase);  // does nothing on a board without turns
