/*
 * Shows a quiz as a series of cards on a wall of televisions. begin_quiz() shows the title, and
 * ask_next() leads through the get-ready card to the question. select(), or a countdown that
 * reaches zero, sets the alarm that turns to the result. After that the caller goes on with
 * ask_next(), shoot() or end_quiz(), because the title, the result and the blank card don't end by
 * themselves. turn_to() restarts `time`, and both step() and the drawing count from it.
 */
#include "show/floor_quiz/quiz_screen.hpp"

#include <algorithm>

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/letters.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "gfx/markers.hpp"
#include "overworld/walking/player.hpp"
#include "party/menu/field_menu.hpp"
#include "pictures/effects.hpp"
#include "pictures/halls.hpp"
#include "pictures/studio.hpp"
#include "pictures/tv_world.hpp"
#include "show/floor_quiz/floor_lights.hpp"
#include "show/floor_quiz/shooter.hpp"
#include "show/halls/loudspeaker.hpp"
#include "sounds/tv.hpp"
#include "sounds/words.hpp"

namespace {

constexpr Colour show_blue = rgb(0, 162, 232), dark_blue = rgb(0, 104, 149);
constexpr int title_lasts = 30, get_ready_lasts = 45;         // frames
constexpr int answer_is_judged = 60, silence_is_judged = 30;  // frames after the answer, or after the time is up
constexpr int shots = 12;
// Shots fall on frames 3, 9, 15 and so on up to 69, which makes twelve. The last television goes
// dark 48 of its own steps later, at about 117, so at 119 none is lit and all can be removed.
constexpr int first_shot = 3, frames_between_shots = 6, last_is_dark = 119, shots_are_over = 134;  // frames
constexpr double bar = 456;                                                                        // pixels

// Draws something with a small shadow in a darker blue.
void with_shadow(Colour ink, const auto& draw_at) {
    // The colour is set in the drawing state for text and also passed on, because sprites take
    // theirs as an argument. The ink comes last, so it covers the shadow and stays set afterwards.
    draw::state().colour = dark_blue;
    for (const auto& [dx, dy] : {draw::Point{0, 2}, draw::Point{2, 2}, draw::Point{2, 0}}) draw_at(dx, dy, dark_blue);
    draw::state().colour = ink;
    draw_at(0, 0, ink);
}

}  // namespace

// --- The quiz ----------------------------------------------------------------------------------------------------------------

void obj_dw_ch3_teevie_quiz_screen::turn_to(int new_card) {
    card = new_card;
    time = 0;
}

void obj_dw_ch3_teevie_quiz_screen::begin_quiz(std::vector<FloorQuestion> set) {
    questions = std::move(set);
    next = 0;
    casing = spr_dw_teevie_tv_plain;
    for (obj_npc_PAspeaker& it : each<obj_npc_PAspeaker>()) it.hush();
    turn_to(title);
    snd_play(snd_funny_quiz);
}

// Call it only while has_more() is true. It moves `next` on first, so asked() means this question
// from here on, and must not be called before the first ask_next(). The countdown is full during
// the get-ready card, and begins to run with the question.
void obj_dw_ch3_teevie_quiz_screen::ask_next() {
    countdown = questions[next++].time;
    answer = 0;
    daroz_select = duzazi_select = false;
    turn_to(get_ready);
}

// A nonzero answer stops the countdown in step(). Setting the alarm again replaces any earlier
// one.
void obj_dw_ch3_teevie_quiz_screen::select(char letter) {
    answer = letter;
    alarm[0] = answer_is_judged;
}

void obj_dw_ch3_teevie_quiz_screen::end_quiz() {
    darken(false);
    show_static(false);
    casing = spr_dw_teevie_tv_set;
    the<obj_darkcontroller>()->charcon = 0;  // hides the party's hit points, which the first hit has shown
    turn_to(wall);
}

void obj_dw_ch3_teevie_quiz_screen::step() {
    time++;
    anim += 0.2;
    if (card == title && time == title_lasts) darken(true);
    if (card == get_ready && time == get_ready_lasts) turn_to(question);
    // The test for more than zero lets the time run out just once, so the alarm isn't set again in
    // each frame. Without a choice the answer stays 0, which equals neither letter, and the result
    // is drawn as wrong.
    if (card == question && countdown > 0 && !answer && --countdown == 0) alarm[0] = silence_is_judged;
    if (card == shooting) fire();
}

// The battle mode set here lasts until fire() clears it at frame 119.
void obj_dw_ch3_teevie_quiz_screen::shoot() {
    turn_to(shooting);
    the<obj_mainchara>()->battlemode = 1;
}

// Lets twelve different televisions shoot, one after the other.
void obj_dw_ch3_teevie_quiz_screen::fire() {
    if (time == last_is_dark) {
        the<obj_mainchara>()->battlemode = 0;
        // They are kept until now, even when dark, so that `taken` still finds them and no
        // television shoots twice.
        for (const auto& it : shooters) it->destroy();
        shooters.clear();
    }
    if (time == shots_are_over) turn_to(blank), show_static(true);
    if (time % frames_between_shots == first_shot && time < first_shot + shots * frames_between_shots) {
        const auto taken = [&](double at_x, double at_y) {
            return std::ranges::any_of(shooters, [&](const auto& it) { return same(it->x, at_x) && same(it->y, at_y); });
        };
        double at_x = x, at_y = y;
        // Draws places until one is free. By the last shot eleven are taken, so the wall needs at
        // least twelve televisions, or this would never end.
        do {
            at_x = x + set_size * chance::whole(0, across - 1);
            at_y = y + set_size * chance::whole(0, down - 1);
        } while (taken(at_x, at_y));
        shooters.push_back(make<obj_dw_ch3_teevie_shooter>(at_x, at_y));
    }
}

void obj_dw_ch3_teevie_quiz_screen::show_static(bool on) {
    // The noise is stopped first even when it is turned on, so that two calls in a row don't play
    // it twice at once. clean_up() relies on the other case, so that it doesn't outlast the wall.
    snd_stop(snd_tv_static);
    if (on) snd_play(snd_tv_static, 0.5);
    is_static = on;
}

// Darkens the room behind the wall, but not the figures in front of it.
void obj_dw_ch3_teevie_quiz_screen::darken(bool on) {
    constexpr int fades_for = 15;
    constexpr double margin = 40;
    if (on) {
        darkness = scr_marker(camerax() - margin, cameray() - margin, spr_pxwhite);
        scr_size(darkness, camerawidth() + 2 * margin, cameraheight() + 2 * margin);
        darkness->colour = colour::black;
        // A larger depth is drawn earlier, so the black sheet lies behind the wall.
        darkness->depth = depth + 10;
        darkness->alpha = 0;
        scr_lerpvar(darkness, &Instance::alpha, 0, 0.75, fades_for);
        return pause_floor_lights();
    }
    // Without a sheet the floor lights weren't paused from here, so they are left alone.
    if (!darkness) return;
    // Begins at the present alpha, so that an unfinished darkening doesn't jump. The sheet is
    // removed after 20 frames, five after the fade has ended.
    scr_lerpvar(darkness, &Instance::alpha, darkness->alpha, 0, fades_for);
    scr_doom(darkness, 20);
    unpause_floor_lights();
}

// --- Drawing -------------------------------------------------------------------------------------------------------------------

void obj_dw_ch3_teevie_quiz_screen::draw() {
    if (card == wall) return Parent::draw();
    if (sets.empty()) switch_on();
    const draw::Keep keep;
    draw::state().colour = show_blue;
    draw::rectangle(x, y, x + set_size * across - 2, y + set_size * down - 2);
    if (card == title) draw_word(stringsetloc("QUIZ!", "floor_quiz_title"), 9);
    if (card == get_ready) draw_word(stringsetloc("GET\nREADY!", "floor_quiz_ready"), 6);
    if (card == question) draw_casings(0.65), draw_question();  // in this order, no frame covers the text
    if (card == result) draw_everywhere(answer == asked().right ? spr_dw_teevie_quiz_right : spr_dw_teevie_quiz_wrong, anim);
    if (card == shooting) {
        draw_everywhere(spr_dw_teevie_quiz_wrong, anim);
        for (const auto& it : shooters)
            if (it->is_lit) draw::sprite(it->sprite, it->frame, it->x, it->y, look());
    }
    if (is_static) draw_everywhere(spr_dw_teevie_tv_static, anim * 2);
    // The casings go over the pictures, which then seem to be behind the glass. If static covers a
    // question, it has also covered the casings drawn before the text, so they are drawn again.
    if (card != question || is_static) draw_casings(0.65);
}

void obj_dw_ch3_teevie_quiz_screen::draw_everywhere(Sprite picture, double frame_of_it) const {
    for (int i = 0; i < across; i++)
        for (int j = 0; j < down; j++) draw::sprite(picture, frame_of_it, x + set_size * i, y + set_size * j, look());
}

// The word shrinks to its size, a little too far at first. Each letter has a television of its own, and is cut off at its edge. After an odd number
// of letters there is a clock, so that the line is centred.
void obj_dw_ch3_teevie_quiz_screen::draw_word(std::string_view word, double settles_after) const {
    // u falls from 1 to 0. The scale begins at 6, is about 2.74 at u = 0.5, and settles at 3.
    const double u = std::clamp(1 - time / settles_after, 0.0, 1.0), scale = 3 * (1 + u * u * (2.70158 * u - 1.70158));
    scr_loc_set_draw_font("8bit");
    draw::state().align = draw::Align::centre;
    draw::state().valign = draw::Valign::middle;
    std::vector<Letters> lines(1);
    for (const char32_t letter : letters_of(word)) {
        if (letter == U'\n') lines.emplace_back();
        else lines.back() += letter;
    }
    // A line with more letters than there are televisions in a row can't be split among them. The
    // whole word is then drawn in one piece, without cutting.
    if (std::ranges::any_of(lines, [this](const Letters& line) { return line.size() > static_cast<std::size_t>(across); }))
        return with_shadow(colour::white,
                           [&](double dx, double dy, Colour) { draw::text(x + 240 + dx, y + 120 + dy, word, {.xscale = scale, .yscale = scale}); });
    constexpr double half_a_set = set_size / 2.0 - 5;  // half of its glass
    // A single line stands in the second row; several lines begin in the first.
    double middle_y = y + set_size * (lines.size() == 1 ? 1.5 : 0.5);
    for (const Letters& line : lines) {
        const bool is_odd = line.size() % 2 == 1;
        // The centre of the first letter's television. "QUIZ!" has five letters and a clock, so
        // six places are filled, and it lies (across - 5) / 2 sets from the left edge.
        double middle_x = x + set_size * (across - static_cast<double>(line.size() + is_odd) + 1) / 2;
        for (const char32_t letter : line) {
            const draw::Within its_set(middle_x - half_a_set, middle_y - half_a_set, middle_x + half_a_set, middle_y + half_a_set);
            const std::string one = utf8_of({&letter, 1});
            with_shadow(colour::white,
                        [&](double dx, double dy, Colour) { draw::text(middle_x + dx, middle_y + dy, one, {.xscale = scale, .yscale = scale}); });
            middle_x += set_size;
        }
        const double half = draw::sprite_width(spr_quiz_hud_timer) * scale / 2;
        // After the loop middle_x is already at the next free television, and the last letter's
        // cutting has ended.
        if (is_odd)
            with_shadow(colour::white, [&](double dx, double dy, Colour ink) {
                draw::sprite(spr_quiz_hud_timer, time / 2.0, middle_x - half + dx, middle_y - half + dy, {scale, scale, 0, ink});
            });
        middle_y += set_size;
    }
}

void obj_dw_ch3_teevie_quiz_screen::draw_question() const {
    const FloorQuestion& it = asked();
    draw::state().colour = colour::white;
    draw::rectangle(x + 10, y + 10, x + 470, y + 70);
    draw::state().colour = show_blue;
    draw::rectangle(x + 14, y + 14, x + 466, y + 66);
    draw::state().colour = dark_blue;
    // With 120 of 240 frames left the bar is 228 pixels long. The lower limit of 4 brings its
    // right edge back to the left one when no time is left.
    draw::rectangle(x + 14, y + 14, scr_even(x + 10 + std::clamp(bar * countdown / it.time, 4.0, bar)) - 1, y + 66);

    scr_loc_set_draw_font("8bit_mixed");
    draw::state().align = draw::Align::left;
    draw::state().valign = draw::Valign::top;
    with_shadow(colour::white, [&](double dx, double dy, Colour) { draw::text(x + 22 + dx, y + 22 + dy, it.text, {.line_height = 24, .wrap = 440}); });

    // The clock's picture runs from 0 to 28 as the time passes; at half the time it is 14.
    const double empty = 28 - 28.0 * countdown / it.time;
    with_shadow(colour::white, [&](double dx, double dy, Colour ink) { draw::sprite(spr_quiz_hud_timer, empty, x + 210 + dx, y + 90 + dy, {3, 3, 0, ink}); });
    draw_letter('A', x + 120, it.a);
    draw_letter('B', x + 360, it.b);
}

// The partners' letters stand on both sides of Rova's.
void obj_dw_ch3_teevie_quiz_screen::draw_letter(char letter, double middle, const std::string& text) const {
    const bool chosen = answer == letter;
    const Colour ink = chosen ? colour::yellow : colour::white;
    const std::string sign(1, letter);
    draw::state().align = draw::Align::centre;
    scr_loc_set_draw_font("mainbig");
    const auto put = [&](double at_x) {
        with_shadow(ink, [&](double dx, double dy, Colour) { draw::text(at_x + dx, y + 90 + dy, sign, {.xscale = 2, .yscale = 2}); });
    };
    // The partners' letters come first, so that Rova's lies on top where they overlap. ask_next()
    // clears both marks for the next question.
    if (chosen && daroz_select) put(middle - 40);
    if (chosen && duzazi_select) put(middle + 40);
    put(middle);
    scr_loc_set_draw_font("8bit_mixed");
    with_shadow(ink, [&](double dx, double dy, Colour) { draw::text(middle + dx, y + 180 + dy, text, {.line_height = 26, .wrap = 200}); });
}
