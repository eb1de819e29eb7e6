// Small sound and film files, written for tests.
#pragma once

#include <string>
#include <vector>

#include "engine/types.hpp"
#include "tools/resc/encoder.hpp"

namespace media {

// Samples run from -1 to 1.
void write_wav(const std::string& file, const std::vector<float>& mono);

// Left and right in turns. By the file's ending: .ogg, a song, or .mp4, a film with a picture of one colour every 1/30 s.
void write(const std::string& file, const std::vector<float>& stereo, const std::vector<Colour>& pictures = {});

}  // namespace media
