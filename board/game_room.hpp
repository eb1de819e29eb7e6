// The room around a board: television, couch and host, the board's pieces and their display. One in every board's room.
#pragma once

#include "board/piece.hpp"
#include "show/tv_room.hpp"

struct obj_mainchara;
struct obj_caterpillarchara;

struct obj_ch3_gameshow : Object<obj_ch3_gameshow>, TvRoom {
    Ref<obj_mainchara> rova;  // on the couch
    Ref<obj_caterpillarchara> daroz, duzazi;
    Ref<obj_mainchara_board> rova_board, daroz_board, duzazi_board;
    int init = 0;
    std::string boardmusic;  // the song's file; the first screen starts it
    FIELDS(init, boardmusic)

    obj_ch3_gameshow() { depth = 100000; }
    void create() override;
    void step() override;
    void room_end() override;
};
