// The audience's sounds. Signs in the host's lines trigger them:
//
//     "* I counted.^1 There is one.\\M1"      \M1 laughter, \M2 applause, \M3 gasps, \M4 sympathy, \M5 coughs, \M6 only crickets
//
// A scene creates one of these. It exists as long as the room.
#pragma once

#include "engine/object.hpp"

struct obj_laugh_track : Object<obj_laugh_track> {
    enum Cue { silence, laugh, applause, gasp, moved, cough, crickets };
    int timer = 0;  // frames since the last cue
    FIELDS(timer)

    bool is_over() const { return current_cue == silence; }
    void create() override;
    void step() override;

private:
    int current_cue = silence;
};
