// Starts a room's music, but only if no song plays: a song continues from room to room.
#pragma once

#include "core/sounds.hpp"

namespace global {
extern std::string town_song;  // the player's choice for the castle town; empty: the town's own song
}

// Tries to start its song once, `delay` frames after it was made, then is destroyed.
struct obj_musicer_gen : Object<obj_musicer_gen> {
    std::string song = "dogcheck.ogg";
    double volume = 0.7, pitch = 1;
    int delay = 0, fadein = -1;             // frames; -1: no fade
    double plot = 0, highplot = 9'999'999;  // it plays while global::plot is at least `plot` and below `highplot`
    int timer = 0;
    FIELDS(song, volume, pitch, delay, fadein, plot, highplot, timer)

    obj_musicer_gen() { visible = false; }
    void step() override;
};
Ref<obj_musicer_gen> scr_musicer(const std::string& song = "dogcheck.ogg", double volume = 0.7, double pitch = 1, int delay = 0, int fadein = -1);

bool start_into_silence(const std::string& song, double volume, double pitch = 1);  // as the current song; false: another one plays
