/*
 * Draws a line of text into an image with a tiny built-in bitmap font: each character is looked up
 * in letter_order, and the set bits of its rows are blitted as enlarged dots.
 */
#include "label.hpp"

#include <cctype>

namespace resc {

namespace {

// Letters of 3 x 5 pixels, one digit per row (4 = left, 2 = middle, 1 = right pixel).
constexpr std::string_view letter_order = "ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_.-:";
// Entry i belongs to character i of letter_order, so the two must change together.
constexpr std::string_view letter_rows[] = {"25755", "65656", "34443", "65556", "74647", "74644", "34553", "55755", "72227", "11152",
                                            "55655", "44447", "57755", "65555", "25552", "65644", "25563", "65655", "34216", "72222",
                                            "55557", "55552", "55775", "55255", "55222", "71247", "75557", "26227", "61247", "61216",
                                            "55711", "74616", "34757", "71222", "75757", "75716", "00007", "00002", "00700", "02020"};
// Three columns and an empty one share a letter's width: 8 / 4 puts dots 2 pixels apart.
constexpr int scale = letter_width / 4;
constexpr std::uint32_t ink = 0xffffffffu;

}  // namespace

void label(Image& image, int x, int y, std::string_view text) {
    const Image dot(1, 1, ink);
    for (const char letter : text) {
        // A character outside the font, such as a space, gives npos: nothing is drawn, but x still
        // advances.
        const auto place = letter_order.find(static_cast<char>(std::toupper(static_cast<unsigned char>(letter))));
        for (int row = 0; place != std::string_view::npos && row < 5; row++)
            for (int column = 0; column < 3; column++)
                if ((letter_rows[place][static_cast<std::size_t>(row)] - '0') >> (2 - column) & 1) image.blit(dot, x + column * scale, y + row * scale, scale);
        x += letter_width;
    }
}

}  // namespace resc
