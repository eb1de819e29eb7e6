// The sound of the high places around the couch. It continues from room to room, and starts only if no music plays.
#pragma once

#include "core/sounds.hpp"

inline void let_the_wind_blow(double volume) {
    if (snd_is_playing(global::currentsong[1])) return;
    global::currentsong[0] = snd_init("wind_highplace.ogg");
    global::currentsong[1] = mus_loop_ext(global::currentsong[0], volume, 1);
}
