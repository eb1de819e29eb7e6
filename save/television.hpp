// A television that somebody left on in the woods. The screens before and after a game are what it shows.
#pragma once

#include "core/layers.hpp"
#include "engine/engine.hpp"

namespace glass {  // where its picture is
inline constexpr double left = 80, top = 140, width = 480, height = 244, middle = left + width / 2;
}

struct obj_television : Object<obj_television> {
    double snow = 1;  // how much of the picture is noise; it calms down to `rest`
    double rest = 0.03;
    double picture = 1;  // 1 it is there, 0 it has shrunk to a dot
    int age = 0;
    FIELDS(snow, rest, picture)

    obj_television() { depth = layer::veil; }
    void change_channel();                        // a crackle, then the next picture
    void switch_off(std::function<void()> then);  // `then` may switch it on again
    void switch_on();

    void step() override;
    void draw() override;
    void draw_end() override;  // what lies over the picture

private:
    std::function<void()> after;
};
