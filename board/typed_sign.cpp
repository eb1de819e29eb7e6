#include "board/typed_sign.hpp"

#include <algorithm>

#include "board/camera.hpp"
#include "core/letters.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "sounds/board_screens.hpp"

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
        draw::text(left + dx, yloc + dy, typed, {.line_height = 24});
    };
    if (edged)
        for (const int side : {-2, 2}) write(side, 0, colour::black), write(0, side, colour::black);
    write(0, 0, textcol);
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
