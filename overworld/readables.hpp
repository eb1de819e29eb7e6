// Things one can read or look at: an unseen area over furniture, a poster, a stain. What they say: overworld/says.hpp.
#pragma once

#include "overworld/interactable.hpp"

struct obj_readable_room1 : Object<obj_readable_room1, obj_interactable> {
    int read = 0;     // how often it has been read before
    bool selfdestruct = false;
    FIELDS(read, selfdestruct)

    obj_readable_room1();
    void addressed() override;
    void step() override;
    void alarm0() override { destroy(); }
};

// How often those with this tag have been read, all together: lockers that share their jokes.
int read_together(std::string_view tag);
