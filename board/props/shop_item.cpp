/*
 * Sells itself for POINTs. addressed() checks that the party can pay and then either buys at once
 * or, for the dizura at full price, asks first. From there step() drives the talk through
 * `myinteract`: it waits for an answer, shows the thanks and buys when that box is gone.
 */
#include "board/props/shop_item.hpp"

#include "board/points.hpp"
#include "board/props/pickup.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "text/messages.hpp"

namespace {

constexpr int full_price = 999;

const Talk really = {"board_buy_dizura", {{"dizura", "WOW^1! YOU'LL REALLY BUY ME FOR 999 POINTS!?"}}, {"YES", "NO"}};
const Talk thanks = {"board_bought_dizura", {{"dizura", "IT COSTS A LOT TO RAISE A BOY!"}}};

}  // namespace

obj_board_store_key::obj_board_store_key() {
    sprite = spr_board_key;
    frame = 6;
    lift = 4;
}

// The constructor still sees the default `mytype`, so the picture is chosen here.
void obj_board_store_key::create() {
    if (mytype == "dizura") sprite = spr_board_dizura_down, frame = 0;
}

void obj_board_store_key::addressed() {
    if (global::interact != 0 || buffer > 0 || !can_pay(cost)) return;
    if (mytype == "dizura" && cost == full_price) ask();
    else be_bought();
}

void obj_board_store_key::ask() {
    hold_player(*this);
    // -1 means that no answer has come yet. It has to be set before the box opens, or step() would
    // take an old choice for the answer.
    global::choice = -1;
    really.set_messages();
    bw_make()->stay = 1;
    myinteract = asks;
}

void obj_board_store_key::hear_answer() {
    destroy_all<obj_board_writer>();
    if (global::choice != 0) {
        free_player(*this);
        myinteract = offered;
        // Keeps the press that said no from asking again at once.
        buffer = 3;
        return;
    }
    thanks.set_messages();
    bw_make()->skip = true;
    myinteract = answers;
}

void obj_board_store_key::step() {
    if (!active) return;
    scr_depth_board(this);
    if (buffer > 0) buffer--;
    if (myinteract == asks && global::choice != -1) hear_answer();
    else if (myinteract == answers && !bw_ex()) be_bought();  // the shop's story frees the player
}

// Buying spends POINTs, but never lowers what the round has earned.
void obj_board_store_key::be_bought() {
    if (mytype == "dizura") global::flag[flag_paid_for_dizura] = cost;
    scr_board_score(this, -cost);
    global::flag[flag_points_earned] += cost;
    // The purchase goes through a pickup that is taken in the same moment, so it needs this
    // thing's type and picture before destroy().
    const Ref<obj_board_pickup> found = make<obj_board_pickup>(x, y);
    found->type = mytype;
    found->sprite = sprite, found->frame = frame;
    found->be_taken(controlled_piece());
    destroy();
}
