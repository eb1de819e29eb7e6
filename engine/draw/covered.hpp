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

// One bit per pixel, so that a row is checked in ten words.
class Covered {
public:
    // Marks the pixels whose centre lies within the bounds. Centres too close to an edge don't count, because of rounding errors.
    void cover(const Bounds& bounds) {
        is_empty = false;
        const Pixels it = pixels(bounds, -edge_tolerance);
        for (int y = it.top; y < it.bottom; y++)
            for (int word = it.left / bits_a_word; word * bits_a_word < it.right; word++) row(y)[static_cast<std::size_t>(word)] |= bits_of(it, word);
    }

    // The bounding box of the pixels that aren't covered; without width if there are none.
    Bounds visible_part(const Bounds& bounds) const {
        if (is_empty) return bounds;
        const Pixels it = pixels(bounds, edge_tolerance);
        Row columns{};
        int top = it.bottom, bottom = it.top;
        for (int y = it.top; y < it.bottom; y++) {
            std::uint64_t any = 0;
            for (int word = it.left / bits_a_word; word * bits_a_word < it.right; word++) {
                const auto at = static_cast<std::size_t>(word);
                const std::uint64_t open = bits_of(it, word) & ~rows[static_cast<std::size_t>(y)][at];
                columns[at] |= open;
                any |= open;
            }
            if (any) top = std::min(top, y), bottom = y + 1;
        }
        if (top >= bottom) return {};
        int left = 0, right = frame_width;
        while (!is_set(columns, left)) left++;
        while (!is_set(columns, right - 1)) right--;
        return {static_cast<float>(left), static_cast<float>(top), static_cast<float>(right), static_cast<float>(bottom)};
    }

private:
    static constexpr float edge_tolerance = 1.0F / 128;
    static constexpr int bits_a_word = 64;
    using Row = std::array<std::uint64_t, frame_width / bits_a_word>;

    struct Pixels {
        int left, top, right, bottom;  // right and bottom not included
    };
    static Pixels pixels(const Bounds& it, float margin) {
        const auto first = [](float edge, int size) { return static_cast<int>(std::ceil(std::clamp(edge, 0.0F, static_cast<float>(size)) - 0.5F)); };
        return {first(it.left - margin, frame_width), first(it.top - margin, frame_height), first(it.right + margin, frame_width),
                first(it.bottom + margin, frame_height)};
    }
    static std::uint64_t bits_of(const Pixels& it, int word) {
        const int left = std::max(it.left - word * bits_a_word, 0), right = std::min(it.right - word * bits_a_word, bits_a_word);
        return right <= left ? 0 : ~0ull << left & ~0ull >> (bits_a_word - right);
    }
    static bool is_set(const Row& row, int x) { return row[static_cast<std::size_t>(x / bits_a_word)] >> x % bits_a_word & 1; }
    Row& row(int y) { return rows[static_cast<std::size_t>(y)]; }

    std::array<Row, frame_height> rows{};
    bool is_empty = true;
};

}  // namespace draw::batch
