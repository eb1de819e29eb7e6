/*
 * Runs the event of a space, from the touch of a piece until the turn goes on. meet() decides
 * whether the touch counts and starts run(), which waits for happens(), marks the space as done
 * and gives the phase back. A happens() can call spin() to wait for a wheel first. step() drives
 * this whole chain.
 */
#include "board/turns/space.hpp"

#include "board/layers.hpp"
#include "board/turns/piece.hpp"
#include "board/turns/turns.hpp"
#include "board/turns/wheel.hpp"
#include "pictures/board_turns.hpp"

struct obj_growtangle;

namespace {
constexpr int rests_for = 5;  // frames between the landing and the event
constexpr double darkest = 0.8;
}  // namespace

obj_boardtile::obj_boardtile() {
    sprite = spr_board_space;
    depth = layer::board_markers;
}

void obj_boardtile::draw() {
    draw_self();
    // Closes a tenth of the gap to 0.8 per frame: 0.08, 0.152 and so on. It drops to 0 at once
    // when the box is gone.
    bg = dims_board() && exists<obj_growtangle>() ? bg + (darkest - bg) / 10 : 0;
    if (bg <= 0) return;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = bg;
    draw::rectangle(0, 0, 640, 480);
}

obj_board_basicSpace::obj_board_basicSpace() { depth = layer::board_markers + 9; }

// Called after all steps: a landing takes the phase before the piece can end its turn.
void obj_boardtile::meet(obj_mainchara_board_OLD& piece) {
    // A piece touches the space for many frames. tilecon blocks a second start during the event,
    // tiledone after it.
    if (tiledone || tilecon != idle || !has_event()) return;
    if (type == landing && !piece.has_used_all_moves()) return;
    if (type == landing && claims_phase()) set_turn_phase(obj_gameshow_turns::space_decides);
    tilecon = triggered;
    event = run();
}

Sequence obj_boardtile::run() {
    co_await happens();
    tilecon = idle;
    tiledone = true;
    set_turn_phase(obj_gameshow_turns::piece_moves);
    if (vanishes()) destroy();
}

Sequence obj_boardtile::rest() {
    for (int timer = 0; timer < rests_for;) {
        if (the<obj_mainchara_board_OLD>()->movingnow == 0) timer++;
        if (timer < rests_for) co_await frames(1);
    }
}

Sequence obj_boardtile::spin(std::vector<std::string> labels, int slices) {
    co_await rest();
    const Ref<obj_board_quizwheel> wheel = make<obj_board_quizwheel>();
    wheel->set_labels(std::move(labels), slices);
    wheel->daddy = this;
    tilecon = spins;
    while (wheel) co_await frames(1);
    tilecon = acts;
}
