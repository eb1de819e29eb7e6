/*
 * Draws text on the board: signs that are typed letter by letter, and small price signs. In each
 * frame obj_board_shopwriter::draw() advances the typing, and make_room() records where each typed
 * letter belongs in `places` and how far it is pushed away in `aside`. step_aside() finds the push
 * from one piece or held thing, up_to_wall() limits it, and write() draws the result.
 * draw_price_sign() keeps no state and shares only the plate.
 */
#include "board/typed_sign.hpp"

#include <algorithm>

#include "board/board_object.hpp"
#include "board/camera.hpp"
#include "board/piece.hpp"
#include "board/props/pickup.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/letters.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "sounds/board_screens.hpp"

static constexpr double line = 24;

// Draws a wooden plate with a rim, so that letters are legible on any ground.
static void draw_plate(double left, double top, double right, double bottom) {
    // The right and bottom edges are exclusive, and the rim lies 2 pixels outside the given box.
    constexpr Colour wood = rgb(56, 36, 28), rim = rgb(140, 100, 68);
    const draw::Keep keep;
    draw::state().colour = rim;
    draw::rectangle(left - 2, top - 2, right + 1, bottom + 1);
    draw::state().colour = wood;
    draw::rectangle(left, top, right - 1, bottom - 1);
}

Ref<obj_board_shopwriter> type_sign(const Text& text) {
    const Ref<obj_board_shopwriter> sign = make<obj_board_shopwriter>();
    sign->shopstring = text();
    return sign;
}

void obj_board_shopwriter::draw() {
    // Typing stands still too while the board is busy, as the timers are only counted below.
    if (!active || !board_idle()) return;
    const std::string text = string_hash_to_newline_ex(shopstring);
    const Letters letters = letters_of(text);
    const int length = static_cast<int>(letters.size());
    // A letter appears in every second frame. The count runs on past the end of the text, but
    // `length` caps what is shown.
    if (++timer % 2 == 0 && texttimer <= length + 20) {
        texttimer++;
        textcomplete = texttimer >= length;
        // Blanks and line breaks make no sound, and the last letter is left out because the
        // closing sound replaces its own.
        const bool is_seen = texttimer < length && letters[static_cast<std::size_t>(texttimer - 1)] > U' ';
        if (playsound && is_seen) snd_restart(snd_caption_letter);
        if (playsound && texttimer == length) snd_stop(snd_caption_letter), snd_restart(snd_caption_end);
    }
    if (!drawtext) return;
    const draw::Keep keep;
    // The font must be set before anything is measured, here and in make_room().
    draw::state().font = scr_loc_get_font(small_letters ? "8bit_mixed" : "8bit");
    // Uses the width of the whole text and not of the typed part, so that the line doesn't shift
    // while it grows.
    const double left = 320 - std::round(draw::text_width(text)) / 2 + 4 + xoff;
    const Letters typed = letters.substr(0, static_cast<std::size_t>(std::min(texttimer, length)));
    // An empty `aside` tells write() to draw the text in one piece. `places` has been filled in
    // either case.
    if (!make_room(typed, left)) aside.clear();
    if (plated) {
        constexpr double margin = 8;
        const double rows = 1 + static_cast<double>(std::ranges::count(text, '\n'));
        draw_plate(scr_even(left) - margin, yloc - margin, scr_even(left + draw::text_width(text)) + margin, yloc + rows * line);
    }
    write(typed, textcol);
}

// Moves letters aside for a piece that walks through the text, and for a thing that it holds up: those left of it to the left, the others to
// the right. Returns false if all letters are in their places.
bool obj_board_shopwriter::make_room(const Letters& typed, double left) {
    constexpr double steps = 3;
    places.clear();
    Letters row;
    double from = 0, top = 0;
    for (const char32_t letter : typed) {
        row += letter;
        // Measures the row up to this letter; the result is also where the next one starts. A line
        // break gets a place without width, so that indices in `typed`, `places` and `aside`
        // agree.
        const double to = letter == U'\n' ? from : draw::text_width(utf8_of(row));
        places.push_back({left + from, left + to, yloc + top});
        from = to;
        if (letter == U'\n') row.clear(), from = 0, top += line;
    }
    // Letters that were already there keep their offset, and new ones start at 0.
    aside.resize(typed.size());
    bool is_apart = false;
    for (std::size_t i = 0; i < typed.size(); i++) {
        double wanted_offset = 0;
        for (const obj_mainchara_board& it : each<obj_mainchara_board>())
            if (it.visible) wanted_offset += step_aside(places[i], it);
        for (const obj_board_pickup& it : each<obj_board_pickup>())
            if (it.con == obj_board_pickup::taken) wanted_offset += step_aside(places[i], it);
        wanted_offset = up_to_wall(places[i].top, wanted_offset);
        // Goes a third of the remaining way per frame: towards 15 it reaches 5, then about 8.3.
        // The next line ends the approach, which would otherwise never quite arrive.
        aside[i] += (wanted_offset - aside[i]) / steps;
        if (std::abs(wanted_offset - aside[i]) < 0.5) aside[i] = wanted_offset;
        is_apart = is_apart || !same(aside[i], 0);
    }
    return is_apart;
}

double obj_board_shopwriter::step_aside(const Place& letter, const Instance& walker) const {
    constexpr double piece_size = 32, half_a_gap = 16, letter_height = 16;
    // Only lines that the piece overlaps in height give way.
    if (walker.y + piece_size <= letter.top || walker.y >= letter.top + letter_height) return 0;
    const double middle = walker.x + piece_size / 2;
    double gap = -1000;  // the edge between two letters of the line, or at its end, that is nearest to the piece: the text opens there
    for (const Place& it : places)
        for (const double edge : {it.left, it.right})
            if (same(it.top, letter.top) && std::abs(edge - middle) < std::abs(gap - middle)) gap = edge;
    // Each side moves just far enough to clear 16 pixels around the middle. For a piece at x 100
    // the middle is 116; if the nearest edge is 120, the left part moves by 20 and the right one
    // by 12, which opens 100 to 132. A piece well beyond the line's end moves nothing.
    if (letter.left < gap - tolerance) return -std::max(0.0, gap - (middle - half_a_gap));
    return std::max(0.0, middle + half_a_gap - gap);
}

// Returns how far a line's letters can move without one of them leaving the picture or standing on a wall.
double obj_board_shopwriter::up_to_wall(double top, double offset) const {
    constexpr double half_a_letter = 8;
    const Box shown = shown_part_of_board();
    const double way = offset < 0 ? -1 : 1;
    // `end` becomes the line's outermost edge in the direction of the push, without the present
    // offsets.
    double end = (shown.left + shown.right) / 2, room = 0;
    for (const Place& it : places)
        if (same(it.top, top)) end = way < 0 ? std::min(end, it.left) : std::max(end, it.right);
    const auto is_free = [&](double x) { return x >= shown.left && x <= shown.right && !at_point<obj_board_solid>(x, top + half_a_letter, Precise::box); };
    while (room < std::abs(offset) && is_free(end + way * (room + 1))) room++;
    return way * std::min(room, std::abs(offset));
}

void obj_board_shopwriter::write(const Letters& typed, Colour colour) const {
    if (typed.empty()) return;
    draw::state().colour = colour;
    if (aside.empty()) return draw::text(places[0].left, places[0].top, utf8_of(typed), {.line_height = line});
    // Letters that stand apart are drawn singly; blanks and line breaks are skipped.
    for (std::size_t i = 0; i < typed.size(); i++)
        if (typed[i] > U' ') draw::text(scr_even(places[i].left + aside[i]), places[i].top, utf8_of(typed.substr(i, 1)));
}

void draw_price_sign(double middle, double top, std::string_view lines) {
    constexpr double margin = 4, row_gap = 2;
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font("8bit");
    draw::state().align = draw::Align::left;
    // Text for which the kana check holds keeps its full size, with rows of 18 pixels; other text
    // is halved, with rows of 10.
    const double size = scr_kana_check(lines) ? 1 : 0.5, row = 16 * size + row_gap;
    const double width = scr_even(draw::text_width(lines) * size), rows = 1 + static_cast<double>(std::ranges::count(lines, '\n'));
    const double left = scr_even(middle - width / 2), right = left + width, bottom = top + rows * row - row_gap;
    draw_plate(left - margin, top, right + margin, bottom + 2 * margin - 2);
    double at = top + margin - 1;
    // The `<=` lets an empty text or an empty last line count as a row, as `rows` does. After the
    // last line `from` is one past the size, which ends the loop.
    for (std::size_t from = 0; from <= lines.size();) {
        const std::size_t to = std::min(lines.find('\n', from), lines.size());
        const std::string_view line = lines.substr(from, to - from);
        draw::text(scr_even(middle - draw::text_width(line) * size / 2), at, line, {.xscale = size, .yscale = size});
        at += row;
        from = to + 1;
    }
}
