/*
 * Waits frame by frame until the player is free, then holds the player for one talk and lets go
 * once its box has closed.
 */
#include "cutscene/speak_up.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/until.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

Sequence speak_up(Instance& scene, const Talk& talk) {
    while (exists<obj_tvturnoff_reroriz>() || global::interact != 0) co_await frames(1);
    hold_player(scene);
    co_await say(talk);
    free_player(scene);
}

Sequence speak_up_at_console(Instance& scene, const Talk& talk, int side) {
    while (global::interact != 0) co_await frames(1);
    hold_player(scene);
    const Ref<obj_dialoguer> box = say(talk);
    // Set before the first wait on the box, so in the same frame that made it.
    box->side = side;
    co_await box;
    co_await frames(1);  // the press that closed the box must not move the piece
    free_player(scene);
}
