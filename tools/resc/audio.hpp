// Reads and writes sound files. Samples are -1 to 1, 44100 per second.
#pragma once

#include <vector>

#include "files.hpp"

namespace resc {

inline constexpr int sample_rate = 44100;

void write_wav(const path&, const std::vector<float>& mono);
// Interleaved channels. Quality -0.1 (small) to 1; music is well served by 0.4.
void write_ogg(const path&, const std::vector<float>& samples, int channels, float quality);

std::vector<float> read_sound(const path&);  // reads a built .wav or .ogg, mixed down to one channel

}  // namespace resc
