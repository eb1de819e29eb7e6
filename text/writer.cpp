// The writer's clock and what the player does to it. Line breaks: writer_wrap.cpp, drawing: writer_draw.cpp.
#include "text/writer.hpp"

#include "core/controls.hpp"
#include "core/numbers.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "sounds.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/slots.hpp"
#include "text/smallfaces.hpp"
#include "text/speakers.hpp"
#include "text/styles.hpp"


namespace {
constexpr int portrait_width = 58;  // times f
constexpr int letters_beside_portrait = 26;
constexpr int darud_portrait = 22;
constexpr int frames_without_presses = 3;  // after the menu button was held to hurry on
}  // namespace

void obj_writer::create() {
    skippable = global::flag[6] != 1;
    f = global::darkzone == 1 ? 2 : 1;
    reachedend_sound = snd_text;
    scr_texttype(*this);
    writingx = x;
    writingy = y;
    nstring = global::msg;
    text = letters_of(nstring[0]);
    alarm[0] = rate;
    if (rate <= 2) alarm[2] = 1;
    else scr_textsound(*this);
}

// --- Typing --------------------------------------------------------------------------------------------------------------

void obj_writer::alarm0() {
    bool speaks = false;
    if (rate >= 3) {
        alarm[1] = 1;
    } else {
        sound_timer -= 1;
        speaks = ticked && pos >= 2 && sound_timer <= 0;
    }
    if (pos <= length()) alarm[0] = rate;
    else reachedend = 1;

    if (!ticked) {
        ticked = true;
        pos += letter(1) == U'\\' ? 3 : 1;
    } else {
        // A line break, a code or the end comes together with the letter behind it.
        switch (letter(pos)) {
            case markup::escape: pos += 2; return;
            case U'&':
            case U'\n': pos += 1; break;
            case U'\\': pos += 3; break;
            case U'/':
                halt = letter(pos + 1) == U'%' ? close_on_confirm : next_on_confirm;
                alarm[0] = -1;
                break;
            default: break;
        }
        if (letter(pos) == U'|') {
            pos += 2;
        } else if (letter(pos) == U'^') {
            if (alarm[0] > 0) alarm[0] += markup::pause_frames(letter(pos + 1));
            pos += 2;
        }
        pos += 1;
    }
    const bool ends_with_sound = reachedend_sound_play && reachedend && !end_sound_played;
    if (speaks && !ends_with_sound) scr_textsound(*this);
}

void obj_writer::alarm1() {
    if (pos < length() + 2) scr_textsound(*this);
}

void obj_writer::alarm2() {
    if (std::exchange(first_blip, true)) return;
    scr_textsound(*this);
}

// --- Every frame -----------------------------------------------------------------------------------------------------------

void obj_writer::read_input(bool& confirm, bool& cancel) {
    confirm = prevent_mash_buffer <= 0 && button1_p();
    cancel = prevent_mash_buffer <= 0 && button2_h();
    if ((global::flag[10] == 1 || scr_debug()) && button3_h()) {  // held: cancel and confirm in turn
        prevent_mash_buffer = frames_without_presses;
        automash = !automash;
        (automash ? cancel : confirm) = true;
    }
    if (forcebutton1) confirm = true;
    prevent_mash_buffer--;
}

void obj_writer::lay_out() {
    if (formatted) return;
    if (dialoguer) {
        const bool portrait = global::fc != 0;
        charline = portrait ? letters_beside_portrait : originalcharline;
        writingx = x + (portrait ? portrait_width * f : 0);
        if (global::fc == darud_portrait) charline = 30, vspace = 30;
        const Ref<obj_dialoguer> box = the<obj_dialoguer>();
        if (box && box->zurasucon == 2) writingx = camerax() + box->remwriterx + (portrait ? portrait_width * f : 0);
    }
    wrap();
    formatted = true;
}

void obj_writer::draw() {
    bool confirm = false, cancel = false;
    read_input(confirm, cancel);
    lay_out();

    if (fadeonend > 0 && reachedend) {
        textalphagain = -fadeonend;
        if (textalpha <= 0) destroy();
    }
    textalpha = clamp01(textalpha + textalphagain);

    if (halt == typing && cancel && pos < length() && skippable) skipme = 1;
    if (skipme) {
        pos = length() + 1;
        reachedend = 1;
        alarm[0] = alarm[1] = -1;
    }
    show();
    if (reachedend_sound_play && reachedend && !end_sound_played) {
        end_sound_played = true;
        snd_stop(reachedend_sound);
        snd_play(reachedend_sound);
    }
    if (confirm && siner > 0) {
        if (halt == next_on_confirm) {
            next_message();
            destroy_all<obj_smallface>();
        } else if (halt == close_on_confirm) {
            leave();
        }
    }
    skipme = 0;
    siner++;
}

void obj_writer::leave() {
    destroy_all<obj_smallface>();
    if (facer) destroy_all<obj_face>();
    destroy();
}

void obj_writer::next_message() {
    if (msgno + 1 >= static_cast<int>(nstring.size())) return leave();  // there is nothing left to say
    text = letters_of(nstring[static_cast<std::size_t>(++msgno)]);
    halt = typing;
    pos = 1;
    reachedend = forcebutton1 = miniface_pos = 0;
    formatted = has_asterisk = beside_portrait = sound_played = end_sound_played = false;
    draws_asterisk = message_changed = true;
    miniface_current = -1;
    object_made.fill(false);
    alarm[0] = 1;
    if (rate <= 2) {
        first_blip = false;
        alarm[2] = 1;
    }
    destroy_all<obj_funnytext>();
}

void scr_nextmsg(Ref<obj_writer> writer) {
    if (writer) writer->next_message();
}
