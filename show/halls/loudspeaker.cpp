/*
 * A loudspeaker drops into view, calls out its text letter by letter, and leaves again. call()
 * plays the whole scene and ends in go(); hush() puts go() in its place at any moment. step()
 * drives whichever is in `act`, while tweens move the offset, the band and the bent corners beside
 * it. draw() reads `typed`, `scrolled` and `band`, so these have to stay in step with the
 * sequence.
 */
#include "show/halls/loudspeaker.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "pictures/halls.hpp"
#include "sounds/loudspeaker.hpp"
#include "text/captions.hpp"

namespace {

constexpr Text attention{"ATTENTION EVERYONE!! ATTENTION EVERYONE!!", "loudspeaker_attention"};
// They also give the last letter time to grow: it reaches its full size when `typed` is five past
// the end.
constexpr int blanks = 7;  // spaces after its words
constexpr std::u32string_view silent_signs = U" .!&\"、！";
constexpr int pace = 3;           // frames per letter
constexpr int loud_letters = 39;  // each letter after them is quieter
constexpr double letter = 10;     // pixels
constexpr double from_left = 580, hangs_at = 80, out_of_view = -120;
constexpr Sound voices[] = {snd_speaker_1, snd_speaker_2, snd_speaker_3, snd_speaker_4, snd_speaker_5,
                            snd_speaker_6, snd_speaker_7, snd_speaker_8, snd_speaker_9, snd_speaker_10};

// Adds a space after each Japanese letter, because it is as wide as two others.
Letters with_room_for_wide_ones(const Letters& text) {
    Letters cells;
    for (const char32_t sign : text) {
        cells += sign;
        if (sign > 0xff) cells += U' ';
    }
    return cells;
}

}  // namespace

obj_npc_PAspeaker::obj_npc_PAspeaker() : words(with_room_for_wide_ones(letters_of(attention()))) {
    sprite = spr_npc_paspeaker;
    xscale = yscale = 2;
    frame_speed = 0;
    depth = layer::veil - 100;
}

void obj_npc_PAspeaker::step() {
    x = camerax() + from_left;
    // The place is set anew from the view in each step, so tweens must move offset_y; a change to
    // y would be lost.
    y = cameray() + offset_y;
    act.step();
    if (scr_debug()) debug_keys();
}

// A turns the band on and off. While W is held, A changes between talking and silence, D shows the sprite's corners, and F says a letter.
void obj_npc_PAspeaker::debug_keys() {
    const bool chord = tavik_kb_check('W');
    if (tavik_kb_check_pressed('A') && !chord) {
        active = !active;
        scr_lerpvar(this, &obj_npc_PAspeaker::band, 0, 1, 15);
    } else if (tavik_kb_check_pressed('A')) {
        sprite = sprite == spr_npc_paspeaker ? spr_npc_paspeaker_talk : spr_npc_paspeaker;
        bent = {};
        scr_lerpvar(this, &Instance::xscale, 1.5, 2, 16, ease::elastic);
        scr_lerpvar(this, &Instance::yscale, 2.5, 2, 16, ease::elastic);
    }
    if (chord && tavik_kb_check_pressed('D')) shows_corners = !shows_corners;
    if (chord && tavik_kb_check_pressed('F')) say_letter();
}

Sequence obj_npc_PAspeaker::call() {
    scr_lerpvar(this, &obj_npc_PAspeaker::offset_y, -20, hangs_at, 15, ease::back, ease::out);
    co_await frames(19);
    active = true;
    scr_lerpvar(this, &obj_npc_PAspeaker::band, 0, 1, 15, ease::quad, ease::out);
    // `typed` is a member because draw_line() reads it. It counts from 1, so the letter of this
    // beat is at typed - 1.
    for (typed = 1; typed <= static_cast<int>(words.size()) + blanks; typed++) {
        const bool is_over = typed > static_cast<int>(words.size());
        if (!is_over && silent_signs.find(words[static_cast<std::size_t>(typed - 1)]) == silent_signs.npos) say_letter();
        else frame = 0;
        co_await frames(pace);
    }
    for (int t = 0; t < 120; t++) {  // it shakes more and more
        // With no duration each squeeze is added to the last one. Its limit grows from 0.3 pixels
        // to about 3.6.
        if (t >= 10) squeeze(t * 0.03, 0);
        co_await frames(1);
    }
    co_await go();
}

void obj_npc_PAspeaker::hush() {
    // A loudspeaker that already leaves is left alone, or its way out would begin again.
    if (!leaves) act = go();
}

Sequence obj_npc_PAspeaker::go() {
    leaves = true;
    squeeze(0, 14);
    scr_lerpvar(this, &obj_npc_PAspeaker::band, band, 0, 14, ease::quad, ease::out);
    sprite = spr_npc_paspeaker;
    // Two frames longer than the band's fade, so that the text isn't cut off while it can still be
    // seen.
    co_await frames(16);
    active = false;
    scr_lerpvar(this, &obj_npc_PAspeaker::offset_y, offset_y, out_of_view, 30, ease::quad, ease::out);
}

// Says a letter with a random voice, never the same twice in a row.
void obj_npc_PAspeaker::say_letter() {
    sprite = spr_npc_paspeaker_talk;
    frame += 1;
    // Ends a frame before the next letter, which bends it anew.
    squeeze(12, pace - 1);
    const int count = static_cast<int>(std::size(voices));
    int voice = chance::whole(0, count - 1);
    // A repeated voice moves on to the next one, and the last wraps round to the first: 9 becomes
    // (9 + 1) % 10 = 0.
    if (voice == last_voice) voice = (voice + 1) % count;
    last_voice = voice;
    // Letter 39 still has full volume, letter 40 has 0.9, and from letter 49 on there is no sound.
    // Silent signs aren't counted.
    const double volume = clamp01(1 - 0.1 * (++said - loud_letters));
    if (volume > 0) snd_play(voices[static_cast<std::size_t>(voice)], volume, chance::between(1.1, 1.4));
}

// Bends the upper corners by up to `amount` pixels each way. An amount of 0 makes every goal 0,
// which brings back the plain shape.
void obj_npc_PAspeaker::squeeze(double amount, int over) {
    const ease::Curve curve = amount > 0 ? ease::sine : ease::elastic;  // it springs back into its shape
    for (std::size_t i = 0; i < bent.size(); i++) {
        const double goal = chance::between(-amount, amount);
        if (over == 0) bent[i] += goal;
        else
            start_tween(
                this, [this, i](double value) { bent[i] = value; }, bent[i], goal, over, curve, ease::out);
    }
}

void obj_npc_PAspeaker::draw() {
    siner++;
    // Three frames of 10 / 3 pixels move the line by one cell per letter, so new letters keep
    // appearing at the loudspeaker.
    if (active) scrolled += letter / pace, draw_line();
    const double w = width(), h = height();
    // Only the upper corners are bent; the lower edge stays where it is.
    const draw::Point corners[] = {{x + w + bent[2], y + bent[3]}, {x + bent[0], y + bent[1]}, {x, y + h}, {x + w, y + h}};
    // Mirrored, so that it faces the words.
    draw::sprite_corners(sprite, frame, corners, alpha, colour);
    if (!shows_corners) return;
    const draw::Keep keep;
    draw::state().colour = colour::lime;
    for (std::size_t i = 0; i < 4; i++) draw::line(corners[i].x, corners[i].y, corners[(i + 1) % 4].x, corners[(i + 1) % 4].y);
}

// Draws the text. New letters appear small at the loudspeaker, and move to the left.
void obj_npc_PAspeaker::draw_line() const {
    constexpr int grows_for = 6;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    // Three bands, 40, 36 and 32 pixels high, lie on each other, each more solid than the last,
    // which gives soft edges.
    for (const int edge : {0, 1, 2}) {
        draw::state().alpha = band * std::array{0.3, 0.6, 1.0}[static_cast<std::size_t>(edge)];
        draw::rectangle(x - 640, y + 22 + 2 * edge, x, y + 62 - 2 * edge);
    }
    scr_loc_set_draw_font("main");
    draw::state().alpha = band;
    draw::state().colour = colour::yellow;
    // `typed` runs past the end of the words during the blanks, so it is limited here.
    for (int i = 0; i < std::min(typed, static_cast<int>(words.size())); i++) {
        // The newest letter has a sixth of its size, and is full five letters later.
        const double size = std::min(1.0, (typed - i) / static_cast<double>(grows_for));
        draw_text_transformed_outline(x - scrolled + letter * i, y + 32 + std::sin((siner + i) / 8.0) * 2, utf8_of({&words[static_cast<std::size_t>(i)], 1}),
                                      size, size);
    }
}
