/*
 * Carries the party over water. addressed() or go_aboard() starts the `story` of boarding; when it
 * ends, `engaged` is true and step() steers the raft, passes it on to the next screen at an edge
 * and looks for a dock. A press before a dock starts the story of landing, which clears `engaged`
 * again. While that is set, end_step() puts the pieces where the raft is, so only the raft has to
 * be moved. By day the board's song is turned down for the ride, not stopped, so that it can be
 * turned up again ashore.
 */
#include "board/props/raft.hpp"

#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/moves.hpp"
#include "board/tools/camera_frame.hpp"
#include "board/tools/grab.hpp"
#include "board/warps.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "pictures/islands.hpp"
#include "pictures/shapes.hpp"
#include "sounds/carrying.hpp"
#include "sounds/moves.hpp"

namespace {

constexpr int drift = 2, pace = 4, jump_time = 10, next_jumps_after = 5, song_returns_in = 30;  // pixels per frame; frames
constexpr int ring_time = 24, ring_grows_in = 6;
constexpr double right_edge = 480, left_edge = 128, lower_edge = 288, upper_edge = 64;

}  // namespace

// --- The shore -----------------------------------------------------------------------------------------------------------------

obj_board_dock::obj_board_dock() {
    sprite = spr_board_dock;
    depth = layer::board_marks;
}
// Glows while the party is on the raft, because it can land here.
void obj_board_dock::draw() {
    draw_self_board(*this);
    // Starting from -40 delays the glow: the sine has to climb back to about zero first, in the
    // 39th frame of the ride. From there `shine` changes in steps between 0.1 and 0.6, with dark
    // pauses where it falls below zero.
    siner = obj_mainchara_board::party_rides() ? siner + 1 : -40;
    const double shine = (std::round(4 * std::sin(siner / 15)) / 4 + 0.2) / 2;
    if (shine <= 0) return;
    const draw::Keep keep;
    draw::state().solid = true;
    draw::sprite(sprite, 0, x, y, {2, 2, 0, rgb(255, 225, 103), shine});
}

obj_board_boatsolid::obj_board_boatsolid() {
    mask = shape_cell;
    xscale = yscale = 1;
    visible = false;
}

// --- Aboard and ashore -----------------------------------------------------------------------------------------------------------

obj_board_boat::obj_board_boat() {
    sprite = spr_board_raft;
    depth = layer::board_marks;
}
void obj_board_boat::clean_up() {
    if (oceansong) snd_free(oceansong);
    if (shoresong) snd_free(shoresong);
}

void obj_board_boat::leave_shore() {
    if (!shoresong) return;
    snd_free(std::exchange(shoresong, Sound()));
    mus_volume(global::currentsong[1], 1, song_returns_in);
}

// The last dock is remembered: if the piece touches none now, the one from before still counts.
// `buffer` has to be below zero, not just zero.
void obj_board_boat::addressed() {
    const Ref<obj_mainchara_board> piece = controlled_piece();
    if (piece)
        if (const Ref<obj_board_dock> here = touching<obj_board_dock>(*piece)) dock = here;
    if (engaged || is_closed || buffer >= 0 || !story.over() || !dock || global::interact != 0) return;
    if (touching<obj_board_solid>(*dock)) return;  // the party couldn't come ashore here again, past a statue on the dock
    go_aboard();
}

void obj_board_boat::go_aboard() {
    buffer = 5;
    facing = facing::down;
    for (obj_board_grabobject& held : each<obj_board_grabobject>()) held.put_back();  // Duzazi jumps from where Daroz stands
    for (const std::string_view who : {"duzazi", "daroz", "rova"}) scr_pathfind_end(who);
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
        piece.canfreemove = false;
        if (piece.stoolforme) piece.unstoole = true;
    }
    canfreemove = true;
    story = jump_aboard();
}

// `rova` must be set before the other two jump, because they copy its facing. The sound waits for
// the length of the jump, so it is heard as the piece comes down.
void obj_board_boat::jump(std::string_view who, double to_x, double to_y, double height, double pitch) {
    const Ref<obj_mainchara_board> piece = board_piece(who);
    if (!piece) return;
    if (who != "rova") piece->facing = rova->facing;
    piece->canfreemove = false;  // Duzazi may just have got up
    scr_jump_to_point_board(piece, to_x, to_y, height, jump_time);
    snd_play_delay(this, snd_grab, jump_time, 1, pitch);
}

// The jumps begin at frames 0, 5 and 10 and take 10 each, so `engaged` is set at frame 20, when
// all have landed. Set earlier, it would let end_step() pull the pieces out of their jumps.
Sequence obj_board_boat::jump_aboard() {
    hold_player(*this);
    if (const Ref<obj_mainchara_board> steers = controlled_piece()) steers->boat = true;
    leave_shore();
    const bool is_day = !scr_swordroom();  // at night no other song begins
    if (is_day) mus_volume(global::currentsong[1], 0, jump_time);
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.visible = true;
    rova = board_piece("rova");
    // One height for all three, from the first piece's distance: 96 pixels give 16, while 30 would
    // give 5 and are raised to 10.
    const double height = std::clamp(std::round(distance(rova->x, rova->y, x, y) / 6), 10.0, 32.0);
    jump("rova", x, y, height, 1);
    co_await frames(next_jumps_after);
    jump("daroz", x, y, height, 1.2);
    co_await frames(next_jumps_after);
    jump("duzazi", x, y, height, 1.4);
    if (oceansong) snd_free(oceansong);
    if (is_day) mus_loop(oceansong = snd_init("ch3_board2.ogg"));
    co_await frames(jump_time);
    rova = controlled_piece();
    engaged = true;
    free_player(*this);
}

// Needs a valid `dock`, which look_for_dock() has checked. The raft first stops one step short of
// it, against its own facing, and only then is `engaged` cleared, so that end_step() lets go of
// the pieces before they jump.
Sequence obj_board_boat::land() {
    const auto [dx, dy] = board::ahead(facing);
    const double to_x = dock->x - dx, to_y = dock->y - dy;
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.boat = false;
    // At 2 pixels a frame, 16 frames cover 32 pixels on each axis. The limit keeps the story from
    // hanging; what is left is made up at once below.
    for (int glides = 0; glides < 16 && !(same(x, to_x) && same(y, to_y)); glides++) {
        x = scr_approach(x, to_x, 2);
        y = scr_approach(y, to_y, 2);
        co_await frames(1);
    }
    x = to_x, y = to_y;
    engaged = false;
    if (oceansong) mus_volume(oceansong, 0, jump_time);
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
        piece.facing = facing;
        piece.visible = true;
    }
    jump("rova", dock->x, dock->y, 10, 1.4);
    co_await frames(next_jumps_after);
    jump("daroz", dock->x, dock->y - 1, 10, 1.2);
    co_await frames(next_jumps_after);
    jump("duzazi", dock->x, dock->y, 10, 1);
    // The board's song is turned up only if the ocean's song played, because only then was it
    // turned down. With a song of the shore it stays low until leave_shore().
    if (!song_ashore.empty()) mus_loop(shoresong = snd_init(song_ashore));
    else if (oceansong) mus_volume(global::currentsong[1], 1, song_returns_in);
    co_await frames(jump_time);
    free_player(*this);
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.canfreemove = true;
    if (const Ref<obj_mainchara_board> duzazi = board_piece("duzazi")) duzazi->follow = true;
    scr_board_caterpillar_interpolate_duzazi(this);
    resetpos = true;
    // The fade of 10 frames began 20 frames ago, so nothing audible is cut off here.
    if (oceansong) snd_free(std::exchange(oceansong, Sound()));
}

// --- Under way -------------------------------------------------------------------------------------------------------------------------

void obj_board_boat::step() {
    buffer = std::max(buffer - 1, -5);
    // Cleared before the story runs: land() sets it in its last step, and so it stays true until
    // the raft's next step.
    resetpos = false;
    if (ring_timer > 0) ring_timer--;
    else if (is_nudged()) {
        ring_timer = ring_time;
        snd_play(snd_splash, 0.3, 1.6);
    }
    story.step();
    if (!engaged || !story.over()) return;
    if (!board_idle()) return drift_along();
    // drift_along() has cleared `canfreemove`, so the first idle frame after a scroll only sets it
    // again, and steering begins one frame later.
    if (!std::exchange(canfreemove, true)) return;  // the next screen has come to rest
    if (const Ref<obj_mainchara_board> duzazi = board_piece("duzazi")) duzazi->follow = false;
    if (canfreemove && !exists<obj_board_playercamera>() && global::interact == 0) steer();
    leave_by_edge();
    look_for_dock();
}

// While the screen scrolls, the raft moves a little further into the next one.
void obj_board_boat::drift_along() {
    const Ref<obj_board_camera> camera = the<obj_board_camera>();
    canfreemove = false;
    // On a screen that opens anew there is nothing to drift from, so the raft takes the camera's
    // place for the player.
    if (camera->con == obj_board_camera::opens) setxy_board(this, camera->playerX, camera->playerY);
    if (camera->con != obj_board_camera::scrolls) return;
    x += camera->shift == Shift::right ? drift : camera->shift == Shift::left ? -drift : 0;
    y += camera->shift == Shift::down ? drift : camera->shift == Shift::up ? -drift : 0;
}

// Facings are numbered so that the opposite is two further. The raft turns round at once, and
// otherwise keeps its facing while that key is held: facing right with right and up held, it moves
// diagonally but still faces right. The loop finds at most one way, as px and py each have only
// one sign.
void obj_board_boat::steer() {
    const int px = left_h() ? -pace : right_h() ? pace : 0, py = up_h() ? -pace : down_h() ? pace : 0;
    const bool held[] = {py > 0, px > 0, py < 0, px < 0};  // by facing::
    const int back = (facing + 2) % 4;
    if (held[back]) facing = back;  // it prefers to turn round
    else if (!held[facing])
        for (const int way : {facing::right, facing::left, facing::down, facing::up})
            if (held[way]) facing = way;
    go(px, py);
}

bool obj_board_boat::is_free(double at_x, double at_y) const { return !touching_at<obj_board_boatsolid>(*this, at_x, at_y); }

// Moves along the banks, and past corners that it only touches.
void obj_board_boat::go(int px, int py) {
    const int wanted_x = px, wanted_y = py;
    // Looks for a way past what blocks `along`: the full step with 4, 3, 2 or 1 pixels aside,
    // though not against a held key, or else a shorter step straight on. With a bank 3 pixels
    // ahead, 4 shrinks to 3.
    const auto sidestep = [&](int& along, int& across, double& place, bool back_held, bool forth_held, auto free_with) {
        for (int g = pace; g >= 1; g--)
            for (const int way : {-1, 1}) {
                if ((way < 0 ? forth_held : back_held) || !free_with(along, way * g)) continue;
                place += way * g;
                // `place` has already moved on this axis; with `across` left as it was, the raft
                // would move on it twice.
                across = 0;
                return;
            }
        while (along != 0 && !free_with(along, 0)) along -= along > 0 ? 1 : -1;
    };
    if (px != 0 && !is_free(x + px, y)) sidestep(px, py, y, up_h(), down_h(), [&](int along, int across) { return is_free(x + along, y + across); });
    if (py != 0 && !is_free(x, y + py)) sidestep(py, px, x, left_h(), right_h(), [&](int along, int across) { return is_free(x + across, y + along); });
    // Each axis can be free by itself while both together hit a corner. Both shrink alike, from 4
    // and -4 to 3 and -3, at worst to no movement.
    while ((px != 0 || py != 0) && !is_free(x + px, y + py)) {
        px -= (px > 0) - (px < 0);
        py -= (py > 0) - (py < 0);
    }
    if (px == 0 && py == 0 && (wanted_x == 0) != (wanted_y == 0)) round_corner(wanted_x, wanted_y);
    x += px;
    y += py;
}

// Nudges the raft past a corner if only a little of it is in the way.
void obj_board_boat::round_corner(int px, int py) {
    // Looks 4 and 8 pixels aside, downwards also 12, but slides only 4 in a frame. With 8 in the
    // way, this frame slides 4 without going forward; in the next, the sidestep in go() does the
    // other 4 along with the step ahead.
    const int most = py > 0 ? 12 : 8;
    for (int aside = pace; aside <= most; aside += pace)
        for (const int way : {-1, 1}) {
            const double to_x = px != 0 ? x : x + way * aside, to_y = py != 0 ? y : y + way * aside;
            if (!is_free(to_x + px, to_y + py)) continue;
            x += px != 0 ? 0 : way * pace;
            y += py != 0 ? 0 : way * pace;
            return;
        }
}

// At x = 484 the raft is put back to 480 and the side is right; if it is past two edges, left or
// right wins. The screen changes only if no boatsolid lies ahead, otherwise the raft just stays at
// the edge. An entrance under it needs no free water and warps instead.
void obj_board_boat::leave_by_edge() {
    const Ref<obj_board_camera> camera = the<obj_board_camera>();
    if (!canfreemove || !camera->is_idle()) return;
    const double to_x = std::clamp(x, left_edge, right_edge), to_y = std::clamp(y, upper_edge, lower_edge);
    const Shift side = x > to_x ? Shift::right : x < to_x ? Shift::left : y > to_y ? Shift::down : y < to_y ? Shift::up : Shift::none;
    x = to_x, y = to_y;
    if (side == Shift::none) return;
    const int way = side == Shift::right ? facing::right : side == Shift::left ? facing::left : side == Shift::up ? facing::up : facing::down;
    const auto [dx, dy] = board::ahead(way);
    const Ref<obj_board_warpentrance> entrance = touching<obj_board_warpentrance>(*this);
    if (!entrance && !is_free(x + dx, y + dy)) return;
    if (side != Shift::down) facing = way;
    canfreemove = false;
    if (!entrance) return static_cast<void>(camera->shift = side);
    scr_quickwarp(entrance->warpx, entrance->warpy, entrance->playerX, entrance->playerY);
}

Ref<obj_board_dock> obj_board_boat::dock_ahead() const {
    const auto [dx, dy] = board::ahead(facing);
    return touching_at<obj_board_dock>(*this, x + dx, y + dy);
}

// A press that is meant for a text or for the camera doesn't land.
void obj_board_boat::look_for_dock() {
    if (buffer >= 0 || !button1_p() || global::interact != 0 || exists<obj_board_playercamera>()) return;
    // Set even if no dock is found, so the next press counts from the fourth frame on.
    buffer = 3;
    dock = dock_ahead();
    if (!dock) return;
    hold_player(*this);
    canfreemove = false;
    story = land();
}

// Keeps the riding pieces on the raft.
void obj_board_boat::end_step() {
    if (!engaged) return;
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
        piece.sleepy = false;
        piece.x = x, piece.y = y;
        piece.facing = facing;
        // A piece that swings its sword keeps its picture; the others stand still.
        if (piece.swordbuffer <= 0) piece.frame = 0;
        const bool is_in_front = updateplayerdepth ? piece.controlled : piece.fun != 0;
        piece.depth = depth - (is_in_front ? 3 : 1);
    }
}

// True if the player's piece walks against the raft from a dock. That doesn't board it, but the water moves,
// so that it doesn't look like a part of the shore.
bool obj_board_boat::is_nudged() const {
    const Ref<obj_mainchara_board> piece = controlled_piece();
    if (!active || engaged || !piece || !piece->any_direction() || global::interact != 0 || !touching<obj_board_dock>(*piece)) return false;
    const auto [dx, dy] = board::ahead(piece->facing);
    return std::abs(piece->x + dx - x) < board::cell / 2 && std::abs(piece->y + dy - y) < board::cell / 2;
}

void obj_board_boat::draw_rings() const {
    const draw::Keep keep;
    draw::state().colour = colour::white;
    // The rings move out in four stages of 6 frames each, at 2, 4, 6 and 8 pixels from the raft's
    // edge.
    const int far = 2 * (1 + (ring_time - ring_timer) / ring_grows_in);
    constexpr double middle = board::cell / 2;
    for (int way = 0; way < 4; way++) {
        const auto [dx, dy] = board::ahead(way, 1);
        if (!is_free(x + board::cell * dx, y + board::cell * dy)) continue;  // no water there
        const auto foam = [&, dx = dx, dy = dy](double aside, double half, double distance) {
            const double at_x = x + middle + distance * dx + aside * dy, at_y = y + middle + distance * dy + aside * dx;
            const double wide = std::max(1.0, half * std::abs(dy)), high = std::max(1.0, half * std::abs(dx));
            draw::rectangle(at_x - wide, at_y - high, at_x + wide - 1, at_y + high - 1);
        };
        foam(0, 8, middle + far);
        for (const double end : {-11, 11}) foam(end, 3, middle + far - 2);  // the foam's ends bend towards the raft
    }
}

void obj_board_boat::draw() {
    if (active) floatsiner++;
    if (ring_timer > 0) draw_rings();
    // The picture is drawn at double size, so even places keep its pixels on the same grid as the
    // board's. Bobbing changes only the picture, never `y`, which the collisions use.
    const auto even = [](double value) { return 2 * std::round(value / 2); };
    draw::sprite(sprite, 0, even(x), even(y + std::abs(std::sin(floatsiner / 15.0) * 2)), {2, 2});
}
