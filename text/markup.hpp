// The signs that mean something within a message. docs/talks.md lists them for writers of texts.
#pragma once

#include <string>
#include <string_view>

#include "engine/types.hpp"

using Letters = std::u32string;  // a message letter by letter

Letters letters_of(std::string_view utf8);
std::string utf8_of(char32_t letter);

namespace markup {

inline constexpr char32_t escape = U'`';  // the next letter is only a letter

// What stands at a place of a message, and how many letters it takes there.
struct Mark {
    enum Kind { glyph, escaped, line_break, blank, pause, stop, next, code } kind;
    int size = 1;
    char32_t letter = 0, argument = 0;  // a glyph's letter; a code's two
};
Mark mark_at(const Letters& text, std::size_t at);

int pause_frames(char32_t digit);
int expression(char32_t letter);        // 0-9, A-Z, a-z: 0 to 61; -1 for anything else
char expression_letter(int expression);
int portrait(char32_t letter);          // -1 when no face has that letter
int style(char32_t letter);             // in this world, in or out of battle; -1 when no style has it
bool colour(char32_t letter, Colour& colour);

}  // namespace markup
