// Texts in battle, in the panel at the bottom. Several heroes can speak at once, with a line each.
#pragma once

#include "engine/object.hpp"

struct obj_writer;
struct obj_face;

// The state that an object needs to show texts in a battle.
struct Speaks {
    double xx = 0, yy = 0;  // the view's corner
    Ref<obj_writer> battlewriter;
    Ref<obj_face> myface;
};

// Base class of commentators that are visible in the battle. The text has no portrait while one speaks.
struct obj_commentator : Object<obj_commentator> {
    virtual bool speaks() const { return false; }
};

Ref<obj_writer> scr_battletext(Speaks&);
Ref<obj_writer> scr_battletext_default(Speaks&);  // the narrator

// For heroes who act together: writes global::msg[0] into this line, counted from 0. The message has no end code: all
// lines stay until scr_terminate_writer closes them.
void scr_simultext(Speaks&, int line);
bool scr_terminate_writer();  // call it in every step; true once all are typed and confirmed, or none is left
