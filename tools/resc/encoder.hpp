// Writes songs and films.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace media {

inline constexpr int rate = 44100, pictures_a_second = 30;

struct Pictures {
    int width = 0, height = 0;  // even ones
    std::size_t count = 0;
    std::function<void(std::size_t number, std::uint32_t* pixels)> paint;  // red in the lowest byte, then green, blue, alpha
};

// By the file's ending: .ogg, a song, or .mp4, a film. Left and right in turns, from -1 to 1.
void encode(const std::string& file, const std::vector<float>& stereo, const Pictures& = {});

}  // namespace media
