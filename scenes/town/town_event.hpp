// Base class of events in a street or a house: blinds close, water runs, Divo calls after Rova.
#pragma once

#include "core/held.hpp"
#include "core/sequence.hpp"
#include "text/dialoguer.hpp"

struct obj_town_event : Object<obj_town_event> {
    void step() override { act.step(); }

protected:
    Sequence act;

    // Hold the player until the box is closed, or for `frames_long` frames.
    Sequence box_closed() {
        for (; d_ex(); co_await frames(1)) hold_player(*this);
    }
    Sequence held(int frames_long) {
        for (int i = 0; i < frames_long; i++, co_await frames(1)) hold_player(*this);
    }
};
