// The room around a board of the show: television, couch and host, the board's pieces and their display. At night, obj_gameshow_swordroute replaces it.
#pragma once

#include "board/layers.hpp"
#include "board/piece.hpp"
#include "core/layers.hpp"
#include "show/tv_room.hpp"

struct obj_mainchara;
struct obj_caterpillarchara;
struct obj_board_inventory;

struct obj_ch3_gameshow : Object<obj_ch3_gameshow>, TvRoom {
    Ref<obj_mainchara> rova;  // on the couch
    Ref<obj_caterpillarchara> daroz, duzazi;
    Ref<obj_mainchara_board> rova_board, daroz_board, duzazi_board;
    Ref<obj_board_inventory> inventory;
    int init = 0;
    std::string boardmusic;  // the song's file; the first screen starts it
    FIELDS(init, boardmusic)

    obj_ch3_gameshow() { depth = layer::board_front; }
    void create() override;
    void step() override;
    void room_end() override;

private:
    void make_display();
};

// Shows beside the television what the party has found on the board.
struct obj_board_inventory : Object<obj_board_inventory> {
    static constexpr draw::Point dizuras_place{8, 106}, place_of_qs{0, 142};
    static constexpr double row_height = 26;
    enum { nobody, carried, has_jumped_out };  // state of the lover that the party carries

    int qcount = 0, keycount = 0, sunmoonstone = 0, dizura = 0, skyfriendo = nobody, rozoziblock = 0;
    FIELDS(qcount, keycount, sunmoonstone, dizura, skyfriendo, rozoziblock)

    obj_board_inventory() { depth = layer::before_the_glass; }
    void draw() override;
    Ref<obj_board_marker> take_q();  // the lowest Q, as a picture in front of the television, for the caller to move
};
