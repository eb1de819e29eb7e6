// Lights and decorations of the stage.
#pragma once

#include "engine/object.hpp"

// A pool of light at a musician's feet.
struct obj_rhythmgame_spotlight_solo : Object<obj_rhythmgame_spotlight_solo> {
    enum { dark, lit, sways };
    int con = dark;
    double siner = 0;
    FIELDS(con, siner)

    void step() override;
    void draw() override;
};

struct obj_rhythmgame_effects : Object<obj_rhythmgame_effects> {
    enum { stage_is_down, stage_is_up, they_play };
    int con = stage_is_down;
    std::array<Ref<obj_rhythmgame_spotlight_solo>, 3> spotlight_solo;  // Daroz, Rova, Duzazi
    FIELDS(con)

    void create() override;
    void draw() override;
    void clean_up() override;
    void spotlight_active(int who, int con) { spotlight_solo[static_cast<std::size_t>(who)]->con = con; }
};
