/*
 * Drops boulders at random intervals and lets them hop down the screen. The dropper waits until
 * the board is idle and no interaction runs, but as a screen slides in sideways it first drops a
 * pair outside the view. Both ways end in drop(), which decides where a boulder falls and whether
 * it can hurt. Leaving the active state resets the dropper, so each activation begins anew.
 */
#include "board/enemies/boulder.hpp"

#include "board/camera.hpp"
#include "board/grey.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"
#include "sounds/board_places.hpp"

namespace {
constexpr double falls_between_hops = 60, gone_below = 400, weight = 0.7;
}

obj_board_boulder::obj_board_boulder() {
    sprite = spr_board_boulder;
    active = true;
}

void obj_board_boulder::create() {
    // The first hop comes 70 to 120 pixels below the start, so boulders dropped together don't hop
    // in step.
    hop_below = y + 10 + chance::whole(0, 50) + falls_between_hops;
    gravity = weight + chance::between(0, 0.1);
    spin_timer = chance::whole(0, 80);
}

void obj_board_boulder::step() {
    scr_depth_board(this);
    if (y > hop_below) {
        vspeed = -6 + chance::between(0, 2);
        hop_below = y + falls_between_hops;
        snd_play(snd_board_boulder, 0.5, 0.8);
    }
    if (y > gone_below || touching<obj_board_grayregion>(*this)) return destroy();
    // Not while the screen moves, or the boulders that start beyond the edge would be pulled into
    // view at once.
    if (board_idle()) x = std::clamp(x, board_tilex(1), board_tilex(10));
}

void obj_board_boulder::draw() {
    const bool mirrored = spin_timer++ / 8 % 2 == 1;
    draw::sprite(sprite, 0, scr_even(x) + (mirrored ? board::cell : 0), scr_even(y), {mirrored ? -2.0 : 2.0, 2, 0, colour::white, 1});
}

void obj_boulderDropper::step() {
    if (!active) timer = 0, has_begun = slides_in = false;
    if (active && !board_idle() && !std::exchange(slides_in, true)) drop_beyond_edge();
    if (!active || global::interact != 0 || !board_idle()) return;
    if (!std::exchange(has_begun, true)) {
        // One short of the rate, so the count below is reached in this same frame and a second
        // boulder falls with the first.
        timer = droprate - 1;
        drop(290 + chance::whole(0, 60), -chance::whole(0, 60));
    }
    if (++timer < droprate) return;
    drop(180 + chance::whole(0, 320), -chance::whole(0, 40));
    // A head start of 0 to 15 at a rate of 40 leaves 25 to 40 frames until the next one.
    timer = chance::whole(0, dropratefluctuation);
}

// Drops two boulders beyond the edge, so that they are falling already when the screen slides in.
void obj_boulderDropper::drop_beyond_edge() {
    const Shift side = the<obj_board_camera>()->shift;
    if (side != Shift::left && side != Shift::right) return;
    const double middle = side == Shift::left ? -80 : 720;
    for (const double aside : {-40, 40}) {
        const bool is_farther = (aside < 0) == (side == Shift::left);
        drop(middle + aside + chance::whole(-20, 20), (is_farther ? 20 : 0) + chance::whole(0, 60));
    }
}

// Once Daroz can lift things in the desert, the party has been here before: now the boulders fall around her, the umbrella, and don't hurt.
void obj_boulderDropper::drop(double at_x, double at_y) {
    const bool comes_back = board::number() == 1 && global::flag[flag_daroz_can_lift] == 1;
    const Ref<obj_mainchara_board> umbrella = comes_back ? board_piece("daroz") : Ref<obj_mainchara_board>();
    make<obj_board_boulder>(umbrella ? umbrella->x + chance::whole(-40, 40) : at_x, at_y)->active_hitbox = !comes_back;
}
