// A word that bounces in across the screen, stands for a moment and flies off, letter by letter.
//
//     make<obj_minigame_banner>()->mystring = stringsetloc("ROUND CLEAR!", "shootout_clear");
#pragma once

#include <string>

#include "core/layers.hpp"
#include "engine/object.hpp"

struct obj_minigame_banner : Object<obj_minigame_banner> {
    std::string mystring;
    int haste = 1;  // speed factor
    FIELDS(mystring, haste)

    obj_minigame_banner() { depth = layer::before_texts; }
    void draw() override;

private:
    int timer = 0;
    double scale = 0, hspace = 0, yyy = 0;
};
