/*
 * Packs the pictures' frames onto shared pages, then writes the pages as PNG files and a table
 * that says where each frame lies. The sizes, the frame indices and the places from pack() are
 * parallel lists in the name order of the picture map. The registry is walked in the same order,
 * with one iterator moving along the places, so a picture without a registry row would shift the
 * places of those after it.
 */
#include "pages.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <string_view>

#include "atlas.hpp"
#include "jobs.hpp"

namespace resc {

namespace {

// Numbers have at least two digits: page 3 is page_03.png, page 100 is page_100.png.
std::string page_name(int page) { return fmt::format("page_{:02}.png", page); }

// Equal frames are on the page only once. Returns for each frame its index among the different ones.
std::vector<std::size_t> distinct_indices(const Picture& picture) {
    std::vector<std::size_t> indices;
    std::map<std::string_view, std::size_t> known;  // all frames of a picture have one size
    // try_emplace keeps an existing entry, and the size before insertion is the next free index:
    // frames A, B, A give 0, 1, 0. The keys are views of the frames' pixels, so the picture must
    // outlive the map.
    for (const Canvas& frame : picture.frames) indices.push_back(known.try_emplace(frame.px, known.size()).first->second);
    return indices;
}

}  // namespace

void write_pages(const std::map<std::string, Picture>& pictures, const Registry& registry, const Palette& palette, const path& out) {
    std::vector<Frames> sizes;
    std::vector<std::vector<std::size_t>> indices;
    for (const auto& [name, picture] : pictures) {
        indices.push_back(distinct_indices(picture));
        // Indices have no gaps, so the highest plus one is the number of different frames: 0, 1, 0
        // gives 2. A picture needs at least one frame here.
        sizes.push_back({picture.frames[0].w, picture.frames[0].h, static_cast<int>(std::ranges::max(indices.back())) + 1});
    }
    const std::vector<Places> places = pack(sizes);

    std::vector<Frames> filled;  // the used size of each page
    for (std::size_t i = 0; i < places.size(); i++) {
        // A page's size is found from its contents, as the farthest right and bottom edge of a
        // frame plus the gap.
        filled.resize(std::max(filled.size(), static_cast<std::size_t>(places[i].page) + 1));
        Frames& page = filled[static_cast<std::size_t>(places[i].page)];
        for (const Corner& corner : places[i].corners) page = {std::max(page.w, corner.x + sizes[i].w + gap), std::max(page.h, corner.y + sizes[i].h + gap)};
    }
    std::vector<Image> pages;
    for (const Frames& page : filled) pages.emplace_back(page.w, page.h);
    std::string table = "name\twidth\theight\txorigin\tyorigin\tframes\tshape\tleft\ttop\tright\tbottom\tpage\tplaces\n";
    auto next = places.begin();
    for (const auto& [name, row] : registry) {
        // These values stay for a row without a picture: "-" as page and no places.
        std::string page = "-", corners;
        if (const auto picture = pictures.find(name); picture != pictures.end()) {  // both are sorted by name
            page = page_name(next->page);
            const std::vector<std::size_t>& corner_of = indices[static_cast<std::size_t>(next - places.begin())];
            // The table lists a place for each frame, repeated ones included. An equal frame is
            // drawn again over the same spot, which changes nothing.
            for (std::size_t i = 0; i < corner_of.size(); i++) {
                const auto [x, y] = next->corners[corner_of[i]];
                pages[static_cast<std::size_t>(next->page)].blit(palette.image(picture->second.frames[i]), x, y);
                corners += fmt::format("{}{},{}", i == 0 ? "" : ";", x, y);
            }
            ++next;
        }
        table += fmt::format("{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\n", name, row.width, row.height, row.xorigin, row.yorigin, row.frames,
                             row.shape, row.box.left, row.box.top, row.box.right, row.box.bottom, page, corners);
    }

    // `page` is captured by value because the loop changes it; the rest by reference, which holds
    // since the jobs are run within this function.
    std::vector<Job> jobs;
    for (std::size_t page = 0; page < pages.size(); page++)
        jobs.push_back({page_name(static_cast<int>(page)), [&, page] { write_png(out / page_name(static_cast<int>(page)), pages[page]); }});
    // The first failure ends the function before the table is written.
    for (const std::string& failed : run(std::move(jobs))) throw std::runtime_error(failed);
    // Deletes pages left by an earlier, larger build. With 3 pages it starts at page_03.png and
    // stops at the first name that doesn't exist.
    for (int page = static_cast<int>(pages.size()); std::filesystem::remove(out / page_name(page)); page++) {
    }
    write_text(out / "pictures.tsv", table);
}

}  // namespace resc
