// Restarts a sound that is still playing, so that two hits at once aren't louder than one.
#pragma once

#include "core/sounds.hpp"

inline Sound snd_restart(Sound sound, double volume = 1, double pitch = 1) {
    snd_stop(sound);
    return snd_play(sound, volume, pitch);
}
