#include "atlas.hpp"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace resc {

namespace {

// Frames stand on shelves, left to right, then on the next shelf below.
struct Page {
    int x = gap, y = gap, shelf = 0;

    bool place(const Frames& frames, std::vector<Corner>& corners) {
        for (int i = 0; i < frames.count; i++) {
            if (x + frames.w + gap > page_size) x = gap, y += shelf + gap, shelf = 0;
            if (x + frames.w + gap > page_size || y + frames.h + gap > page_size) return false;
            corners.push_back({x, y});
            x += frames.w + gap;
            shelf = std::max(shelf, frames.h);
        }
        return true;
    }
};

}  // namespace

bool fits(const Frames& frames) {
    std::vector<Corner> corners;
    return Page().place(frames, corners);
}

std::vector<Places> pack(const std::vector<Frames>& pictures) {
    std::vector<std::size_t> tallest_first(pictures.size());  // so little is lost above the frames of a shelf
    std::iota(tallest_first.begin(), tallest_first.end(), std::size_t{0});
    std::ranges::stable_sort(tallest_first, std::greater{}, [&](std::size_t i) { return pictures[i].h; });

    std::vector<Places> places(pictures.size());
    Page page;
    int number = 0;
    for (const std::size_t i : tallest_first) {
        std::vector<Corner> corners;
        if (!page.place(pictures[i], corners)) {
            page = {};
            number++;
            corners.clear();
            if (!page.place(pictures[i], corners)) throw std::runtime_error("a picture's frames are bigger than a page");
        }
        places[i] = {number, std::move(corners)};
    }
    return places;
}

}  // namespace resc
