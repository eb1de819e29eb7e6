/*
 * Draws the desert's water, keeps pieces out of it and lets it dry up. A water object draws the
 * cells and answers the player, while separate solids, its banks, do the blocking, so the two have
 * to cover the same cells. The oasis and the spring run their talks as sequences that step() moves
 * on. Drinking the last of the oasis leads from addressed() through offer() and drink() to
 * dry_up(), which passes the drought on through run_dry().
 */
#include "board/props/water.hpp"

#include "board/layers.hpp"
#include "board/piece.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/desert_water.hpp"
#include "sounds/board_places.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

struct obj_board_writer_stay;
struct obj_gameshow_battlemanager;

namespace {

// One picture lasts eight frames: 8 * 0.125 = 1.
constexpr double flow = 0.125;  // pictures per frame
constexpr int frames_between_talks = 4, health_of_a_drink = 4;

const Talk sparkling = {"board1_oasis", {"THE OASIS IS SPARKLING.", "DRINK IT?"}, {"DRINK", "DON'T#DRINK"}};
const Talk once_more = {"board1_oasis_again", {}, {"DRINK", "DON'T#DRINK"}};
const Talk refreshed = {"board1_oasis_drunk", {"IT TASTES LIKE MINT AND SAND.", "YOUR WOUNDS WERE HEALT."}};
const Talk empty = {"board1_oasis_empty", {"YOU SUCKED UP ALL THE OASIS WITH A STRAW.", "TASTES LIKE SANDY REGRET.", "THE ENVIRONMENT DETERIORATES."}};
const Talk spring = {"board1_spring", {"IT'S A BEAUTIFUL LITTLE SPRING."}};

}  // namespace

void dry_up(Drought cause) {
    for (obj_board_water& water : each<obj_board_water>()) water.run_dry(cause);
    if (cause == Drought::drunk)
        for (obj_board_parent& it : each<obj_board_parent>()) it.withered();
    // Comes last, since run_dry() has taken walls away by now and the grid has to follow the
    // solids that are left.
    scr_board_gridreset();
}

// --- All water -----------------------------------------------------------------------------------------------------------------

void obj_board_water::run_dry(Drought) { wither = 1; }

// from_x and from_y are in pixels, columns and rows in cells: the oasis's second bank starts one
// cell to the right and two down, and is two by two cells large.
void obj_board_water::add_bank(double from_x, double from_y, int columns, int rows) {
    const Ref<obj_board_solid> bank = make<obj_board_solid>(x + from_x, y + from_y);
    bank->xscale = columns, bank->yscale = rows;
    banks.push_back(bank);
}
// A bank that is already gone is skipped, and as the list ends up empty, a second call does
// nothing.
void obj_board_water::remove_banks() {
    for (const Ref<obj_board_solid>& bank : banks)
        if (bank) bank->destroy();
    banks.clear();
}

void obj_board_water::draw_water(double from_x, double from_y, int columns, int rows) {
    for (int i = 0; i < columns; i++)
        for (int j = 0; j < rows; j++)
            draw::sprite(spr_board_shallowwater, animindex, scr_even(x) + from_x + i * board::cell, scr_even(y) + from_y + j * board::cell,
                         {2, 2, 0, colour::white, 1});
}
void obj_board_water::draw_border() { draw_self_board(*this); }

// --- The oasis -----------------------------------------------------------------------------------------------------------------

obj_board_oasis::obj_board_oasis() { sprite = spr_board_oasis_border; }

void obj_board_oasis::create() {
    add_bank(0, 0, 4, 2);
    add_bank(board::cell, 2 * board::cell, 2, 2);
    if (!is_still) sparkle = scr_board_marker(x + width() / 2 - 8, y - 6, spr_board_sparkle, 0.1, layer::board_things - 5);
}

void obj_board_oasis::addressed() {
    if (is_still || buffer > 0 || wither || global::interact != 0 || exists<obj_gameshow_battlemanager>()) return;
    read++;
    talk = offer();
}

void obj_board_oasis::step() {
    if (buffer > 0) buffer--;
    talk.step();
}

// The answer arrives in global::choice: 0 means drink. A box that closes without an answer leaves
// -1, which counts as a refusal.
Sequence obj_board_oasis::offer() {
    hold_player(*this);
    // An answer left from an earlier talk would end the wait below at once.
    global::choice = -1;
    (read == 1 ? sparkling : once_more).set_messages();
    const Ref<obj_board_writer> box = bw_make();
    box->side = box_at::top;
    box->stay = 4;  // frames, until the next box appears
    while (global::choice == -1 && bw_ex()) co_await frames(1);
    destroy_all<obj_board_writer>();
    if (global::choice == 0) {
        co_await drink();
    } else {
        destroy_all<obj_board_writer_stay>();
        // After a refusal of the first talk the count starts anew, so that the long introduction
        // is told again next time.
        if (read == 1) read = 0;
    }
    if (was_emptied) co_return;
    buffer = frames_between_talks;
    free_player(*this);
}

Sequence obj_board_oasis::drink() {
    // From 9, the eighth drink leaves 1 and still heals; the ninth leaves 0 and heals nobody.
    watercount--;
    snd_play(snd_board_drink);
    const bool is_empty = watercount <= 0;
    if (is_empty) {
        global::flag[flag_oasis_dry] = 1;
        snd_play(snd_board_drink, 1, 0.5);
        snd_pause(global::currentsong[1]);
        dry_up(Drought::drunk);
    } else {
        // Capped at the piece's maximum: 5 of 7 becomes 7, not 9.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.myhealth = std::min(piece.maxhealth, piece.myhealth + health_of_a_drink);
        // Later drinks have no text; offer() goes on at once and frees the player.
        if (read > 1) co_return;
    }
    (is_empty ? empty : refreshed).set_messages();
    const Ref<obj_board_writer> box = bw_make();
    box->side = box_at::top;
    box->skip = true;
    while (bw_ex()) co_await frames(1);
    // Set after the closing text has gone, so whoever waits for it doesn't talk over the box.
    was_emptied = is_empty;
}

// Leaves the object alive, because the drink() that set off the drought runs in its talk and still
// has the last text to show.
void obj_board_oasis::run_dry(Drought cause) {
    Parent::run_dry(cause);
    remove_banks();
    if (sparkle) sparkle->destroy();
    sprite = spr_board_oasis_dry;
    depth = layer::board_floor;
}

void obj_board_oasis::draw() {
    animindex += flow;
    if (!wither) {
        draw_water(0, 0, 4, 2);
        draw_water(board::cell, 2 * board::cell, 2, 2);
    }
    draw_border();
}

// --- The spring ----------------------------------------------------------------------------------------------------------------

obj_board_smallpond::obj_board_smallpond() { sprite = spr_board_lilfountain_border; }
void obj_board_smallpond::create() { add_bank(0, 0, 4, 2); }

void obj_board_smallpond::addressed() {
    // Without talk.over(), addressing it again could replace a talk that is still running.
    if (!is_still && !wither && global::interact == 0 && talk.over()) talk = bw_read(*this, spring);
}
void obj_board_smallpond::step() { talk.step(); }

// A dry spring is a hole, which still stops pieces. They can only walk over it if it was plugged with stones.
void obj_board_smallpond::run_dry(Drought cause) {
    Parent::run_dry(cause);
    if (cause == Drought::plugged) remove_banks();
}

void obj_board_smallpond::draw() {
    animindex += flow;
    if (!wither) {
        draw_water(0, 0, 4, 2);
        if (!is_still) draw::sprite(spr_board_lilfountain_spring, animindex, scr_even(x) + 48, scr_even(y) + 16, {2, 2, 0, colour::white, 1});
    } else {
        // Four pictures, two by two, set 64 pixels apart across and 32 down: i = 3 lands at 64,
        // 32.
        for (int i = 0; i < 4; i++) draw::sprite(spr_board_dry_basin, 0, scr_even(x) + i % 2 * 64, scr_even(y) + i / 2 * 32, {2, 2});
    }
    draw_border();
}

// --- Pond, waterfall and ditch -------------------------------------------------------------------------------------------------------

obj_board_b1powerpond::obj_board_b1powerpond() { sprite = spr_board_b1powerpond; }
void obj_board_b1powerpond::create() { add_bank(0, 0, 2, 1); }
void obj_board_b1powerpond::draw() {
    animindex += flow;
    if (!wither) return draw_water(0, 0, 2, 1), draw_border();
    draw::sprite(spr_board_dry_basin, 0, scr_even(x), scr_even(y), {2, 2});
}

obj_board_waterfall::obj_board_waterfall() { sprite = spr_board_waterfall; }
void obj_board_waterfall::draw() {
    frame += flow;
    draw_border();
}

obj_board_dizuramoat::obj_board_dizuramoat() { sprite = spr_board_dizuramoat; }
void obj_board_dizuramoat::create() { add_bank(0, 0, 7, 1); }
void obj_board_dizuramoat::addressed() {
    if (!is_still && !wither && global::interact == 0) myinteract = interaction::on;
}
void obj_board_dizuramoat::run_dry(Drought cause) {
    Parent::run_dry(cause);
    remove_banks();
}
void obj_board_dizuramoat::draw() {
    // Nothing is left to draw, and run_dry() has removed the bank from these cells.
    if (wither) return;
    animindex += flow;
    draw_water(0, 0, 7, 1);
    draw_border();
}
