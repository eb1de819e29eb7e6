// How a steered piece walks: pressed directions, walls and their corners, the screen's edges.
#include "board/camera.hpp"
#include "board/piece.hpp"
#include "board/props/block.hpp"
#include "board/tools/grab.hpp"
#include "board/warps.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/board.hpp"
#include "overworld/walking/player.hpp"
#include "sounds/board.hpp"

namespace {

constexpr double frames_a_picture = 8;  // of walking
constexpr int corner_slide = 4;         // pixels that a piece is moved to pass a corner

// `dx` and `dy` are a step from where the piece stands, not a place.
bool is_blocked(const Instance& piece, double dx, double dy) {
    // This yields a single solid. If it is one that doesn't block, another may stand behind it, so
    // all the others are then compared one by one.
    const Ref<obj_board_solid> wall = touching_at<obj_board_solid>(piece, piece.x + dx, piece.y + dy);
    const auto is_jello = [](const Instance& it) {  // the block was made on top of the piece, so the piece can walk out
        const auto* block = dynamic_cast<const obj_pushableblock_board*>(&it);
        return block && block->jello;
    };
    if (!wall || !is_jello(*wall)) return static_cast<bool>(wall);
    const Instance::Box at = piece.box_at(piece.x + dx, piece.y + dy);
    for (const obj_board_solid& other : each<obj_board_solid>()) {
        const Instance::Box box = other.box();
        // Boxes that share no more than an edge don't overlap, so a piece can stand flush against
        // a wall.
        if (box.left < at.right && box.right > at.left && box.top < at.bottom && box.bottom > at.top && !is_jello(other)) return true;
    }
    return false;
}

// One pixel nearer to 0 and not past it: 2.5 becomes 1.5, 0.5, then 0. The loops that shorten a
// blocked step rely on this to end.
double shorter(double step) { return step > 0 ? std::max(0.0, step - 1) : std::min(0.0, step + 1); }
bool moves(double step) { return step > 0 || step < 0; }

// Shortens the step until it fits, first along each axis, then along both together for a corner
// that is hit only diagonally. The piece itself is moved here just to pass a corner; the caller
// adds what is left in `px` and `py`. With a pace of 4 and a wall 2 pixels away, `px` goes 4, 3,
// 2.
void slide_along(Instance& piece, const BoardPresses& presses, double& px, double& py) {
    if (moves(px) && is_blocked(piece, px, 0)) {
        for (int g = corner_slide; g > 0; g--) {
            // A corner isn't passed against a held direction: with down held, the piece doesn't
            // slip up. If both ways are free, up wins.
            const bool up = !presses.press_d && !is_blocked(piece, px, -g), down = !up && !presses.press_u && !is_blocked(piece, px, g);
            if (!up && !down) continue;
            piece.y += up ? -g : g;
            // The piece has already been moved this way; the pressed step would come on top of it.
            py = 0;
            break;
        }
        while (moves(px) && is_blocked(piece, px, 0)) px = shorter(px);
    }
    // Works from the place that the part above may have changed.
    if (moves(py) && is_blocked(piece, 0, py)) {
        for (int g = corner_slide; g > 0; g--) {
            const bool left = !presses.press_r && !is_blocked(piece, -g, py), right = !left && !presses.press_l && !is_blocked(piece, g, py);
            if (!left && !right) continue;
            piece.x += left ? -g : g;
            px = 0;
            break;
        }
        while (moves(py) && is_blocked(piece, 0, py)) py = shorter(py);
    }
    while ((moves(px) || moves(py)) && is_blocked(piece, px, py)) px = shorter(px), py = shorter(py);
}

// True if the piece would touch something that can be addressed or lifted.
bool is_touched(const Instance& piece, double x, double y) {
    if (touching_at<obj_board_interactable_solid>(piece, x, y)) return true;
    const Instance::Box at = piece.box_at(x, y);
    for (const obj_board_parent& it : each<obj_board_parent>()) {
        // Things that can be lifted needn't be solid, so they are compared here by their place,
        // each taken as one whole cell.
        if (!it.active || !dynamic_cast<const BoardThrow*>(&it)) continue;
        if (it.x < at.right && it.x + board::cell > at.left && it.y < at.bottom && it.y + board::cell > at.top) return true;
    }
    return false;
}

// Pushes a piece around the end of a wall, or into an opening that it faces by half. In front of a thing that can be addressed or
// lifted it looks only half as far for an opening, so that the piece can still touch the thing.
void nudge_round_corner(Instance& piece, double step_x, double step_y) {
    constexpr int reach = 16, reach_at_things = 8, push_speed = 4;  // pixels
    const bool sideways = moves(step_x);
    // `forth` is 1 for a step ahead and 0 for none; `aside` is measured across the direction
    // walked.
    const auto is_free = [&](double forth, int aside) {
        return sideways ? !is_blocked(piece, forth * step_x, aside) : !is_blocked(piece, aside, forth * step_y);
    };
    const int most = is_touched(piece, piece.x + step_x, piece.y + step_y) ? reach_at_things : reach;
    // Goes outwards, so the nearest opening wins, and at equal distance the one above or to the
    // left.
    for (int aside = 1; aside <= most; aside++) {
        for (const int way : {-1, 1}) {
            // The place aside must be free as well as the step ahead from it. The piece moves by 4
            // pixels a frame at most: towards an opening 10 away it goes 4, then 4, and
            // `slide_along` manages the rest.
            if (!is_free(1, way * aside) || !is_free(0, way * aside)) continue;
            (sideways ? piece.y : piece.x) += way * std::min(aside, push_speed);
            return;
        }
    }
}

}  // namespace

// Takes a place on the board and turns it into the step that `is_blocked` expects.
bool obj_mainchara_board::can_stand(double at_x, double at_y) const { return !is_blocked(*this, at_x - x, at_y - y); }
Instance::Box obj_mainchara_board::ground() const {
    const auto [left, top] = board::corner();
    // The limits are for the piece's upper left corner, so one cell is taken off at the right and
    // at the bottom.
    return {left, top, left + board::width - board::cell, top + board::height - board::cell};
}

void obj_mainchara_board::take_presses() {
    // Must be read before the presses are cleared: it tells whether the last frame had a
    // direction, which decides how the piece turns in `walk_on_board`.
    nopress = !any_direction();
    if (controlled) clear_presses();
    play_recording();
    const Ref<obj_board_camera> camera = the<obj_board_camera>();
    // Once the camera moves, the rest of a recording is dropped. The cast resets just the
    // recording's own fields and leaves the piece as it is.
    if (camera && camera->con != obj_board_camera::idle && boardrecordcon != unrecorded) static_cast<BoardRecording&>(*this) = {};
    // Control returns when all directions are released, so that a key held through a scene doesn't
    // make the piece walk off.
    if (abouttoregaincontrol && !down_h() && !up_h() && !left_h() && !right_h() && swordbuffer <= 0) {
        controlled = true;
        abouttoregaincontrol = false;
    }
    // The presses of a recording stand, and what the player holds is ignored until it ends.
    if (boardrecordcon == plays) return;
    clear_presses();
    if (!controlled) return;
    // Left and right together cancel out, as do up and down.
    press_l = left_h() && !right_h(), press_r = right_h() && !left_h();
    press_u = up_h() && !down_h(), press_d = down_h() && !up_h();
    press_1 = button1_p(), press_2 = button2_p();
}

// Reads up to the "0" that begins the next frame. The first letter is read twice, and the last one never: the strings in scenes rely on both.
void obj_mainchara_board::play_recording() {
    // A talk pauses the recording at the same letter.
    if (boardrecordcon != plays || global::interact != 0) return;
    clear_presses();
    if (boardrecordcount >= boardrecordstring.size()) {
        static_cast<BoardRecording&>(*this) = {};
        return;
    }
    while (boardrecordcount < boardrecordstring.size()) {
        // "R0R0" gives two frames to the right: the first reads R, R and 0, the second reads R and
        // comes to the end. A "0" at the very beginning therefore makes two empty frames.
        const char letter = boardrecordstring[boardrecordcount > 0 ? boardrecordcount - 1 : 0];
        boardrecordcount++;
        if (letter == '0') return;
        // The letters of one frame add up, so "RU" walks diagonally.
        press_l |= letter == 'L', press_r |= letter == 'R', press_u |= letter == 'U', press_d |= letter == 'D';
        press_1 |= letter == '1', press_2 |= letter == '2';
    }
}

void obj_mainchara_board::walk() {
    const bool is_free = (global::interact == 0 || interactoverride) && canfreemove && myhealth > 0;
    // Running away from Daroz goes on even where the piece is otherwise held.
    if (!is_free && !runawayfromdaroz) return;
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    walk_on_board(*this, *this, !nopress, wspeed, scr_debug() && player && player->noclip);
    // Tells `animate_walk` that a change of place is this piece's own walking. If walking was not
    // possible and no direction was pressed, being moved doesn't swing the legs.
    nopress = false;
}

void walk_on_board(obj_board_parent& piece, const BoardPresses& presses, bool pressed_before, double pace, bool through_walls) {
    const double wanted_x = presses.press_l ? -pace : presses.press_r ? pace : 0, wanted_y = presses.press_u ? -pace : presses.press_d ? pace : 0;
    const int pressed = presses.press_u   ? facing::up  // of several pressed directions, the first in this order counts
                        : presses.press_d ? facing::down
                        : presses.press_l ? facing::left
                        : presses.press_r ? facing::right
                                          : facing::keep;
    if (pressed != facing::keep) {
        // In the order of `facing`, so that it can be indexed with it.
        const bool held[] = {presses.press_d, presses.press_r, presses.press_u, presses.press_l};
        const int back = (piece.facing + 2) % 4;
        // While the direction faced is held, a second one doesn't turn the piece: walking right
        // and then adding up still faces right. When right is let go, the piece turns to the
        // opposite direction if that is held, otherwise to the one pressed.
        if (!pressed_before) piece.facing = pressed;
        else if (!held[piece.facing]) piece.facing = held[back] ? back : pressed;
    }

    double px = wanted_x, py = wanted_y;
    if (!through_walls) slide_along(piece, presses, px, py);
    // Needs the wanted step as well as the one that is left: it is for a piece that pushes in a
    // single direction and got nowhere. With two directions held, the piece finds its own way
    // along the wall.
    if (!through_walls && moves(wanted_x) != moves(wanted_y) && !moves(px) && !moves(py)) nudge_round_corner(piece, wanted_x, wanted_y);
    piece.x += px;
    piece.y += py;
}

void obj_mainchara_board::animate_walk() {
    // Other actions set `fun` to keep the sprite they have chosen.
    if (fun != 0 || is_moving) return;
    const bool walked = (std::abs(x - nowx) > 0 || std::abs(y - nowy) > 0) && !nopress;
    // Bridges short stops. After the last step the legs move for three more frames, while the
    // count is above 3, and in the eighth it reaches 0 and the standing picture returns.
    if (walked) walkbuffer = 6;
    sprite = grab ? carry_sprite(facing) : walk_sprite(facing);
    // Other pieces that aren't steered get the right sprite above, but their picture isn't
    // advanced here.
    if (name != "rova" && !controlled && boardrecordcon != plays) return;
    if (walkbuffer > 3) frame += 1 / frames_a_picture;
    if (walkbuffer <= 0) frame = 0;
    walkbuffer -= 0.75;
}

void obj_mainchara_board::leave_by_edge() {
    const Ref<obj_board_camera> camera = the<obj_board_camera>();
    // Boards with Rova's piece need a camera, which is used here without a test.
    if (!canfreemove || myhealth <= 0 || boat || freeroam || name != "rova" || !camera->is_idle() || cantleave || nocamtransition) return;
    if (scr_debug() && boardrecordcon != unrecorded) return;  // a scroll would end the recording
    const auto [left, top] = board::corner();
    const double right = left + board::width - board::cell, bottom = top + board::height - board::cell;
    const Ref<obj_board_warpentrance> stairs = touching<obj_board_warpentrance>(*this);  // walls beyond the edge don't matter then
    // On stairs, pressing towards the edge is enough within one pixel of it, because a wall there
    // may keep the piece from going beyond.
    const auto is_over = [&](double beyond, bool presses) { return beyond > 0 || (stairs && presses && beyond > -1); };
    const auto leave = [&](Shift to, double dx, double dy, int way) {
        // With a wall on the next screen the piece stays at the edge and is moved towards an
        // opening there.
        if (is_blocked(*this, dx, dy) && !stairs) return nudge_round_corner(*this, dx, dy);
        if (way != facing::keep) facing = way;
        // Holds the piece from this frame on, which also keeps `swing_sword` from starting.
        canfreemove = false;
        camera->shift = to;
    };
    // Each test puts the piece back on the edge before it leaves. If it is beyond two edges at
    // once, the later test decides the direction. Going down leaves `facing` as it is.
    if (is_over(x - right, press_r)) x = right, leave(Shift::right, board::cell, 0, facing::right);
    if (is_over(left - x, press_l)) x = left, leave(Shift::left, -board::cell, 0, facing::left);
    if (is_over(y - bottom, press_d)) y = bottom, leave(Shift::down, 0, board::cell, facing::keep);
    if (is_over(top - y, press_u)) y = top, leave(Shift::up, 0, -board::cell, facing::up);
    // Standing on stairs isn't enough: an edge must have been crossed or pressed against.
    if (camera->shift == Shift::none) return;
    if (stairs) {
        camera->warpx = stairs->warpx, camera->warpy = stairs->warpy;
        camera->playerX = stairs->playerX, camera->playerY = stairs->playerY;
        // Replaces the direction chosen above, so that the camera jumps to the stairs' target
        // instead of scrolling.
        camera->shift = Shift::warp;
        if (stairs->playStairsSound) snd_play(snd_board_stairs);
    }
}

void obj_mainchara_board::stay_on_screen() {
    const bool may_leave = freeroam || (global::flag[flag_pieces_walk_beyond] != 0 && !(controlled && cantleave));
    // While the camera moves, the piece has to be able to pass the edge.
    if (may_leave || the<obj_board_camera>()->con != obj_board_camera::idle) return;
    const auto [left, top] = board::corner();
    x = std::clamp(x, left, left + board::width - board::cell);
    y = std::clamp(y, top, top + board::height - board::cell);
    // Done once and after the clamp, so that the trail holds a place inside the screen.
    if (std::exchange(forget, false)) fill_trail(x, y, facing);
}

void obj_mainchara_board::notice_doorway() {
    if (!board_idle()) return;
    const auto [left, top] = board::corner();
    // Within one pixel of an edge counts as in the doorway, since the piece is held exactly at the
    // edge.
    atdoorway = x < left + 1 || x > left + board::width - board::cell - 1 || y < top + 1 || y > top + board::height - board::cell - 1;
    // Stays true when the piece comes back to an edge; for Rova `screen_left` clears it.
    if (!atdoorway) leftdoorway = true;
}
