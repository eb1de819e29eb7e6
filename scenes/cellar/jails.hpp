// Punishment cage B. Whoever confesses stands in it.
#pragma once

#include "engine/object.hpp"

struct obj_b3bs_jail2 : Object<obj_b3bs_jail2> {
    bool has_confessed = false;  // the guard has heard it, and still talks
    FIELDS(has_confessed)

    void create() override;
    void step() override;
};
