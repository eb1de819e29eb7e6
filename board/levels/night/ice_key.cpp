/*
 * Plays the scene in which Rova finds the ice key and takes it. On the first idle frame with the
 * key active, it fades the music and keeps Rova from leaving. Addressing the key then starts one
 * sequence, which step drives frame by frame. It holds the player, shows the key and its message,
 * raises the night's flag, and starts the jingle together with the object that blackens the board.
 * Only when both have run their course does it shut the television down, restore the heroes and
 * free the player.
 */
#include "board/levels/night/ice_key.hpp"

#include "board/camera.hpp"
#include "board/layers.hpp"
#include "board/night/night_room.hpp"
#include "board/night/screen_colour.hpp"
#include "board/night/slow_text.hpp"
#include "board/night/television.hpp"
#include "board/piece.hpp"
#include "board/props/plants.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "pictures/board_night.hpp"
#include "pictures/first_night.hpp"
#include "sounds/board_screens.hpp"

namespace {
constexpr int jingle_lasts = 330, silence = 90;  // frames
constexpr draw::Point in_rovas_hands{16, -18};   // pixels from Rova
const Talk got_it = {"night_ice_key", {"YOU GOT THE \\cIICE KEY\\cW"}};

void hold_up_key() {
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    rova->fun = 1;
    rova->sprite = rova->dsprite_item;
    rova->frame = 0;
    scr_board_marker(rova->x + in_rovas_hands.x, rova->y + in_rovas_hands.y, spr_board_held_ice_key, 0.1, rova->depth - 100);
}

}  // namespace

// Darkens the wood cell by cell while the jingle plays, until only Rova and the key are left. A still picture would look as if the game waited for a button.
struct WoodGoesOut : Object<WoodGoesOut, obj_board_parent> {
    static constexpr int half_dark_for = 12;                // frames
    static constexpr double stays_lit = 2, farthest = 6.2;  // cells from the key
    int timer = 0;

    WoodGoesOut() { depth = layer::board_front + 1; }
    void step() override { timer++; }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        for (int column = 0; column < board::columns; column++)
            for (int row = 0; row < board::rows; row++) cover(board_tilex(column), board_tiley(row));
    }

private:
    // Finds when a cell goes dark: the farther from the centre, the sooner. At 6.2 cells that is
    // frame 0, at 4.1 it is 330 * 2.1 / 4.2 = 165, and at exactly 2 it is 330, the jingle's end.
    // Beyond 6.2 the delay is negative, so such a cell starts out partly or fully dark.
    void cover(double left, double top) const {
        const double away = std::hypot(left + board::cell / 2.0 - x, top + board::cell / 2.0 - y) / board::cell;
        const double dark_for = timer - jingle_lasts * (farthest - away) / (farthest - stays_lit);
        if (away < stays_lit || dark_for < 0) return;
        draw::state().alpha = dark_for < half_dark_for ? 0.5 : 1;
        draw::rectangle(left, top, left + board::cell - 1, top + board::cell - 1);
    }
};

obj_board_swordroute_icekey::obj_board_swordroute_icekey() {
    sprite = spr_board_ice_key;
    depth = layer::board_finds;
}

void obj_board_swordroute_icekey::create() { make<obj_board_screenColorChanger>(x, y)->colour = rgb(255, 155, 0); }

void obj_board_swordroute_icekey::step() {
    // Comes before the guards, so that a running scene goes on even while the board isn't idle.
    story.step();
    if (!active || !board_idle()) return;
    if (const Ref<obj_board_tree> tree = touching<obj_board_tree>(*this); tree && !is_found) tree->destroy();
    // The exchange returns the old value, so the lines below run only once.
    if (std::exchange(is_found, true)) return;
    mus_fade(global::currentsong[1], 60);
    board_piece("rova")->cantleave = true;
}

void obj_board_swordroute_icekey::addressed() {
    if (is_found && story.over() && global::interact == 0) story = be_taken();
}

Sequence obj_board_swordroute_icekey::be_taken() {
    hold_player(*this);
    snd_play(snd_board_start);
    frame = 1;
    hold_up_key();
    co_await frames(44);
    const Ref<obj_board_writer> words = tell_slowly(got_it);
    while (is_typing(words)) co_await frames(1);
    co_await frames(30);
    // Taking the maximum keeps a flag that is already higher.
    global::flag[flag_sword_route] = std::max<Number>(global::flag[flag_sword_route], night_is::over);
    mus_play_ext("ice_key.ogg");
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    make<WoodGoesOut>(rova->x + board::cell / 2, rova->y);
    // 330 + 90 - 30 = 390 frames; the 30 after the collapse complete the silence.
    co_await frames(jingle_lasts + silence - 30);

    collapse_television();
    snd_stop_all();
    remove_slow_text(words);
    co_await frames(30);
    leave_television();
    restore_heroes();
    global::facing = facing::down;
    free_player(*this);
}
