// A door that opens on confirm, or says why it doesn't. Walking against it for a moment counts as confirm, too.
#pragma once

#include "overworld/answers/readables.hpp"

struct obj_shut_door : Object<obj_shut_door, obj_readable_room1> {
    void step() override;

private:
    bool is_pushed() const;
    int pushed_for = 0;             // frames for which the player has pushed against it
    double last_x = 0, last_y = 0;  // the player's last place
};
