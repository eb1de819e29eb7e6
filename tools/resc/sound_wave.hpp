// Wave forms, and the random numbers for noise and small irregularities.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace resc {

// One period of a wave. It is stored several times, with fewer overtones for higher notes: overtones too high to be
// heard would return as wrong ones (aliasing).
class Wave {
public:
    explicit Wave(const std::vector<double>& overtones);  // loudness of each, beginning with the fundamental; negative: inverted

    const float* table(double hz) const;
    static float at(const float* table, std::uint32_t phase) {
        const std::uint32_t i = phase >> (32 - bits);
        const float between = static_cast<float>(phase & (step - 1)) * (1.0f / static_cast<float>(step));
        return table[i] + between * (table[i + 1] - table[i]);
    }

private:
    static constexpr int bits = 11;
    static constexpr std::uint32_t size = 1u << bits, step = 1u << (32 - bits);
    std::vector<std::vector<float>> tables;
};

const Wave* find_wave(const std::string& name);  // sine, triangle, saw, square, flute, reed...; null: unknown
std::string wave_names();

// Random numbers that depend only on the seed: a sound that is made again is the same file.
class Dice {
public:
    explicit Dice(std::uint32_t seed) : state(seed * 2654435761u | 1u) {}
    std::uint32_t bits() {
        state ^= state << 13;
        state ^= state >> 17;
        return state ^= state << 5;
    }
    float noise() { return static_cast<float>(static_cast<std::int32_t>(bits())) * (1.0f / 2147483648.0f); }  // -1 to 1

private:
    std::uint32_t state;
};

}  // namespace resc
