// One of the host's people, and what he thinks of his work.
#pragma once

#include "engine/object.hpp"

struct obj_dw_teevie_employee : Object<obj_dw_teevie_employee> {
    enum Kind { vezuroror, zezeruv, vovazo };
    int kind = vezuroror;
    FIELDS(kind)

    void init(int whom);
    void unhappy();
    void shock();
    void joy();
    void pose(Sprite);  // and stand still
};
