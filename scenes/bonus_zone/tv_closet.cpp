// The closet behind the bonus zone, with an egg in its drawer.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/far_halls.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/followers.hpp"
#include "party/gifts.hpp"
#include "party/items.hpp"
#include "pictures/far_halls.hpp"
#include "pictures/props.hpp"
#include "rooms/green_room.hpp"
#include "sounds/doors.hpp"
#include "sounds/items.hpp"
#include "sounds/moves.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"

namespace {

// Here the flag only climbs: open_drawer() raises it from 0 to 1 after the egg's text, and the
// egg's answer from 1 to 2 once the item has been received. create() rebuilds the drawer and the
// egg from it.
constexpr int nobody_knows = 0, lies_there = 1, taken = 2;  // flag_duvor
constexpr double drawer_x = 270, drawer_y = 90, egg_x = 396, egg_y = 210;

const Talk an_egg = {"tv_closet_egg", {"* (Something rolls out of the drawer.^1 It's warm.)", {"daroz", '0', "* Who keeps an egg in a drawer?"}}};
const Talk it_moved = {"tv_closet_it_moved", {{"duzazi", '0', "* Did it just move?"}}};

}  // namespace

// Links the closet's answers to its scenes. The answer "Yes" only sets con to opens; step() turns
// that into the running scene, and act holds one scene at a time, so a new one takes the place of
// the last.
struct obj_ch3_closet : Object<obj_ch3_closet> {
    enum { waits = -1, opens = 0, open = 1 };
    int con = waits;
    FIELDS(con)

    void create() override {
        visible = false;
        drawer = scr_dark_marker(drawer_x, drawer_y, spr_tv_drawer);
        drawer->frame_speed = 0;
        scr_depth(drawer);
        const Ref<obj_readable_room1> place = make<obj_readable_room1>(drawer_x, 180);
        scr_sizeexact(place, 88, 40);
        place->extflag = "wardrobe";
        // The drawer stays open for both later states, while the egg comes back only for
        // lies_there.
        if (global::flag[flag_duvor] != nobody_knows) drawer->frame = 1;
        if (global::flag[flag_duvor] == lies_there) put_egg();
    }

    void step() override {
        // con is set while the question is still being answered, so the scene waits until the box
        // is gone and the player is free. Moving con on to open first keeps it from starting again
        // each frame.
        if (con == opens && global::interact == 0 && !exists<obj_dialoguer>()) {
            con = open;
            act = open_drawer();
        }
        act.step();
    }

    void egg_was_touched() { act = duzazi_wonders(); }
    // The picture and the block go at once, but the readable is still giving its answer, so it is
    // only marked to go.
    void egg_was_taken() {
        safe_delete(duvor_marker);
        duvor_readable->selfdestruct = true;  // after its text is over
        safe_delete(duvor_collider);
    }

private:
    Ref<obj_marker> drawer, duvor_marker;
    Ref<obj_readable_room1> duvor_readable;
    Ref<> duvor_collider;
    Sequence act;

    void put_egg() {
        // create() comes here without a marker and gets a new one; open_drawer() has already made
        // one that flew here, and it must not be doubled.
        if (!duvor_marker) duvor_marker = scr_dark_marker(egg_x, egg_y, spr_duvor_egg);
        scr_depth(duvor_marker);
        duvor_readable = make<obj_readable_room1>(egg_x - 4, egg_y + 10);
        scr_sizeexact(duvor_readable, 48, 50);
        duvor_readable->extflag = "duvor";
        duvor_collider = make<obj_solidblock>(egg_x, egg_y + 24);
        scr_sizeexact(duvor_collider, 40, 22);
    }

    Sequence open_drawer() {
        hold_player(*this);
        scr_shakeobj(drawer);
        snd_play(snd_dooropen);
        co_await frames(20);
        drawer->frame = 1;
        duvor_marker = scr_dark_marker(drawer_x + 28, 140, spr_duvor_egg);
        duvor_marker->depth = drawer->depth - 10;
        // The egg goes from x 298 to 396 in 40 frames and falls from y 140 to 210 in 25, so it
        // lands before it stops rolling. The waits of 12 and 30 frames add up to 42, so the text
        // begins when it lies still.
        scr_lerpvar(duvor_marker, &Instance::x, duvor_marker->x, egg_x, 40, ease::quad, ease::out);
        scr_lerpvar(duvor_marker, &Instance::y, 140, egg_y, 25, ease::bounce, ease::out);
        co_await frames(12);
        snd_play(snd_land);
        co_await frames(30);
        co_await say(an_egg);
        global::flag[flag_duvor] = lies_there;
        put_egg();
        free_player(*this);
    }

    // Started before the egg's own answer is shown, so it has to wait for that text to end. It
    // follows both outcomes, egg taken or no room.
    Sequence duzazi_wonders() {
        while (d_ex() || global::interact != 0) co_await frames(1);
        clear_holders();
        scr_caterpillar_facing(facing::keep);
        say(it_moved)->free = 1;
    }
};

namespace {

const Talk nothing_more = {"tv_closet_nothing_more", {"* (There's nothing more to find in here.^1 The drawer has gone cold.)"}};
const Talk open_it = {"tv_closet_open_it", {"* (It's a suspicious drawer.^1 It looks the other way.^1 Open it?)"}, {"#Yes", "#No"}};
const Dialogue asks{1264, open_it, [](int choice) -> Reply {
                        if (choice == 0) the<obj_ch3_closet>()->con = obj_ch3_closet::opens;
                        return nothing;
                    }};
const Says wardrobe{room_dw_tv_closet, "wardrobe", [](Addressable&, int) -> Reply {
                        if (global::flag[flag_duvor] == nobody_knows) return asks;
                        return nothing_more;
                    }};

const Talk added = {"tv_closet_added", {"* (Duvor was added to your ITEMs.)"}};
const Talk no_room = {"tv_closet_no_room", {"* (You don't have room in your ITEMs to hold the Duvor.)"}};
// The flag changes only after the item was accepted. With no room the function returns early, the
// flag stays at lies_there and the egg can be tried again.
const Says egg{room_dw_tv_closet, "duvor", [](Addressable&, int) -> Reply {
                   the<obj_ch3_closet>()->egg_was_touched();
                   if (scr_itemget_anytype(item::duvor, "item").noroom) return no_room;
                   global::flag[flag_duvor] = taken;
                   snd_play(snd_item);
                   the<obj_ch3_closet>()->egg_was_taken();
                   return added;
               }};

}  // namespace
