// What the rooms of the illusion share: Duzazi tells, pictures change, and each step waits until he has finished.
#pragma once

#include "text/talk.hpp"
#include "text/writer.hpp"

// His voice alone, without box and portrait. `y` is in the view.
Ref<obj_writer> narrate(const Talk&, double y);
Ref<obj_writer> begin_to_tell(double y);  // what stands in the message list

struct obj_illusion : Object<obj_illusion> {
    Con con = -1;  // its step; 999 when it is over
    FIELDS(con)

    void alarm0() override { con += 1; }

protected:
    void next(double step, int frames) {  // begins after so many frames
        con = step - 1;
        alarm[0] = frames;
    }
    static bool silence() { return !exists<obj_writer>(); }
};
