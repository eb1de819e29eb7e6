/*
 * Draws a see-through box with a solid edge, coloured by the picture's name, and writes the name
 * and frame number into it with a tiny built-in font, as far as they fit.
 */
#include "label.hpp"

#include <cctype>

#include "../types.hpp"

namespace {

constexpr int letter_width = 3, letter_height = 5, margin = 2;

// Each octal digit is a row of three pixels, from the top.
constexpr int digits[] = {075557, 026227, 071747, 071717, 055711, 074717, 074757, 071122, 075757, 075717};
constexpr int letters[] = {025755, 065656, 034443, 065556, 074647, 074644, 034553, 055755, 072227, 011152, 055655, 044447, 057755,
                           065555, 025552, 065644, 025573, 065655, 034216, 072222, 055557, 055552, 055775, 055255, 055222, 071247};
constexpr int dash = 000700;

// The casts matter: the character functions are undefined for negative values, which a plain char
// can have.
int rows_of(char letter) {
    if (std::isdigit(static_cast<unsigned char>(letter))) return digits[letter - '0'];
    if (std::isalpha(static_cast<unsigned char>(letter))) return letters[std::toupper(static_cast<unsigned char>(letter)) - 'A'];
    return letter == ' ' ? 0 : dash;
}

void paint(Image& image, int x, int y, Colour colour, int alpha) {
    std::uint8_t* pixel = image.at(x, y);
    for (int i = 0; i < 3; i++) pixel[i] = static_cast<std::uint8_t>(colour >> 8 * i & 255);
    pixel[3] = static_cast<std::uint8_t>(alpha);
}

}  // namespace

Image labelled_box(int width, int height, const std::string& name, int frame) {
    // Each channel lies between 96 and 96 + 127 = 223, and the same name gives the same colour
    // each time.
    const std::uint32_t hash = Sprite(name).hash;
    const Colour colour = rgb(96 + static_cast<int>(hash & 127), 96 + static_cast<int>(hash >> 8 & 127), 96 + static_cast<int>(hash >> 16 & 127));
    Image image(width, height);
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++) {
            const bool edge = x == 0 || y == 0 || x == width - 1 || y == height - 1;
            paint(image, x, y, colour, edge ? 255 : 48);
        }

    int x = margin, y = margin;
    for (const char letter : name.substr(name.starts_with("spr_") ? 4 : 0) + ' ' + std::to_string(frame)) {
        // In a box of 16 by 16, letters start at x = 2, 6 and 10, as 14 + 3 + 2 is too wide. Lines
        // start at y = 2 and 8, so six characters fit.
        if (x + letter_width + margin > width) {
            x = margin;
            y += letter_height + 1;
        }
        if (x + letter_width + margin > width || y + letter_height + margin > height) break;
        const int rows = rows_of(letter);
        // The highest of the 15 bits is the top left pixel: i = 4 reads bit 10 and paints one
        // pixel right and one down.
        for (int i = 0; i < letter_width * letter_height; i++)
            if (rows >> (letter_width * letter_height - 1 - i) & 1) paint(image, x + i % letter_width, y + i / letter_width, colour::white, 255);
        x += letter_width + 1;
    }
    return image;
}
