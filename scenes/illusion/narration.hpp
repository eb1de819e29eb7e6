// Shared by the rooms of the illusion. Duzazi narrates while pictures change, and each step waits until he has finished.
#pragma once

#include "core/sequence.hpp"
#include "text/talk.hpp"
#include "text/writer.hpp"

// Shows Duzazi's text without a box and a portrait. `y` is relative to the view.
Ref<obj_writer> narrate(const Talk&, double y);
Ref<obj_writer> begin_to_tell(double y);  // shows the messages that are already set

struct obj_glimmer;  // a light that the player can steer meanwhile

struct obj_illusion : Object<obj_illusion> {
    Con con = -1;  // number of the running step, or one less during the pause before it; 999: over
    FIELDS(con)

protected:
    Sequence pause(int frames, int next_step);    // waits `frames`, then sets `con` to `next_step`
    Sequence is_told(int frames, int next_step);  // also waits until Duzazi has finished
    static bool silence() { return !exists<obj_writer>(); }
};
