// Whom confirm has addressed last, in a room or on a board. One press too many means the talk that is over: for a moment he doesn't
// begin it anew. Everybody else answers at once.
#pragma once

#include "core/globals.hpp"
#include "text/dialoguer.hpp"

struct Listener {
    Ref<> who;

    void step() {                   // once a frame
        constexpr int moment = 12;  // until a hand that hammers has stopped
        if (global::interact == 0) pause--;
        else if (exists<obj_textbox>()) pause = moment;
    }
    bool talk_is_just_over() const { return pause > 0; }
    bool has_just_talked(const Ref<>& it) const { return it && it == who && talk_is_just_over(); }

private:
    int pause = 0;  // frames
};
