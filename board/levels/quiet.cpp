/*
 * Counts the frames ashore and compares them for equality, so that Duzazi's following and Daroz's
 * walk each start once per arrival or landing.
 */
#include "board/levels/quiet.hpp"

void QuietScreen::shown() {
    if (rova->boat || !is_quiet()) return void(frames_ashore = 0);
    frames_ashore++;
    if (frames_ashore == 1) {
        scr_pathfind_end("duzazi");
        duzazi->follow = true;
    }
    if (frames_ashore != frames_until_stroll) return;
    const Spot to = spot();
    scr_pathfind_to_point("daroz", to.column, to.row, to.facing);
    if (dozes) daroz->sleepy = true;
}
