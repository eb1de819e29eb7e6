// Packs pictures onto pages, so that the game loads a few big textures in place of thousands of small ones.
#pragma once

#include <vector>

namespace resc {

inline constexpr int page_width = 2048, page_height = 512;  // small enough to be read within a frame
inline constexpr int largest_page_height = 2048;            // maximum height of a page with a single picture
inline constexpr int gap = 1;                               // transparent pixels around each frame, so that no neighbour shows when it is scaled

struct Frames {
    int w = 0, h = 0, count = 1;
};
struct Corner {
    int x = 0, y = 0;
};
struct Places {
    int page = 0;  // index of the page with all frames of the picture
    std::vector<Corner> corners;
};

// True if a page of its own has room for all of a picture's frames.
bool fits(const Frames&);

// Returns the places of each picture's frames, in the order of the pictures. Throws if one picture's frames don't fit on a page.
std::vector<Places> pack(const std::vector<Frames>&);

}  // namespace resc
