// A space of a board with turns. A piece moves from one to the next.
//
//     struct obj_board_trapdoor : Object<obj_board_trapdoor, obj_boardtile> {
//         bool has_event() const override { return true; }
//         Sequence happens() override {             // the piece rests here, and its turn is over
//             co_await spin(ways);                  // "LEFT" and "RIGHT"; the wheel sets quizchoice
//             snd_play(quizchoice == 0 ? snd_board_stairs : snd_board_fall);
//         }
//     };
//
// Then the space is destroyed, and the menu opens.
#pragma once

#include "board/turns/piece.hpp"
#include "core/language.hpp"
#include "core/sequence.hpp"

struct obj_boardtile : Object<obj_boardtile, obj_board_parent> {
    enum { landing = 0, passing = 1 };
    int type = landing;  // passing: a piece that touches it sets it off, also on its way
    enum { idle = 0, triggered = 1, spins = -1, acts = 3, fights = 98, done = 99 };
    int tilecon = idle;
    bool tiledone = false;
    int quizchoice = 0;  // the wheel's slice
    FIELDS(type, tilecon, tiledone, quizchoice)

    obj_boardtile();
    void step() override { event.step(); }
    virtual void meet(obj_mainchara_board_OLD&);
    void draw() override;
    static void collisions(Touch<obj_boardtile>& when) { when.touches<&obj_boardtile::meet>(); }

protected:
    virtual bool has_event() const { return false; }
    virtual bool claims_phase() const { return true; }  // true: the menu waits from the landing on
    virtual bool vanishes() const { return true; }
    virtual bool dims_board() const { return false; }  // while the soul dodges; several spaces darken it further
    virtual Sequence happens() { co_return; }
    Sequence spin(std::vector<std::string> labels, int slices = 0);  // 0: as many as there are labels

private:
    Sequence run();
    Sequence rest();
    Sequence event;
    double bg = 0;  // 0 to 1: how much it darkens the board
};

// A space without an event.
struct obj_board_basicSpace : Object<obj_board_basicSpace, obj_boardtile> {
    obj_board_basicSpace();
};

// Base class of spaces to look at, whose menu has more than MOVE and ITEM. They are in places.cpp.
struct obj_board_readable : Object<obj_board_readable, obj_boardtile> {
    bool turnender = false;  // a piece that stops on it loses the moves that are left
    bool turnended = false;  // it has ended a turn; reset when no piece is on it
    bool dontmem = false;    // the menu's cursor goes back to the top
    FIELDS(turnender, turnended, dontmem)

    obj_board_readable();
    void step() override;
    void passed();
    virtual std::vector<Text> options() const { return {{"LOOK", "turns_menu_look"}, {"BOOK", "turns_menu_book"}}; }
    void choose(int option);  // 0 or 1, of these two

protected:
    virtual Sequence look();  // option 0
    virtual Sequence act();   // option 1

private:
    Sequence answer(int option);
    Sequence answering;
};

// A piece that steps on it continues on foot.
struct obj_board_freeroam_trigger : Object<obj_board_freeroam_trigger, obj_board_trigger> {};
