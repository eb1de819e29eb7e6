// The studio's loudspeaker. It comes down at the right, calls out a text letter by letter, shakes more and more, and flies off.
#pragma once

#include "core/letters.hpp"
#include "core/sequence.hpp"
#include "engine/object.hpp"

struct obj_npc_PAspeaker : Object<obj_npc_PAspeaker> {
    bool active = false;  // it is talking
    FIELDS(active)

    obj_npc_PAspeaker();
    void step() override;
    void draw() override;
    void hush();  // makes it stop and leave

private:
    const Letters words;
    bool leaves = false, shows_corners = false;
    Sequence act = call();
    Sequence call(), go();
    void debug_keys();
    void say_letter();
    void squeeze(double amount, int over);
    void draw_line() const;

    double offset_y = -120, band = 0, scrolled = 8;
    int typed = 0, said = 0, siner = 0, last_voice = -1;
    std::array<double, 4> bent{};  // offsets of its upper corners: x and y of the left, then of the right one
};
