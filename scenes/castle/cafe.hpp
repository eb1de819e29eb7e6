// The castle's cafe, and the sounds that follow a talk.
#pragma once

#include "core/instances.hpp"

struct obj_npc_castle_cafe : Object<obj_npc_castle_cafe> {
    int tm_con = 0, t_con = 0;  // 1: plays the manager's whip, or the cat, once the talk is over
    FIELDS(tm_con, t_con)

    void create() override;
    void step() override;
};
