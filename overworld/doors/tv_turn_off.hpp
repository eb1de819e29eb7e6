// The screen turns off like an old television: the picture shrinks to a line, then to a dot. Afterwards another room may appear.
//
//     make<obj_tvturnoff_reroriz>()->kind = obj_tvturnoff_reroriz::to_room;  // and roomtarg
#pragma once

#include "engine/engine.hpp"

struct obj_tvturnoff_reroriz : Object<obj_tvturnoff_reroriz> {
    enum Kind { moves_nobody = -1, battle = 0, to_room, within_room };
    int kind = battle;
    Room roomtarg;
    int entrance = -1, facing = -1;  // -1: as they are
    double targx = 0, targy = 0;
    double yoff = 0;                 // vertical offset of the picture's centre
    bool darudending = false;        // true: stays black until this is set back
    double black = 1;                // opacity of the black, which falls at the end; above 1 it stays dark for longer
    int dark_frames = 0;             // frames until `black` begins to fall
    std::function<void()> on_white;  // called behind the white of the first moment
    std::function<void()> on_black;  // called behind the black
    FIELDS(kind, entrance, facing, targx, targy, yoff, darudending, black, dark_frames, con, timer)

    enum { flares, falls, goes_out, clears_up };
    int con = flares, timer = 0;  // its phase, and frames of it

    obj_tvturnoff_reroriz();
    void create() override;
    void room_start() override { roomchange = true; }
    void end_step() override;
    void draw() override;
    void clean_up() override;

private:
    void picture();
    void move_party();
    void fade();
    Sound own_song() const;

    bool begun = false, muted = false, roomchange = false;
    double wide = 10, high = 10, dot = 0.1;
    Sound tone;
};

// For a party that was caught: the screen turns off, and the party is at an entrance of another room or of this one.
void send_party_to(Room, int entrance);
