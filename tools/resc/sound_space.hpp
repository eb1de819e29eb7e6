// What happens to a sound after it was played: the room around it, echoes, and how loud it is in the end.
#pragma once

#include "sound_tone.hpp"

namespace resc {

// Both give only what comes back, not the sound itself.
Stereo room(const Stereo& sound, double seconds, double brightness = 0.5);  // until it has died away
Stereo echoes(const Stereo& sound, double every_seconds, double kept);      // from side to side, each `kept` times as loud

// What comes after `samples` is heard at the beginning instead, as when the sound plays again and again.
void fold(Stereo& sound, std::size_t samples);

// As loud as people hear it: low and very high parts count less. In dB.
double loudness_of_song(const Stereo&);   // of the whole, pauses aside (LUFS)
double loudness_of_sound(const Stereo&);  // of its loudest moment

void amplify(Stereo&, double db);
void limit(Stereo&, double highest_db);  // takes peaks back softly, also across the end of a loop

}  // namespace resc
