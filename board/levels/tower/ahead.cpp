/*
 * Splits the party on the first visit: the player gets Daroz, while go_ahead moves the other two.
 * set_out only sends them off, so a script waits with stands_at before lead_on gives Rova back to
 * the player and moves the camera.
 */
#include "board/levels/tower/ahead.hpp"

#include "core/held.hpp"

void AheadScreen::entered() {
    if (visit > 1) return;  // Rova has turned back: the player still steers him, and leads the party on
    rova->controlled = false;
    daroz->controlled = true;
    duzazi->follow = false;
    story = go_ahead();
}

Sequence AheadScreen::set_out(Goal rova, int frames_later, Goal duzazi) {
    scr_pathfind_to_point("rova", rova.column, rova.row, rova.facing);
    co_await frames(frames_later);
    scr_pathfind_to_point("duzazi", duzazi.column, duzazi.row, duzazi.facing);
}

Sequence AheadScreen::stands_at(double x, double y, double tolerance, int frames) {
    for (int stood = 0;;) {
        // The count isn't reset when Rova leaves the place, so the frames needn't be consecutive.
        stood += scr_board_checklocation("rova", x, y, tolerance);
        if (stood >= frames) co_return;
        co_await ::frames(1);
    }
}

void AheadScreen::lead_on(Shift to) {
    // All pieces are released first, so that Rova alone is steered afterwards.
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = false;
    rova->controlled = true;
    clear_holders();
    the<obj_board_camera>()->shift = to;
}
