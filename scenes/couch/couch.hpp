// The couch on which it all begins. It has legs, and a mind to use them.
#pragma once

#include "engine/object.hpp"

struct obj_marker;
struct obj_solidblock;
struct obj_readable_room1;

struct obj_ch3_couch : Object<obj_ch3_couch> {
    bool walkaway = false;  // it may leave as soon as nobody looks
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
