#include "sheet.hpp"

#include <fmt/format.h>

#include "label.hpp"

namespace resc {

namespace {

constexpr int widest = 1600, margin = 8;
constexpr std::uint32_t paper = 0xff6a5a5au, frame_ground = 0xff7c6c6cu;

// Places things in rows on a sheet whose height isn't known yet.
struct Cursor {
    int x = margin, y = margin, row = 0, right = 0;

    // `needs`: the width that must be free in the row.
    Cursor take(int width, int height, int needs) {
        if (x > margin && x + std::max(width, needs) + margin > widest) x = margin, y += row + margin, row = 0;
        const Cursor here = *this;
        x += width + margin;
        row = std::max(row, height);
        right = std::max(right, x);
        return here;
    }
};

}  // namespace

Image contact_sheet(const std::vector<Picture>& pictures, const Palette& palette, int scale) {
    struct Tile {
        int x, y;
        const Canvas* frame;
        std::string text;
    };
    std::vector<Tile> tiles;
    Cursor cursor;
    for (const Picture& picture : pictures) {
        const Canvas& first = picture.frames.front();
        const std::string name = fmt::format("{} {}X{}", picture.name, first.w, first.h);
        for (std::size_t i = 0; i < picture.frames.size(); i++) {
            const Canvas& frame = picture.frames[i];
            // The name is above the first frame, and continues above the next ones. If it is wider than all frames, the first one gets more room.
            const int text_width = static_cast<int>(name.size()) * letter_width;
            const int width = std::max(frame.w * scale, i == 0 ? text_width - static_cast<int>(picture.frames.size() - 1) * (frame.w * scale + margin) : 0);
            const Cursor here = cursor.take(width, frame.h * scale + label_height, i == 0 ? text_width : 0);
            tiles.push_back({here.x, here.y, &frame, i == 0 ? name : ""});
        }
    }
    Image sheet(cursor.right, cursor.y + cursor.row + margin, paper);
    for (const Tile& tile : tiles) {
        label(sheet, tile.x, tile.y, tile.text);
        sheet.blit(Image(tile.frame->w, tile.frame->h, frame_ground), tile.x, tile.y + label_height, scale);
        sheet.blit(palette.image(*tile.frame), tile.x, tile.y + label_height, scale);
    }
    return sheet;
}

}  // namespace resc
