// A thing that Daroz can throw: a pot, a shell, a key. If it is breakable, it breaks where it lands.
#pragma once

#include "board/tools/grab.hpp"

struct obj_board_grabbleObject : Object<obj_board_grabbleObject, obj_board_parent>, BoardThrow {
    bool breakable = true;
    bool cangrab = true;
    int grabcount = 0;  // landings
    FIELDS(breakable, cangrab, grabcount)

    obj_board_grabbleObject();
    void create() override;
    void step() override;
    void landed() override;
    void destroyed() override;

private:
    Ref<obj_board_solid> mysolid;
};
