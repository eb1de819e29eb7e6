/*
 * Carries out one move of the board at a time, as a small state machine driven by `step`. A
 * request is a `shift` set from outside; the camera then tells the objects that their screen is
 * left, wakes those on the target screen, and scrolls or warps. Both ways meet in `arrive`, which
 * may add another screen for a loop, and in `end_move`, which goes back to idle and frees the
 * pieces. A warp to another room leaves its screen and the pieces' places in a persistent helper,
 * which the next camera reads in `create`.
 */
#include "board/camera.hpp"

#include "board/controller.hpp"
#include "board/loops.hpp"
#include "board/moves.hpp"
#include "board/piece.hpp"
#include "board/points.hpp"
#include "board/transition.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "engine/fact.hpp"
#include "flags/board.hpp"
#include "show/tv_room.hpp"

namespace {

// The step that finishes closing already counts as the first of opening, so a warp arrives in its
// 24th step: 10 + 15 - 1.
constexpr int frames_to_close = 10, frames_to_open = 15;

// How the board scrolls by a screen. Meanwhile the player's piece moves by one cell on the map, so that it arrives at the next screen's edge.
struct Scroll {
    double dx, dy;  // pixels per frame, of the board
    int length;
};
// Indexed by `Shift` from `none` to `down` and by a loop's own `shift`, so the order has to match
// the enum. The board moves against the direction of travel: `right` has -24. Both lengths take 16
// frames, 384 / 24 and 256 / 16.
constexpr Scroll scrolls_by[] = {{0, 0, 0}, {-24, 0, 384}, {24, 0, 384}, {0, 16, 256}, {0, -16, 256}};
// Pixels per frame: the 16 frames of a scroll add up to 32, one cell.
constexpr double drift = 2;
const Fact<double> screen_x{"screen_x"}, screen_y{"screen_y"};

double sign(double value) { return value > 0 ? 1 : value < 0 ? -1 : 0; }

// Moves everything on the board, and its layers.
void move_board(double dx, double dy) {
    // The pieces are moved here too, which is why `move_board_without_pieces` takes the offset off
    // them again.
    for (obj_board_parent& it : each<obj_board_parent>()) {
        it.x += dx;
        it.y += dy;
    }
    for (obj_board_pointsGetDisplay& it : each<obj_board_pointsGetDisplay>())
        if (!it.outofboard) it.x += dx, it.y += dy;
    // `board::origin` reads its place from one of these layers, so they have to move by the same
    // amount as the objects. Otherwise places on the map would no longer match the instances.
    for (Layer& layer : world::layers())
        if (layer.name.starts_with("BOARD_")) {
            layer.x += dx;
            layer.y += dy;
        }
}

void move_board_without_pieces(double dx, double dy) {
    move_board(dx, dy);
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.x -= dx, piece.y -= dy;
}

// If the doorway ahead is shut, moves the board by a screen in advance, so that the way up leads into the same screen.
void turn_back_at_shut_doorway() {
    const Ref<obj_mainchara_board> leader = controlled_piece();
    if (!leader) return;
    const auto [dx, dy] = board::ahead(leader->facing, board::cell / 2);
    const Ref<obj_board_specialwarp> loop = touching_at<obj_board_specialwarp>(*leader, leader->x + dx, leader->y + dy);
    // Moves the board up by 256 pixels; a scroll up then brings it down by 256, back to where it
    // was.
    if (loop && loop->is_shut) move_board_without_pieces(0, -board::height);
}

// If the player's piece has arrived on an exit that leads back, moves the board by another screen, while the pieces keep their places on the
// television. Returns false if the piece isn't on such an exit.
bool follow_loop() {
    const Ref<obj_mainchara_board> leader = controlled_piece();
    const Ref<obj_board_specialwarp> loop = leader ? touching<obj_board_specialwarp>(*leader) : Ref<obj_board_specialwarp>();
    if (!loop || loop->shift == 0) return false;
    loop->was_passed = true;
    const Scroll& scroll = scrolls_by[loop->shift];
    // Only the signs of the speeds matter here: a `shift` of 1 gives -1 * 384, a whole screen at
    // once.
    move_board_without_pieces(sign(scroll.dx) * scroll.length, sign(scroll.dy) * scroll.length);
    return true;
}

// Carries the first screen and the party's places into the next room with a board.
struct obj_board_instawarp_helper : Object<obj_board_instawarp_helper> {
    double camx = 0, camy = 0;
    std::vector<std::pair<std::string, draw::Point>> places;

    obj_board_instawarp_helper() {
        persistent = true;
        visible = false;
    }
};

}  // namespace

bool board_idle() {
    // Without a camera nothing can move, so the board counts as idle.
    const Ref<obj_board_camera> camera = the<obj_board_camera>();
    return !camera || camera->is_idle();
}

draw::Point place_from_last_board(std::string_view name) {
    if (const auto carrier = the<obj_board_instawarp_helper>())
        for (const auto& [who, place] : carrier->places)
            if (who == name) return place;
    return {};
}
void forget_last_board() { destroy_all<obj_board_instawarp_helper>(); }

void begin_on_screen(double screen_x, double screen_y) {
    const Ref<obj_board_instawarp_helper> carrier = make<obj_board_instawarp_helper>();
    carrier->camx = screen_x, carrier->camy = screen_y;
}

void obj_board_camera::create() {
    draw::Point start{screen_x.here(), screen_y.here()};
    // A screen in the helper goes before the room's own facts, but only if both its coordinates
    // are above 0.
    if (const auto carrier = the<obj_board_instawarp_helper>(); carrier && carrier->camx > 0 && carrier->camy > 0) start = {carrier->camx, carrier->camy};
    if (start.x <= 0 && start.y <= 0) return;  // this room places its board itself
    const auto [left, top] = board::corner();
    const auto [origin_x, origin_y] = board::origin();
    // A place on the map lies at that place plus the origin. With the corner at 128, 64, the
    // origin at 0, 0 and a start of 896, 64, the board moves by -768, 0, which brings the start
    // into the corner.
    move_board(left - start.x - origin_x, top - start.y - origin_y);
}

void obj_board_camera::step() {
    // No move leads to the room's first screen, so `end_move` can't announce it. This does, once.
    if (!std::exchange(told_first_screen, true))
        for (obj_board_parent& it : each<obj_board_parent>()) it.screen_shown();
    // Taken before the move is worked on, so it is still true in the step that ends the move.
    active = !is_idle();
    if (con == has_looped) return end_move();
    if (con == idle && shift != Shift::none) {
        leave_screen();
        wake_next_screen();
        moving = timer = 0;
        con = shift == Shift::warp ? closes : scrolls;
    }
    if (con == scrolls) scroll();
    if (con == closes || con == opens) warp();
}

void obj_board_camera::leave_screen() {
    for (obj_board_parent& it : each<obj_board_parent>()) it.screen_left();
    // Has to come before `wake_next_screen`, which reckons the next screen from where the board
    // lies now.
    turn_back_at_shut_doorway();
}

// Activates everything on the next screen, because it is seen while it slides in.
void obj_board_camera::wake_next_screen() {
    auto [left, top] = board::corner();
    if (shift == Shift::warp) {
        const auto [origin_x, origin_y] = board::origin();
        left = warpx + origin_x, top = warpy + origin_y;
    } else {
        const Scroll& scroll = scrolls_by[static_cast<int>(shift)];
        // Scrolling right has a negative dx, so `left` grows by 384.
        left -= sign(scroll.dx) * board::width, top -= sign(scroll.dy) * board::height;
    }
    for (obj_board_parent& it : each<obj_board_parent>()) {
        const Box box = it.box();
        // Without a box, x and y decide. With one, an overlap is enough, so that things reaching
        // over the screen's edge wake as well.
        const bool is_on_it = box.empty() ? it.x >= left && it.x < left + board::width && it.y >= top && it.y < top + board::height
                                          : box.right >= left && box.left < left + board::width && box.bottom >= top && box.top < top + board::height;
        if (is_on_it) it.active = true;
    }
}

void obj_board_camera::scroll() {
    const Scroll& scroll = scrolls_by[static_cast<int>(shift)];
    // Tested before moving: the sixteenth step completes the length and the seventeenth arrives.
    if (moving >= scroll.length) return arrive();
    move_board(scroll.dx, scroll.dy);
    moving += static_cast<int>(std::abs(scroll.dx + scroll.dy));
    if (const Ref<obj_mainchara_board> piece = controlled_piece()) {
        // The piece has just been moved with the board. On the way right it gets +2 after the
        // board's -24, so it slides 352 pixels across the screen and gains 32 on the map.
        piece->x -= sign(scroll.dx) * drift;
        piece->y -= sign(scroll.dy) * drift;
        if (!piece->boat) piece->walkbuffer = 6;  // shows its steps
    }
}

void obj_board_camera::show_target() {
    const auto [left, top] = board::corner();
    const auto [origin_x, origin_y] = board::origin();
    // Uses the origin from before the move; the board then carries the pieces along. For
    // `scr_quickwarp(896, 64, 960, 160)` and a corner at 128, 64 they end at 192, 160.
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) setxy_board(piece, playerX, playerY);
    move_board(left - warpx - origin_x, top - warpy - origin_y);
}

void obj_board_camera::warp() {
    if (con == closes) {
        if (timer == 0 && !instawarp) {
            const Ref<obj_board_transition> black = make<obj_board_transition>();
            black->transitionspeed = 1;
            black->pausetime = 2;
            black->tilescovered = -1;
        }
        // An instant warp passes this wait and the one below, so it closes, shows the target and
        // arrives in a single call.
        if (++timer < frames_to_close && !instawarp) return;
        con = opens;
        timer = 0;
        if (!instawarproomgoto) show_target();  // else the target is a place in another room
    }
    if (++timer >= frames_to_open || instawarp) arrive();
}

void obj_board_camera::arrive() {
    instawarp = false;
    scr_board_gridreset();
    const auto [left, top] = board::corner();
    // The place has to leave room for a whole cell: with the corner at 128, 64, x runs from 128 to
    // 480 and y from 64 to 288.
    for (obj_board_parent& it : each<obj_board_parent>())
        if (it.x >= left && it.x <= left + board::width - board::cell && it.y >= top && it.y <= top + board::height - board::cell) it.arrived();
    // After a loop `shift` stays set, so the camera isn't idle until the next step ends the move.
    if (follow_loop()) con = has_looped;
    else end_move();
}

void obj_board_camera::end_move() {
    if (KeptPoses::count == 0 && !scr_swordroom()) scr_resetgameshowcharacter("all");
    global::flag[flag_pieces_walk_beyond] = 0;
    clear_holders(0);
    // Back to idle before `screen_shown` is called below, so an object can ask for the next move
    // from there.
    shift = Shift::none;
    con = idle;
    const Ref<obj_mainchara_board> leader = controlled_piece();
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
        piece.canfreemove = true;
        if (piece.myhealth <= 0) piece.myhealth = 1, piece.alpha = 1;
        if (leader && leader != Ref<obj_mainchara_board>(piece)) piece.x = leader->x, piece.y = leader->y;
        // Whole pixels first, because the trail is filled from this place.
        piece.x = std::round(piece.x), piece.y = std::round(piece.y);
        if (piece.name != "rova") piece.fill_trail(piece.x, piece.y);
    }
    for (obj_board_parent& it : each<obj_board_parent>()) it.screen_shown();
    if (instawarproomgoto) change_room();
}

void obj_board_camera::change_room() {
    destroy_all<obj_board_instawarp_helper>();
    const Ref<obj_board_instawarp_helper> carrier = make<obj_board_instawarp_helper>();
    carrier->camx = camsavex, carrier->camy = camsavey;
    const auto [left, top] = board::corner();
    // The same place on the television that `show_target` would give the pieces, reckoned without
    // moving this room's board.
    const draw::Point place{std::round(left + playerX - warpx), std::round(top + playerY - warpy)};
    for (const obj_mainchara_board& piece : each<obj_mainchara_board>()) carrier->places.push_back({piece.name, place});
    world::go_to(std::exchange(instawarproomgoto, Room()));
}

// --- Warps ------------------------------------------------------------------------------------------------------------

void scr_quickwarp(double screen_x, double screen_y, double piece_x, double piece_y) {
    clear_holders();
    const Ref<obj_board_camera> camera = the<obj_board_camera>();
    camera->warpx = screen_x, camera->warpy = screen_y;
    camera->playerX = piece_x, camera->playerY = piece_y;
    // This starts the warp: an idle camera takes it up in its next step.
    camera->shift = Shift::warp;
}

void scr_board_instawarp(double screen_x, double screen_y, double piece_x, double piece_y, std::string_view side, Room room) {
    const Ref<obj_mainchara_board> rova = the<obj_board_controller>()->rova_object;
    // Rova's current place is added as an offset: at y = 176 it raises `piece_y` by 32.
    if (side == "left" || side == "right") piece_y += rova->y - 144;
    if (side == "up" || side == "down") piece_x += rova->x - 288;
    const Ref<obj_board_camera> camera = the<obj_board_camera>();
    camera->instawarp = true;
    if (room) {
        camera->instawarproomgoto = room;
        camera->camsavex = screen_x, camera->camsavey = screen_y;
    }
    scr_quickwarp(screen_x, screen_y, piece_x, piece_y);
}
