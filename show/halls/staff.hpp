// A member of the host's staff, with a sprite for each mood.
#pragma once

#include "engine/object.hpp"

struct obj_dw_teevie_employee : Object<obj_dw_teevie_employee> {
    enum Kind { vezuroror, zezeruv, vovazo };
    int kind = vezuroror;
    FIELDS(kind)

    void init(int new_kind);
    void unhappy();
    void shock();
    void joy();
    void pose(Sprite);  // without animation
};
