// A strip on which a text scrolls to the left, again and again.
#pragma once

#include "core/language.hpp"
#include "engine/object.hpp"

struct obj_dw_ch3_teevie_marquee : Object<obj_dw_ch3_teevie_marquee> {
    Text words;
    double strip = 80;  // its width in pixels
    double xpos = 0;    // how far the text has scrolled
    FIELDS(strip, xpos)

    void draw() override;
};
