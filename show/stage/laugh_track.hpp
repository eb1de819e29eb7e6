// The audience that one hears. A line of the host's brings it in, at its own sign:
//
//     "* I counted.^1 There is one.\\M1"      \M1 laughs, \M2 claps, \M3 gasps, \M4 is moved, \M5: somebody coughs, \M6 nobody laughs
//
// A scene makes one of these; it listens as long as its room lasts.
#pragma once

#include "engine/object.hpp"

struct obj_laugh_track : Object<obj_laugh_track> {
    enum Cue { silence, laugh, applause, gasp, moved, cough, crickets };
    int timer = 0;  // frames since the last cue
    FIELDS(timer)

    bool is_over() const { return heard == silence; }
    void step() override;

private:
    int heard = silence;
};
