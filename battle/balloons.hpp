// Speech balloons: beside enemies and, when they talk back, beside the heroes.
#pragma once

#include <string>

#include "engine/engine.hpp"

struct obj_writer;

namespace balloon {
// Pictures of their own, or one that is as large as its text: with its tail to the right, or to the left.
enum Style { bare, plain, long_one = 3, to_text = 10, to_text_left = 14 };
}  // namespace balloon

struct obj_battleblcon : Object<obj_battleblcon> {
    int side = 1;           // of its tail: 1 right, -1 left, 2 none
    bool auto_length = false;
    Ref<obj_writer> writer;
    FIELDS(side, auto_length)

    obj_battleblcon();
    void create() override;
    void step() override;
    void draw() override;
};

// Says what stands in the messages. The place is that of its tail for balloons that fit their text, else the upper left corner.
Ref<> scr_enemyblcon(double x, double y, double style);
Ref<> scr_heroblcon(std::string_view who);
