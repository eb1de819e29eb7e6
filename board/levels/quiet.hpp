// A screen on which nobody has anything to do: Duzazi follows, and Daroz finds a place of her own. So she does after each landing of the raft.
#pragma once

#include "board/screen_event.hpp"

struct QuietScreen : Object<QuietScreen, obj_board_event> {
    void shown() override;
    void left() override { ashore = 0; }

protected:
    struct Spot {
        double column, row;
        int facing = facing::down;
    };
    virtual Spot spot() const { return {5, 4}; }
    virtual bool is_quiet() const { return true; }  // until then they stay where they are
    int sets_out = 15;                              // frames after they have come
    bool dozes = false;                             // once she is there

private:
    int ashore = 0;  // frames since the party has come, or has landed
};
