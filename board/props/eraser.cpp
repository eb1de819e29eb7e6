// An eraser that rubs out what it passes over: while `activedraw` is 1 it leaves dark marks behind it. Its creator has to move it.
#include "board/board_object.hpp"
#include "board/layers.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "pictures/board.hpp"
#include "pictures/board_tools.hpp"

struct obj_board_event_eraser : Object<obj_board_event_eraser, obj_board_parent> {
    int activedraw = 0;
    double boarddepth = layer::board_marks;  // depth of its marks
    Colour mycolor = hexcolor(0x0d0d0d);
    bool wavy = true;
    double wavyrate = 6;  // pixels per frame, at most
    int eraserate = 2;    // frames between two marks
    bool eraseall = false;
    FIELDS(activedraw, boarddepth, mycolor, wavy, wavyrate, eraserate, eraseall)

    obj_board_event_eraser() {
        depth = layer::before_texts + 1;
        sprite = spr_board_eraser;
    }

    void step() override {
        timer++;
        if (wavy) y += std::sin(timer / 2.0) * wavyrate;
        if (std::exchange(eraseall, false)) clear();
        x = scr_even(x), y = scr_even(y);
    }
    void end_step() override {
        if (activedraw == 0 || ++since_mark < eraserate) return;
        since_mark = 0;
        marks.push_back(scr_board_marker(x + 6, y, spr_board_erasermarker, 0, boarddepth));
        marks.back()->colour = mycolor;
    }
    void destroyed() override { clear(); }

private:
    void clear() {
        for (const Ref<obj_board_marker>& mark : marks)
            if (mark) mark->destroy();
        marks.clear();
    }
    std::vector<Ref<obj_board_marker>> marks;
    int timer = 0, since_mark = 0;
};
