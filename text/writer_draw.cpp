// Drawing what has been typed. Every code that can be seen is run again in every frame; those that must happen only
// once remember it.
#include <numbers>

#include "core/globals.hpp"
#include "core/glyphs.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "fonts.hpp"
#include "text/choices.hpp"
#include "text/messages.hpp"
#include "text/slots.hpp"
#include "text/smallfaces.hpp"
#include "text/speakers.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {

// With jpspecial, letters from here on use the large Japanese font.
constexpr char32_t first_kana = 12352;
constexpr Colour shade_top = rgb(64, 64, 64), shade_bottom = rgb(0, 0, 128);

// These letters move the pen by half of hspace when the language isn't English.
bool narrow_in_japanese(char32_t letter) { return letter < 256 || (letter >= 65377 && letter <= 65439); }

// Handwriting isn't as even as print.
double handwriting(char32_t letter) {
    switch (letter) {
        case U'w': return 2;
        case U'm': return 3;
        case U'i':
        case U'l': return -2;
        case U's':
        case U'j': return -1;
        default: return 0;
    }
}

}  // namespace

// Walks through the message from its first letter in every frame, up to pos. The pen therefore
// starts afresh each time, and the codes on the way rebuild colour and position before the letters
// behind them are drawn.
void obj_writer::show() {
    const draw::Keep keep;
    wx = writingx;
    wy = writingy;
    // Otherwise the colour from the end of the last frame would spill into the letters before the
    // first colour code.
    pen_coloured = false;
    message_changed = false;
    const double line_start_shift = 58 * f;
    // n and pos count from 1. n moves by whole marks, so a code runs in full as soon as its first
    // character lies before pos.
    for (int n = 1; n < pos && n <= length() && !message_changed;) {
        const markup::Mark mark = markup::mark_at(text, static_cast<std::size_t>(n - 1));
        using enum markup::Mark::Kind;
        switch (mark.kind) {
            case line_break:
                // beside_portrait is set by the T code. With f at 2 the next line then begins 116
                // pixels further right.
                wx = writingx + (beside_portrait ? line_start_shift : 0);
                wy += vspace;
                break;
            case blank: wx += hspace; break;
            case pause: break;
            case stop:
                // The character behind the mark decides whether confirm closes the text or turns
                // to the next message.
                halt = letter(n + 1) == U'%' ? close_on_confirm : next_on_confirm;
                reachedend = 1;
                break;
            case next:
                // With a % behind it, the writer goes at once, without waiting for confirm, and
                // the rest isn't drawn.
                if (letter(n + 1) == U'%') {
                    destroy();
                    return;
                }
                // At n == 1 there is no letter before; letter() returns 0 for places outside the
                // text, so the test holds.
                if (letter(n - 1) == U'/') halt = close_on_confirm;
                else if (halt != close_on_confirm) next_message();
                break;
            case code: run_code(mark, static_cast<std::size_t>(n)); break;
            case escaped: draw_letter(mark.letter, n == 1); break;
            case glyph: draw_letter(mark.letter == U'#' ? U' ' : mark.letter, n == 1); break;  // a bare # leaves room, no more
        }
        n += mark.size;
    }
}

void obj_writer::run_code(const markup::Mark& mark, std::size_t at) {
    // -1 stands for an argument that isn't a digit. slot is 0 in that case, so the cases below
    // have to test digit before they use slot.
    const int digit = mark.argument >= U'0' && mark.argument <= U'9' ? static_cast<int>(mark.argument - U'0') : -1;
    const std::size_t slot = static_cast<std::size_t>(std::max(0, digit));
    const bool portrait_room = dialoguer == 1;
    switch (mark.letter) {
        case U'E':
            if (const int expression = markup::expression(mark.argument); expression >= 0) global::fe = expression;
            break;
        case U'F':
            if (const int face = markup::portrait(mark.argument); face >= 0) global::fc = face;
            if (portrait_room) {
                // A portrait leaves room for 26 letters per line. The pen moves for the current
                // line only; lines after a break depend on beside_portrait.
                charline = global::fc ? 26 : originalcharline;
                wx = x + (global::fc ? 58 * f : 0);
            }
            break;
        case U'T':
            // An unknown style leaves both global::typer and the look as they are.
            if (const int style = markup::style(mark.argument); style >= 0) {
                global::typer = style;
                scr_texttype(*this);
            }
            if (portrait_room && !global::fc) charline = originalcharline, wx = x;
            if (portrait_room && global::fc) beside_portrait = true;
            break;
        case U's':
            // Not reset by next_message(), so it also holds for the messages that follow.
            if (digit == 0 || digit == 1) skippable = digit;
            break;
        case U'c':
            // 0 returns to the writer's own colour, whatever colour came before.
            if (digit == 0) pen_colour = mycolor, pen_coloured = true;
            else if (markup::colour(mark.argument, pen_colour)) pen_coloured = true;
            break;
        case U'C':
            if (digit < 1 || digit > 4) break;
            open_choice(digit);
            // draw() answers confirm only when halt is next_on_confirm or close_on_confirm, so the
            // press that picks an answer doesn't turn the page.
            halt = choosing;
            break;
        case U'M':
            if (digit >= 0) global::flag[20] = digit;
            break;
        case U'S':
            // All S codes share one flag, so only the first valid one sounds. The digit is tested
            // first, so that an invalid code doesn't use up the flag.
            if (digit >= 0 && !std::exchange(sound_played, true)) snd_play(global::writersnd[slot]);
            break;
        case U'I':
            // The pen stays where it is, so the message itself has to leave room for the picture.
            if (digit >= 0) draw::sprite(global::writerimg[slot], 0, wx, wy + 4);
            break;
        case U'm':
            if (digit < 0) break;
            // From here on a * is drawn as a space, which keeps its width. The face is placed left
            // of the text, at the height of the current line.
            draws_asterisk = false;
            miniface_current = std::max(miniface_current, static_cast<int>(at));  // only the last one talks
            // Integer division: each picture of the talking face lasts for four counts of
            // miniface_pos; the other faces rest on picture 0.
            draw::sprite(global::writerimg[slot], miniface_current == static_cast<int>(at) ? miniface_pos / 4 : 0, writingx - 8, wy - 4, {2, 2, 0, mycolor});
            break;
        case U'f':
            if (digit >= 0) bring_in_smallface(digit, *this);
            break;
        case U'O':
            if (digit < 0 || digit > 8) break;
            // The object is made once, at the pen's place in that frame, but the pen moves past it
            // in every frame, or the letters behind it would jump back.
            if (!std::exchange(object_made[slot], true)) {
                const Ref<obj_funnytext> word = make<obj_funnytext>(wx + global::writerobjx[slot], wy + global::writerobjy[slot]);
                word->sprite = global::writerimg[slot];
                word->settinga = global::writerobjsettinga[slot];
                word->settingb = global::writerobjsettingb[slot];
                word->depth = depth - 1;
            }
            wx += draw::sprite_width(global::writerimg[slot]);
            break;
        case U'*': {
            // Whole pixels for the picture; letters behind it start from the rounded place, too.
            wx = std::round(wx);
            const Sprite picture = scr_getbuttonsprite(static_cast<char>(mark.argument));
            const bool balloon = global::typer == 50 || global::typer == 70 || global::typer == 71;
            // special 5 comes before the balloon in dy. With the 2 added below, the picture sits
            // at wy - 4 for special 5, wy - 7 for balloons and wy - 8 for typer 100.
            const double dx = special == 5 || balloon ? -3 : global::typer == 100 ? 3 : 0, dy = special == 5 ? -6 : balloon ? -9 : global::typer == 100 ? -10 : 0;
            draw::sprite(picture, 0, wx + dx, wy + 2 + dy, {2, 2});
            break;
        }
        default: break;
    }
}

void obj_writer::draw_letter(char32_t letter, bool first) {
    if (letter == U'*' && !draws_asterisk) letter = U' ';
    const bool from_large_japanese = jpspecial && letter >= first_kana;
    // pen_colour counts only after a colour code in this pass; until then it may still hold an old
    // value.
    const Colour ink = pen_coloured ? pen_colour : mycolor;
    const std::string shown = utf8_of(letter);
    draw::State& state = draw::state();
    state.font = from_large_japanese ? fnt_ja_mainbig : myfont;
    // Drawn anew for each call, so x, y and every layer of a letter shake on their own.
    const auto jitter = [this] { return shake > 0 ? chance::below(shake) : 0; };
    const auto put = [&](double dx, double dy, Colour colour, double alpha, bool shakes = true) {
        state.colour = colour;
        // textalpha is a factor of every layer, so that effects fade out along with the text.
        state.alpha = alpha * textalpha;
        draw::text(wx + dx + (shakes ? jitter() : 0), wy + dy + (shakes ? jitter() : 0), shown, {textscale, textscale});
    };
    const auto put_shaded = [&](double dx, double dy, Colour top, Colour bottom, double alpha) {
        // The two upper corners get one colour and the two lower ones the other. Colours and alpha
        // are passed along here instead of being set in the state.
        draw::text(wx + dx + jitter(), wy + dy + jitter(), shown, {textscale, textscale}, {top, top, bottom, bottom}, alpha * textalpha);
    };
    // A space draws nothing, but still moves the pen below.
    if (letter != U' ') switch (special) {
            case 1:  // a shadow, and coloured words shine from above
                // White and black get a grey to blue shadow; other colours cast a faint shadow of
                // their own and run from white down to the ink.
                if (ink != colour::white && ink != colour::black) {
                    put(1, 1, ink, 0.3);
                    put_shaded(0, 0, colour::white, ink, 1);
                } else {
                    put_shaded(1, 1, shade_top, shade_bottom, 1);
                    put(0, 0, ink, 1);
                }
                break;
            case 2: {  // a glow that breathes
                const double breath = std::sin(siner / 14.0);
                put(0, 0, ink, 1, false);
                // Alpha swings between 0.2 and 0.4 beside the letter and, in the next loop,
                // between 0.04 and 0.12 at its corners. One breath takes about 88 frames.
                for (const auto& [dx, dy] : {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}}) put(dx, dy, ink, 0.3 + 0.1 * breath, false);
                for (const auto& [dx, dy] : {std::pair{1, 1}, {-1, 1}, {1, -1}, {-1, -1}}) put(dx, dy, ink, 0.08 + 0.04 * breath, false);
                break;
            }
            case 3:  // a ghost with a trail
                // Four copies circle the letter at a distance of one pixel, each at its own speed.
                // Only the fastest is opaque.
                for (const int slowness : {4, 5, 7, 9}) put(std::sin(siner / static_cast<double>(slowness)), std::cos(siner / static_cast<double>(slowness)), colour::white, slowness == 4 ? 1 : 0.5, false);
                for (std::size_t i = 0; i < trail.size(); i++) {
                    // The trail is shared by all letters, so only the first one moves it;
                    // otherwise its speed would grow with the length of the text.
                    if (first) {
                        const double way = chance::between(315, 330);
                        trail[i].x += x_towards(2, way);
                        trail[i].y += y_towards(2, way);
                        if (trail[i].x >= 40) trail[i] = {};
                    }
                    // The alpha falls from 0.7 at the letter to 0.35 at x = 20. Points go back to
                    // the letter at 40, so it never gets below 0.
                    put(trail[i].x, trail[i].y, colour::white, (40 - trail[i].x) / 40 * 0.7, false);
                }
                break;
            case 5:
                for (const auto& [dx, dy] : {std::pair{0, 1}, {1, 0}, {1, 1}}) put(dx, dy, shadcolor, 0.25);
                // The ink isn't used here, so colour codes don't show with this effect.
                put(0, 0, colour::black, 1);
                break;
            default: put(0, 0, ink, 1);
        }
    // The width doesn't depend on textscale: scaled letters need a matching hspace.
    wx += hspace;
    if (!is_english() && narrow_in_japanese(letter)) wx -= hspace / 2;
    if (is_english() && myfont == fnt_comicsans) wx += handwriting(letter);
    if (is_english() && from_large_japanese) wx += 16;
}
