// A key that runs away from the player's piece, to one of the points in the room. It gets slower at the second and at the sixth
// corner that it runs into. Once Daroz has held it, it doesn't run any more.
#pragma once

#include "board/tools/grab.hpp"

// A point to which the key runs. The floor is scratched there.
struct obj_b3bs_pointobj : Object<obj_b3bs_pointobj, obj_board_parent> {
    obj_b3bs_pointobj();
};

struct obj_b3bs_chasekey : Object<obj_b3bs_chasekey, obj_board_parent>, BoardThrow {
    enum { rests = 0, chooses = 1, runs = 2 };
    int moveCon = rests;
    bool grabbed = false;
    int stuckcount = 0;  // corners that it has run into
    FIELDS(moveCon, grabbed, stuckcount)

    obj_b3bs_chasekey();
    void step() override;
    void struck(int) override;

private:
    int moveTimer = 0;                             // steps on the current way
    bool moveClockwise = true;                     // the side to which it tries to turn at a wall
    int stuckbuff = 0, sndcount = 0, sndbuff = 0;  // stuckbuff, sndbuff: frames until a corner counts, or is heard, again
    draw::Point target, two_frames_ago;
    void choose(const obj_mainchara_board& from);
    void run();
    bool go(int way, double pace);
    void be_stuck();
    void suggest_lifting() const;
};
