// Areas that do nothing by themselves: others ask who stands in them, and know them by their tag.
#pragma once

#include "engine/object.hpp"

struct obj_trigger : Object<obj_trigger> {
    std::string extflag;
    FIELDS(extflag)

    obj_trigger();
};

struct obj_triggervolume : Object<obj_triggervolume> {
    double extflag = 0;
    FIELDS(extflag)

    obj_triggervolume();
};
