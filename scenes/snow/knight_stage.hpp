// Shared by the scenes with the knight. In their order: ceremony.cpp, stolen_prize.cpp, struck_down.cpp (only after a victory), errand.cpp.
// knight.cpp runs them, alone.cpp comes after them.
#pragma once

#include "cutscene/story_scene.hpp"
#include "enemies/deveda/figure.hpp"
#include "gfx/markers.hpp"
#include "scenes/snow/prize_capsule.hpp"

struct KnightStage {
    using Knight = obj_ch3_PTB02_hollowknave;

    Ref<Knight> knight;
    Ref<obj_ch3_PTB02_rovire> capsule;
    Ref<obj_marker> black, white;  // covers
    Ref<obj_marker> streak;        // of a blade, on black

    void c_ceremony(Cast&) const;                        // the host gives the party the prize, and is struck down
    void c_knight_reaches_for_prize(const Cast&) const;  // the knight turns round, and reaches for the prize
    void c_roar() const;                                 // the knight cries out
    void c_take_places(const Cast&) const;               // the party's places for the battle
    void c_ready_for_battle(const Cast&) const;          // the party's poses at these places
    void c_struck_down(const Cast&) const;               // the heroes fall, one after the other
    void c_errand(Cast&) const;                          // the knight reaches for Rovire, and takes Officer Vazore with it

    // --- Helpers -------------------------------------------------------------------------------------------------------
    static constexpr double shore_x = 2655;  // x at which the knight hovers in battle
    static constexpr int frames_to_darken = 120;
    void c_darken_snow(int frames_ago = 0) const;  // behind the figures; after `frames_to_darken`, the darkness only pulses
    void c_knight(Sprite, double frame = 0, double speed = 0) const;
    void c_slide_knight(double x, int frames, double curve = ease::back, ease::Way = ease::inout) const;
    void c_black_out(double streak_x, double streak_y, int frames) const;  // hides a blow

private:
    // ceremony.cpp
    void c_prize_comes_down() const;
    void c_host_is_struck(const Cast&) const;

    // struck_down.cpp
    void c_knight_falters(const Cast&) const;
    void c_clash(const Cast&) const;
    void c_two_fall(const Cast&) const;
    void c_rova_falls(const Cast&) const;
};
