/*
 * Draws whole texts with a shadow, an outline or a squeeze to a given width, and formats numbers.
 * The helpers for shadow and outline draw the copies first and the text last, so that it lies on
 * top. Subtitles picks an entry by time and passes it to scr_subtitles_draw_text, which goes
 * through the same outline code.
 */
#include "text/captions.hpp"

#include "core/language.hpp"
#include "engine/engine.hpp"
#include "fonts.hpp"

// A text 300 wide with room for 240 gets the scale 0.8. The test for a positive width prevents 0 /
// 0 when both text and room are empty.
static draw::TextLook squeezed(std::string_view text, double max_width) {
    const double width = draw::text_width(text);
    return {.xscale = width >= max_width && width > 0 ? max_width / width : 1};
}

// The caller's colour is kept aside during the copy, because the text itself needs it afterwards.
static void draw_with_shadow(double x, double y, std::string_view text, const draw::TextLook& look) {
    const Colour colour = std::exchange(draw::state().colour, colour::black);
    draw::text(x + 1, y + 1, text, look);
    draw::state().colour = colour;
    draw::text(x, y, text, look);
}

// Draws copies of the text as its outline, moved by `off` in each direction.
static void draw_with_outline(double x, double y, std::string_view text, const draw::TextLook& look, Colour outline, draw::Point off, bool diagonals) {
    const Colour colour = std::exchange(draw::state().colour, outline);
    for (const int dx : {-1, 0, 1})
        for (const int dy : {-1, 0, 1})
            if ((dx || dy) && (diagonals || !dx || !dy)) draw::text(x + dx * off.x, y + dy * off.y, text, look);
    draw::state().colour = colour;
    draw::text(x, y, text, look);
}

void draw_text_shadow(double x, double y, std::string_view text) { draw_with_shadow(x, y, string_hash_to_newline_ex(text), {}); }
void draw_text_shadow_width(double x, double y, std::string_view text, double max_width) { draw_with_shadow(x, y, text, squeezed(text, max_width)); }
void draw_text_width(double x, double y, std::string_view text, double max_width) { draw::text(x, y, text, squeezed(text, max_width)); }

void draw_text_outline(double x, double y, std::string_view text, Colour outline, double thickness) {
    draw_with_outline(x, y, text, {}, outline, {thickness, thickness}, true);
}
void draw_text_transformed_outline(double x, double y, std::string_view text, double xscale, double yscale, Colour outline, bool diagonals, double angle) {
    // The outline grows with the letters: at a scale of 2, the copies lie 2 pixels away.
    draw_with_outline(x, y, text, {xscale, yscale, angle}, outline, {xscale, yscale}, diagonals);
}

double draw_number(double x, double y, int number) {
    const draw::Keep keep;
    draw::state().font = fnt_8bit;
    const std::string figures = std::to_string(number);
    draw::text(x, y, figures);
    return draw::text_width(figures);
}

std::string string_format_zero(double value, int width, int decimals) {
    // The width includes the point and the decimals: 1.5 in a field of 5 with 2 decimals becomes
    // "01.50". A longer number keeps all its digits.
    std::string text = fmt::format("{:{}.{}f}", value, width, decimals);
    std::replace(text.begin(), text.end(), ' ', '0');
    return text;
}
std::string string_format_auto(double value, int decimals) {
    return same(value, std::round(value)) ? fmt::format("{:.0f}", value) : fmt::format("{:.{}f}", value, decimals);
}

void scr_subtitles_draw_text(std::string_view text, const SubtitleLook& look) {
    const draw::Keep keep;
    draw::state().align = draw::Align::centre;
    draw::state().valign = draw::Valign::middle;
    draw::state().colour = look.colour;
    if (look.outline) draw_text_transformed_outline(look.x, look.y, text, look.scale, look.scale, look.outline_colour, false);
    else draw::text(look.x, look.y, text, {look.scale, look.scale});
}

// Add entries in order of time, because draw only compares with the next one.
void Subtitles::add(double time, std::string_view text) { entries.push_back({time, std::string(text)}); }

void Subtitles::draw(double time, const SubtitleLook& look) {
    // With starts at 0, 5 and 6, a jump to time 10 needs three calls to reach the last text. An
    // earlier time doesn't lead back; only clear_all resets the count.
    if (begun_count < entries.size() && time >= entries[begun_count].time) begun_count++;
    if (begun_count > 0) scr_subtitles_draw_text(entries[begun_count - 1].text, look);
}
