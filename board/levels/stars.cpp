/*
 * Brings pieces onto the board as rings of stars. come_as_star starts one ring and returns before
 * it has closed, so that the rings overlap; arrive_as_stars hides the party, sends three of them
 * and waits for the last before Duzazi follows again and the song begins.
 */
#include "board/levels/stars.hpp"

#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/transition.hpp"
#include "core/held.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "pictures/board_pieces.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/moves.hpp"

namespace {
constexpr int next_star_after = 15;  // frames
}

Sequence come_as_star(Ref<> who, int picture) {
    const Ref<obj_board_startransition> star = make<obj_board_startransition>(320, 192);
    star->sprite = spr_board_startransition;
    // With -1, frame is 0 and randim is set; 0 to 2 keep their own picture.
    star->frame = std::max(0, picture);
    star->randim = picture < 0;
    star->targx = who->x + 16;
    star->targy = who->y + 16;
    snd_restart(snd_jump);
    // The piece is shown only when the ring has closed. It isn't hidden here, so the caller must
    // have done that before.
    scr_script_delayed(who, star->transitiontime, [who] {
        who->visible = true;
        snd_play(snd_twinkle);
    });
    co_await frames(next_star_after);
}

Sequence arrive_as_stars(obj_board_event& here) {
    free_player(here);
    const auto &rova = here.rova, &daroz = here.daroz, &duzazi = here.duzazi;
    duzazi->follow = false;
    duzazi->x = rova->x - board::cell;
    daroz->x = rova->x + board::cell;
    const std::array party{rova, daroz, duzazi};
    for (const Ref<obj_mainchara_board>& piece : party) piece->visible = piece->canfreemove = false;
    while (exists<obj_board_transition>()) co_await frames(1);
    for (int i = 0; i < 3; i++) {
        // All sounds are freed before the last star is made, so that its own jump sound isn't cut
        // off.
        if (i == 2) snd_free_all();
        co_await come_as_star(party[static_cast<std::size_t>(i)], i);
    }
    while (exists<obj_board_startransition>()) co_await frames(1);
    duzazi->follow = true;
    scr_board_caterpillar_interpolate_duzazi(rova);
    here.free_player();
    mus_initloop(the<obj_ch3_gameshow>()->boardmusic);
}
