// Where the writer breaks its lines. It happens once a message, before any of it is shown.
#include "core/language.hpp"
#include "text/messages.hpp"
#include "core/numbers.hpp"
#include "text/slots.hpp"
#include "text/writer.hpp"

namespace {
const Letters indent = U"||";  // as wide as "* "
}

void obj_writer::wrap() {
    int cells = 0, space = 0, cells_before_space = 0;
    has_asterisk = false;
    widest = breaks = 0;
    const auto end_line = [&](int width) {
        widest = std::max(widest, width);
        breaks++;
        space = 0;
    };
    // Behind a break, so that lines stand under the first one's words.
    const auto indents_at = [&](int place) {
        if (has_asterisk) text.insert(static_cast<std::size_t>(place - 1), indent);
        return has_asterisk;
    };

    for (int n = 1; n <= length();) {
        const markup::Mark mark = markup::mark_at(text, static_cast<std::size_t>(n - 1));
        using enum markup::Mark::Kind;
        if (mark.kind == code) {
            if (dialoguer) look_ahead(mark, cells);
        } else if (mark.kind == line_break) {
            end_line(cells);
            cells = letter(n + 1) != U'*' && is_english() && indents_at(n + 1) ? 2 : 0;
            n += cells;
        } else if (mark.kind == glyph || mark.kind == escaped || mark.kind == blank) {
            if (mark.kind == glyph && mark.letter == U' ') space = n, cells_before_space = cells;
            if (mark.kind == glyph && mark.letter == U'*') has_asterisk = true;
            if (cells >= charline && space > 2) {  // the last space makes way for the break
                const int next = space + 1;
                text[static_cast<std::size_t>(space - 1)] = U'&';
                end_line(cells_before_space);
                indents_at(next);
                n = next;
                cells = 1;
                n += 1;
                continue;
            }
            if (cells >= charline) {  // a word longer than the line is cut
                text.insert(static_cast<std::size_t>(n - 1), 1, U'&');
                end_line(cells);
                n += 1;
                cells = indents_at(n) ? 2 : 0;
                n += cells;
                continue;
            }
            cells++;
        }
        n += mark.size;
    }
    widest = std::max(widest, cells);
    if (autocenter) {
        x = camerax() + camerawidth() / 2 - widest * hspace / 2 + 5;
        y = cameray() + cameraheight() / 2 - (breaks + 1) * vspace / 2;
        writingx = x;
        writingy = y;
    }
}

// In a dialogue box some codes count before they are shown: the lines must know how much room there is.
void obj_writer::look_ahead(const markup::Mark& mark, int& cells) {
    const int digit = static_cast<int>(mark.argument) - '0';
    if (mark.letter == U'E') {
        if (const int expression = markup::expression(mark.argument); expression >= 0) global::fe = expression;
    } else if (mark.letter == U'F') {
        if (const int portrait = markup::portrait(mark.argument); portrait >= 0) global::fc = portrait;
        const bool portrait = global::fc != 0;
        charline = portrait ? 26 : originalcharline;
        writingx = x + (portrait ? 58 * f - (is_english() ? 0 : 8) : 0);
    } else if (mark.letter == U'm') {
        draws_asterisk = false;
    } else if (mark.letter == U's' && digit == 0) {
        skippable = 0;
    } else if (mark.letter == U'O' && digit >= 0 && digit <= 8) {
        cells += static_cast<int>(std::ceil(draw::sprite_width(global::writerimg[static_cast<std::size_t>(digit)]) / hspace));
    }
}
