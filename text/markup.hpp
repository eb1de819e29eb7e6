// Reads the markup in messages. docs/talks.md describes it for writers.
#pragma once

#include <optional>

#include "core/letters.hpp"
#include "engine/types.hpp"

namespace markup {

// An element of a message, and how many letters it takes there.
struct Mark {
    enum Kind {
        glyph,
        escaped,     // `x: x is only a letter
        line_break,  // & or a new line
        blank,       // | is as wide as a letter
        pause,       // ^1 to ^9
        wait,        // /  for confirm, then the next message
        wait_close,  // /% for confirm, then the end
        go_on,       // %  to the next message at once
        close,       // %% the end at once
        code,        // \Xy
    } kind = glyph;
    int size = 1;
    char32_t letter = 0, argument = 0;  // a glyph's or a code's letter
    int digit() const { return argument >= U'0' && argument <= U'9' ? static_cast<int>(argument - U'0') : -1; }
};
Mark mark_at(const Letters& text, std::size_t at);  // past the end of the text: a glyph without a letter

int pause_frames(char32_t digit);
std::optional<int> expression(char32_t letter);  // 0-9, A-Z, a-z: 0 to 61
char expression_letter(int expression);
std::optional<Colour> colour(char32_t letter);

}  // namespace markup
