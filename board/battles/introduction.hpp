// The host introduces a fight on a board.
#pragma once

#include "core/sequence.hpp"
#include "engine/engine.hpp"

// Declares the object whose coroutine plays the introduction: step() advances the scene, and the
// two draw methods copy the screen and paint the copy.
class Talk;
struct obj_actor_darud;

struct obj_board_battleintroduction : Object<obj_board_battleintroduction> {
    // introduce() eases these four through pointers to members and brings them back to these
    // values before it ends.
    double tone_saturation = 1, tone_factor = 0;
    double staticalpha = 0, grayalpha = 0;
    Ref<obj_actor_darud> darud;
    FIELDS(tone_saturation, tone_factor, staticalpha, grayalpha)

    obj_board_battleintroduction();
    void step() override { scene.step(); }
    void draw() override;
    void draw_end() override;
    void clean_up() override;

private:
    Sequence introduce();
    Sequence talk();
    static void open_box(const Talk&);
    Sequence scene = introduce();
    draw::Surface frozen;  // the screen when the host came
    bool copies_now = false;
    double staticindex = 0;
};
