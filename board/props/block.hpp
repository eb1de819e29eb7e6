// A block of one cell. A piece in front of it can push it by a cell, Daroz can lift it. It can't be pushed into the outer ring of a screen.
#pragma once

#include "board/tools/grab.hpp"

struct obj_pushableblock_board : Object<obj_pushableblock_board, obj_board_interactable_solid>, BoardThrow {
    enum { idle = 0, asked = 1, moves = 3, locked = 199 };
    int con = idle;
    int dir = 0;  // facing::
    int timer = 0;
    int pushspeed = 8;                 // frames per cell
    int pushcount = 0, waspushed = 0;  // pushes begun and completed
    bool pushonce = false;
    bool blocked = false;          // it can't be pushed now
    bool blockedbyplayer = false;  // a piece in its way stops it
    bool jello = false;            // it was made or pushed on top of Rova, who can walk out of it
    Ref<> daddy;                   // its spawner; then it is destroyed when its screen is left
    FIELDS(con, dir, timer, pushspeed, pushcount, waspushed, pushonce, blocked, blockedbyplayer, jello)

    obj_pushableblock_board();
    void addressed() override;
    bool lets_swing() const override { return con == locked; }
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

// Puts a new block at its place for each visit.
struct obj_pushableblock_spawner : Object<obj_pushableblock_spawner, obj_board_parent> {
    obj_pushableblock_spawner() { visible = false; }
    void step() override;
    void screen_shown() override;

private:
    Ref<obj_pushableblock_board> block;
};
