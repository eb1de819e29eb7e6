// A television in the woods. It shows the title, and the question after a defeat.
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

namespace glass {  // the area of its picture
inline constexpr double left = 80, top = 140, width = 480, height = 244, middle = left + width / 2;
}

struct obj_television : Object<obj_television> {
    double snow = 1;  // share of noise in the picture; falls to `least_snow`
    double least_snow = 0.03;
    double picture = 1;  // 1: full size, 0: shrunk to a dot
    int age = 0;
    FIELDS(snow, least_snow, picture)

    obj_television() { depth = layer::veil; }
    void change_channel();                        // covers the change to the next picture with noise
    void switch_off(std::function<void()> then);  // `then` may switch it on again
    void switch_on();

    void step() override;
    void draw() override;
    void draw_end() override;  // draws the noise and the glass over the picture

private:
    std::function<void()> after;
};
