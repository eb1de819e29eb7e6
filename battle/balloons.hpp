// Speech balloons in battles: beside enemies and, when they talk back, the heroes. On the show: show/bubbles.hpp.
#pragma once

#include <string>

#include "core/sequence.hpp"
#include "engine/engine.hpp"

struct obj_writer;

namespace balloon {
// Pictures of their own, or one that is as large as its text: with its tail to the right, below it, or to the left.
enum Style { bare, plain, long_one = 3, to_text = 10, to_text_above = 13, to_text_left = 14 };
// So many pixels wide, and hanging below who speaks.
constexpr double hangs_152 = 12, hangs_176 = 12.1, hangs_120 = 12.2, hangs_100 = 12.3, hangs_84 = 12.4;
}  // namespace balloon

struct obj_battleblcon : Object<obj_battleblcon> {
    int side = 1;  // of its tail: 1 right, -1 left, 2 below
    bool auto_length = false;
    bool stays = false;    // where it is, whoever stands behind it: elsewhere it would seem to be another one's
    double text_top = 12;  // in a picture
    Ref<obj_writer> writer;
    Box lies{};  // what it covers
    FIELDS(side, auto_length)

    obj_battleblcon();
    void create() override;
    void step() override;
    void draw() override;

private:
    draw::Point aside;  // of its place, where it hides nothing that has to be seen
    double hidden = 0;  // of that: pixels
    void draw_tail(int rim) const;
};

// Says what stands in the messages. The place is that of its tail for balloons that fit their text, else the upper left corner.
Ref<> scr_enemyblcon(double x, double y, double style);
Ref<> scr_heroblcon(std::string_view who);

// For sequences: `co_await balloon_says("daroz", text)` waits until a key is pressed, or the text has gone by itself.
namespace speech {
enum { enemy = 50, duzazi = 74, daroz = 75 };  // text styles of balloons
}
Sequence balloon_says(std::string_view hero, std::string text);
Sequence balloon_says(double x, double y, std::string text, int style_of_text = speech::enemy, double style = balloon::to_text);
Sequence balloon_heard();
