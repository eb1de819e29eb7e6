#include "sheet.hpp"

#include <fmt/format.h>

#include <cctype>
#include <string_view>

namespace resc {

namespace {

constexpr int widest = 1600, margin = 8;
constexpr std::uint32_t paper = 0xff6a5a5au, frame_ground = 0xff7c6c6cu, label_ink = 0xffffffffu;

// Letters of 3 x 5 pixels, a digit a row (4 = left, 2 = middle, 1 = right pixel).
constexpr std::string_view letter_order = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_.-:";
constexpr std::string_view letter_rows[] = {
    "25755", "65656", "34443", "65556", "74647", "74644", "34553", "55755", "72227", "11152", "55655", "44447", "57755", "65555",
    "25552", "65644", "25563", "65655", "34216", "72222", "55557", "55552", "55775", "55255", "55222", "71247",
    "75557", "26227", "61247", "61216", "55711", "74616", "34757", "71222", "75757", "75716", "00007", "00002", "00700", "02020"};
constexpr int label_scale = 2, letter_step = 4 * label_scale, label_height = 7 * label_scale;

void label(Image& sheet, int x, int y, std::string_view text) {
    const Image dot(1, 1, label_ink);
    for (const char letter : text) {
        const auto place = letter_order.find(static_cast<char>(std::toupper(static_cast<unsigned char>(letter))));
        for (int row = 0; place != std::string_view::npos && row < 5; row++)
            for (int column = 0; column < 3; column++)
                if ((letter_rows[place][static_cast<std::size_t>(row)] - '0') >> (2 - column) & 1) sheet.blit(dot, x + column * label_scale, y + row * label_scale, label_scale);
        x += letter_step;
    }
}

// Where things go on a sheet whose height isn't known yet.
struct Cursor {
    int x = margin, y = margin, row = 0, right = 0;

    Cursor take(int width, int height) {
        if (x > margin && x + width + margin > widest) x = margin, y += row + margin, row = 0;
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
            // A name may run on above the frames that follow; a picture of one frame needs room for all of it.
            const int text_width = static_cast<int>(name.size()) * letter_step;
            const int width = std::max(frame.w * scale, i == 0 ? text_width - static_cast<int>(picture.frames.size() - 1) * (frame.w * scale + margin) : 0);
            const Cursor here = cursor.take(width, frame.h * scale + label_height);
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
