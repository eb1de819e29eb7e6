/*
 * Lets the party empty a can once, with the flag numbered itemflag as the lasting record of it.
 * Addressing the can starts the talk, and find() chooses the outcome from itemtype and notes in
 * closes or pays what must wait; step() does that once the talk is over.
 */
#include "scenes/cellar/trash_can.hpp"

#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "party/gifts.hpp"
#include "pictures/cellar.hpp"
#include "show/point_finds.hpp"
#include "sounds/items.hpp"
#include "sounds/things.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {
const Talk dig = {"trash_dig", {"* (You dug through the trash...)"}};
const Talk trash = {"trash_only", {"* (And found trash!)"}};
const Talk a_switch = {"trash_switch", {"* ...and found a switch!"}};
const Talk points = {"trash_points", {"* (And found ~1 POINTs!)"}};
}  // namespace

obj_dw_ch3_b3bs_trashcan::obj_dw_ch3_b3bs_trashcan() {
    sprite = spr_b3bs_trashcan;
    frame_speed = 0;
}
void obj_dw_ch3_b3bs_trashcan::create() {
    scr_darksize(this);
    Parent::create();
    frame = scr_flag_get(itemflag) > 0 ? 1 : 0;
}

void obj_dw_ch3_b3bs_trashcan::addressed() {
    begin_talk();
    frame = 1;
    dig.set_messages();
    find();
    myinteract = interaction::on;
    mydialoguer = d_make();
}

// What doesn't fit into the bags stays in the can.
void obj_dw_ch3_b3bs_trashcan::find() {
    const bool is_empty = scr_flag_get(itemflag) > 0;
    if (!is_empty) snd_play(snd_rummage);
    if (is_empty || itemtype == "nothing") {
        if (!is_empty) scr_flag_set(itemflag, 1);
        return go_on(trash);
    }
    if (itemtype == "special") {
        scr_flag_set(itemflag, 1);
        return go_on(a_switch);
    }
    if (itemtype == "points") {
        scr_flag_set(itemflag, 1);
        pays = true;
        return go_on(points, {fmt::format("{}", itemidchest)});
    }
    const Gift gift = scr_itemget_anytype_text(itemidchest, itemtype);
    // Without room the flag stays unset, so step() puts the can back to frame 0 and it can be
    // searched again.
    closes = gift.noroom;
    if (!gift.noroom) scr_flag_set(itemflag, 1);
    go_on(gift.message);
}

void obj_dw_ch3_b3bs_trashcan::step() {
    if (!release_after_talk(*this)) return;
    if (std::exchange(closes, false)) frame = 0;
    // exchange clears the mark as it reads it, so the points are given once and not again in later
    // steps.
    if (!std::exchange(pays, false)) return;
    snd_play_pitch(snd_item, 1.2);
    give_points(centerx(*this), y - 20, itemidchest);
}
