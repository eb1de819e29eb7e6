#include "board/typed_sign.hpp"

#include <algorithm>

#include "board/camera.hpp"
#include "board/piece.hpp"
#include "core/letters.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "sounds/board_screens.hpp"

static constexpr double line = 24;

Ref<obj_board_shopwriter> type_sign(const Text& text) {
    const Ref<obj_board_shopwriter> sign = make<obj_board_shopwriter>();
    sign->shopstring = text();
    return sign;
}

void obj_board_shopwriter::draw() {
    if (!active || !board_idle()) return;
    const std::string text = string_hash_to_newline_ex(shopstring);
    const Letters letters = letters_of(text);
    const int length = static_cast<int>(letters.size());
    if (++timer % 2 == 0 && texttimer <= length + 20) {
        texttimer++;
        textcomplete = texttimer >= length;
        const bool is_seen = texttimer < length && letters[static_cast<std::size_t>(texttimer - 1)] > U' ';
        if (playsound && is_seen) snd_restart(snd_caption_letter);
        if (playsound && texttimer == length) snd_stop(snd_caption_letter), snd_restart(snd_caption_end);
    }
    if (!drawtext) return;
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font(small_letters ? "8bit_mixed" : "8bit");
    const double left = 320 - std::round(draw::text_width(text)) / 2 + 4 + xoff;
    const std::string typed = utf8_of(letters.substr(0, static_cast<std::size_t>(std::min(texttimer, length))));
    const auto write = [&](double dx, double dy, Colour colour) {
        draw::state().colour = colour;
        draw::text(left + dx, yloc + dy, typed, {.line_height = line});
    };
    if (edged)
        for (const int side : {-2, 2}) write(side, 0, colour::black), write(0, side, colour::black);
    write(0, 0, textcol);
    if (textcol == colour::white)
        dim_below_feet({left, yloc}, {left + draw::text_width(text), yloc + line * (1 + static_cast<double>(std::ranges::count(text, '\n')))});
}

// Whoever stands on the letters is seen first.
void obj_board_shopwriter::dim_below_feet(const draw::Point& from, const draw::Point& to) const {
    constexpr double piece = 32, around = 6;
    constexpr Colour floor = rgb(13, 10, 20);
    draw::state().colour = floor;
    draw::state().alpha = 0.8;
    for (const obj_mainchara_board& it : each<obj_mainchara_board>()) {
        const double left = std::max(from.x, it.x - around), right = std::min(to.x, it.x + piece + around);
        const double top = std::max(from.y, it.y - around), bottom = std::min(to.y, it.y + piece + around);
        if (it.visible && left < right && top < bottom) draw::rectangle(left, top, right - 1, bottom - 1);
    }
}

void draw_price_sign(double middle, double top, std::string_view lines) {
    constexpr double margin = 4, between = 2;
    constexpr Colour wood = rgb(56, 36, 28), rim = rgb(140, 100, 68);
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font("8bit");
    draw::state().align = draw::Align::left;
    const double size = scr_kana_check(lines) ? 1 : 0.5, row = 16 * size + between;
    const double width = scr_even(draw::text_width(lines) * size), rows = 1 + static_cast<double>(std::ranges::count(lines, '\n'));
    const double left = scr_even(middle - width / 2), right = left + width, bottom = top + rows * row - between;
    const Colour ink = draw::state().colour;
    draw::state().colour = rim;
    draw::rectangle(left - margin - 2, top - 2, right + margin + 1, bottom + 2 * margin - 1);
    draw::state().colour = wood;
    draw::rectangle(left - margin, top, right + margin - 1, bottom + 2 * margin - 3);
    draw::state().colour = ink;
    double at = top + margin - 1;
    for (std::size_t from = 0; from <= lines.size();) {
        const std::size_t to = std::min(lines.find('\n', from), lines.size());
        const std::string_view line = lines.substr(from, to - from);
        draw::text(scr_even(middle - draw::text_width(line) * size / 2), at, line, {.xscale = size, .yscale = size});
        at += row;
        from = to + 1;
    }
}
