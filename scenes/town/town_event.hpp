// What a street or a house does by itself: blinds close, water runs, somebody calls after Rova.
#pragma once

#include "core/held.hpp"
#include "core/sequence.hpp"
#include "text/dialoguer.hpp"

struct obj_town_event : Object<obj_town_event> {
    void step() override { act.step(); }

protected:
    Sequence act;

    // The player stays where he is: until nobody talks any more, or for so many frames.
    Sequence box_closed() {
        for (; d_ex(); co_await frames(1)) hold_player(*this);
    }
    Sequence held(int frames_long) {
        for (int i = 0; i < frames_long; i++, co_await frames(1)) hold_player(*this);
    }
};
