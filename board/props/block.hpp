// A block of one cell. Who faces it pushes it on by a cell; Daroz lifts it. Into the outer ring of a screen it can't be pushed.
#pragma once

#include "board/tools/grab.hpp"

struct obj_pushableblock_board : Object<obj_pushableblock_board, obj_board_interactable_solid>, BoardThrow {
    enum { idle = 0, asked = 1, moves = 3, locked = 199 };
    int con = idle;
    int dir = 0;  // facing::
    int timer = 0;
    int pushspeed = 8;                 // frames a cell
    int pushcount = 0, waspushed = 0;  // begun and done
    bool pushonce = false;
    bool blocked = false;          // nobody pushes it now
    bool blockedbyplayer = false;  // a piece in its way stops it
    bool jello = false;            // it was made on top of Rova, who may walk out of it
    Ref<> daddy;                   // its spawner: it goes when its screen is left
    FIELDS(con, dir, timer, pushspeed, pushcount, waspushed, pushonce, blocked, blockedbyplayer, jello)

    obj_pushableblock_board();
    void addressed() override;
    void push(int way);
    bool is_stool() const;  // it is Duzazi: ways lead through him
    bool blocks_ways() const override { return !is_stool(); }
    void step() override;
    void draw() override { draw_self_board(*this); }

private:
    bool is_stopped_at(double to_x, double to_y);
    void end_push();
    bool by_player = false, is_ready = false;
    double fromx = 0, fromy = 0;
};

// Keeps a fresh block at its place, for each visit.
struct obj_pushableblock_spawner : Object<obj_pushableblock_spawner, obj_board_parent> {
    obj_pushableblock_spawner() { visible = false; }
    void step() override;
    void screen_shown() override;

private:
    Ref<obj_pushableblock_board> block;
};
