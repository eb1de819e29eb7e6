// A door that only opens, or only says why not, when it is asked. Whoever keeps walking against it has asked, too.
#pragma once

#include "overworld/answers/readables.hpp"

struct obj_shut_door : Object<obj_shut_door, obj_readable_room1> {
    void step() override;

private:
    bool is_pushed() const;
    int pushed_for = 0;             // frames, until the key is let go
    double last_x = 0, last_y = 0;  // the player's
};
