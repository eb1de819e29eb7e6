// How a piece walks by itself: to a place, to Rova, or in Rova's steps.
#include "board/camera.hpp"
#include "board/controller.hpp"
#include "board/moves.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"

namespace {

constexpr double way_speed = 4, near_rova = 24;
constexpr int frames_until_new_way = 9, frames_on_a_slant = 12;
constexpr int steps_behind = 10, steps_behind_walking = 20;  // Duzazi's distance to Rova

// On each axis one difference is positive when the boxes lie apart, and 0 wins when they overlap
// there: 0 to 32 against 40 to 72 gives 8. If they are apart on both axes, the result is the
// distance between the nearest corners.
double gap(const Instance& a, const Instance& b) {  // pixels between their boxes
    const Instance::Box one = a.box(), other = b.box();
    return std::hypot(std::max({0.0, other.left - one.right, one.left - other.right}), std::max({0.0, other.top - one.bottom, one.top - other.bottom}));
}

// Degrees run counterclockwise from the right. The limits lie 2 past the diagonals, so that each
// slant has a fixed side: 45 is right, 135 up, 225 left and 315 down.
int facing_of(double direction) {
    return direction <= 47 || direction > 317 ? facing::right : direction <= 137 ? facing::up : direction <= 227 ? facing::left : facing::down;
}

}  // namespace

void obj_mainchara_board::follow_way() {
    const Ref<obj_board_camera> camera = the<obj_board_camera>();
    if ((camera && camera->active) || !canfreemove || global::interact == player_is::held || runawayfromdaroz) {
        if (is_moving) Instance::stop_following(), is_moving_timer = 0;  // planned again from here when it can go on
        return;
    }
    if (is_moving) {
        // The timer counts from the last plan. A way to a fixed place is planned once, unless a
        // pause sets the timer back. Towards Rova, when `path_target_x` is negative, the reset
        // below makes the next frame plan again, as Rova may have moved.
        if (++is_moving_timer == 1) plan_way();
        frame = follows() ? frame + 0.125 : 0;
        const bool has_set_out = follows() && path_position > 0;  // before, `direction` is that of an earlier way
        const bool is_slanted = has_set_out && same(std::fmod(direction, 90), 45);
        if (path_target_x < 0 && is_moving_timer >= (is_slanted ? frames_on_a_slant : frames_until_new_way)) {
            is_moving_timer = 0;
            Instance::stop_following();
            const Ref<obj_mainchara_board> rova = board_piece("rova");
            if (rova && gap(*this, *rova) < near_rova && !graballpots && !chaseduzazi) is_moving = false;
        }
        if (has_set_out) facing = facing_of(direction);
        sprite = grab ? carry_sprite(facing) : walk_sprite(facing);
    }
    if (name == "duzazi" && follow && !controlled) walk_in_rovas_steps();
}

void obj_mainchara_board::plan_way() {
    const bool to_rova = path_target_x < 0;
    draw::Point target{path_target_x, path_target_y};
    if (to_rova) {
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        if (!rova) return;
        const auto middle = [](double at) { return (std::floor(at / board::cell) + 0.5) * board::cell; };
        target = {middle(rova->x), middle(rova->y + 18)};
    }
    Instance::stop_following();
    way = global::grid.way({x + 16, y + 16}, target, allow_diagonals);
    if (!way.points.empty()) return Instance::follow(way, way_speed, false, true);
    // Without a way to a fixed place the piece gives up. Towards Rova `is_moving` stays set, so
    // the timer runs out and another plan is tried.
    if (!to_rova) is_moving = false;
    if (scr_debug()) note("{} finds no way to {}, {}", name, target.x, target.y);
}

void obj_mainchara_board::path_end() {
    if (runawayfromdaroz) return;
    is_moving = false;
    is_moving_timer = 0;
    speed = frame = 0;
    // A negative value keeps the present side. The exchange uses the wish up, so that it doesn't
    // also turn the piece after its next walk.
    if (path_end_facing >= 0) facing = std::exchange(path_end_facing, -1);
    sprite = grab ? carry_sprite(facing) : walk_sprite(facing);
}

// The arrays hold Rova's places, newest first, and shift only in frames in which Rova has moved.
// `duzazi_target` rises with each shift, so from 10 it stays on the same entry and Duzazi waits
// until it reaches 20; then he walks. When Rova stands still it falls back to 10, and he closes up
// by those entries.
void obj_mainchara_board::walk_in_rovas_steps() {
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    if (!rova || rova->hitcon == knocked) return;
    if (std::abs(rova->x - remx[0]) + std::abs(rova->y - remy[0]) > 0) {
        std::shift_right(remx.begin(), remx.end(), 1), std::shift_right(remy.begin(), remy.end(), 1);
        std::shift_right(facingdir.begin(), facingdir.end(), 1);
        remx[0] = rova->x, remy[0] = rova->y, facingdir[0] = rova->facing;
        duzazi_target = std::min(duzazi_target + 1, steps_behind_walking);
    } else {
        duzazi_target = std::max(duzazi_target - 1, steps_behind);
    }
    const std::size_t step = static_cast<std::size_t>(duzazi_target);
    const bool steps_are_old = std::hypot(remx[step] - x, remy[step] - y) > board::cell;  // he has stood aside, and would leap there
    if (steps_are_old) scr_board_caterpillar_interpolate_duzazi(rova);
    const double was_x = x, was_y = y;
    // Pieces are kept on whole pixels: on a fraction, he would walk on the spot.
    x = std::round(remx[step]), y = std::round(remy[step]), facing = facingdir[step];
    frame = std::abs(x - was_x) + std::abs(y - was_y) > 0 ? frame + 0.125 : 0;
    if (fun == 0) sprite = walk_sprite(facing);
}
