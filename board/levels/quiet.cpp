#include "board/levels/quiet.hpp"

void QuietScreen::shown() {
    if (rova->boat || !is_quiet()) return void(ashore = 0);
    ashore++;
    if (ashore == 1) {
        scr_pathfind_end("duzazi");
        duzazi->follow = true;
    }
    if (ashore != sets_out) return;
    const Spot to = spot();
    scr_pathfind_to_point("daroz", to.column, to.row, to.facing);
    if (dozes) daroz->sleepy = true;
}
