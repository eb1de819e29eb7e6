/*
 * Lets a recorded walk move Daroz across a screen after a random wait, with Duzazi lifted
 * beforehand.
 */
#include "board/levels/city/across.hpp"

#include "board/levels/walks.hpp"
#include "engine/chance.hpp"

void RunAcross::lift_duzazi() {
    runs = true;
    carried = carry_duzazi(*this);
}

void RunAcross::run(std::string_view way, int frames) {
    // The draw has to beat a growing count, so the fright is likelier to end with each round and
    // can't pass 14.
    int frightened = 0;
    while (chance::whole(0, 14) > frightened) frightened++;
    scr_play_daroz_recording(walk_of(fmt::format("still {} {} {}", frightened, way, frames)));
}

void RunAcross::left() { duzazi->follow = true; }

void RunAcross::party_stands_up() {
    if (active) scr_stop_daroz_recording();
}
