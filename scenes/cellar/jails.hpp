// The room with punishment cage B, into which the party is put if it confesses.
#pragma once

#include "engine/object.hpp"

struct obj_b3bs_jail2 : Object<obj_b3bs_jail2> {
    bool has_confessed = false;  // the party has confessed, and the guard is still talking
    FIELDS(has_confessed)

    void create() override;
    void step() override;
};
