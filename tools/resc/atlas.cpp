/*
 * Places the frames of pictures, tallest first, on shelves with gaps between them. pack() tries
 * the pages in order and opens a new one if none has room for the whole picture; a picture too big
 * for a normal page gets a taller one for itself. fits() makes the same test as that last attempt,
 * so a picture that passes it doesn't make pack() throw.
 */
#include "atlas.hpp"

#include <algorithm>
#include <numeric>
#include <stdexcept>

namespace resc {

namespace {

// Shelf packing: a frame is placed on the first shelf that has room for it, or on a new one below.
struct Page {
    struct Shelf {
        int x, y, h;
    };
    int height = page_height;
    std::vector<Shelf> shelves;
    int next_shelf_y = gap;

    bool place(const Frames& frames, std::vector<Corner>& corners) {
        const Page before = *this;
        for (int i = 0; i < frames.count; i++) {
            Shelf* const shelf = shelf_for(frames);
            // The frames of a picture share a page, so one failure also takes back the shelves and
            // corners of the frames before it.
            if (!shelf) return corners.clear(), *this = before, false;
            corners.push_back({shelf->x, shelf->y});
            shelf->x += frames.w + gap;
        }
        return true;
    }

private:
    Shelf* shelf_for(const Frames& frames) {
        for (Shelf& shelf : shelves)
            if (frames.h <= shelf.h && shelf.x + frames.w + gap <= page_width) return &shelf;
        // Both sides need a gap: a frame 2046 wide just fits, as 1 + 2046 + 1 = 2048.
        if (gap + frames.w + gap > page_width || next_shelf_y + frames.h + gap > height) return nullptr;
        shelves.push_back({gap, next_shelf_y, frames.h});
        next_shelf_y += frames.h + gap;
        return &shelves.back();
    }
};

}  // namespace

bool fits(const Frames& frames) {
    std::vector<Corner> corners;
    return Page{largest_page_height}.place(frames, corners);
}

std::vector<Places> pack(const std::vector<Frames>& pictures) {
    std::vector<std::size_t> tallest_first(pictures.size());  // so that the frames of a shelf have similar heights
    std::iota(tallest_first.begin(), tallest_first.end(), std::size_t{0});
    std::ranges::stable_sort(tallest_first, std::greater{}, [&](std::size_t i) { return pictures[i].h; });

    std::vector<Places> places(pictures.size());
    std::vector<Page> pages;
    for (const std::size_t i : tallest_first) {
        std::vector<Corner>& corners = places[i].corners;
        std::size_t page = 0;
        while (page < pages.size() && !pages[page].place(pictures[i], corners)) page++;
        if (page == pages.size() && !pages.emplace_back().place(pictures[i], corners)) {
            if (!Page{largest_page_height}.place(pictures[i], corners)) throw std::runtime_error("a picture's frames are bigger than a page");
            // The failed attempt left this page without shelves, so with a height of 0 it has no
            // room for later frames.
            pages.back().height = 0;  // reserves the page for this picture
        }
        places[i].page = static_cast<int>(page);
    }
    return places;
}

}  // namespace resc
