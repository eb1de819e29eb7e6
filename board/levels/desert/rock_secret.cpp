/*
 * Runs the screen where pushing a rock uncovers stairs to the mail room. Two sequences go on side
 * by side: `story` holds what is said and discovered, and `daroz_idles` holds what Daroz does
 * meanwhile, stepped by hand in shown(). entered() looks up the rock and starts Daroz's routine;
 * the first push starts discover() and restarts that routine, and left() drops it. If `abandoncon`
 * stands at `begins` on entry, the host sulks as well.
 */
#include "board/levels/desert/rock_secret.hpp"

#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/levels/partners.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/props/block.hpp"
#include "board/props/npc.hpp"
#include "board/warps.hpp"
#include "core/globals.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"
#include "show/bubbles.hpp"
#include "sounds/board.hpp"
#include "sounds/board_screens.hpp"

namespace {

constexpr double stairs_column = 10, stairs_row = 2;
constexpr BoardTarget mail_room{2048, 320, 2224, 528};  // on the map
constexpr Colour light_sand = rgb(255, 236, 189);

constexpr std::string_view walks[] = {
    "still 5 down 15 still 5 right 26 still 1 right 1 still 2 down 1 still 5 up 17 still 2 left 6 still 6 up 8 still 6 down 7 still 4 left 16 still 1 up 15 still 2 left 16 still 4 "
    "left 6 down 8 still 7 left 8 down 8 still 5 up 13 right 22 down 8 still 6",
    "still 2 up 16 up-right 1 right 10 down 2 still 5 left 22 down 2 still 9 left 17 still 2 up 9 still 1 down 1 still 6 right 33 down 21 right 15 down-right 1 down 17 still 11 "
    "right 14 up-right 1 up 15 up-left 1 left 14 up 8 still 3 down 1 still 12",
    "still 8 up 19 up-left 1 left 26 down 10 still 24 up 9 right 40 down 3 still 15 left 24 still 1 down 8 still 11 right 15 down 19 right 16 still 11 down 10 down-right 2 right 17 "
    "up 9 up-left 1 left 10 still 10 right 16 down-right 1 down 14 still 74"};

const Talk a_mast = {"board1_mast", {"A SHIP'S MAST.", "THE REST OF IT WENT TO ASK THE WAY."}};
const BoardSays mast{"b1mast", {}, [](obj_board_npc&) -> Reply { return a_mast; }};

}  // namespace

void obj_b1pushpyramid::entered() {
    for (obj_pushableblock_board& it : each<obj_pushableblock_board>())
        if (it.extflag == "rockSecretBlockTrig") rock = it;
    duzazi->follow = true;
    daroz_idles = idle_about();
    if (abandoncon == begins) story = sulk();
}

void obj_b1pushpyramid::shown() {
    daroz_idles.step();
    // `lift` doubles as the mark that the push was noticed: once it is 0 this test fails, so the
    // stairs are made once even though `waspushed` may stay above 0.
    if (rock && rock->waspushed > 0 && rock->lift != 0) {
        rock->lift = 0;  // from now on Daroz can't lift it
        story = discover();
        scr_stop_daroz_recording();
        daroz_idles = idle_about();  // the rock may lie in her place now
    }
}

void obj_b1pushpyramid::left() {
    daroz_idles = {};
    scr_couchclear("duzazi");  // in the mail room, the host's bubble would push his to the far edge
    // sulk() raises the value from 1 to 2 at once, so leaving in the middle of it gives 4 and the
    // host doesn't start over. A value still at 1 is kept for the next entry.
    if (abandoncon > begins) abandoncon = over;
}

Sequence obj_b1pushpyramid::discover() {
    snd_play(snd_board_stairs);
    snd_play(snd_board_switch, 1, 1.2);
    const double at_x = board_tilex(stairs_column), at_y = board_tiley(stairs_row);
    board_puff(at_x, at_y, light_sand);
    maildoor = make<obj_board_warptouch>(at_x, at_y);
    // Assigns just the BoardTarget part of the warp, so where it leads changes and its own place
    // on the screen doesn't.
    static_cast<BoardTarget&>(*maildoor) = mail_room;
    maildoor->extflag = "mailroom";
    maildoor->sprite = spr_board_downstairs;
    maildoor->mask = {};
    maildoor->xscale = maildoor->yscale = 2;
    maildoor->visible = maildoor->active = true;
    maildoor->depth = layer::board_things;
    global::flag[flag_mail_room] = mail_room_is::found;
    remark("duzazi", {"Oh! What was#that sound?", "b1rock_sound"}, 120);
    co_await frames(1);
    remark("darud", {"UNBELIEVABLE! You've discovered#the SECRET MAIL ROOM!", "b1rock_discovery"}, 160);
}

Sequence obj_b1pushpyramid::sulk() {
    abandoncon++;
    remark("darud", {"Don't want to see it? FINE.", "b1rock_fine"}, 61);
    co_await frames(60);
    remark("darud", {"It's fine! REALLY.", "b1rock_really"}, 61);
    co_await frames(60);
    remark("darud", {"It's gone now. FOREVER.", "b1rock_never_again"}, 61);
    abandoncon = over;
}

Sequence obj_b1pushpyramid::idle_about() {
    co_await frames(10);
    while (is_hunted()) co_await frames(1);
    daroz->sleepy = true;
    co_await pull_grass(*this);
    // Tested after the grass is pulled, so that it sees the rock where it lies by then. With
    // something solid at column 5.5 she stands at column 6 instead. If the rock is first pushed
    // later, shown() stops her recording and runs all this anew.
    const bool is_rock_there = static_cast<bool>(touching_at<obj_board_solid>(*daroz, board_tilex(5.5), board_tiley(4)));
    co_await walk("daroz", is_rock_there ? 6 : 5.5, 4, facing::down);
    scr_play_daroz_recording(walk_of(chance::one_of(walks)));
}
