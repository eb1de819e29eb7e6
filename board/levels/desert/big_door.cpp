/*
 * Runs a locked door that takes keys one at a time, over several tries if need be, and then a
 * stone. A press on its wall reaches `be_tried()`, which takes the player and starts `use_keys()`;
 * that fills keyholes and either gives the player back or goes on to `open_up()`. The list `key`
 * holds the keyholes still empty and is the only record of progress: it decides what is said, what
 * glows and whether the stone is asked for. Opening removes the wall, after which `shown()` helps
 * Rova through.
 */
#include "board/levels/desert/big_door.hpp"

#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "board/levels/walls.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/board.hpp"
#include "pictures/pyramids.hpp"
#include "sounds/board.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/fanfares.hpp"

namespace {

constexpr int between_keys = 15;
// Offsets from the door's position, listed from left to right. `draw_glow()` relies on that order
// to light the keyholes that will be filled next.
constexpr draw::Point keyholes[] = {{-32, 0}, {16, -32}, {64, 0}};

const Talk locked = {"bigdoor_locked", {"IT'S LOCKED."}};
const Talk still_locked = {"bigdoor_still_locked", {"IT'S STILL LOCKED."}};
const Talk stone_is_missing = {"bigdoor_stone", {"ONLY THE \\cYMOONCLOUD STONE\\c0 IS MISSING."}};

// Gives a picture from 0 to 3 that swells and fades. At time 8 the sine is about 0.51, which gives
// 2; near the peak the rounding gives 4, which is cut to 3. Dropping the sign makes the second
// half of the wave a pulse like the first.
int glow_frame(double time) { return std::min(3, static_cast<int>(std::abs(std::lround(4 * std::sin(time / 15))))); }

}  // namespace

obj_board_event_bigdoor::obj_board_event_bigdoor() {
    sprite = spr_board_bigdoor;
    visible = true;
    depth = layer::board_doors;
}

void obj_board_event_bigdoor::create() {
    Parent::create();
    // In the sword room the wall is a plain solid, so pressing the button there never calls
    // `be_tried()`.
    mysolid = scr_swordroom() ? make<obj_board_solid>(x, y) : answering_wall(x, y, 2, 2, [this] { be_tried(); });
    mysolid->xscale = mysolid->yscale = 2;
    for (const double dx : {0, board::cell}) lintel.push_back(scr_board_marker(x + dx, y - board::cell, spr_board_bricktile, 0, layer::board_doors + 2));
    for (const auto& [dx, dy] : keyholes) key.push_back(scr_board_marker(x + dx, y + dy, spr_board_keyhole, 0, layer::board_doors + 1));
}

// Moves Rova on through the open door, so that he doesn't stop where he can't be seen.
void obj_board_event_bigdoor::shown() {
    constexpr double pace = 4;
    // Pressing down stops the push, so the player can still turn back.
    if (dooropened && rova->controlled && !rova->press_d && rova->y < y) rova->y -= pace;
}

void obj_board_event_bigdoor::be_tried() {
    if (dooropened || !story.over()) return;
    take_player();
    story = use_keys();
}

Sequence obj_board_event_bigdoor::use_keys() {
    const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
    // Remembered before any key is used, as it tells a door filled on an earlier try from one
    // filled just now.
    const bool was_filled = key.empty();
    if (!was_filled && bag->keycount == 0) {
        co_await say(read ? still_locked : locked);
        read = true;
        co_return free_player();
    }
    // Keys are spent even if there are too few. With two keys and three empty holes, two are
    // filled 15 frames apart and the player is freed; a third key brought later fills the last
    // one, and the stone is looked for at once.
    while (!key.empty() && bag->keycount > 0) {
        bag->keycount--;
        fill_keyhole();
        if (!key.empty() && bag->keycount > 0) co_await frames(between_keys);
    }
    if (!key.empty()) co_return free_player();
    // `open_up()` frees the player itself, so nothing is left to do here after it.
    if (bag->sunmoonstone) co_return co_await open_up();
    co_await frames(was_filled ? 1 : between_keys);
    co_await say(stone_is_missing);
    free_player();
}

// Only meaningful after `create()` has put the keyholes in `key`; with the list empty it answers
// 3.
int obj_board_event_bigdoor::keys_inside() const { return static_cast<int>(std::size(keyholes) - key.size()); }

// Needs at least one empty keyhole, since it uses the leftmost without a check. The marker's place
// is read and the marker destroyed before its entry is erased, because erasing ends the iterator.
void obj_board_event_bigdoor::fill_keyhole() {
    const auto leftmost = std::ranges::min_element(key, {}, [](const Ref<obj_board_marker>& hole) { return hole->x; });
    board_puff((*leftmost)->x, (*leftmost)->y);
    (*leftmost)->destroy();
    key.erase(leftmost);
    snd_play(snd_board_switch);
}

// All gather in front of the door, and Rova raises the stone.
Sequence obj_board_event_bigdoor::open_up() {
    ::free_player(*this);  // pieces only walk while the player is free
    // Control, following and the recorded walks are all stopped before the gathering, or they
    // would pull the pieces away from their places.
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = piece.follow = piece.sleepy = false;
    scr_stop_duzazi_recording();
    scr_stop_daroz_recording();
    co_await gather({{"rova", 5.5, 4}, {"duzazi", 5, 5}, {"daroz", 6, 5}});
    co_await frames(5);

    snd_play(snd_board_start);
    // The stone leaves the bag here, and a marker takes its place on the screen. It rises for 30
    // frames, the twinkle sounds as it arrives, and it rests for the other 40 of the 70.
    the<obj_board_inventory>()->sunmoonstone = 0;
    rova->fun = 1;
    rova->sprite = rova->usprite_carry;
    const Ref<obj_board_marker> stone = scr_board_marker(rova->x, rova->y, spr_board_sunmoonstone, 0, rova->depth);
    scr_lerpvar(stone, &Instance::y, stone->y, 120, 30, ease::sine);
    scr_lerpvar(stone, &Instance::x, stone->x, 304, 30, ease::sine);
    snd_play_delay(this, snd_twinkle, 30);
    co_await frames(70);

    board_puff(stone->x, stone->y);
    stone->destroy();
    snd_play(snd_board_stairs);
    dooropened = true;
    frame = 1;
    // The bricks change layer only now, so that they cover a piece walking in under them.
    for (const Ref<obj_board_marker>& bricks : lintel) bricks->depth = layer::board_markers;
    mysolid->destroy();
    // Comes after the wall is destroyed, so that the grid is made anew without it.
    scr_board_gridreset();
    rova->controlled = true;
    rova->fun = 0;
}

void obj_board_event_bigdoor::draw() {
    draw_self_board(*this);
    if (active && !dooropened) draw_glow();
}

void obj_board_event_bigdoor::draw_glow() {
    siner++;
    const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
    if (!bag) return;
    if (bag->sunmoonstone) draw::sprite(spr_board_bigdoor_glow, glow_frame(siner - 4), x, y, {2, 2});
    // Lights as many empty keyholes as there are keys in the bag, starting from the left, each 4
    // frames ahead of the one before. With one key and three holes, only the leftmost glows.
    for (std::size_t i = 0; i < key.size() && static_cast<int>(i) < bag->keycount; i++)
        draw::sprite(spr_board_keyhole_glow, glow_frame(siner + 4.0 * static_cast<double>(i)), key[i]->x, key[i]->y, {2, 2});
}
