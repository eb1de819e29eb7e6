/*
 * Collects small pictures of a play, numbered by frame, on sheets of 20. add halves a frame, drops
 * it if it looks like the last one it kept, and otherwise pastes it into the next place. A full
 * sheet is saved by itself; one that is partly filled needs a call of save.
 */
#include "sheets.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>

namespace {

constexpr int columns = 5, rows = 4;
constexpr int clear_difference = 40;      // between two values of a colour, 0 to 255
// In a picture of 320 x 240, 308 pixels have to differ.
constexpr double smallest_share = 0.004;  // of the pixels that differ: a figure that has walked its own width

// Each pixel is the mean of four.
Image half_as_large(const Image& from) {
    Image to(from.width / 2, from.height / 2);
    for (int y = 0; y < to.height; y++)
        for (int x = 0; x < to.width; x++)
            for (int value = 0; value < 4; value++) {
                const int sum =
                    from.at(2 * x, 2 * y)[value] + from.at(2 * x + 1, 2 * y)[value] + from.at(2 * x, 2 * y + 1)[value] + from.at(2 * x + 1, 2 * y + 1)[value];
                to.at(x, y)[value] = static_cast<std::uint8_t>(sum / 4);
            }
    return to;
}

// Pictures of different sizes are not alike, so the first one, compared with an empty `last`, is
// kept. Transparency is ignored.
bool look_alike(const Image& one, const Image& other) {
    if (one.rgba.size() != other.rgba.size()) return false;
    long different = 0;
    for (std::size_t i = 0; i < one.rgba.size(); i += 4)
        different += std::abs(one.rgba[i] - other.rgba[i]) > clear_difference || std::abs(one.rgba[i + 1] - other.rgba[i + 1]) > clear_difference ||
                     std::abs(one.rgba[i + 2] - other.rgba[i + 2]) > clear_difference;
    return static_cast<double>(different) < smallest_share * one.width * one.height;
}

void paste(const Image& picture, Image& sheet, int left, int top) {
    for (int y = 0; y < picture.height; y++) std::copy_n(picture.at(0, y), 4 * picture.width, sheet.at(left, top + y));
}

// Black digits of 6 x 10 pixels on a white ground.
void write_number(Image& sheet, int left, int top, long number) {
    constexpr int pixel = 2, width = 4 * pixel, height = 7 * pixel;
    constexpr unsigned digits[] = {075557, 026227, 071747, 071717, 055711, 074717, 074757, 071111, 075757, 075717};  // five rows of three pixels
    for (const char digit : fmt::to_string(number)) {
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++) {
                const int column = x / pixel - 1, row = y / pixel - 1;
                // The top left pixel is bit 14 and the bottom right one bit 0. Column and row -1
                // are the white margin.
                const bool inked = column >= 0 && row >= 0 && row < 5 && (digits[digit - '0'] >> (3 * (4 - row) + 2 - column) & 1) != 0;
                std::fill_n(sheet.at(left + x, top + y), 3, inked ? 0 : 255);
            }
        left += width;
    }
}

}  // namespace

void Sheets::add(const Image& seen, long frame) {
    Image small = half_as_large(seen);
    // `last` is the picture kept last, not the one seen last, so slow movements add up until they
    // count.
    if (look_alike(small, last)) return;
    last = std::move(small);
    if (!sheet) {
        sheet = Image(columns * last.width, rows * last.height);
        for (std::size_t i = 3; i < sheet.rgba.size(); i += 4) sheet.rgba[i] = 255;
    }
    // Picture 7, counted from 0, goes to column 2 of row 1.
    const int left = pictures % columns * last.width, top = pictures / columns * last.height;
    paste(last, sheet, left, top);
    write_number(sheet, left, top, frame);
    if (++pictures == columns * rows) save();
}

void Sheets::save() {
    if (pictures == 0) return;
    write_png(fmt::format("{}_{:03}.png", path, ++saved), sheet);
    // The next picture then begins a new sheet. `last` stays, so it isn't repeated there.
    sheet = {};
    pictures = 0;
}
