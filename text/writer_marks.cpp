// Draws the typed part of a message. All its codes run again in every frame. A code that must happen only once per message remembers that it has run.
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "flags/texts.hpp"
#include "text/choices.hpp"
#include "text/funnytext.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/slots.hpp"
#include "text/smallfaces.hpp"
#include "text/speakers.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

// Replays the message from its first mark up to, but not including, pos, so a pos of 1 shows
// nothing. The pen starts afresh each time: its place and colour are reset before the loop, and
// the codes on the way change them again. The global face, expression and style aren't reset here,
// so they keep what the last code gave them.
void obj_writer::show() {
    using markup::Mark;
    const draw::Keep keep;
    wx = line_start();
    wy = writingy;
    pen_colour = mycolor;
    for (int n = 1; n < pos && n <= length();) {
        const Mark here = mark(n);
        switch (here.kind) {
            case Mark::glyph: show_letter(here.letter == U'#' ? U' ' : here.letter, n == 1); break;
            case Mark::escaped: show_letter(here.letter, n == 1); break;
            case Mark::line_break:
                wx = line_start();
                wy += line_height();
                break;
            case Mark::blank: wx += hspace; break;
            case Mark::pause: break;
            case Mark::code: run_code(here, n); break;
            case Mark::wait:
            case Mark::wait_close:
                halt = here.kind == Mark::wait ? next_on_confirm : close_on_confirm;
                reachedend = 1;
                break;
            case Mark::go_on:
                // After a wait_close mark, halt keeps this mark from doing anything. Otherwise the
                // pass ends here, and no mark behind this one runs.
                if (halt != close_on_confirm) return next_message();
                break;
            case Mark::close: leave(); break;
        }
        n += here.size;
    }
}

// The codes of the second switch need a digit and do nothing without one. An unknown argument
// leaves the face, expression, style or colour as it was. A missing digit is negative and would
// become a huge index, so slot is 0 then.
void obj_writer::run_code(const markup::Mark& code, int at) {
    const char32_t argument = code.argument;
    const int digit = code.digit();
    const auto slot = static_cast<std::size_t>(std::max(digit, 0));
    switch (code.letter) {
        case U'*': return show_button(static_cast<char>(argument));
        case U'E': global::fe = markup::expression(argument).value_or(global::fe); return;
        case U'F':
            global::fc = face_by_letter(argument).value_or(global::fc);
            if (!dialoguer) return;
            make_room(global::fc);
            // The pen was set before make_room() changed the room for the portrait, so it has to
            // go back to the start of the line.
            wx = line_start();
            return;
        case U'T':
            if (const std::optional<int> style = style_by_letter(argument)) {
                global::typer = *style;
                scr_texttype(*this);
            }
            return;
        case U'c': pen_colour = digit == 0 ? mycolor : markup::colour(argument).value_or(pen_colour); return;
        default: break;
    }
    if (digit < 0) return;
    switch (code.letter) {
        case U's': skippable = digit; return;
        case U'M': global::flag[flag_mood] = digit; return;
        case U'C':
            if (!std::exchange(now.asked, true)) open_choice(digit, *this);
            // Set in every frame, unlike the choice itself, which is opened once.
            halt = choosing;
            return;
        case U'S':
            // One flag serves all slots, so a message plays a single sound this way.
            if (!std::exchange(now.sound_played, true)) snd_play(global::writersnd[slot]);
            return;
        case U'I': {  // aligned with the line's top, whatever its origin is
            const Sprite picture = global::writerimg[slot];
            return draw::sprite(picture, 0, wx, wy + 4 + draw::sprite_yorigin(picture));
        }
        case U'm': return show_miniface(slot, at);
        case U'f': return bring_in_smallface(digit, *this);
        case U'O': return place_object(slot);
        default: return;
    }
}

// A line can have several mini faces. Only the last one shown moves its mouth.
void obj_writer::show_miniface(std::size_t slot, int at) {
    constexpr int letters_a_picture = 4;
    now.draws_asterisk = false;
    // The code's place in the text tells which face is the last. With faces at 5 and 40, the first
    // stays on picture 0 once the second has been shown, and a miniface_pos of 8 gives the second
    // its picture 2.
    now.miniface = std::max(now.miniface, at);
    draw::sprite(global::writerimg[slot], now.miniface == at ? miniface_pos / letters_a_picture : 0, line_start() - 8, wy - 4, {2, 2, 0, mycolor});
}

void obj_writer::place_object(std::size_t slot) {
    // The object is made once for each slot, at the pen's place in that frame. The pen moves on by
    // the picture's width in every frame, so that the words behind it keep their distance.
    if (!std::exchange(now.object_made[slot], true)) {
        const Ref<obj_funnytext> word = make<obj_funnytext>(wx + global::writerobjx[slot], wy + global::writerobjy[slot]);
        word->sprite = global::writerimg[slot];
        word->depth = depth - 1;
    }
    wx += draw::sprite_width(global::writerimg[slot]);
}

// The pictures fit lines of the dark world's height. Other styles need them higher up.
void obj_writer::show_button(char letter) {
    const Sprite picture = scr_getbuttonsprite(letter);
    const int style = global::typer;
    const draw::Point off = special == 5                                               ? draw::Point{-3, -6}
                            : style == style_of::balloon || style == 70 || style == 71 ? draw::Point{-3, -9}
                            : style == style_of::board                                 ? draw::Point{3, -10}
                                                                                       : draw::Point{0, 0};
    // The rounded place stays in wx, so the letters behind the picture move with it.
    wx = round_even(wx);
    draw::sprite(picture, 0, wx + off.x, wy + 2 + off.y, {2, 2});
    if (picture == Sprite("button_ps4_start")) wx += 8;  // wider than the two blanks behind it
    if (!is_english() && is_sony_arrow(picture)) wx += 4;
}
