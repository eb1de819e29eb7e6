// A tuft of grass that Daroz can pull out. Below it are POINTs, nothing, or something to throw. At each visit of its screen it has grown again.
//
//     g grass obj_board_grabbablegrassspawner type_of_find=coin value=20
//
// Daroz's piece calls pull(). The tuft frees her when it is done.
#pragma once

#include "board/tools/grab.hpp"

struct GrassFinds {
    std::string type_of_find = "coin";  // "coin", "marker": a hole, "pot", "bomb", "puzzlebomb": one that hurts nobody
    int value = 20;                     // POINTs
    bool infinite = false;              // it grows again at once
    int puzzleid = -1;
};

struct obj_board_grabbablegrass : Object<obj_board_grabbablegrass, obj_board_parent>, GrassFinds, BoardThrow {
    enum { grows = 0, pulled = 1, carried = 20 };
    int con = grows;
    FIELDS(type_of_find, value, infinite, puzzleid, con)

    obj_board_grabbablegrass();
    void pull(Ref<obj_mainchara_board> daroz);
    void release_find();  // for something heavy that has landed on it: its find comes out by itself
    void step() override;
    void screen_left() override;
    void screen_shown() override;
    void draw() override;
    void landed() override;
    void struck(int) override;

private:
    void reveal_find();
    void leave_hole() const;
    void find_bomb();
    void be_gone();
    void free_daroz(int frames);
    const Instance& found_by() const { return grabdaddy ? static_cast<const Instance&>(*grabdaddy) : *this; }
    Ref<obj_mainchara_board> grabdaddy;
    int timer = 0, sway = 0;
};

struct obj_board_grabbablegrassspawner : Object<obj_board_grabbablegrassspawner, obj_board_parent>, GrassFinds {
    FIELDS(type_of_find, value, infinite, puzzleid)

    obj_board_grabbablegrassspawner() { visible = false; }
    void step() override;
    void screen_shown() override;

private:
    Ref<obj_board_grabbablegrass> grass;
    bool made = false;
};
