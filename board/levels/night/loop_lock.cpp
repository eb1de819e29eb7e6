// Screens that lead back to each other until they have been passed in the right order. room_board_tests has them.
#include <fmt/format.h>

#include "board/loops.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "fonts.hpp"
#include "pictures/shapes.hpp"
#include "sounds/answers.hpp"
#include "sounds/board_places.hpp"
#include "text/captions.hpp"

namespace {
constexpr Shift right_way[] = {Shift::right, Shift::up, Shift::left, Shift::up, Shift::right, Shift::down};
}

obj_board_specialwarp::obj_board_specialwarp() {
    mask = shape_cell;
    xscale = yscale = 1;
    visible = false;
}

struct obj_board_swordroute_loop_counter : Object<obj_board_swordroute_loop_counter, obj_board_parent> {
    // What con becomes after the sixth right exit. It goes from 5 to 6 and at once to 8, so it
    // never rests on 6 or 7.
    static constexpr int solved = 8;
    int con = 0;  // exits passed in order
    FIELDS(con)

    obj_board_swordroute_loop_counter() { depth = layer::letters; }

    void screen_shown() override {
        Parent::screen_shown();
        is_known = is_known || active;
    }
    void step() override {
        // The exchange must come first: it clears the mark even while the counter is unknown, so
        // exits passed before its screen was seen aren't counted later.
        for (obj_board_specialwarp& loop : each<obj_board_specialwarp>())
            if (std::exchange(loop.was_passed, false) && is_known) count(static_cast<Shift>(loop.shift));
        // Runs after the counting, so an exit opens in the same step in which con leaves 0, and
        // shuts again after a mistake.
        for (obj_board_specialwarp& loop : each<obj_board_specialwarp>()) loop.is_shut = con == 0 && loop.extflag == "loop_exit";
    }
    void draw() override {
        if (!is_known) return;
        const draw::Keep keep;
        draw::state().font = fnt_small;
        draw::state().colour = colour::yellow;
        draw_text_outline(camerax() + 4, cameray() + 4, fmt::format("con:{}", con));
    }

private:
    bool is_known = false;  // its screen has been seen

    // A wrong exit only resets con and doesn't count as a new first one: after right, right con is
    // 0, and right must be passed again. The check for `solved` also keeps con from indexing past
    // the six ways.
    void count(Shift way) {
        if (con == solved) return;
        if (way != right_way[con]) {
            con = 0;
            snd_play(snd_wrong, 1, 0.8);
            return;
        }
        con++;
        // The pitch rises from 1 + 1/24 to 1 + 6/24 = 1.25.
        snd_play(snd_board_chime, 1, 1 + con / 24.0);
        if (con < static_cast<int>(std::size(right_way))) return;
        destroy_all<obj_board_specialwarp>();
        con = solved;
    }
};
