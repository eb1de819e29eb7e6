/*
 * Packs 600 random pictures and paints every frame with its gap onto a model of the pages, so that
 * an overlap shows up as a pixel painted twice.
 */
#include "atlas.hpp"

#include <doctest/doctest.h>

#include <random>

using namespace resc;

TEST_CASE("frames never touch each other or the page's edge, and a picture stays on one page") {
    // A fixed seed and a plain remainder give the same pictures on every platform; the standard
    // distributions may differ.
    std::mt19937 random(7);
    const auto up_to = [&](int most) { return static_cast<int>(random() % static_cast<unsigned>(most)) + 1; };
    std::vector<Frames> pictures;
    // Every 50th picture may be large, which makes 12 of them among the small ones.
    for (int i = 0; i < 600; i++) pictures.push_back({up_to(i % 50 == 0 ? 640 : 90), up_to(i % 50 == 0 ? 480 : 90), up_to(8)});
    const std::vector<Places> places = pack(pictures);
    REQUIRE(places.size() == pictures.size());

    int missing = 0, outside = 0, touching = 0;
    std::vector<std::vector<bool>> taken;  // the used pixels of each page: the frames, each with the gap on its right and below it
    for (std::size_t i = 0; i < pictures.size(); i++) {
        const Frames& frame = pictures[i];
        taken.resize(std::max(taken.size(), static_cast<std::size_t>(places[i].page) + 1), std::vector<bool>(page_width * largest_page_height));
        std::vector<bool>& page = taken[static_cast<std::size_t>(places[i].page)];
        missing += frame.count - static_cast<int>(places[i].corners.size());
        for (const Corner& corner : places[i].corners) {
            // Such a frame is counted but not painted, because its pixels could lie beyond the
            // page's vector.
            if (corner.x < gap || corner.y < gap || corner.x + frame.w + gap > page_width || corner.y + frame.h + gap > largest_page_height) {
                outside++;
                continue;
            }
            for (int y = corner.y; y < corner.y + frame.h + gap; y++)
                for (int x = corner.x; x < corner.x + frame.w + gap; x++) {
                    const auto pixel = static_cast<std::size_t>(y * page_width + x);
                    touching += page[pixel];
                    page[pixel] = true;
                }
        }
    }
    CHECK(missing == 0);
    CHECK(outside == 0);
    CHECK(touching == 0);
    // Proves that the sample is big enough to need a second page.
    CHECK(taken.size() > 1);
    // As wide as the page, the frame leaves no room for the gaps beside it.
    CHECK_THROWS(pack({{page_width, 10, 1}}));
}
