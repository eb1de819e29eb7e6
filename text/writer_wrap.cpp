// Breaks a message into lines. This happens once per message, before any of it is shown.
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/slots.hpp"
#include "text/writer.hpp"

namespace {
constexpr double portrait_width = 58;  // times f
constexpr int cells_beside_portrait = 26, cells_beside_host = 30, line_height_beside_host = 30;
constexpr int indent_cells = 2;           // as wide as "* "
constexpr int extra_cells_in_battle = 4;  // there is no portrait beside the text
}  // namespace

void obj_writer::lay_out_once() {
    if (!now.formatted) lay_out();
}

void obj_writer::lay_out() {
    if (dialoguer) {
        make_room(global::fc);
        if (global::fc == face::host) charline = cells_beside_host, vspace = line_height_beside_host;
    }
    is_english() ? wrap() : wrap_japanese();
    now.formatted = true;
    if (!autocenter) return;
    x = writingx = camerax() + camerawidth() / 2 - stringmax * hspace / 2;
    y = writingy = cameray() + cameraheight() / 2 - (linecount + 1) * line_height() / 2;
}

void obj_writer::make_room(int portrait) {
    charline = portrait ? cells_beside_portrait : originalcharline;
    const int closer_to_face = f > 1 ? langopt(0, 8) : 0;  // pixels; in the light world, faces would cover the asterisk
    portrait_room = portrait ? portrait_width * f - closer_to_face : 0;
}

void obj_writer::wrap() {
    using markup::Mark;
    int cells = 0, space = 0, cells_before_space = 0;
    stringmax = linecount = 0;
    const auto end_line = [&](int width) {
        stringmax = std::max(stringmax, width);
        linecount++;
        space = 0;
        cells = 0;
    };
    // The next line starts at `at`. After an asterisk, it is indented like the first line's words.
    const auto start_line = [&](int at) {
        if (!now.has_asterisk) return at;
        text.insert(static_cast<std::size_t>(at - 1), indent_cells, U'|');
        cells = indent_cells;
        return at + indent_cells;
    };

    for (int n = 1; n <= length();) {
        const Mark here = mark(n);
        if (here.kind == Mark::line_break) {
            end_line(cells);
            n = letter(n + 1) != U'*' ? start_line(n + 1) : n + 1;
            continue;
        }
        if (here.kind == Mark::code) cells += dialoguer ? look_ahead(here, cells == 0 && linecount == 0) : 0;
        if (here.kind == Mark::glyph || here.kind == Mark::escaped || here.kind == Mark::blank) {
            if (here.letter == U'*' && here.kind == Mark::glyph) now.has_asterisk = true;
            if (here.letter == U' ' && here.kind == Mark::glyph) space = n, cells_before_space = cells;
            if (cells >= std::max(charline, indent_cells + 1)) {
                const bool at_space = space > 2;  // false: a word is longer than the line, and is cut
                const int last = at_space ? space : n;
                if (at_space) text[static_cast<std::size_t>(space - 1)] = U'&';
                else text.insert(static_cast<std::size_t>(n - 1), 1, U'&');
                end_line(at_space ? cells_before_space : cells);
                n = start_line(last + 1);
                continue;
            }
            cells++;
        }
        n += here.size;
    }
    stringmax = std::max(stringmax, cells);
}

// Translations contain their own line breaks, but names and numbers can make a line too long. Cells are half
// a Japanese letter wide here, like Latin letters.
void obj_writer::wrap_japanese() {
    using markup::Mark;
    const auto room = [this] {
        const bool in_battle = global::fighting == 1, beside_face = portrait_room > 0;  // the battle's panel is wider than a dialogue box
        return std::lround(2 * (in_battle && beside_face ? cells_beside_host : charline) / japanese_width) +
               (in_battle && !beside_face ? extra_cells_in_battle : 0);
    };
    int cells = 0, gap = 0, pause = 0;
    int cells_before_gap = 0;
    bool behind_comma = false;  // a gap after a comma is preferred for half a line
    stringmax = linecount = 0;
    const auto end_line = [&](int width) {
        stringmax = std::max(stringmax, (width + 1) / 2);
        linecount++;
        cells = gap = cells_before_gap = 0;
        behind_comma = false;
    };
    char32_t before = U'\0';
    for (int n = 1; n <= length();) {
        const Mark here = mark(n);
        if (here.kind == Mark::line_break) end_line(cells);
        if (here.kind == Mark::code) cells += dialoguer ? 2 * look_ahead(here, cells == 0 && linecount == 0) : 0;
        if (here.kind == Mark::glyph || here.kind == Mark::escaped || here.kind == Mark::blank) {
            if (here.letter == U'*' && here.kind == Mark::glyph) now.has_asterisk = true;
            const bool is_comma = std::u32string_view(U"、。！？ 　").find(before) != std::u32string_view::npos;
            if (cells > indent_cells && draw::may_break(before, here.letter) && (is_comma || !behind_comma || cells - cells_before_gap > room() / 2)) {
                gap = pause > 0 ? pause : n;
                cells_before_gap = cells;
                behind_comma = is_comma;
            }
            const int width = is_narrow_in_japanese(here.letter) ? 1 : 2;
            if (cells + width > room() && gap > 0 && here.letter != U' ') {
                text.insert(static_cast<std::size_t>(gap - 1), now.has_asterisk ? U"&　" : U"&");
                n = gap;
                continue;
            }
            cells += width;
            before = here.letter;
        }
        pause = here.kind != Mark::pause ? 0 : pause > 0 ? pause : n;
        n += here.size;
    }
    stringmax = std::max(stringmax, (cells + 1) / 2);
}

// Applies some codes of a dialogue box before they are shown: the first frame needs the right face, and the lines their
// width. Returns the cells that the code takes.
int obj_writer::look_ahead(const markup::Mark& code, bool nothing_said_yet) {
    if (code.letter == U'E' && nothing_said_yet) global::fe = markup::expression(code.argument).value_or(global::fe);
    if (code.letter == U'F') {
        global::fc = face_by_letter(code.argument).value_or(global::fc);
        make_room(global::fc);
    }
    if (code.letter == U'm') now.draws_asterisk = false;
    if (code.letter == U's' && code.digit() == 0) skippable = 0;
    if (code.letter == U'O' && code.digit() >= 0)
        return static_cast<int>(std::ceil(draw::sprite_width(global::writerimg[static_cast<std::size_t>(code.digit())]) / hspace));
    return 0;
}
