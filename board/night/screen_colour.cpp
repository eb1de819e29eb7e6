/*
 * Eases the room's light to a screen's colour once per visit, after the dark at the room's start.
 * step() does so by itself when the screen becomes active, and shine_now() does it at once.
 */
#include "board/night/screen_colour.hpp"

#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/night/night_room.hpp"

namespace {
constexpr int frames_dark = 30, frames_to_ease = 16, frames_when_forced = 8;
}

void obj_board_screenColorChanger::step() {
    // Stops at 31, one past the dark. Leaving the screen clears has_shone, so the next visit
    // shines again.
    roomstart = std::min(roomstart + 1, frames_dark + 1);
    if (!active || roomstart <= frames_dark) return void(has_shone = false);
    const Ref<obj_board_camera> camera = the<obj_board_camera>();
    if (camera && camera->shift == Shift::warp) return;                                  // the transition of a warp changes the light itself
    // The visit counts as shone even if a transition is running, so no second easing follows when
    // that ends.
    if (std::exchange(has_shone, true) || exists<obj_board_squaretransition>()) return;  // an arrival changes the light itself
    the<obj_gameshow_swordroute>()->ease_glow(colour, frames_to_ease);
}

void obj_board_screenColorChanger::shine_now() {
    active = has_shone = true;
    // Skips the rest of the dark, so that step() doesn't clear has_shone again.
    roomstart = frames_dark + 1;
    the<obj_gameshow_swordroute>()->ease_glow(colour, frames_when_forced);
}

Ref<obj_board_screenColorChanger> colour_of_this_screen() {
    // The first one on the screen, or an empty reference if there is none.
    for (obj_board_screenColorChanger& it : each<obj_board_screenColorChanger>())
        if (scr_board_onscreen(it)) return it;
    return {};
}
