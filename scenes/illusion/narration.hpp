// What the rooms of the illusion share: Duzazi tells, pictures change, and each step waits until he has finished.
#pragma once

#include "core/sequence.hpp"
#include "text/talk.hpp"
#include "text/writer.hpp"

// His voice alone, without box and portrait. `y` is in the view.
Ref<obj_writer> narrate(const Talk&, double y);
Ref<obj_writer> begin_to_tell(double y);  // what stands in the message list

struct obj_glimmer;  // what there is to do meanwhile

struct obj_illusion : Object<obj_illusion> {
    Con con = -1;  // which step is played, or one less while it is waited for; 999 when all is over
    FIELDS(con)

protected:
    Sequence pause(int frames, int next_step);    // so long, then the next one begins
    Sequence is_told(int frames, int next_step);  // and not before he has finished
    static bool silence() { return !exists<obj_writer>(); }
};
