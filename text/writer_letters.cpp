// How the writer draws a single letter.
#include "core/colours.hpp"
#include "core/language.hpp"
#include "fonts.hpp"
#include "text/writer.hpp"

namespace {

constexpr char32_t first_kana = 12352;
constexpr draw::Point beside[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}}, corners[] = {{1, 1}, {-1, 1}, {1, -1}, {-1, -1}}, below[] = {{0, 1}, {1, 0}, {1, 1}};

// Additional pixels for single letters of the handwritten font.
double handwriting(char32_t letter) {
    // Letters that aren't in the list keep the plain hspace.
    constexpr std::pair<char32_t, int> wider[] = {{U'w', 2}, {U'm', 3}, {U'i', -2}, {U'l', -2}, {U's', -1}, {U'j', -1}};
    for (const auto& [which, pixels] : wider)
        if (which == letter) return pixels;
    return 0;
}

}  // namespace

bool is_narrow_in_japanese(char32_t letter) { return letter < 256 || (letter >= 65377 && letter <= 65439); }

// Draws at the pen in pen_colour, then moves the pen through advance(). `first` has to be true for
// just one letter per frame, because that letter moves the trail.
void obj_writer::show_letter(char32_t letter, bool first) {
    if (letter == U'*' && !now.draws_asterisk) letter = U' ';
    const bool large_japanese = jpspecial && letter >= first_kana;
    // A hidden asterisk has become a space by now, so it takes up room without being drawn.
    if (letter == U' ') return advance(letter, large_japanese);

    draw::State& state = draw::state();
    state.font = large_japanese ? fnt_ja_mainbig : myfont;
    const std::string shown = utf8_of({&letter, 1});
    const draw::TextLook look{textscale, textscale};
    // Without shake the offset is exactly 0, so the text stands still.
    const auto jitter = [this] { return shake > 0 ? chance::below(shake) : 0; };
    const auto put = [&](double dx, double dy, Colour colour, double alpha) {
        state.colour = colour;
        state.alpha = alpha * textalpha;
        draw::text(wx + dx, wy + dy, shown, look);
    };
    const auto put_shaking = [&](double dx, double dy, Colour colour, double alpha = 1) { put(dx + jitter(), dy + jitter(), colour, alpha); };
    const auto put_shaded = [&](double dx, double dy, Colour top, Colour bottom) {
        // Takes its colours and alpha directly, while put() sets them in the state.
        draw::text(wx + dx + jitter(), wy + dy + jitter(), shown, look, {top, top, bottom, bottom}, textalpha);
    };

    switch (special) {
        case 1:  // a shadow; coloured words get lighter towards the top
            // Plain text gets a dark shadow that runs from grey to navy; coloured text gets a
            // faint one in its own colour.
            if (pen_colour == colour::white || pen_colour == colour::black) {
                put_shaded(1, 1, colour::dark_grey, colour::navy);
                put_shaking(0, 0, pen_colour);
            } else {
                put_shaking(1, 1, pen_colour, 0.3);
                put_shaded(0, 0, colour::white, pen_colour);
            }
            break;
        case 2: {  // a pulsing glow
            const double breath = std::sin(siner / 14.0);
            put(0, 0, pen_colour, 1);
            // The glow stays visible at its weakest: 0.2 here and 0.04 at the corners, where the
            // sine is -1.
            for (const draw::Point& at : beside) put(at.x, at.y, pen_colour, 0.3 + 0.1 * breath);
            for (const draw::Point& at : corners) put(at.x, at.y, pen_colour, 0.08 + 0.04 * breath);
            break;
        }
        case 3:  // ghostly, with a trail
            for (const double slowness : {4, 5, 7, 9}) put(std::sin(siner / slowness), std::cos(siner / slowness), colour::white, slowness < 5 ? 1 : 0.5);
            for (draw::Point& at : trail) {
                if (first) {
                    const double way = chance::between(315, 330);
                    at = {at.x + x_towards(2, way), at.y + y_towards(2, way)};
                    // Back to the letter before it is drawn, so the alpha below can't become
                    // negative.
                    if (at.x >= 40) at = {};
                }
                put(at.x, at.y, colour::white, (40 - at.x) / 40 * 0.7);
            }
            break;
        case 5:  // black on a soft shadow
            // Each of the three shadow layers shakes separately, so they drift apart when shake is
            // above 0.
            for (const draw::Point& at : below) put_shaking(at.x, at.y, shadcolor, 0.25);
            put_shaking(0, 0, colour::black);
            break;
        default: put_shaking(0, 0, pen_colour);
    }
    advance(letter, large_japanese);
}

void obj_writer::advance(char32_t letter, bool large_japanese) {
    // At most one correction applies. With hspace at 8, a narrow letter takes 4 outside English;
    // in English a large Japanese letter takes 24 and a handwritten w takes 10.
    wx += hspace;
    if (!is_english()) {
        if (is_narrow_in_japanese(letter)) wx -= hspace / 2;
    } else if (large_japanese) {
        wx += 16;
    } else if (myfont == fnt_comicsans) {
        wx += handwriting(letter);
    }
}
