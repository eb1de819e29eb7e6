// Which pixels of the frame are covered by something opaque.
#pragma once

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>

#include "../draw.hpp"

namespace draw::batch {

struct Bounds {
    float left = 0, top = 0, right = 0, bottom = 0;  // in the frame's pixels
};

// One bit a pixel: a row is looked at in ten words.
class Covered {
public:
    // Pixels whose middle lies within. What is too close to an edge to be sure of isn't covered.
    void cover(const Bounds& bounds) {
        each_word(pixels(bounds, -doubt), [](std::uint64_t& word, std::uint64_t bits) {
            word |= bits;
            return true;
        });
    }
    bool hides(const Bounds& bounds) {
        return each_word(pixels(bounds, doubt), [](const std::uint64_t& word, std::uint64_t bits) { return (word & bits) == bits; });
    }

private:
    static constexpr float doubt = 1.0F / 128;
    static constexpr int bits_a_word = 64;

    struct Pixels {
        int left, top, right, bottom;  // right and bottom not included
    };
    static Pixels pixels(const Bounds& it, float more) {
        const auto first = [](float edge, int size) { return static_cast<int>(std::ceil(std::clamp(edge, 0.0F, static_cast<float>(size)) - 0.5F)); };
        return {first(it.left - more, frame_width), first(it.top - more, frame_height), first(it.right + more, frame_width),
                first(it.bottom + more, frame_height)};
    }

    // Until `act` returns false.
    template <class Act>
    bool each_word(const Pixels& it, Act act) {
        if (it.left >= it.right) return true;
        const int first = it.left / bits_a_word, last = (it.right - 1) / bits_a_word;
        const std::uint64_t from_left = ~0ull << it.left % bits_a_word, to_right = ~0ull >> (bits_a_word - 1 - (it.right - 1) % bits_a_word);
        for (int y = it.top; y < it.bottom; y++)
            for (int word = first; word <= last; word++) {
                const std::uint64_t bits = (word == first ? from_left : ~0ull) & (word == last ? to_right : ~0ull);
                if (!act(rows[static_cast<std::size_t>(y)][static_cast<std::size_t>(word)], bits)) return false;
            }
        return true;
    }

    std::array<std::array<std::uint64_t, frame_width / bits_a_word>, frame_height> rows{};
};

}  // namespace draw::batch
