/*
 * Draws the arena's display as figures that slide in from the sides and hold up the score, the
 * health, the clock and the host's frame. raise_hud() picks the figures for the game's mode and
 * gives each a place and a pace; end_step() eases them there, and draw() turns their movement into
 * a hop and passes it to show(). They read score, time and health from the controller themselves,
 * so nobody has to tell them about a change. DigitCard hides the change of a digit behind a flip
 * of the card.
 */
#include "minigames/arena/hud.hpp"

#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "flags/minigames.hpp"
#include "fonts.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/kickboxer.hpp"
#include "minigames/arena/statue.hpp"
#include "minigames/arena/statue_enemy.hpp"
#include "pictures/arena.hpp"

namespace {
constexpr double below_edge = 4;

// Returns the hit points of the figure in the centre, from 0 to 1. The games about houses have none, and show a full bar.
double health_of(const Ref<>& it) {
    const auto share = [](const auto& who) { return who->hp / who->maxhp; };
    if (const Ref<obj_zidoduduru_statue> statue = it.as<obj_zidoduduru_statue>()) return share(statue);
    if (const Ref<obj_zidoduduru_statue_enemy> statue = it.as<obj_zidoduduru_statue_enemy>()) return share(statue);
    if (const Ref<obj_zidoduduru_singlescreen_kickboxin_darud> he = it.as<obj_zidoduduru_singlescreen_kickboxin_darud>()) return share(he);
    // An empty centre gives a full bar, and a figure of a type not listed above gives an empty
    // one.
    return it == Ref<>() ? 1 : 0;
}
}  // namespace

// --- Cards -------------------------------------------------------------------------------------------------------------------------------

void DigitCard::turn_to(char digit) {
    if (digit == shown) return;
    shown = digit;
    // A digit that changes during a turn doesn't restart it. The card simply opens with the latest
    // one, because draw() shows no digit until the turn is over.
    if (turning == 0) turning = 2 * half_turn;
}
void DigitCard::frame() {
    if (turning > 0) turning--;
}
void DigitCard::draw(Sprite paper, double picture, double x, double y) const {
    // The card closes and opens again: if half_turn were 4, turning would run from 8 to 0, with
    // the card fully open at 8, half open at 6, shut at 4 and half open at 2. The cast keeps the
    // fractions.
    const double open = turning == 0 ? 1 : std::abs(turning - half_turn) / static_cast<double>(half_turn);
    draw::sprite(paper, picture, x, y, {2, 2 * open});
    if (turning > 0 || shown == ' ') return;
    const draw::Keep keep;
    draw::state().font = fnt_comicsans;
    draw::state().align = draw::Align::centre;
    draw::state().valign = draw::Valign::middle;
    draw::state().colour = colour::black;
    draw::text(x + 1, y, std::string(1, shown), {.xscale = 2, .yscale = 2});
}

// --- The shadows that hold them -----------------------------------------------------------------------------------------------------------

obj_zidoduduru_singlescreen_hud_element::obj_zidoduduru_singlescreen_hud_element() {
    xscale = yscale = 2;
    frame_speed = 0.125;
    depth = layer::before_texts + 2;
    // A random start keeps the figures from hopping in time with one another.
    timer = chance::whole(0, 10);
}
void obj_zidoduduru_singlescreen_hud_element::step() { stands_still(); }

// There is no check for the end of the game here, so a figure that stands still goes on following
// the view.
void obj_zidoduduru_singlescreen_hud_element::end_step() {
    constexpr double acceleration = 0.02;
    timer++;
    const double left = the_arena()->view_left();
    // The place is kept relative to the view's left edge, so the figures move along with the
    // camera. The first call takes it from where the figure was made. The pace is the share of the
    // remaining way covered in a frame: at 0.5, a gap of 100 pixels shrinks to 50 and then 25. It
    // changes by at most 0.02 a frame, which makes the start gentle.
    along = lerp(along.value_or(x - left), xoff, cur_movespeed);
    x = left + *along;
    cur_movespeed = scr_approach(cur_movespeed, movespeed, acceleration);
}

void obj_zidoduduru_singlescreen_hud_element::draw() {
    if (the_arena()->on_air()) return;  // the host's battle has a display of its own
    // The hop grows with the distance moved since the last frame: 16 pixels at the top of the sine
    // give 4, less 4 for below_edge, so 0. A figure at rest gets -4 and is drawn 4 pixels lower,
    // with its feet below the edge.
    show(std::abs(std::sin(timer * 0.5) * (x - xprevious) * 0.25) - below_edge);
}

struct obj_zidoduduru_singlescreen_hud_score : Object<obj_zidoduduru_singlescreen_hud_score, obj_zidoduduru_singlescreen_hud_element> {
    void step() override {
        if (stands_still()) return;
        const std::string now = fmt::format("{:.0f}", the_arena()->score);
        digits = now.size();
        // Goes through the cards and not the digits, so that a shorter number clears the rest: 57
        // gives 5, 7 and a blank.
        for (std::size_t i = 0; i < cards.size(); i++) cards[i].turn_to(i < digits ? now[i] : ' '), cards[i].frame();
    }
    void show(double hop) override {
        // Written while drawing, so the flag isn't updated here when draw() returns early in the
        // host's battle.
        global::flag[flag_challenge_points] = the_arena()->score;
        const double top = y - hop, p = std::floor(frame) * 4;
        const auto card = [&](std::size_t which, double dx, double dy) { cards[which].draw(spr_zidoduduru_shadowman_score_paper, frame, x + dx, top + dy); };
        const auto figure = [&](Sprite it) { draw::sprite(it, frame, x, top, {2, 2}); };
        // The order of the calls makes the layers: the first and third cards lie behind the
        // figure, the second lies in front of it, and the overlays cover the cards they follow. p
        // shifts the cards by 4 pixels per picture, to keep them with the figure's moving hands.
        card(0, 52, -82 - p);
        if (digits == 3) card(2, 50, -24 + p / 2);
        figure(digits == 1 ? spr_zidoduduru_hudguy_score1 : digits == 2 ? spr_zidoduduru_hudguy_score2 : spr_zidoduduru_hudguy_score3);
        if (digits == 3) figure(spr_zidoduduru_hudguy_score_overlay3);
        if (digits < 2) return;
        card(1, 44 + p / 2, -50 - p);
        figure(spr_zidoduduru_hudguy_score_overlay2);
    }

private:
    std::size_t digits = 1;
    std::array<DigitCard, 3> cards;
};

struct obj_zidoduduru_singlescreen_hud_hp : Object<obj_zidoduduru_singlescreen_hud_hp, obj_zidoduduru_singlescreen_hud_element> {
    obj_zidoduduru_singlescreen_hud_hp() { sprite = spr_zidoduduru_hudguy_hp; }
    void show(double hop) override {
        const double left = health_of(the_arena()->statue);
        const double at_x = std::floor(x), top = std::floor(y - hop);
        // The hue runs from green at full health to red at none, while the saturation rises from
        // 56 to 90 percent.
        const Colour ink = scr_make_color_hsv(97.75 * left, 255 * (0.56 + 0.34 * (1 - left)), 219.3);
        draw::sprite(sprite, frame, at_x, top, {2, 2});
        // The negative scale draws the bar leftwards from a fixed right end, so it is the left end
        // that moves as health is lost. At half health, 32.5 pixels of the picture are drawn 65
        // wide.
        draw::sprite_part(spr_zidoduduru_singlescreen_hpbar_bar, frame, {8, 0, 65 * left, 59}, at_x - 26, top - 118, {-2, 2, 0, ink});
    }
};

struct obj_zidoduduru_singlescreen_hud_time : Object<obj_zidoduduru_singlescreen_hud_time, obj_zidoduduru_singlescreen_hud_element> {
    obj_zidoduduru_singlescreen_hud_time() { sprite = spr_zidoduduru_hudguy_time; }
    void show(double hop) override { draw::sprite(sprite, frame, x, y - hop, {2, 2}); }
};

struct obj_zidoduduru_singlescreen_hud_time_counter : Object<obj_zidoduduru_singlescreen_hud_time_counter, obj_zidoduduru_singlescreen_hud_element> {
    int digit = 1;  // 1: the tens, 2: the ones

    obj_zidoduduru_singlescreen_hud_time_counter() { sprite = spr_zidoduduru_hudguy_time_counter; }
    void step() override {
        if (stands_still()) return;
        // Padding to two places keeps the ones in second position: 7 becomes a blank and a 7, and
        // the card of the tens stays empty.
        card.turn_to(fmt::format("{:2}", the_arena()->time_timer)[static_cast<std::size_t>(digit - 1)]);
        card.frame();
    }
    void show(double hop) override {
        const double at_x = std::round(x), top = y - hop, p = std::floor(frame) * 4;
        draw::sprite(sprite, frame, at_x, top, {2, 2});
        card.draw(spr_zidoduduru_shadowman_time_paper, frame, std::round(at_x - 6 + p), top - 44);
        draw::sprite(spr_zidoduduru_hudguy_time_counter_overlay, frame, at_x, top, {2, 2});
    }

private:
    DigitCard card;
};

// Two shadows that hold the frame in which the host talks.
struct obj_zidoduduru_singlescreen_hud_darud : Object<obj_zidoduduru_singlescreen_hud_darud, obj_zidoduduru_singlescreen_hud_element> {
    obj_zidoduduru_singlescreen_hud_darud() { sprite = spr_zidoduduru_hudguy_frame; }
    void show(double hop) override {
        constexpr double middle = 60, half_width = 151, half_height = 51, dancer_from_middle = 155;
        const draw::Keep keep;
        // Two calls make a frame: the black box is 2 pixels smaller on each side and leaves a
        // white border of that width.
        const auto box = [&](Colour ink, double smaller) {
            draw::state().colour = ink;
            const double at_y = y - middle - hop - below_edge;
            draw::rectangle(x - half_width + smaller, at_y - half_height + smaller, x + half_width - smaller, at_y + half_height - smaller);
        };
        box(colour::white, 0);
        box(colour::black, 2);
        draw::sprite(sprite, frame, x - dancer_from_middle, y - hop, {2, 2});
        draw::sprite(sprite, frame, x + dancer_from_middle, y - hop, {-2, 2});
    }
};

void raise_hud(obj_zidoduduru_gamecontroller& game) {
    const double left = game.view_left(), right = left + camerawidth(), bottom = game.yorig + cameraheight();
    // to_x counts from the view's left edge, unlike the room coordinates passed to make(). The
    // score is made 80 pixels outside the view and ends 40 pixels inside it.
    const auto call = [bottom](const Ref<obj_zidoduduru_singlescreen_hud_element>& it, double to_x, double pace) {
        it->y = bottom;
        it->xoff = to_x;
        it->movespeed = pace;
    };
    call(make<obj_zidoduduru_singlescreen_hud_score>(left - 80, bottom), 40, 0.7);
    // The game about the statue has no clock. The health bar goes to the right there, and the
    // host's frame takes the middle.
    if (game.mode == obj_zidoduduru_gamecontroller::protect_statue) {
        call(make<obj_zidoduduru_singlescreen_hud_darud>(right + 300, bottom), 285, 0.5);
        call(make<obj_zidoduduru_singlescreen_hud_hp>(right + 150, bottom), 620, 0.6);
        return;
    }
    call(make<obj_zidoduduru_singlescreen_hud_hp>(left - 40, bottom), 305, 0.3);
    call(make<obj_zidoduduru_singlescreen_hud_time>(right + 40, bottom), 380, 0.35);
    call(make<obj_zidoduduru_singlescreen_hud_time_counter>(right + 80, bottom), 520, 0.45);
    const Ref<obj_zidoduduru_singlescreen_hud_time_counter> ones = make<obj_zidoduduru_singlescreen_hud_time_counter>(right + 100, bottom);
    // Set before its first step, which picks the character by this number; left at 1, it would
    // show the tens a second time.
    ones->digit = 2;
    call(ones, 580, 0.6);
}
