// What starts a room's music. It begins only into silence: a song that plays goes on from room to room.
#pragma once

#include "core/sounds.hpp"

namespace global {
extern std::string town_song;  // what the player wants to hear in the castle town; empty: its own song
}

// Tests once, `delay` frames after the room began, and is gone.
struct obj_musicer_gen : Object<obj_musicer_gen> {
    std::string song = "dogcheck.ogg";
    double volume = 0.7, pitch = 1;
    int delay = 0, fadein = -1;             // frames; -1: no fade
    double plot = 0, highplot = 9'999'999;  // the part of the story it belongs to; the last value is outside
    int timer = 0;
    FIELDS(song, volume, pitch, delay, fadein, plot, highplot, timer)

    obj_musicer_gen() { visible = false; }
    void step() override;
};
Ref<obj_musicer_gen> scr_musicer(const std::string& song = "dogcheck.ogg", double volume = 0.7, double pitch = 1, int delay = 0, int fadein = -1);

bool start_into_silence(const std::string& song, double volume, double pitch = 1);  // as the current song; false: another one plays
