// Screens that lead back to each other, until one has passed them in the right order. It is tried in room_board_tests.
#include "board/loops.hpp"
#include "core/sounds.hpp"
#include "pictures/shapes.hpp"
#include "sounds/answers.hpp"
#include "sounds/board_places.hpp"

namespace {
constexpr Shift right_way[] = {Shift::right, Shift::up, Shift::left, Shift::up, Shift::right, Shift::down};
}

obj_board_specialwarp::obj_board_specialwarp() {
    mask = shape_cell;
    xscale = yscale = 1;
    visible = false;
}

struct obj_board_swordroute_loop_counter : Object<obj_board_swordroute_loop_counter, obj_board_parent> {
    int con = 0;  // exits passed in order
    FIELDS(con)

    obj_board_swordroute_loop_counter() { visible = false; }
    void step() override {
        for (obj_board_specialwarp& loop : each<obj_board_specialwarp>())
            if (std::exchange(loop.was_passed, false)) count(static_cast<Shift>(loop.shift));
    }

private:
    void count(Shift way) {
        if (way != right_way[con]) {
            con = 0;
            snd_play(snd_wrong, 1, 0.8);
            return;
        }
        con++;
        snd_play(snd_board_chime, 1, 1 + con / 24.0);
        if (con == static_cast<int>(std::size(right_way))) destroy_all<obj_board_specialwarp>(), destroy();
    }
};
