// The long street: the giant has no rope here, and a whole city to walk through, three screens wide. No part of the story leads
// there; `./play room_street_test` does.
//
//   street.cpp   who comes when, and the view     display.cpp   health, money, "move it!"
//   giant.hpp    Daroz                            foes.hpp      who is against her; armed.hpp, roller.hpp: and what
//   props.cpp    houses, trees, cars              money.hpp     what they leave behind; wrecks.hpp: and what is seen of it
#pragma once

#include "engine/engine.hpp"

struct obj_zidoduduru_mansion;

struct obj_zidoduduru_controller : Object<obj_zidoduduru_controller> {
    int wave = 0, stage = 0;  // the screen that is fought for; what has come there so far
    bool opens = false;       // the way to the next one is free
    FIELDS(wave, stage, opens)

    void create() override;
    void room_end() override;  // there is no other end
    void step() override;
    void draw() override {}
    void draw_screen() override;  // display.cpp

private:
    static constexpr double screen = 640;
    static constexpr int patience = 900;  // frames

    int calm = 0;                                 // frames in which nobody was there, since the last ones came
    int dawdles = 0;                              // frames since the way is free
    int reinforcements = 1;                       // who helps the mansion next
    int cars[2]{};                                // frames since the last one in each lane
    double siner = 0, picture = 0;                // of "move it!"
    bool show_hitboxes = false, is_large = true;  // the window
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
