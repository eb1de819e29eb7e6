// The couch on which the chapter begins. It has legs, and walks away later.
#pragma once

#include "engine/object.hpp"

struct obj_marker;
struct obj_solidblock;
struct obj_readable_room1;

struct obj_ch3_couch : Object<obj_ch3_couch> {
    bool walkaway = false;  // true: it can leave, once the player is far enough to the left
    bool finished_walking = false;
    Ref<obj_marker> couch_marker, sparkle;
    Ref<obj_readable_room1> couch_readable;
    Ref<obj_solidblock> couch_collider;
    FIELDS(walkaway, finished_walking)

    void create() override;
    void step() override;
    void show_sparkle();
    void hide_sparkle();
};
