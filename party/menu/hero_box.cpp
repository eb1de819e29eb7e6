/*
 * Paints the frame in layers: a black ground first, then the box, the dividing lines, the caption,
 * and last the name and the portraits. Since draw blackens the whole area, a page must call it
 * before it adds its own rows and captions. A wider left side also shifts the name and the
 * portraits, while the vertical line at middle_x stays where it is.
 */
#include "party/menu/hero_box.hpp"

#include "core/globals.hpp"
#include "core/language.hpp"
#include "engine/engine.hpp"
#include "party/menu/drawing.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "pictures/props.hpp"

namespace hero_box {

constexpr double frame = 7;  // pixels that the frame covers within the box; the lines end there
constexpr double black_above = 10, black_below = 6;
constexpr double caption_height = 20;
// Indexed by Caption, so both lists need one width for each enumerator, in the enum's order.
constexpr double caption_widths[] = {50, 92, 68, 82, 58, 68, 36}, japanese_widths[] = {60, 60, 60, 40, 60, 80, 20};
constexpr double name_x = 76, name_y = 102, portraits_x = 84, portraits_y = 134, portrait_distance = 50, heart_y = 194;
constexpr double others_alpha = 0.4;
constexpr double arrows_blink = 20;  // frames

void draw_caption(Caption caption, double x, double line_y) {
    const double scale = caption == tp_cost ? 1 : 2, width = langopt(caption_widths, japanese_widths)[caption];
    const double out = scale > 1 ? 6 : 0;  // pixels of black above the line: large captions are taller than the line
    menu::fill(x - 6, line_y - out, x + width + 6, line_y + thickness + 1, colour::black);
    // Centres the caption on the line, with caption_height as the height at scale 2: it starts 10
    // pixels above the line's middle at scale 2, and 5 above it at scale 1.
    menu::caption(caption, x, line_y + thickness / 2 - caption_height / 4 * scale, scale);
}

void draw(int member, bool choosing, double wider_left, double wider_right) {
    menu::fill(left - wider_left, top - black_above, right + wider_right, bottom + black_below, colour::black);  // no part of the room is visible there
    menu::box(left - wider_left, top, right + wider_right, bottom);
    menu::tube(left - wider_left + frame, middle_y, right + wider_right - frame, middle_y + thickness);
    menu::tube(middle_x, middle_y, middle_x + thickness, bottom - frame);

    draw_caption(hero, name_x - wider_left, top_line_y);

    const auto character = static_cast<std::size_t>(global::party[static_cast<std::size_t>(member)]);
    menu::write(name_x - wider_left, name_y, global::charname[character]);
    for (int slot = 0; slot < 3; slot++) {
        const double x = portraits_x - wider_left + portrait_distance * slot;
        menu::picture(spr_equipchar_ch2, global::party[static_cast<std::size_t>(slot)], x, portraits_y, 2, colour::white, slot == member ? 1 : others_alpha);
        if (choosing && slot == member) menu::picture(spr_heart_harrows, std::floor(global::time / arrows_blink), x + 6, heart_y, 1);
    }
}

}  // namespace hero_box
