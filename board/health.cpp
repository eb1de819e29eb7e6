/*
 * Shows, restores and converts the health of the party's pieces. The value itself is each piece's
 * myhealth: bars read it while they draw and notice a gain by comparing it with the last value
 * they showed, while candies and spots change it in their step. The tables names and colours share
 * one order, which a bar's index also follows and, shifted by one, the heroes' entries in
 * global::hp, so these have to be changed together.
 */
#include "board/health.hpp"

#include "board/controller.hpp"
#include "board/points.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/show.hpp"
#include "overworld/scenery/shakes.hpp"
#include "party/party.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/shapes.hpp"
#include "sounds/board.hpp"

namespace {

constexpr std::string_view names[] = {"rova", "daroz", "duzazi"};
constexpr Colour colours[] = {rgb(0x8f, 0xfc, 0xdb), rgb(0xfb, 0x95, 0xec), rgb(0xb5, 0xe6, 0x1d)};
constexpr double full_width = 50;
constexpr int frames_of_gain = 32;
constexpr Colour candy_green = rgb(0x24, 0xff, 0);
constexpr draw::Part head{2, 1, 12, 8};  // the head within a piece's front sprite

constexpr int dropped_lasts = 150, blinks_from = 120, can_be_eaten_from = 10, healed = 2;

}  // namespace

// --- Bars ------------------------------------------------------------------------------------------------------------------

void obj_board_healthbar::draw() {
    const std::size_t who = static_cast<std::size_t>(index);
    // The piece is looked up while drawing, so a bar may be made before its piece; until one is
    // found, nothing is drawn and the search is repeated in the next draw.
    if (!target) {
        target = board_piece(names[who]);
        mycolor = colours[who];
        if (!target) return;
    }
    const bool is_down = target->myhealth <= 0;
    // shown starts at 0, so the first health a bar sees is no gain; nor is a rise from 0 or below.
    // A gain restarts the 32 frames even if the rim is still blinking.
    if (const int before = std::exchange(shown, target->myhealth); before > 0 && before < shown) gain_timer = frames_of_gain;
    // The timer is used before it is lowered, and the rim changes about every 4 frames: 32 / 4 = 8
    // is even and lit, 31 to 28 give 7 and are unlit, 27 to 24 give 6 and are lit again.
    const bool is_lit = gain_timer > 0 && gain_timer-- / 4 % 2 == 0;
    draw::sprite(spr_board_healthbar, is_down, x, y, {2, 2, 0, is_lit ? candy_green : colour::white});
    draw::sprite_part(target->dsprite, 0, head, x + 66, y + 8, {2, 2, 0, is_down ? colour::grey : colour::white});
    // With 5 of 12 health the bar is 50 * 5 / 12, rounded to 21 pixels. The clamp keeps it within
    // its frame when health is below 0 or above the maximum.
    const double width = std::round(full_width * clamp01(static_cast<double>(target->myhealth) / target->maxhealth));
    if (width <= 0) return;
    const draw::Keep keep;
    const double left = x + 14, end = left + width, top = y + 12, bottom = y + 17;
    draw::state().colour = mycolor;
    draw::rectangle(left, top, end - 1, bottom);
    // Multiplying avoids a fraction: of 12 health, 4 is low (12 > 12 is false) and 5 isn't. The
    // red part then shows for 10 frames and is gone for 10. An empty bar has already returned
    // above and doesn't blink.
    if (3 * target->myhealth > target->maxhealth || world::frame() / 10 % 2) return;
    draw::state().colour = colour::red;  // low health: the missing part blinks
    draw::rectangle(end, top, left + full_width - 1, bottom);
}

void flash_health_bar(const obj_mainchara_board& piece) {
    for (obj_board_healthbar& bar : each<obj_board_healthbar>()) {
        if (bar.target != Ref<obj_mainchara_board>(piece)) continue;
        scr_shakeobj(bar);
        bar.mycolor = colour::red;
        // The colour to return to comes from the table and not from the bar, which may still be
        // red from a hit just before.
        scr_delay_var(bar, &obj_board_healthbar::mycolor, colours[bar.index], 2);
    }
}

// --- Candies -----------------------------------------------------------------------------------------------------------------

obj_board_heal_pickup::obj_board_heal_pickup() { sprite = spr_board_candy; }

void obj_board_heal_pickup::step() {
    scr_depth_board(this);
    if (type == dropped) {
        if (++timer > blinks_from) visible = !visible;
        if (timer > dropped_lasts) return destroy();
    }
    const bool is_affordable = global::flag[flag_points] >= cost;
    if (type == sold) {  // a wall while the party can't pay
        if (!mysolid && !is_affordable) mysolid = make<obj_board_solid>(x, y);
        if (mysolid && is_affordable) mysolid->destroy();
    }
    // Touch is enough for a dropped or free candy. A sold one waits until myinteract is switched
    // on in another way.
    if (type != sold && touching<obj_mainchara_board>(*this)) myinteract = interaction::on;
    if (myinteract != interaction::on) return;
    // Returns with myinteract still on, so a candy touched too early is eaten as soon as its timer
    // reaches 10, and one touched while Rova is down waits until she has health again or it
    // vanishes.
    if (type == dropped && (timer < can_be_eaten_from || the<obj_board_controller>()->rova_object->myhealth < 1)) return;
    // Switched off even if the party can't pay, or the candy would be bought later, the moment
    // there are enough points.
    myinteract = interaction::off;
    if (type != sold || is_affordable) be_eaten();
}

void obj_board_heal_pickup::be_eaten() {
    if (type == sold) {
        scr_board_score(this, -cost);
        global::flag[flag_points_earned] += cost;  // spent points still count as earned
    }
    snd_play(snd_board_heal);
    for (obj_mainchara_board& piece : each<obj_mainchara_board>())
        if (type != dropped || piece.name == "rova") piece.myhealth += healed;
    destroy();
}

void obj_board_heal_pickup::draw() {
    // shine++ / 6 is a whole division, so the colour moves in steps and holds each for 6 frames.
    colour = merge_colour(candy_green, rgb(0xfe, 0xff, 0x91), std::abs(std::sin(shine++ / 6 / 3.0)));
    draw_self_board(*this);
}

void obj_board_heal_pickup::destroyed() {
    if (mysolid) mysolid->destroy();
}

// --- Places --------------------------------------------------------------------------------------------------------------------

obj_board_invincibilespot::obj_board_invincibilespot() {
    mask = shape_cell;
    xscale = yscale = 1;
    visible = false;
}

void obj_board_invincibilespot::step() {
    if (!active) return;
    // A piece with exactly 0 health is left alone. Only the one piece that touching returns is
    // handled in a step.
    if (const Ref<obj_mainchara_board> piece = touching<obj_mainchara_board>(*this); piece && piece->myhealth < 0) piece->myhealth = 1;
}

obj_board_checkpoint::obj_board_checkpoint() {
    mask = shape_cell;
    xscale = yscale = 1;
    visible = false;
}

void obj_board_checkpoint::step() {
    if (!active) return;
    // The last checkpoint touched replaces the one before and stays set after Rova has walked on.
    if (const Ref<obj_mainchara_board> rova = board_piece("rova"); rova && touch(*this, *rova)) rova->checkpoint = this;
}

// --- Into a battle and back --------------------------------------------------------------------------------------------------------

void scr_board_battlehealth() {
    // Health is carried over as a share of the maximum: 6 of 12 gives a hero with 160 maximum hit
    // points 80. Pieces whose name isn't in the table are skipped.
    for (const obj_mainchara_board& piece : each<obj_mainchara_board>())
        for (std::size_t i = 0; i < std::size(names); i++)
            if (piece.name == names[i]) global::hp[i + 1] = std::round(static_cast<double>(piece.myhealth) / piece.maxhealth * global::maxhp[i + 1]);
}

void scr_board_boardhealth() {
    // The lower limit of 1 catches heroes who come back with no hit points as well as shares so
    // small that they round to 0.
    for (obj_mainchara_board& piece : each<obj_mainchara_board>())
        for (std::size_t i = 0; i < std::size(names); i++)
            if (piece.name == names[i]) piece.myhealth = std::max(1, static_cast<int>(std::round(global::hp[i + 1] / global::maxhp[i + 1] * piece.maxhealth)));
}
