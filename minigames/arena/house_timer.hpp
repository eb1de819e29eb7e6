// The time limit of "DESTROY HOUSES!": six seconds. After that, each house that still stands is a miss, up to three.
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"

struct obj_zidoduduru_house_timer : Object<obj_zidoduduru_house_timer> {
    int timer = 0;  // frames
    FIELDS(timer)

    void end_step() override;
    void time_is_out() { act = count_what_stands(); }

private:
    Sequence act;
    Sequence count_what_stands();
};
