// Speech balloons in battles, for enemies and for heroes who answer. Those of the show are in show/bubbles.hpp.
#pragma once

#include <string>

#include "core/sequence.hpp"
#include "engine/engine.hpp"

struct obj_writer;

namespace balloon {
// Styles: no balloon, two balloons of a fixed size, and balloons as large as their text, with the tail on the right (`to_text`), below or on the left.
enum Style { bare, plain, long_one = 3, to_text = 10, to_text_above = 13, to_text_left = 14 };
// Balloons of a fixed width in pixels, which hang below the speaker.
constexpr double hangs_152 = 12, hangs_176 = 12.1, hangs_120 = 12.2, hangs_100 = 12.3, hangs_84 = 12.4;
}  // namespace balloon

struct obj_battleblcon : Object<obj_battleblcon> {
    int side = 1;  // side of the tail: 1 right, -1 left, 2 below
    bool auto_length = false;
    bool stays = false;    // keeps its place even if it hides a figure: elsewhere it would seem to be another speaker's
    double text_top = 12;  // pixels from the picture's top to its text
    Ref<obj_writer> writer;
    Box area{};
    FIELDS(side, auto_length)

    obj_battleblcon();
    void create() override;
    void step() override;
    void draw() override;

private:
    draw::Point aside;  // offset from its place, to keep faces and the soul visible
    double hidden = 0;  // square pixels of faces and of the box that it still hides
    void draw_tail(int rim) const;
};

// Shows the messages in a balloon. (x, y) is the tip of the tail for balloons that fit their text, else the upper left corner.
Ref<> scr_enemyblcon(double x, double y, double style);
Ref<> scr_heroblcon(std::string_view who);  // "daroz" or "da". Returns {} if the hero isn't in the battle

// For sequences: `co_await balloon_says("daroz", text)` waits until the player presses confirm or menu, or the text ends by itself.
namespace speech {
enum { enemy = 50, duzazi = 74, daroz = 75 };  // text styles of balloons
}
Sequence balloon_says(std::string_view hero, std::string text);
Sequence balloon_says(double x, double y, std::string text, int style_of_text = speech::enemy, double style = balloon::to_text);
Sequence balloon_heard();
