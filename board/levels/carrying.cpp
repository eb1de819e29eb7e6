/*
 * Puts Duzazi into Daroz's hands and keeps the short safe time after a hit, in which the carried
 * object blinks.
 */
#include "board/levels/carrying.hpp"

#include "board/health.hpp"
#include "core/sounds.hpp"
#include "sounds/board.hpp"

Ref<obj_board_grabobject> carry_duzazi(const obj_board_event& here) {
    const Ref<obj_board_grabobject> held = board_lift(here.daroz, here.duzazi);
    held->drawreticle = false;
    return held;
}

void UmbrellaHurts::step(const Ref<obj_board_grabobject>& held) {
    constexpr int blink = 4;  // frames for which he is hidden, then as many for which he is visible
    frames_left--;
    // After a hit, 19 to 17 frames left give 5, which is odd and hidden; 16 to 13 give 4 and are
    // visible. From 0 on he stays visible.
    if (held) held->visible = frames_left <= 0 || (frames_left + blink - 1) / blink % 2 == 0;
}

void UmbrellaHurts::hurt(const obj_board_event& here) {
    frames_left = safe_frames;
    snd_play(snd_board_hurt);
    if (here.duzazi->myhealth > 1) here.duzazi->myhealth--;
    flash_health_bar(*here.duzazi);
}
