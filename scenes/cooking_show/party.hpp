// This chapter's recruits come to the buffet and dance behind the counter.
#pragma once

#include "engine/engine.hpp"

struct obj_dw_teevie_party_people : Object<obj_dw_teevie_party_people> {
    enum Kind { vezuroror, zezeruv, vovazo };

    void dress(Kind);
    void dance();
    void stop();
    void be_shocked();
    void step() override;

private:
    Kind kind = vezuroror;
    Sprite dances;
    double pace = 0;  // pictures per frame
    bool is_dancing = false;
    int beat = 0;
    double rests_x = 0, rests_y = 0;
};

struct obj_dw_teevie_party_controller : Object<obj_dw_teevie_party_controller> {
    void create() override;
    void draw() override {}
};

// For scenes: tells all dancers what to do. Without recruits nothing happens.
void c_party(void (obj_dw_teevie_party_people::*does)());
