// Things one can read or look at: an unseen area over furniture, a poster, a stain.
//
// Each place has its texts in a file of its own, beside its scenes:
//
//     static const Readings intro{room_x, [](obj_readable_room1& it) { look.set_messages(); }};
#pragma once

#include "overworld/interactable.hpp"

struct obj_readable_room1 : Object<obj_readable_room1, obj_interactable> {
    int read = 0;     // how often it has been read before
    int tempvar = 0;  // for texts that several share
    int skip = 0;     // 1: a scene takes over, no box opens
    bool selfdestruct = false;
    FIELDS(read, tempvar, skip, selfdestruct)

    obj_readable_room1();
    void addressed() override;
    void step() override;
    void alarm0() override { destroy(); }
};

struct Readings {
    Readings(Room, void (*choose)(obj_readable_room1&));  // fills the message list, or sets `skip`
};
