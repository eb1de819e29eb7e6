// Things to read or to look at: an invisible area over furniture, a poster, a stain. For their words see overworld/answers/says.hpp.
#pragma once

#include "overworld/answers/interactable.hpp"

struct obj_readable_room1 : Object<obj_readable_room1, obj_interactable> {
    int read = 0;  // how often it has been read before
    bool selfdestruct = false;
    FIELDS(read, selfdestruct)

    obj_readable_room1();
    void addressed() override;
    void step() override;
    void alarm0() override { destroy(); }
};

// A sign, a vehicle, a statue: it has a picture and blocks the way.
struct obj_npc_sign : Object<obj_npc_sign, obj_interactablesolid> {
    int read = 0;
    int setdepth = 1;  // 0: its depth doesn't depend on its feet
    double depthbonus = 0;
    int doafter = 0, docon = 0;  // if `doafter` is 1, `docon` becomes 1 after a talk, for scenes that wait for it
    FIELDS(read, setdepth, depthbonus, doafter, docon)

    obj_npc_sign();
    void create() override;
    void begin_step() override;
    void addressed() override;
    void step() override;
};

// Returns how often all areas with this tag have been read together, for lockers that share their jokes.
int times_read(std::string_view tag);
