// A key that doesn't want to be picked up. It runs to one of the points that lie about, always away from whoever comes near, and a little
// slower each time it has run into a corner. Once Daroz has had it in her hands it gives in.
#pragma once

#include "board/tools/grab.hpp"

// A place where it often turns round: the floor is scratched.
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
    int moveTimer = 0;                             // steps on this way
    bool moveClockwise = true;                     // which way it tries first around a wall
    int stuckbuff = 0, sndcount = 0, sndbuff = 0;  // frames until a corner counts, or is heard, again
    draw::Point target, two_frames_ago;
    void choose(const obj_mainchara_board& from);
    void run();
    bool go(int way, double pace);
    void be_stuck();
    void suggest_hands() const;
};
