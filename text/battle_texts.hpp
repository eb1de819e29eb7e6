// What is said in battle. The panel at the bottom is the box; several heroes may speak at once, a line each.
#pragma once

#include "engine/object.hpp"

struct obj_writer;
struct obj_face;

// What an enemy needs to let somebody speak.
struct Speaks {
    double xx = 0, yy = 0;  // the view's corner
    Ref<obj_writer> battlewriter;
    Ref<obj_face> myface;
};

// Who comments on a battle and is to be seen himself: while he speaks, no portrait stands beside the text.
struct obj_commentator : Object<obj_commentator> {
    virtual bool speaks() const { return false; }
};

Ref<obj_writer> scr_battletext(Speaks&);
Ref<obj_writer> scr_battletext_default(Speaks&);  // the narrator

// One of several heroes who act together: what stands in global::msg[0] is written into that line, from 0 on. It has no end code: all of
// them stay until scr_terminate_writer closes them.
void scr_simultext(Speaks&, int line);
bool scr_terminate_writer();  // for every step: true once all are typed and confirmed, or none is left
