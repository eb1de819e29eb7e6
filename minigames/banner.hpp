// A short text that springs open at the centre of the screen. After a moment it flies off upwards, letter by letter.
//
//     make<obj_minigame_banner>()->mystring = stringsetloc("ROUND CLEAR!", "shootout_clear");
#pragma once

#include <string>

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_minigame_banner : Object<obj_minigame_banner> {
    std::string mystring;
    int haste = 1;  // 2: it flies off after half the time
    FIELDS(mystring, haste)

    obj_minigame_banner() { depth = layer::before_texts; }
    void draw() override;

private:
    int timer = 0;
    double scale = 0, hspace = 0, yyy = 0;
};
