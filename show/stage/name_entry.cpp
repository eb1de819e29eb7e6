/*
 * Runs the entry of a three-letter name as a state machine in `con`: 0 to 2 choose a letter, 3 has
 * the name judged, 4 plays out the ending. step() drives it: choose() turns buttons into changes
 * of `letter`, judge() writes the letters to the global flags and accepts them or sends the player
 * back, and close() ends in destroy(). Meanwhile hint() counts the frames for the host's remarks,
 * and type_out() animates two partners who pretend to type. The result stays in the flags, where
 * scr_gameshowname() reads it.
 */
#include "show/stage/name_entry.hpp"

#include <algorithm>

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "flags/show.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/heroes.hpp"
#include "pictures/studio.hpp"
#include "show/bubbles.hpp"
#include "show/stage/contestants.hpp"
#include "sounds/answers.hpp"
#include "sounds/crowd.hpp"
#include "sounds/stage.hpp"
#include "text/choices.hpp"
#include "text/glyphs.hpp"

namespace {

constexpr int repeat = 5, press_buffer = 3;       // frames
constexpr int help_time = 20, bubble_time = 110;  // frames
constexpr double shake = 10;
constexpr Colour azure = rgb(0, 163, 234), help_shadow = rgb(0, 58, 82);
// Indices into show_alphabet(). The English ones give B (1), A (0) and D (3).
constexpr std::array<int, 3> bad_english{1, 0, 3}, bad_japanese{30, 58, 62};

bool is_japanese() { return global::lang == "ja"; }
int middle_letter() { return scr_ja_alphanumericarray_check("ソ"); }  // a Japanese name always has it
int last_letter() { return static_cast<int>(show_alphabet().size()) - 1; }

struct Hint {
    int frame;
    Text text;
};
const Hint only_three{30, {"Sorry, you've#only got 3 letters#to work with!!", "name_entry_only_three"}};
const Hint censors{160, {"I'd give you 4,#but the censors#would kill me!", "name_entry_censors"}};
const Hint buttons{420, {"Hey! You can#select your name#using the buttons#on your podium,#ya know!", "name_entry_buttons"}};
const Hint not_even{830, {"We aren't even#to the quiz first#question yet, folks!", "name_entry_not_even"}};
const Text no_no_word{"Uh oh, a no no word!#Good thing our parental#controls are installed!", "name_entry_no_no_word"};
constexpr int laugh_after = 15;

constexpr double hint_x = 270, hint_tail_x = 398;  // to the left of his trumpet

// Each '#' in the translated text starts another line and raises the bubble by 10: two of them
// give y = 118 - 20 = 98, four give 78. The bubble appears even if there is no host to bounce.
void host_says(const Text& text, double x = hint_x, double tail_x = hint_tail_x) {
    if (const Ref<obj_actor_darud> host = the<obj_actor_darud>()) host->bounce = 1;
    constexpr double lowest_line = 118, half_line = 10;  // y; the bubble grows upwards, since the friends are below it
    const std::string words = text();
    scr_darudbubble_xytail(words, x, lowest_line - half_line * static_cast<double>(std::ranges::count(words, '#')), tail_x, 115, bubble_time);
}

void tick(double volume, double pitch) { snd_play(snd_podium_key, volume, pitch); }

void pose(const Ref<obj_actor>& actor, Sprite sprite) {
    actor->sprite = sprite;
    actor->frame = actor->frame_speed = 0;
}

}  // namespace

void obj_gameshow_nameentry::create() {
    hold_player(*this);
    partners = {{{"daroz", spr_daroz_quiz_down, 45, 1800}, {"duzazi", spr_duzazi_quiz_down, 30, 3600}}};
    if (mydad) depth = mydad->depth - 1;
    buffer = lock_after_text;
}

// `con` is tested again after each call, so a name confirmed in choose() is judged and begins to
// close within the same step. A first refused name has `con` back at 0 by then, and hint() runs
// instead.
void obj_gameshow_nameentry::step() {
    if (!std::exchange(begun, true)) {
        // The podium assigns `mydad` after make() has returned, so create() can't count on it and
        // the depth is set again here.
        if (mydad) depth = mydad->depth - 1;
        scr_lerpvar(this, &obj_gameshow_nameentry::tutprog, 1, 0, help_time, ease::quart, ease::out);
    }
    // Has to come before choose(), which sets Rova's frame.
    take_places();
    buffer--;
    if (con <= third_letter) choose();
    if (con == confirmed) judge();
    if (con < closing) hint();
    else close();
    // close() may have destroyed this object; nothing below may run for it then.
    if (gone()) return;
    if (badwordcon == 1) react_to_refusal();
    overalltimer++;
    for (Typist& partner : partners) type_out(partner);
}

void obj_gameshow_nameentry::take_places() {
    // Tried again in each step until the actor exists, then skipped. The old sprite has to be read
    // before pose() replaces it, since close() gives it back.
    if (!rova && (rova = actor_called("rova"))) {
        rova_before = rova->sprite;
        rova->auto_walk = 0;
        pose(rova, spr_rova_quiz_down);
    }
    for (Typist& partner : partners) {
        if (partner.actor || !(partner.actor = actor_called(partner.name))) continue;
        partner.before = partner.actor->sprite;
        partner.actor->auto_walk = 0;
        pose(partner.actor, partner.pose);
    }
}

// --- Choosing ----------------------------------------------------------------------------------------------------------------

void obj_gameshow_nameentry::choose() {
    rova->frame = down_h() || up_h() || button1_h() ? 1 : 0;
    // Counts the frames of a hold from 0, and falls back to -1 if the button is released or both
    // are held. The letter changes at 0, 5, 10 and so on: at once, then in every fifth frame.
    up_held = up_h() && !down_h() ? up_held + 1 : -1;
    down_held = down_h() && !up_h() ? down_held + 1 : -1;
    if (up_h() || down_h()) presscount = 1;
    if (up_held >= 0 && up_held % repeat == 0) step_letter(-1);
    else if (down_held >= 0 && down_held % repeat == 0) step_letter(1);
    // The fixed middle letter has to be in place before confirm() tests the name for refusal.
    if (is_japanese()) letter[1] = middle_letter();
    // The arrows work during the buffer; confirm and cancel wait. step() has already counted down,
    // so a buffer of 3 blocks the next two steps and lets the third through.
    if (buffer > 0) return;
    if (button1_p()) is_untouched() ? restart_input() : confirm();
    if (button2_p()) go_back();
}

// True if the player has confirmed three letters without using the arrows, because the key was still pressed after the talk. The input
// restarts, and the host explains the arrows.
bool obj_gameshow_nameentry::is_untouched() const {
    // Before the first explanation the limit is frame 420, when the host explains the buttons
    // anyway. If he did so at frame 100, the limit is 210, and from then on untouched letters go
    // through.
    return con == third_letter && presscount == 0 && darudtalktimer < (told_at < 0 ? buttons.frame : told_at + bubble_time);
}
void obj_gameshow_nameentry::restart_input() {
    con = 0;
    // Kept from the first time, so further restarts don't lengthen the period in which
    // is_untouched() applies.
    if (told_at < 0) told_at = darudtalktimer;
    buffer = press_buffer;
    snd_play(snd_refuse);
    scr_shakeobj(this, shake);
    host_says(buttons.text);
}

void obj_gameshow_nameentry::step_letter(int way) {
    tick(1, way < 0 ? 0.9 : 1);
    int& now = letter[static_cast<std::size_t>(con)];
    // The bounds are 0 and 39 for the 40 English letters. On the third letter, entries that would
    // complete a refused name are passed over in the direction of travel. This relies on at least
    // one third letter being accepted after the first two.
    do now = static_cast<int>(scr_wrap_new(now + way, 0, last_letter()));
    while (con == third_letter && is_refused());
}

bool obj_gameshow_nameentry::is_refused() const { return scr_nameentrybadcheck(letter); }

void obj_gameshow_nameentry::confirm() {
    tick(1, 1.2);
    buffer = press_buffer;
    // In Japanese the middle letter is fixed, so `con` goes from 0 straight to 2; go_back() does
    // the reverse.
    con += is_japanese() && con == 0 ? 2 : 1;
    // The third letter may hold 0 or a value from an earlier visit, and new first letters can turn
    // that into a refused name. The player must not arrive on one, so the search starts with a
    // repeat of the second letter and moves forward.
    if (con != third_letter || !is_refused()) return;
    letter[2] = letter[1];
    while (is_refused()) letter[2] = static_cast<int>(scr_wrap_new(letter[2] + 1, 0, last_letter()));
}

void obj_gameshow_nameentry::go_back() {
    buffer = press_buffer;
    if (con == 0) return;
    tick(1, 0.8);
    con -= is_japanese() && con == third_letter ? 2 : 1;
}

// --- The name ----------------------------------------------------------------------------------------------------------------

void obj_gameshow_nameentry::set_name(const std::array<int, 3>& name) {
    letter = name;
    for (std::size_t i = 0; i < name.size(); i++) global::flag[flag_show_name + i] = name[i];
}

void obj_gameshow_nameentry::judge() {
    timer = 0;
    con = closing;
    // The flags must be written first, because scr_gameshowname() builds the name from them.
    set_name(letter);
    const std::string name = scr_gameshowname();
    if (name != "PEE" && name != "POO" && name != "ウソチ") return;
    // The first such name is thrown away: letters and flags return to 0, AAA in English, and the
    // player begins again. After a second one `con` stays at `closing`, and the name is replaced
    // below.
    if (badwordcon == 0) {
        badwordcon = 1;
        con = 0;
        return set_name({});
    }
    snd_play(snd_wrong);
    scr_shakeobj(this, shake);
    scr_shakeobj(mydad, shake);
    set_name(is_japanese() ? bad_japanese : bad_english);
}

void obj_gameshow_nameentry::react_to_refusal() {
    // Not reset, so the reactions at 1 and 15 come once, after the first refusal. judge() handles
    // the second by itself.
    refused_timer++;
    if (refused_timer == 1) {
        snd_play(snd_wrong);
        scr_shakeobj(this, shake);
        scr_shakeobj(mydad, shake);
    }
    if (refused_timer != 15) return;
    host_says(no_no_word, 240, 384);
    if (partners[0].state == Typist::typing) pose(partners[0].actor, spr_daroz_quiz_lookleft);
}

void obj_gameshow_nameentry::hint() {
    darudtalktimer++;
    const auto say = [this](const Hint& hint) {
        // Compared for equality: a remark whose condition fails in that very frame is dropped, not
        // postponed. The count goes on through a refusal or a restart.
        if (darudtalktimer == hint.frame) host_says(hint.text);
    };
    say(only_three);
    say(censors);
    if (presscount == 0) say(buttons);
    if (con == 0) {
        say(not_even);
        if (darudtalktimer == not_even.frame) snd_play_delay(this, snd_crowd_laugh, laugh_after);
    }
}

void obj_gameshow_nameentry::close() {
    timer++;
    if (timer == 1) {
        pose(rova, rova_before);
        scr_lerpvar(this, &obj_gameshow_nameentry::tutprog, 0, 1, help_time, ease::quart, ease::in);
    }
    if (timer == 15) {
        snd_play(snd_podium_done);
        colour = colour::yellow;
    }
    // type_out() picks up this state later in the same step and calls finish(), so a partner has
    // the old sprite back well before the object goes at frame 60.
    if (timer == 25 && partners[0].state == Typist::typing) partners[0].state = Typist::finish;
    if (timer == 40 && partners[1].state == Typist::typing) partners[1].state = Typist::finish;
    if (timer < 60) return;
    visible = false;
    mydad->mystring = "???";
    destroy_all<obj_darudtalkbubble>();
    destroy();
}

// --- The partners --------------------------------------------------------------------------------------------------------------

void obj_gameshow_nameentry::type_out(Typist& who) {
    // Comes before the test for a missing actor, so that an absent partner reaches `finished` as
    // well.
    if (who.state == Typist::finish || (who.state == Typist::typing && overalltimer >= who.gives_up_after)) return finish(who);
    if (who.state == Typist::finished || !who.actor) return;
    constexpr int press_time = 10, shortest_wait = 20, chance_wait = 30, looks_down_again = 4;
    who.timer++;
    // The key comes up after 10 frames. The next press is at least 20 frames after the last, so
    // two presses can't run together.
    if (who.timer > press_time) who.actor->frame = 0;
    if (who.timer < who.next_press) return;
    if (who.actor->sprite != who.pose && chance::whole(1, looks_down_again) == 1) who.actor->sprite = who.pose;
    tick(0.5, chance::one_of({0.9, 1.0}));
    who.actor->frame = 1;
    who.timer = 0;
    who.next_press = shortest_wait + chance::whole(0, chance_wait);
}

void obj_gameshow_nameentry::finish(Typist& who) {
    who.state = Typist::finished;
    if (who.actor) pose(who.actor, who.before);
    // Cuts off key sounds that are still playing, the player's included, before the closing tick.
    // Its pitch is the one confirm() uses.
    snd_stop(snd_podium_key);
    tick(0.5, 1.2);
}

// --- Drawing -------------------------------------------------------------------------------------------------------------------

void obj_gameshow_nameentry::draw() {
    drawn++;
    draw_letters();
    if (con <= third_letter) draw_arrows();
    draw_help();
}

void obj_gameshow_nameentry::draw_letters() const {
    const draw::Keep keep;
    draw::state().font = is_japanese() ? scr_loc_get_font("8bit") : draw::font_named("fnt_main");
    const double size = is_japanese() ? 1 : 2, left = x - (is_japanese() ? 21 : 19), top = y - (is_japanese() ? 41 : 50);
    // Shows the letters up to the one being chosen. Japanese starts with two, since the middle one
    // is fixed. The limit of 3 matters once `con` has gone past the last letter.
    const int shown = std::min(con + (is_japanese() ? 2 : 1), 3);
    for (int i = 0; i < shown; i++) {
        const std::string symbol = utf8_of(std::u32string_view(&show_alphabet()[static_cast<std::size_t>(letter[static_cast<std::size_t>(i)])], 1));
        draw::state().colour = colour::black;
        draw::state().alpha = 0.25;
        draw::text(left + 16 * i, top + 2, symbol, {size, size});
        draw::state().colour = colour;
        draw::state().alpha = 1;
        draw::text(left + 16 * i, top, symbol, {size, size});
    }
}

void obj_gameshow_nameentry::draw_arrows() const {
    // Rounded to even numbers from 0 to 6, to match an arrow drawn at double size: at drawn = 4, 6
    // * sin(0.5) is 2.88, which gives 2.
    const double bob = 2 * std::round(std::abs(6 * std::sin(drawn / 8.0)) / 2);
    const auto arrow = [](double at_x, double at_y, double angle, bool held) {
        for (const auto& [dx, dy] : {draw::Point{2, 0}, {-2, 0}, {0, 2}, {0, -2}})  // an outline, because the desk's edge is white as well
            draw::sprite(spr_gameshow_nameentry_arrow, 0, at_x + dx, at_y + dy, {2, 2, angle, colour::black});
        draw::sprite(spr_gameshow_nameentry_arrow, 0, at_x + 2, at_y + 2, {2, 2, angle, colour::black, 0.25});
        draw::sprite(spr_gameshow_nameentry_arrow, 0, at_x, at_y, {2, 2, angle, held ? azure : colour::white});
    };
    // The same picture turned by 180 degrees, with 16 added to x to make up for the turn. The
    // letters are 16 pixels apart as well, so the arrows follow `con`.
    arrow(x - 5 + 16 * con, y - 44 - bob, 180, up_h());
    arrow(x - 21 + 16 * con, y - 22 + bob, 0, down_h());
}

void obj_gameshow_nameentry::draw_help() const {
    constexpr double pitch = 16, right = 630;
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    const double left = camerax(), top = cameray() + 80 * tutprog;
    // English letters are set 16 pixels apart, Japanese ones by their measured width. Text that
    // would pass x = 630 shrinks together with its spacing: 40 letters from x = 14 need 640 pixels
    // but have 616, a factor of 0.9625.
    const auto write = [&](double at_x, double at_y, std::string_view text, draw::Align align = draw::Align::left) {
        if (align == draw::Align::right) at_x -= draw::text_width("A");  // `at_x` is the right edge of the first letter
        const double width = is_japanese() ? draw::text_width(text) : pitch * static_cast<double>(text.size());
        const double squeezed = std::min(1.0, (right - at_x) / width);  // the names of some keys are long
        for (const char32_t letter : letters_of(text)) {
            const std::string symbol = utf8_of(std::u32string_view(&letter, 1));
            draw::state().colour = help_shadow;
            draw::text(left + at_x, top + at_y + 2, symbol, {.xscale = squeezed});
            draw::state().colour = colour::white;
            draw::text(left + at_x, top + at_y, symbol, {.xscale = squeezed});
            at_x += squeezed * (is_japanese() ? draw::text_width(symbol) : pitch);
        }
    };
    const std::string change = stringsetloc("Change Letter", "name_entry_change"), next = stringsetloc("Next Letter", "name_entry_next"),
                      previous = stringsetloc("Previous Letter", "name_entry_previous");
    write(14, 440, change);
    if (!pad_mode()) {
        write(14, 410, fmt::format("{}/{}: ", scr_get_input_name(button::up), scr_get_input_name(button::down)));
        write(360, 410, fmt::format("{}: {}", scr_get_input_name(button::confirm), next), draw::Align::right);
        // "Previous" is four letters longer than "Next", and 4 * 16 is the 64 pixels between 360
        // and 296. In English both lines thus end in the same column if the key names are equally
        // long.
        write(is_japanese() ? 360 : 296, 440, fmt::format("{}: {}", scr_get_input_name(button::cancel), previous), draw::Align::right);
        return;
    }
    const auto picture = [](int input) { return scr_getbuttonsprite(global::input_g[static_cast<std::size_t>(input)]); };
    const auto glyph = [&](int input, double at_x, double at_y) { draw::sprite(picture(input), 0, left + at_x, top + at_y, {2, 2}); };
    const auto explain = [&](int input, double at_x, double at_y, std::string_view text) {  // with a gap between the button's picture and the text
        constexpr double gap = 8;
        // write() moves the text left by the width of one letter, so `pitch` is taken off here
        // too; `gap` then remains between picture and text.
        glyph(input, at_x - pitch - gap - 2 * draw::sprite_width(picture(input)), at_y + 2);
        write(at_x, at_y, text, draw::Align::right);
    };
    glyph(button::up, 32, 411);
    write(68, 410, "/");
    glyph(button::down, 97, 411);
    explain(button::confirm, 440, 410, next);
    explain(button::cancel, is_japanese() ? 440 : 376, 440, previous);
}
