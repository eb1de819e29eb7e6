// Writes songs and films.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace media {

inline constexpr int rate = 44100, pictures_a_second = 30;

struct Pictures {
    int width = 0, height = 0;  // even numbers
    std::size_t count = 0;
    std::function<void(std::size_t number, std::uint32_t* pixels)> paint;  // red in the lowest byte, then green, blue, alpha
};

// The file's extension selects the format: .ogg is a song, .mp4 a film. `stereo`: left and right samples alternate, -1 to 1.
void encode(const std::string& file, const std::vector<float>& stereo, const Pictures& = {});

}  // namespace media
