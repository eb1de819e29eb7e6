// A games console that stands in an ordinary room, wired to a screen: Rova takes its controller, and the player steers a piece on the
// board that lies in that screen, until he holds cancel. What it needs to know stands beside it in the room's map.
#pragma once

#include "board/piece.hpp"
#include "cutscene/actor.hpp"
#include "overworld/interactable.hpp"

struct obj_b3bs_console : Object<obj_b3bs_console, obj_interactable> {
    enum Step { idle = 0, walks_up = 1, plays = 2 };
    Con con = idle;
    std::string piece = "rova";                 // who is played
    double playx = 420, playy = 190;            // where it begins, in the room
    double controlxpos = 0, controlypos = 0;    // where Rova stands
    bool cantuse = false;
    int endplay = 0;  // a request: 1 and more ends the play at once, and Rova faces that much less one
    int canceltimer = 0;
    FIELDS(con, piece, playx, playy, controlxpos, controlypos, cantuse, endplay, canceltimer)

    obj_b3bs_console();
    void create() override;
    void addressed() override;
    void step() override;
    void draw_screen() override;
    Ref<obj_mainchara_board> player;  // on the board; it stays there when nobody plays

private:
    int buffer = 0;
    double prompts = 0;  // how far they have come in
    void walk_up();
    void take_controller();
    void put_it_down();
    bool holds_cancel() const;
};
