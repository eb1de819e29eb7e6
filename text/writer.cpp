// The writer's timing, and the player's input.
#include "text/writer.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "flags/texts.hpp"
#include "pictures/board_pieces.hpp"
#include "sounds/voices.hpp"
#include "text/funnytext.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/smallfaces.hpp"
#include "text/styles.hpp"

// Removes objects within the text a frame later than the text. They are drawn after it, so both disappear at once.
template <class T>
static void destroy_next_frame() {
    for (T& it : each<T>()) scr_doom(&it, 1);
}

// The style is applied before `rate` is read for the first alarm, so that a rate set by the style
// already counts.
void obj_writer::create() {
    skippable = global::flag[flag_texts_take_their_time] != 1;
    f = global::darkzone == 1 ? 2 : 1;
    reachedend_sound = snd_text_end;
    myfont = scr_loc_get_font("main");
    scr_texttype(*this);
    writingx = x;
    writingy = y;
    nstring = global::msg;
    text = letters_of(nstring[0]);
    for (std::size_t i = 0; i < trail.size(); i++) trail[i] = {6.0 * static_cast<double>(i), 6.0 * static_cast<double>(i)};
    alarm[0] = rate;
    // At a rate of 1 or 2 the first sound comes from alarm 2, a frame later; slower writers sound
    // at once.
    if (rate <= 2) alarm[2] = 1;
    else scr_textsound(*this);
}

// --- Typing ----------------------------------------------------------------------------------------------------------------

void obj_writer::alarm0() {
    // Slow writers (rate 3 and up) sound through alarm 1, a frame after each step. Faster ones
    // count sound_timer down here, as not every letter can have a sound.
    bool speaks = false;
    if (rate >= 3) {
        alarm[1] = 1;
    } else {
        sound_timer--;
        speaks = has_started && pos >= 2 && sound_timer <= 0;
    }
    // Set before type_on(), which lengthens this alarm for a pause or turns it off at a wait. The
    // end is noticed one alarm after the last letter, when pos is already length() + 1.
    if (pos <= length()) alarm[0] = rate;
    else reachedend = 1;

    if (std::exchange(has_started, true)) {
        if (mark(pos).kind == markup::Mark::escaped) {
            pos += 2;
            return;
        }
        type_on();
    } else {
        // Runs once per writer, not per message: pos starts at 2, so it moves to 3, or to 5 if the
        // message opens with a code.
        pos += mark(1).kind == markup::Mark::code ? 3 : 1;
    }
    const bool ends_with_sound = reachedend_sound_play && reachedend && !now.end_sound_played;
    if (speaks && !ends_with_sound) scr_textsound(*this);
}

// Types one letter, and the line break, code, blank or pause in front of it.
void obj_writer::type_on() {
    using markup::Mark;
    Mark next = mark(pos);
    if (next.kind == Mark::line_break || next.kind == Mark::code) pos += next.size;
    if (next.kind == Mark::wait || next.kind == Mark::wait_close) {
        halt = next.kind == Mark::wait ? next_on_confirm : close_on_confirm;
        alarm[0] = -1;
    }
    // Read again, because pos may have moved past a break or code. A pause then takes two
    // characters and the letter behind it one: from 5 to 8.
    next = mark(pos);
    // A stopped alarm must stay stopped, or a pause would start the typing again.
    if (next.kind == Mark::pause && alarm[0] > 0) alarm[0] += markup::pause_frames(next.letter);
    if (next.kind == Mark::pause || next.kind == Mark::blank) pos += 2;
    pos += next.kind == Mark::escaped ? 2 : 1;
}

void obj_writer::alarm1() {
    // After the last letter pos is length() + 1, so that letter still sounds, but nothing does
    // beyond it.
    if (pos < length() + 2) scr_textsound(*this);
}
void obj_writer::alarm2() {
    if (!std::exchange(now.first_blip, true)) scr_textsound(*this);
}

// --- Every frame -------------------------------------------------------------------------------------------------------------

void obj_writer::draw() {
    // The order matters: the layout comes before anything is drawn, and show() leaves the pen
    // where the waiting mark goes and can set the halt and the end that the steps after it read.
    const auto [confirm, cancel] = presses();
    lay_out_once();
    fade();
    if (halt == typing && cancel && pos < length() && skippable) skipme = 1;
    if (skipme) {
        pos = length() + 1;
        reachedend = 1;
        // Typing stops here, so the halt at the end of the message has to come from show() below.
        alarm[0] = alarm[1] = -1;
    }
    show();
    sound_the_end();
    show_waiting_mark();
    // In the first frame siner is 0, so the press that opened the text can't also close it.
    if (confirm && siner > 0) {
        if (halt == next_on_confirm) {
            next_message();
            destroy_next_frame<obj_smallface>();
        } else if (halt == close_on_confirm) {
            leave();
        }
    }
    skipme = 0;
    siner++;
}

// Holding the menu button skips through texts: it cancels and confirms in turn.
obj_writer::Presses obj_writer::presses() {
    constexpr int frames_without_presses = 3;
    // While the menu button is held the count is 2 after each frame, so real presses are ignored
    // then and for two frames after its release.
    Presses now_pressed{presses_ignored_for <= 0 && button1_p(), presses_ignored_for <= 0 && button2_h()};
    if ((global::flag[flag_texts_run] == 1 || scr_debug()) && button3_h()) {
        presses_ignored_for = frames_without_presses;
        automash = !automash;
        (automash ? now_pressed.cancel : now_pressed.confirm) = true;
    }
    // Stays set until next_message() clears it, so it has no effect during typing and acts at the
    // first halt.
    if (forcebutton1) now_pressed.confirm = true;
    presses_ignored_for--;
    return now_pressed;
}

void obj_writer::fade() {
    if (!same(fadeonend, 0) && reachedend) {
        // The sign of fadeonend doesn't matter. With 0.25 the text is gone after four frames, and
        // the writer is destroyed in the fifth.
        textalphagain = -std::abs(fadeonend);
        if (textalpha <= 0) destroy();
    }
    textalpha = clamp01(textalpha + textalphagain);
}

void obj_writer::sound_the_end() {
    // The exchange stands last, so the sound is marked as played only once it is wanted and the
    // end is reached.
    if (!reachedend_sound_play || !reachedend || std::exchange(now.end_sound_played, true)) return;
    snd_restart(reachedend_sound);
}

// The mark appears only after `patience` frames, for players who wonder whether the text continues by itself.
void obj_writer::show_waiting_mark() {
    constexpr int blink = 30, shown_for = 20;  // frames
    const bool waits = halt == next_on_confirm || halt == close_on_confirm || (closed_on_confirm && reachedend);
    // With a patience of 90 the mark shows in waiting frames 91 to 110, is hidden from 111 to 120
    // and returns at 121.
    if (!waits || patience == 0 || ++now.waited <= patience || (now.waited - patience - 1) % blink >= shown_for) return;
    const double size = vspace < 28 ? 1 : 2;  // as the letters' pixels
    const draw::Point at = corner ? draw::Point{x + corner->x, y + corner->y} : draw::Point{wx + 3 * size, wy + 7 * size};
    draw::sprite(spr_board_text_end, 0, at.x, at.y, {size, size, 0, mycolor, textalpha});
}

void obj_writer::leave() {
    destroy_next_frame<obj_smallface>();
    if (facer) destroy_all<obj_face>();
    destroy();
}

void obj_writer::next_message() {
    if (msgno + 1 >= static_cast<int>(nstring.size())) return leave();  // no messages left
    text = letters_of(nstring[static_cast<std::size_t>(++msgno)]);
    now = {};
    halt = typing;
    // Not 2 as for the first message: has_started stays true, so type_on() types the first letter,
    // too. Clearing `now` above also makes the next draw() lay out the new text.
    pos = 1;
    reachedend = forcebutton1 = miniface_pos = 0;
    alarm[0] = 1;
    if (rate <= 2) alarm[2] = 1;
    destroy_next_frame<obj_funnytext>();
}

void move_mouth(Instance& figure, double pace) {
    const Ref<obj_writer> writer = the<obj_writer>();
    // Goes by halt, not by reachedend, so the mouth also moves during pauses.
    const bool speaks = pace > 0 && writer && writer->halt == obj_writer::typing;
    figure.frame_speed = speaks ? pace : 0;
    if (!speaks) figure.frame = 0;
}
