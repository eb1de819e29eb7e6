// The studio's loudspeaker: it drops in at the right, calls out to everybody, letter by letter, shakes with all its might, and flies off.
#pragma once

#include "core/letters.hpp"
#include "core/sequence.hpp"
#include "engine/object.hpp"

struct obj_npc_PAspeaker : Object<obj_npc_PAspeaker> {
    bool active = false;  // it calls
    FIELDS(active)

    obj_npc_PAspeaker();
    void step() override;
    void draw() override;
    void hush();  // somebody else has the word

private:
    const Letters words;
    bool leaves = false;
    Sequence act = call();
    Sequence call(), go();
    void say_letter();
    void squeeze(double amount, int over);
    void draw_line() const;

    double hangs = -120, band = 0, scrolled = 8;
    int typed = 0, siner = 0, last_voice = -1;
    std::array<double, 4> bent{};  // its upper corners: x and y of the left, then of the right one
};
