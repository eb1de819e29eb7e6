// Warps to other screens. On the map: `> sand obj_board_warptouch to 2 1 5 6`, screen and cell (docs/boards.md).
#pragma once

#include "board/board_object.hpp"

struct BoardTarget {
    double warpx = 0, warpy = 0;      // the screen's corner on the map
    double playerX = 0, playerY = 0;  // where the pieces arrive
};

// Warps the party when a piece steps on it, and turns this piece to `facing`; -1: as before.
struct obj_board_warptouch : Object<obj_board_warptouch, obj_board_parent>, BoardTarget {
    Sound playsound;
    FIELDS(warpx, warpy, playerX, playerY, playsound)

    obj_board_warptouch();
    void step() override;
};

// A door that is opened with button 1 in front of it.
struct obj_board_warpdoor : Object<obj_board_warpdoor, obj_board_interactable>, BoardTarget {
    FIELDS(warpx, warpy, playerX, playerY)

    obj_board_warpdoor();
    void addressed() override;
};

// Is placed at a screen's edge: a party that leaves there arrives somewhere else.
struct obj_board_warpentrance : Object<obj_board_warpentrance, obj_board_parent>, BoardTarget {
    bool playStairsSound = false;
    FIELDS(warpx, warpy, playerX, playerY, playStairsSound)

    obj_board_warpentrance();
};

// Moves only the piece that steps on it.
struct obj_board_bs_warp : Object<obj_board_bs_warp, obj_board_parent> {
    double playX = 0, playY = 0;  // in the room
    int buffer = 0;               // frames for which it doesn't react
    FIELDS(playX, playY, buffer)

    obj_board_bs_warp();
    void step() override;
};

// Scrolls to the next screen when a piece touches it. Its frame tells the direction: 0 right, 1 left, 2 up, 3 down.
struct obj_board_camerashifter : Object<obj_board_camerashifter, obj_board_parent> {
    obj_board_camerashifter();
    void step() override;
};
