// The long street: giant Daroz walks freely through a city that is three screens wide. No part of the story leads
// there; start it with `./play room_street_test`.
//
//   street.cpp   waves of enemies, the view       display.cpp   health, money, "move it!"
//   giant.hpp    Daroz                            foes.hpp      enemies; armed.hpp: armed buildings; roller.hpp: bombs
//   props.cpp    houses, trees, cars              money.hpp     what broken things leave behind; wrecks.hpp: the effects
#pragma once

#include "engine/engine.hpp"

struct obj_zidoduduru_mansion;

struct obj_zidoduduru_controller : Object<obj_zidoduduru_controller> {
    int wave = 0, stage = 0;   // index of the current screen; arrivals there so far
    bool way_is_free = false;  // the way to the next screen is free
    FIELDS(wave, stage, way_is_free)

    void create() override;
    void room_end() override;  // the game has no other end
    void step() override;
    void draw() override {}
    void draw_screen() override;  // display.cpp

private:
    static constexpr double screen = 640;
    static constexpr int patience = 900;  // frames

    int calm = 0;                                 // frames without enemies since the last arrival
    int dawdle_time = 0;                          // frames for which the way has been free
    int next_helpers = 1;                         // index of the mansion's next helpers
    int since_last_car[2]{};                      // frames since the last one in each lane
    double siner = 0, picture = 0;                // of "move it!"
    bool show_hitboxes = false, is_large = true;  // is_large: the window has twice the game's size
    Ref<obj_zidoduduru_mansion> mansion;

    double goal() const { return screen * (wave + 1); }
    void send_stage();
    void scroll();
    void send_cars();
    void reinforce();
    void keys();
    void draw_prompt();
    void draw_hitboxes() const;
};
