// The castle's cafe, and what is heard there after a talk.
#pragma once

#include "core/instances.hpp"

struct obj_npc_castle_cafe : Object<obj_npc_castle_cafe> {
    int tm_con = 0, t_con = 0;  // 1: the manager's whip, or a cat, is heard as soon as nobody speaks
    FIELDS(tm_con, t_con)

    void create() override;
    void step() override;
};
