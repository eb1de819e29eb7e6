// Small sound and film files, written for tests.
#pragma once

#include <string>
#include <vector>

#include "engine/types.hpp"
#include "tools/resc/encoder.hpp"

namespace media {

// Samples run from -1 to 1.
void write_wav(const std::string& file, const std::vector<float>& mono);

// Writes interleaved stereo samples. The file's extension selects the format: .ogg for a song, .mp4 for a film that
// shows each colour of `pictures` for 1/30 s.
void write(const std::string& file, const std::vector<float>& stereo, const std::vector<Colour>& pictures = {});

}  // namespace media
