// Daroz carries Duzazi for a scene, whatever the player does meanwhile. She puts him down on the next screen.
#pragma once

#include "board/screen_event.hpp"
#include "board/tools/grab.hpp"

Ref<obj_board_grabobject> carry_duzazi(const obj_board_event&);

// Duzazi, carried as an umbrella. Things that fall onto him hurt, but never take his last health.
struct UmbrellaHurts {
    static constexpr int safe_frames = 20;  // frames; meanwhile nothing else hurts
    int frames_left = 0;
    void step(const Ref<obj_board_grabobject>& held);  // makes him blink
    void hurt(const obj_board_event&);
};
