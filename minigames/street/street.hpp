// The long street: the giant has no rope here, and a whole city to walk through, three screens wide. No part of the story leads
// there; `./play room_street_test` does.
//
//   street.cpp   who comes when, and the view     display.cpp   health, money, "move it!"
//   giant.hpp    Daroz                            foes.hpp      who is against her; armed.hpp: and what
//   props.cpp    houses, trees, cars              money.hpp     what they leave behind
#pragma once

#include "engine/engine.hpp"

struct obj_zidoduduru_mansion;

struct obj_zidoduduru_controller : Object<obj_zidoduduru_controller> {
    int wave = 0, stage = 0;  // the screen that is fought for; what has come there so far
    bool opens = false;       // the way to the next one is free
    FIELDS(wave, stage, opens)

    void create() override;
    void step() override;
    void draw() override {}
    void draw_screen() override;  // display.cpp

private:
    int timer = 0, dawdles = 0, reinforcements = 1;
    int cars[2]{};  // frames since the last one in each lane
    Ref<obj_zidoduduru_mansion> mansion;

    void send_stage();
    void scroll();
    void send_cars();
    void reinforce();
};
