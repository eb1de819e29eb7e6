// Base class of rooms with a console (board/console.hpp). The derived type is the puzzle on the room's television.
#pragma once

#include "board/console.hpp"
#include "board/tools/grab.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"

struct obj_console_room : Object<obj_console_room> {
    obj_console_room() { depth = layer::before_the_glass; }

    // Keeps the board's objects active, because there is no board's camera to do it.
    void begin_step() override {
        for (obj_board_parent& it : each<obj_board_parent>()) it.active = true;
    }
    void draw() override {
        if (!consoles_are_dead()) return;
        const Box it = glass();
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::rectangle(it.left, it.top, it.right, it.bottom);
    }

protected:
    virtual Box glass() const {
        const obj_b3bs_console& it = *the<obj_b3bs_console>();
        return {it.gscreenx, it.gscreeny, it.gscreenx + it.gscreenw - 1, it.gscreeny + it.gscreenh - 1};
    }

    // For puzzles that restart: pieces put down what they carry, right where they are.
    static void put_down_what_is_carried() {
        for (obj_board_grabobject& held : each<obj_board_grabobject>()) {
            const Ref<obj_board_parent> thing = held.grabbedid;
            const double at_x = board::round_to_cell(held.x), at_y = board::round_to_cell(held.y);
            held.put_back();
            if (thing) thing->x = at_x, thing->y = at_y;
        }
    }
};
