/*
 * Makes sound and film files for tests: songs and films go through the encoder with plain
 * one-colour frames, while WAV files are a 44-byte header followed by 16-bit samples.
 */
#include "media.hpp"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <fstream>

namespace media {

void write(const std::string& name, const std::vector<float>& stereo, const std::vector<Colour>& pictures) {
    constexpr int width = 64, height = 48;
    encode(name, stereo,
           {width, height, pictures.size(), [&](std::size_t i, std::uint32_t* pixels) { std::fill_n(pixels, width * height, pictures[i] | 255u << 24); }});
}

void write_wav(const std::string& name, const std::vector<float>& mono) {
    struct {
        char riff[4] = {'R', 'I', 'F', 'F'};
        std::uint32_t all;
        char kind[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
        std::uint32_t size = 16;
        std::uint16_t plain = 1, channels = 1;
        std::uint32_t rate = media::rate, bytes_a_second = media::rate * 2;
        std::uint16_t bytes_a_sample = 2, bits = 16;
        char data[4] = {'d', 'a', 't', 'a'};
        std::uint32_t bytes;
    } head;
    head.bytes = static_cast<std::uint32_t>(mono.size() * 2);
    // Counts what follows the first two fields: 36 more header bytes and the samples. Ten samples
    // give 20 + 36 = 56.
    head.all = head.bytes + 36;
    std::ofstream file(name, std::ios::binary);
    file.write(reinterpret_cast<const char*>(&head), sizeof head);
    for (const float sample : mono) {
        // A sample of 1 becomes 32767 and -1 becomes -32767. Larger values wouldn't fit into 16
        // bits.
        const auto value = static_cast<std::int16_t>(std::lround(sample * 32767));
        file.write(reinterpret_cast<const char*>(&value), sizeof value);
    }
}

}  // namespace media
