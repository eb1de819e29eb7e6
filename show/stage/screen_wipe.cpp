/*
 * Wipes to black, requests the new room halfway and becomes persistent, so that it can finish
 * there.
 */
#include "show/stage/screen_wipe.hpp"

#include "gfx/clock_wipe.hpp"

void obj_ch3_screen_wipe::draw() {
    if (!start) return;
    const double half = transition_time / 2.0;
    timer++;
    // With 20 frames, each pause frame turns 11 back into 10.
    if (timer == std::lround(half) + 1 && transition_pause > 0) {
        transition_pause--;
        timer--;
    }
    const draw::Keep keep;
    if (timer <= transition_time) scr_quizwipe(static_cast<double>(timer) / transition_time, colour::black, false);
    if (!switch_room && timer >= half) {
        switch_room = persistent = true;
        world::go_to(target_room);
    }
    if (timer >= transition_time) destroy();
}
