// Areas without an effect of their own. Scenes find them by their tag, and test what touches them.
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
