// A screen without a task for the friends: Duzazi follows Rova, and Daroz goes to a place of her own, again after each landing of the raft.
#pragma once

#include "board/screen_event.hpp"

struct QuietScreen : Object<QuietScreen, obj_board_event> {
    void shown() override;
    void left() override { frames_ashore = 0; }

protected:
    struct Spot {
        double column, row;
        int facing = facing::down;
    };
    virtual Spot spot() const { return {5, 4}; }
    virtual bool is_quiet() const { return true; }  // false: the friends wait until it is true
    int frames_until_stroll = 15;                   // frames after their arrival until Daroz sets out
    bool dozes = false;                             // Daroz falls asleep there

private:
    int frames_ashore = 0;  // frames since the party has come, or has landed
};
