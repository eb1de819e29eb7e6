/*
 * Splits a message into marks and translates their letters into values. A reader calls mark_at()
 * at its position, acts on the mark, and moves on by the mark's size; the other functions then
 * give the meaning of its argument. Nothing here keeps any state.
 */
#include "text/markup.hpp"

#include "core/colours.hpp"

namespace markup {

Mark mark_at(const Letters& text, std::size_t at) {
    // Reads past the end give 0, so a mark cut off by the end is still returned at its full size:
    // a final backslash has size 3. The reader's position can therefore pass the end.
    const auto letter = [&](std::size_t i) { return i < text.size() ? text[i] : U'\0'; };
    const char32_t next = letter(at + 1);
    switch (letter(at)) {
        case U'`': return {Mark::escaped, 2, next};
        case U'&':
        case U'\n': return {Mark::line_break};
        case U'|': return {Mark::blank};
        case U'^': return {Mark::pause, 2, next};
        case U'/': return next == U'%' ? Mark{Mark::wait_close, 2} : Mark{Mark::wait};
        case U'%': return next == U'%' ? Mark{Mark::close, 2} : Mark{Mark::go_on};
        case U'\\': return {Mark::code, 3, next, letter(at + 2)};
        default: return {Mark::glyph, 1, letter(at)};
    }
}

// "^3" gives 15 frames. Anything but 1 to 9 gives no pause, though mark_at() still takes both
// letters.
int pause_frames(char32_t digit) {
    constexpr int frames[] = {5, 10, 15, 20, 30, 40, 60, 90, 150};
    return digit >= U'1' && digit <= U'9' ? frames[digit - U'1'] : 0;
}

std::optional<int> expression(char32_t letter) {
    if (letter >= U'0' && letter <= U'9') return static_cast<int>(letter - U'0');
    if (letter >= U'A' && letter <= U'Z') return static_cast<int>(letter - U'A') + 10;
    if (letter >= U'a' && letter <= U'z') return static_cast<int>(letter - U'a') + 36;
    return {};
}
// The reverse of expression(), for 0 to 61 only: 11 gives 'B', 36 gives 'a'.
char expression_letter(int number) { return static_cast<char>(number < 10 ? '0' + number : number < 36 ? 'A' + number - 10 : 'a' + number - 36); }

std::optional<Colour> colour(char32_t letter) {
    constexpr struct {
        char32_t letter;
        Colour colour;
    } colours[] = {{U'R', colour::red},        {U'B', colour::blue},       {U'Y', colour::yellow},    {U'G', colour::lime},
                   {U'W', colour::white},      {U'X', colour::black},      {U'P', colour::purple},    {U'M', colour::dark_red},
                   {U'S', rgb(255, 128, 255)}, {U'V', rgb(128, 255, 128)}, {U'I', rgb(129, 192, 255)}};
    for (const auto& row : colours)
        if (row.letter == letter) return row.colour;
    return {};
}

}  // namespace markup
