#include "text/markup.hpp"

#include "core/globals.hpp"
#include "text/speakers.hpp"

Letters letters_of(std::string_view utf8) {
    Letters letters;
    for (std::size_t i = 0; i < utf8.size();) {
        const auto first = static_cast<unsigned char>(utf8[i]);
        const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : 0;
        char32_t letter = more == 3 ? first & 7 : more == 2 ? first & 15 : more == 1 ? first & 31 : first;
        for (int k = 1; k <= more && i + static_cast<std::size_t>(k) < utf8.size(); k++) letter = letter << 6 | (static_cast<unsigned char>(utf8[i + static_cast<std::size_t>(k)]) & 63);
        letters += letter;
        i += static_cast<std::size_t>(more) + 1;
    }
    return letters;
}

std::string utf8_of(char32_t letter) {
    const auto byte = [](char32_t value) { return static_cast<char>(value); };
    if (letter < 0x80) return {byte(letter)};
    if (letter < 0x800) return {byte(0xc0 | letter >> 6), byte(0x80 | (letter & 63))};
    if (letter < 0x10000) return {byte(0xe0 | letter >> 12), byte(0x80 | (letter >> 6 & 63)), byte(0x80 | (letter & 63))};
    return {byte(0xf0 | letter >> 18), byte(0x80 | (letter >> 12 & 63)), byte(0x80 | (letter >> 6 & 63)), byte(0x80 | (letter & 63))};
}

namespace markup {

Mark mark_at(const Letters& text, std::size_t at) {
    const auto letter = [&](std::size_t i) { return i < text.size() ? text[i] : U'\0'; };
    switch (text[at]) {
        case escape: return {Mark::escaped, 2, letter(at + 1)};
        case U'&':
        case U'\n': return {Mark::line_break};
        case U'|': return {Mark::blank};
        case U'^': return {Mark::pause, 2, letter(at + 1)};
        case U'/': return {Mark::stop};
        case U'%': return {Mark::next};
        case U'\\': return {Mark::code, 3, letter(at + 1), letter(at + 2)};
        default: return {Mark::glyph, 1, text[at]};
    }
}

int pause_frames(char32_t digit) {
    constexpr int frames[] = {5, 10, 15, 20, 30, 40, 60, 90, 150};
    return digit >= U'1' && digit <= U'9' ? frames[digit - U'1'] : 0;
}

int expression(char32_t letter) {
    if (letter >= U'0' && letter <= U'9') return static_cast<int>(letter - U'0');
    if (letter >= U'A' && letter <= U'Z') return static_cast<int>(letter - U'A') + 10;
    if (letter >= U'a' && letter <= U'z') return static_cast<int>(letter - U'a') + 36;
    return -1;
}

char expression_letter(int number) { return static_cast<char>(number < 10 ? '0' + number : number < 36 ? 'A' + number - 10 : 'a' + number - 36); }

int portrait(char32_t letter) {
    if (letter == U'0') return 0;
    for (const Face& face : faces())
        if (face.letter && static_cast<char32_t>(face.letter) == letter) return face.number;
    return -1;
}

int style(char32_t letter) {
    const bool dark = global::darkzone == 1, battle = global::fighting == 1;
    switch (letter) {
        case U'0': return dark ? 6 : 5;
        case U'1': return 2;
        case U'A': return 18;
        case U'a': return 20;
        case U'N': return battle ? 59 : dark ? 56 : 12;
        case U'n': return 23;
        case U'B': return battle ? 77 : dark ? 57 : 13;
        case U'S': return !dark ? 10 : battle ? 47 : 30;
        case U'R': return global::flag[30] == 1 ? 6 : battle ? 45 : 31;
        case U'U': return 17;
        case U'v': return battle ? 81 : 80;
        case U'L': return battle ? 46 : 32;
        case U'X': return 40;
        case U'r': return 55;
        case U'T': return 7;
        case U'J': return 35;
        case U'K': return battle ? 48 : global::chapter == 1 && global::plot < 235 ? 36 : 33;
        case U'q': return 62;
        case U'Q': return 58;
        case U's': return 14;
        case U'p': return 67;
        default: return -1;
    }
}

bool colour(char32_t letter, Colour& colour) {
    constexpr struct {
        char32_t letter;
        Colour colour;
    } colours[] = {{U'R', rgb(255, 0, 0)},   {U'B', rgb(0, 0, 255)},     {U'Y', rgb(255, 255, 0)},   {U'G', rgb(0, 255, 0)},    {U'W', colour::white}, {U'X', colour::black},
                   {U'P', rgb(128, 0, 128)}, {U'M', rgb(128, 0, 0)},     {U'S', rgb(255, 128, 255)}, {U'V', rgb(128, 255, 128)}, {U'I', rgb(129, 192, 255)}};
    for (const auto& row : colours)
        if (row.letter == letter) return colour = row.colour, true;
    return false;
}

}  // namespace markup
