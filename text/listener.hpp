// Remembers the figure that the player has talked to last, in a room or on a board. For a moment after the talk, this figure doesn't begin it again,
// because players tend to press confirm once too often. All others answer at once.
// After a text that has begun by itself, no figure answers for a moment.
#pragma once

#include "core/globals.hpp"
#include "text/dialoguer.hpp"

struct Listener {
    Ref<> who;

    void step() {                   // call it once per frame
        constexpr int moment = 12;  // long enough for a player who presses confirm repeatedly
        if (global::interact != 0) {
            if (exists<obj_textbox>()) pause = moment;
        } else if (--pause <= 0) {
            who = {};
        }
    }
    bool talk_is_just_over() const { return pause > 0; }
    bool has_just_talked(const Ref<>& it) const { return it && (!who || it == who) && talk_is_just_over(); }

private:
    int pause = 0;  // frames
};
