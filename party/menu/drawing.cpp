/*
 * Draws the building blocks of the menu pages: boxes, lines, text and pictures. Callers give
 * positions on the screen, and the functions add the camera's position before they draw. Text is
 * measured and written with the same font and the same conversion, which centring and squeezing
 * rely on.
 */
#include "party/menu/drawing.hpp"

#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "pictures/effects.hpp"
#include "pictures/menu.hpp"
#include "text/box_frame.hpp"

namespace menu {

static int jewel = 0;  // counter for the shine of the frames' corners

void fill(double left, double top, double right, double bottom, Colour colour) {
    const draw::Keep keep;
    draw::state().colour = colour;
    draw::rectangle(camerax() + left, cameray() + top, camerax() + right, cameray() + bottom);
}

// The bounds are those of the black area; the frame reaches 10 pixels further out. A box from x =
// 60 has its frame start at 50.
void box(double left, double top, double right, double bottom) {
    constexpr double frame = 10;
    fill(left, top, right, bottom, colour::black);
    scr_darkbox(camerax() + left - frame, cameray() + top - frame, camerax() + right + frame, cameray() + bottom + frame, jewel);
}

// The longer side decides the direction, and a square counts as upright. The thickness is fixed:
// three strips start 0, 2 and 4 pixels from the top or left edge.
void tube(double left, double top, double right, double bottom) {
    constexpr Colour shades[] = {rgb(0xf0, 0xb0, 0xf8), rgb(0xc8, 0x68, 0xe8), rgb(0x84, 0x34, 0xb8)};  // from its lit side
    const bool across = right - left > bottom - top;
    double at = 0;
    for (const Colour shade : shades) {
        across ? fill(left, top + at, right, top + at + 1, shade) : fill(left + at, top, left + at + 1, bottom, shade);
        at += 2;
    }
}

static void write(double x, double y, const std::string& text, Colour colour, double xscale, draw::Align align) {
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().colour = colour;
    draw::state().align = align;
    draw::text(camerax() + x, cameray() + y, string_hash_to_newline_ex(text), {.xscale = xscale});
}
void write(double x, double y, const std::string& text, Colour colour, double xscale) { write(x, y, text, colour, xscale, draw::Align::left); }
void write_within(double x, double y, double room, const std::string& text, Colour colour) {
    // Text of width 125 in a room of 100 is scaled to 0.8; shorter text isn't stretched. The inner
    // maximum prevents a division by zero for empty text.
    write(x, y, text, colour, std::min(1.0, room / std::max(1.0, width(text))));
}
void write_right(double right, double y, const std::string& text, Colour colour) { write(right, y, text, colour, 1, draw::Align::right); }

void picture(Sprite sprite, double frame, double x, double y, double scale, Colour colour, double alpha) {
    draw::sprite(sprite, frame, camerax() + x, cameray() + y, {scale, scale, 0, colour, alpha});
}

void icon(double x, double y, int icon, Colour colour) { picture(spr_dmenu_items, icon, x, y, 2, colour); }
void caption(int frame, double x, double y, double scale) { picture(scr_loc_get_sprite("spr_dmenu_captions"), frame, x, y, scale); }
void heart(double x, double y) { picture(spr_heart, 0, x, y + 6, 1); }

// Swings between -3 and 3 pixels, once in about 75 counts of `jewel`.
double bob() { return 3 * std::sin(jewel / 12.0); }

double width(const std::string& text) {
    const draw::Keep keep;
    // Must be the font that write() sets, or the measured width won't fit the drawn text.
    scr_loc_set_draw_font("mainbig");
    return draw::text_width(string_hash_to_newline_ex(text));
}

}  // namespace menu
