// Two iron doors in a hill, and beside them a lock under a lid.
#pragma once

#include "engine/object.hpp"

struct obj_town_shelter_event : Object<obj_town_shelter_event> {
    obj_town_shelter_event();
    void create() override;
    void step() override;
    void room_end() override;
    void draw() override;
    void drop_lid();
    void show_eyes();  // in the door's slit

    bool is_bare = false;  // the lid has come off
    FIELDS(is_bare)

private:
    double lid_y = 1128, lid_angle = 0;
    Sound drone_stream, drone;
};
