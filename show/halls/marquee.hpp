// A strip on which one line runs from right to left, for ever.
#pragma once

#include "core/language.hpp"
#include "engine/object.hpp"

struct obj_dw_ch3_teevie_marquee : Object<obj_dw_ch3_teevie_marquee> {
    Text words;
    double strip = 80;  // its width in pixels
    double xpos = 0;    // how far they have run
    FIELDS(strip, xpos)

    void draw() override;
};
