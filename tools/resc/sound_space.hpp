// Effects on finished sounds: reverb, echoes and loudness.
#pragma once

#include "sound_tone.hpp"

namespace resc {

// Both return only the reflections, not the sound itself.
Stereo room(const Stereo& sound, double seconds, double brightness = 0.5);  // reverb; `seconds`: until it has faded
Stereo echoes(const Stereo& sound, double every_seconds, double kept);      // from side to side, each `kept` times as loud as the one before

// Mixes everything after `samples` into the beginning, so that the sound can be repeated without a seam.
void fold(Stereo& sound, std::size_t samples);

// The loudness as people hear it, in dB: very low parts count less, high ones more.
double loudness_of_song(const Stereo&);   // of the whole, pauses aside (LUFS)
double loudness_of_sound(const Stereo&);  // of its loudest moment

void amplify(Stereo&, double db);
void limit(Stereo&, double highest_db);  // lowers peaks smoothly, even across the end of a loop

}  // namespace resc
