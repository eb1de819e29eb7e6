/*
 * Moves a piece in two manners, chosen by `movetype`: by counted moves from space to space, or
 * freely on foot. In play(), choose_way() turns a press into a number of hops, hop() uses them up
 * one at a time, and the turn is over when no moves or hops are left. `movebuffer` spaces the
 * hops, and `since_hop` tells draw() how far the current one has come. Both manners also report to
 * the turns object through its phase.
 */
#include "board/turns/piece.hpp"

#include "board/camera.hpp"
#include "board/controller.hpp"
#include "board/death.hpp"
#include "board/turns/space.hpp"
#include "board/turns/turns.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "pictures/board.hpp"
#include "pictures/board_turns.hpp"
#include "sounds/board_turns.hpp"

// choose_way() only asks whether one exists, so its name is enough here.
struct obj_growtangle;

namespace {

// hop_length times hops_a_cell must equal board::cell: cells_to_space() measures in cells, and the
// piece would otherwise stop beside the space.
constexpr int hop_length = 16, hops_a_cell = 2, rest = 2;  // pixels; hops; frames
constexpr int furthest = 31;                               // cells to the next space
constexpr std::string_view names[] = {"down", "right", "up", "left"};

}  // namespace

void obj_mainchara_board_OLD::create() {
    obj_mainchara_board::create();
    controlled = true;
    if (const Ref<obj_board_controller> controller = the<obj_board_controller>()) controller->rova_object = this;
}

void obj_mainchara_board_OLD::step() {
    if (party_is_down()) return;
    // Any other value, or "board" without a turns object, becomes "free" and takes effect in the
    // next step.
    if (movetype == "free") roam();
    else if (movetype == "board" && exists<obj_gameshow_turns>()) play();
    else movetype = "free";
}

// --- By moves ----------------------------------------------------------------------------------------------------------

void obj_mainchara_board_OLD::play() {
    for (int count = 0; count <= 6; count++)
        if (input::key_pressed('0' + count)) movesleft = count;
    facing = facing::down;
    sprite = dsprite;
    frame_speed = 0.25;
    since_hop++;
    // Cleared in every step and filled again by choose_way(), so the arrows show only while a way
    // can be chosen.
    is_open = {};
    if (the<obj_gameshow_turns>()->phase == obj_gameshow_turns::piece_moves && movebuffer <= 0) {
        // The order lets a press start its first hop in the same step. hop() then sets
        // `movebuffer`, which holds back the two checks below until the piece has landed.
        if (movesleft > 0 && movingnow == 0) choose_way();
        if (movingnow != 0) hop();
        // True in each step in which the piece waits with moves left, so passed() is called
        // repeatedly while it stands there.
        if (movesleft > 0 && movingnow == 0 && movebuffer <= 0)
            if (const Ref<obj_board_readable> place = touching<obj_board_readable>(*this)) place->passed();
        // `canmove` is the last result of choose_way(), which isn't called once the moves are used
        // up.
        if (movesleft == 0 && movingnow == 0 && movebuffer <= 0 && canmove) set_turn_phase(obj_gameshow_turns::is_over);
    }
    if (movebuffer > -10) movebuffer--;
    if (touching<obj_board_freeroam_trigger>(*this)) movetype = "free";
}

void obj_mainchara_board_OLD::choose_way() {
    canmove = board_idle() && !exists<obj_growtangle>() && global::interact == 0;
    if (!canmove) return;
    for (const int it : {facing::down, facing::right, facing::up, facing::left}) is_open[it] = cells_to_space(it) > 0;
    // If several are pressed at once, right wins over left, then down, then up.
    const int wanted = right_p() ? facing::right : left_p() ? facing::left : down_p() ? facing::down : up_p() ? facing::up : -1;
    if (wanted < 0) return;
    if (!is_open[wanted]) {
        if (cells_to_space(wanted) == blocked) note("Solid Block Found, can't go that way. Requested direction={}", names[wanted]);
        snd_restart(snd_turns_blocked);
        return;
    }
    way = wanted;
    // A space three cells away takes six hops but costs one move.
    movingnow = cells_to_space(way) * hops_a_cell;
    movesleft--;
}

// Looks outward cell by cell, and the nearest find decides: a wall at 2 hides a space at 3, but a
// space at 2 is reached despite a wall at 3. In the same cell the wall wins.
int obj_mainchara_board_OLD::cells_to_space(int to) const {
    for (int cells = 1; cells <= furthest; cells++) {
        const auto [dx, dy] = board::ahead(to, cells * board::cell);
        if (touching_at<obj_board_solid>(*this, x + dx, y + dy)) return blocked;
        if (touching_at<obj_boardtile>(*this, x + dx, y + dy)) return cells;
    }
    return nothing;
}

void obj_mainchara_board_OLD::hop() {
    const auto [dx, dy] = board::ahead(way, hop_length);
    x += dx, y += dy;
    movingnow--;
    // play() lowers this at the end of the step, so there is one hop every two frames and a cell
    // takes four.
    movebuffer = rest;
    since_hop = 0;
    is_open = {};
    // Sounds once per cell, at the second hop. The pitch follows the moves left: 5 % 4 = 1 gives
    // 1.05.
    if (movingnow % hops_a_cell == 0) snd_restart(snd_turns_hop, 0.8, 1 + 0.05 * (movesleft % 4));
}

// --- On foot -------------------------------------------------------------------------------------------------------------

void obj_mainchara_board_OLD::roam() {
    set_turn_phase(obj_gameshow_turns::on_foot);
    frame_speed = 0;
    is_open = {};
    const double from_x = x, from_y = y;
    take_presses();
    walk();
    stay_on_screen();
    // Compared after stay_on_screen(), so a piece held at the edge counts as standing.
    const bool walked = std::abs(x - from_x) > 0 || std::abs(y - from_y) > 0;
    frame = stride.picture(walked);
    sprite = walk_sprite(facing);
    address();
    swing_on_foot(*this, *this, canfreemove, press_2 && onebuffer <= 0 && global::interact == 0 && canfreemove);
}

// --- How it looks ----------------------------------------------------------------------------------------------------------

// Draws the piece in the air while it hops, and arrows for the ways that it could go.
void obj_mainchara_board_OLD::draw() {
    static constexpr double heights[] = {6, 10, 6, 0};  // pixels of the hop, in each of a cell's four frames
    const bool flies = since_hop < rest;
    // `movingnow` is already lowered: it is odd in a cell's first hop, giving moments 0 and 1, and
    // even in the second, giving 2 and 3. Once `since_hop` reaches 2 the table isn't read.
    const int moment = (movingnow % hops_a_cell == 0 ? 2 : 0) + since_hop;
    // hop() moves the piece 16 pixels at once. Drawing it 8 pixels back in the first frame makes
    // the motion even.
    const double back = flies && since_hop == 0 ? hop_length / 2.0 : 0, up = flies ? heights[moment] : 0;
    const auto [dx, dy] = board::ahead(way, back);
    const double at_x = scr_even(x - dx), at_y = scr_even(y - dy);
    if (flies) draw::sprite(spr_board_shadow, 0, at_x, at_y + 18, {2, 2, 0, colour::white, 0.5});
    draw::sprite(sprite, frame, at_x, at_y - up, look());
    if (movetype == "free" && scr_debug() && button1_h()) draw_reach();

    // The rounded sine is -1, 0 or 1, so the arrows swing between 24, 26 and 28 pixels from the
    // centre.
    const double swing = 2 * std::round(std::sin(world::frame() / 5.0));
    for (const int it : {facing::down, facing::right, facing::up, facing::left}) {
        const auto [aside, below] = board::ahead(it, 26 + swing);
        if (is_open[it]) draw::sprite(spr_board_turns_arrow, it, x + 16 + aside, y + 16 + below, {2, 2});
    }
}
