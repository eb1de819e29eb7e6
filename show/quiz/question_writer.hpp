// Types the question. The quiz draws it, so that it is in front of its box.
#pragma once

#include "text/writer.hpp"

struct obj_writer_quiz : Object<obj_writer_quiz, obj_writer> {
    void draw() override {}
    void draw_text() { obj_writer::draw(); }
};
