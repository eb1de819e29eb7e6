/*
 * Runs the choice of the ACT buttons as a catching game: it judges presses, moves the pieces and
 * draws the boxes. Spade, heart and candle are cell numbers that grow by 5 with each row, and
 * mark() puts the selected button into the same numbering, so a catch is a plain comparison. With
 * the spade in play, press() only judges and sets `resolving`; frame() counts the timers, moves
 * the pieces and later passes the turn on through resolve(). A press therefore stays unanswered
 * while frame() isn't called or returns early. draw_buttons() shows the same state and also
 * advances the intro, which blocks frame() until it is over.
 */
#include "battle/menus/act_buttons.hpp"

#include "battle/heroes/casting.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "party/healing.hpp"
#include "party/menu/drawing.hpp"
#include "party/party.hpp"
#include "pictures/battle.hpp"
#include "pictures/lettering.hpp"
#include "pictures/menu.hpp"
#include "sounds/answers.hpp"
#include "sounds/battle.hpp"
#include "sounds/menu.hpp"
#include "sounds/things.hpp"

namespace {

constexpr int columns = 5, rows = 5, last_cell = columns * rows, middle_column = 2;
constexpr int steps_every[] = {7, 5, 3};  // frames for a step, by the number of successful presses; after the last, nothing moves
// The heart keeps this pace whatever `buttonspeed` is; only spade and candle get faster.
constexpr int heart_steps_every = 7;
constexpr int answered_after = 10;                    // frames from a press to its effect
constexpr int candles_before_spade[] = {0, 0, 2, 4};  // by phase
constexpr int idle_for = 1000, dogs_wanted = 9;

// Cells count from 1, so 21 and 1 both give column 0, and 25 gives column 4.
int column(int cell) { return (cell - 1) % columns; }
bool comes_in(int cell) { return cell >= 1 && cell <= columns; }
bool has_left(int cell) { return cell > last_cell && cell <= last_cell + columns; }
int upper_row() { return chance::whole(1, columns); }
// One step down adds 5, so these enter at 5, 4, 2 and 1; -2 is left out because it would enter at
// 3.
int above_the_grid() { return chance::one_of({0, -1, -3, -4}); }  // not over the middle, where the marks begin

// Moves a new piece aside if another one is in its column.
void make_way(int& cell, int other) {
    // Acts only while `cell` is in the upper row and `other` is on the grid or just below it. The
    // next column is taken, with a wrap: 3 becomes 4, and 5 becomes 1. The new column isn't
    // checked against a third piece.
    if (comes_in(cell) && other >= 1 && other <= last_cell + columns && column(other) == column(cell)) cell = cell % columns + 1;
}

// True if one of the three has less than a third of the maximum, or if their sum is below half.
// With a maximum of 120, a hero at 39 is enough, one at 40 isn't.
bool in_need() {
    double hp = 0, most = 0;
    bool weak = false;
    for (const std::size_t who : {who::rova, who::daroz, who::duzazi}) {
        hp += global::hp[who];
        most += global::maxhp[who];
        weak = weak || global::hp[who] < global::maxhp[who] / 3;
    }
    return weak || hp < most / 2;
}

}  // namespace

// --- A turn ------------------------------------------------------------------------------------------------------------------------------

void obj_act_buttons::party_turn() { marks_to_the_middle(); }

void obj_act_buttons::bring_spade() {
    spadebuttonenabled = true;
    spade = {middle_column + 1};
}
void obj_act_buttons::heart_first() { heart.cell = 0; }
void obj_act_buttons::candle_first() {
    spade.cell = absent;
    candle.cell = above_the_grid();  // its timer isn't reset, so that it keeps its rhythm
    buttonorder = 0;
}

// The selected button as a cell. The middle button, 2, is cell 3 in the single row and cell 23 on
// the grid, where only the lowest row can be selected.
int obj_act_buttons::mark() const {
    const int row = rozozigridenabled ? rows - 1 : 0;
    return the<obj_battlecontroller>()->menuc[page::commands][global::charturn] + 1 + columns * row;
}
void obj_act_buttons::marks_to_the_middle() const { the<obj_battlecontroller>()->menuc[page::commands].fill(middle_column); }
// Without the grid the spade stays where it is and simply runs on; on the grid the fall starts
// over with a candle.
void obj_act_buttons::begin_anew() {
    marks_to_the_middle();
    if (rozozigridenabled) candle_first();
}

// Any frame that doesn't qualify sets the count back to 0, so the 1000 frames must come in one
// stretch. Afterwards `dogcon` is no longer `no_dog`, which keeps the count at 0.
void obj_act_buttons::wait_for_rova() {
    const bool waits = spadebuttonenabled && phase != 3 && global::charturn == 0 && dogcon == no_dog;
    dogtimer = waits ? dogtimer + 1 : 0;
    if (dogtimer == idle_for) dogcon = perhaps_a_dog;
}

void obj_act_buttons::press(obj_battlecontroller& battle) {
    int& face = global::faceaction[global::charturn];
    if (!spadebuttonenabled) {
        battle.selnoise = true;
        face = head::acts;
        if (picks_an_act) return void(global::bmenuno = page::act_enemy);  // the pressed button stays lit
        marks_to_the_middle();
        return scr_nexthero();
    }
    // Holds spade, heart and candle in place, while `spade.timer` goes on counting until frame()
    // calls resolve().
    resolving = true;
    again = false;
    if (dogcon > no_dog) return press_dog();
    const bool spade_met = spade.cell == mark(), heart_met = heart.cell == mark();
    missed = !spade_met && !heart_met;
    snd_play(missed ? snd_refuse : snd_grid_hit);
    if (missed) return;
    buttonspeed++;
    if (spade_met) {
        spadepower++;
        face = head::acts;
    } else {
        // A heart raises `buttonspeed` but not `spadepower`. The healing itself is left to
        // frame(), which waits for `heart.timer`.
        healing = true;
        spade.timer = 0;
    }
}

// Only the first dog has to be met with the mark. Once it is surely a dog, a press on any button
// counts; a miss before that ends the dog for good, and later presses are judged as usual.
void obj_act_buttons::press_dog() {
    missed = dogcon == perhaps_a_dog && spade.cell != mark();
    snd_play(missed ? snd_refuse : snd_smallcar_yelp);
    if (missed) {
        dogcon = never_again;
        return;
    }
    dogcon = surely_a_dog;
    buttonspeed++;
    dogselectedcount += 2;
    if (global::charturn < party_slots - 1) return;
    // Decided at the last slot only. If all three heroes press, the count is 6 after the first
    // round, so the party chooses again, and 12 after the second, which sets `dogtrigger`.
    again = dogselectedcount < dogs_wanted;
    dogtrigger = !again;
}

// --- A frame of the buttons ----------------------------------------------------------------------------------------------------------------

void obj_act_buttons::frame() {
    blink = (blink + 1) % 8;
    if (turning() || !spadebuttonenabled || !scr_isphase(Phase::menu) || global::bmenuno != page::commands) {
        // Pieces and their timers keep their values while another page or phase is on, but the
        // count towards a lost turn starts over.
        errortimer = 0;
        return;
    }
    if (!error && candle.cell > 0 && candle.cell == mark()) {
        error = true;
        snd_play(snd_refuse);
    }
    if (error) {
        make_way(candle.cell, heart.cell);
        make_way(candle.cell, spade.cell);
        if (++errortimer == answered_after) {  // the turn is lost
            resolving = error = false;
            spade.timer = errortimer = 0;
            begin_anew();
            scr_nexthero();
        }
    }
    if (!error) {
        spade.timer++;
        if (phase >= 2) candle.timer++;
    }
    // Clearing the cell in each frame makes the heart vanish as soon as the party is well enough.
    // When it is needed again, it starts from -6 and comes in by way of -1 at cell 4.
    if (!in_need()) heart.cell = absent;
    else if (phase >= 2) heart.timer++;

    // From the third successful press on there is no entry left in `steps_every`, so `moves` must
    // be checked before the table is read.
    const bool moves = buttonspeed < static_cast<int>(std::size(steps_every));
    const int wait = moves ? steps_every[buttonspeed] : 0;
    if (resolving && spade.timer >= answered_after) resolve();
    else if (moves && spade.timer >= wait && !resolving) move_spade();
    if (healing && heart.timer >= answered_after) {
        heal();
        healing = false;
        begin_anew();
    } else if (heart.timer >= heart_steps_every && !resolving) {
        move_heart();
    }
    if (moves && candle.timer >= wait && !resolving) move_candle();
}

void obj_act_buttons::resolve() {
    resolving = missed = error = false;
    begin_anew();
    if (!std::exchange(again, false)) return scr_nexthero();
    // The dog's next round starts with the first slot; if its hero can't act, scr_nexthero() moves
    // on from there.
    global::charturn = 0;
    if (!scr_charcan(0)) scr_nexthero();
}

void obj_act_buttons::heal() const {
    for (const int slot : slots) {
        if (!character_in(slot)) continue;
        const double half = std::round(global::maxhp[character_in(slot)] / 2);
        scr_heal(slot, half);
        show_heal(slot, half);
    }
}

// Call it before the piece is moved, as a piece that is still absent must make no sound. Once the
// spade is surely a dog, only the candle is heard.
void obj_act_buttons::step_sound(const Button& button) const {
    if (button.cell != absent && (dogcon != surely_a_dog || &button == &candle)) snd_play_x(snd_menu_move, 0.6, 1.4);
}

void obj_act_buttons::move_spade() {
    spade.timer = 0;
    step_sound(spade);
    if (!rozozigridenabled) {
        spade.cell = spade.cell % columns + 1;
        return;
    }
    // An absent spade must not be moved, or it would drift onto the grid by itself; move_candle()
    // brings it in.
    if (spade.cell != absent) spade.cell += columns;
    if (has_left(spade.cell)) {  // candles follow again
        spade.cell = absent;
        buttonorder = 0;
        candle = {upper_row()};
    }
    make_way(candle.cell, heart.cell);
    make_way(candle.cell, spade.cell);
}

void obj_act_buttons::move_heart() {
    heart.timer = 0;
    step_sound(heart);
    heart.cell += columns;
    if (has_left(heart.cell)) heart.cell = upper_row();
    make_way(heart.cell, candle.cell);
    make_way(heart.cell, spade.cell);
    // make_way() works only in the upper row and may push the heart from one piece onto the other,
    // so an exact meeting is settled here by one more cell.
    if (heart.cell == candle.cell || heart.cell == spade.cell) heart.cell++;
    if (heart.cell > last_cell + columns) heart.cell = last_cell + 1;
}

void obj_act_buttons::move_candle() {
    candle.timer = 0;
    step_sound(candle);
    if (candle.cell != absent) candle.cell += columns;
    if (has_left(candle.cell)) {
        // In phase 2 the first candle that leaves gives 1 < 2, so another follows; the second
        // gives 2 < 2, which is false, and the spade comes in.
        candle.cell = ++buttonorder < candles_before_spade[phase] ? upper_row() : absent;
        if (candle.cell == absent) spade = {upper_row()};
    }
    make_way(candle.cell, heart.cell);
    make_way(candle.cell, spade.cell);
    make_way(spade.cell, heart.cell);
    make_way(spade.cell, candle.cell);
}

// --- Their look ------------------------------------------------------------------------------------------------------------------------------

// Each visible box counts `introtimer` up: with three boxes, it grows by 3 per frame.
void obj_act_buttons::draw_buttons(int slot, double x, double top, double lift) {
    constexpr double first_x = 20, button_gap = 35, row_height = 32;
    const auto left = [&](int button) { return x + first_x + button_gap * button; };
    if (turning()) {
        introtimer++;
        if (introtimer == 1 && !turns_silently) snd_play(snd_boost);
        if (picks_an_act && introtimer >= intro_frames / 2) marks_to_the_middle();
        // The white rises to full at 25, stays there until 30 and is gone at 60; at 45 it is 0.5.
        // The new buttons appear at 30, when the white covers the change.
        const double light = clamp01(introtimer < intro_frames / 2 ? introtimer / 25.0 : 2 - introtimer / 30.0);
        if (lift <= 0) return;
        for (int button = 0; button < columns; button++) {
            if (introtimer >= intro_frames / 2) menu::picture(scr_loc_get_sprite("spr_btact"), 0, left(button), top, 1);
            menu::picture(spr_btact_rozozi_white, 0, left(button), top, 1, colour::white, light);
        }
        return;
    }
    const bool current = global::charturn == slot;
    if (!current && lift <= 0) return;
    const int all = rozozigridenabled ? rows : 1;
    for (int row = 0; row < all; row++) {
        // The cap at 0 keeps rows from sinking below `top`. At a lift of 0 all rows lie on each
        // other; at 170 the grid's lowest row gives 0.5, capped to 0, and its uppermost -127.5.
        const double up = std::min(0.0, row_height * (row + (all == 1)) - 0.75 * lift + 140 - 140 * lift / 170);
        for (int button = 0; button < columns; button++) {
            const int cell = 1 + button + columns * row;
            if (current) draw_cell(cell, left(button), top + up, cell == mark());
            else menu::picture(at_rest(cell), 0, left(button), top + up, 1);  // its box sinks
        }
    }
}

Sprite obj_act_buttons::at_rest(int cell) const {
    if (dogcon == surely_a_dog) return spr_btdog;
    const bool upper = rozozigridenabled && cell <= last_cell - columns;
    return upper ? spr_btact_plain : scr_loc_get_sprite("spr_btact");
}

void obj_act_buttons::draw_cell(int cell, double x, double y, bool lit) const {
    const bool flashes = blink < 4, dogs = dogcon == surely_a_dog;
    const auto show = [&](Sprite picture, bool marked) { menu::picture(picture, marked, x, y, 1); };
    // The order decides what is seen if pieces share a cell: the candle hides the spade, and the
    // spade hides the heart.
    if (cell == candle.cell) return show(spr_btrozozi, error ? flashes : lit);
    if (cell == spade.cell) {
        if (resolving && !missed) return show(dogcon > no_dog ? spr_btdog_caught : spr_btspade_caught, flashes);
        return show(dogcon > no_dog ? spr_btdog : scr_loc_get_sprite("spr_btspade"), lit);
    }
    if (cell == heart.cell) return healing ? show(spr_btheart_caught, flashes) : show(dogs ? spr_btdog : spr_btheart, lit);
    if (resolving && missed) return show(spr_btact_missed, flashes);
    show(at_rest(cell), lit);
}
