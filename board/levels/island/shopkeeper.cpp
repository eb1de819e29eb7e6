/*
 * Runs the shopkeeper and the separate object that answers for him. shopkeeper() creates him and
 * go_back() puts him at the counter; only then is the answer made, since it takes its place from
 * his. After that step() moves it away while he is grabbed, and destroyed() removes it with him.
 */
#include "board/levels/island/shopkeeper.hpp"

#include "board/effects.hpp"
#include "board/levels/walls.hpp"
#include "board/points.hpp"
#include "board/props/tree_gate.hpp"
#include "core/instances.hpp"
#include "pictures/board.hpp"

namespace {
constexpr draw::Point counter{5.5, 1};  // cell
constexpr int frames_of_pose = 45, points_for_photo = 10;
const Talk not_for_sale = {"shopkeeper_not_for_sale", {"HEH^1, HEH! I'M NOT FOR SALE!"}};
}  // namespace

obj_board_zezeruv_grabbable::obj_board_zezeruv_grabbable() {
    sprite = spr_board_npc_zezeruv;
    mask = {};
    xscale = yscale = 2;
    visible = true;
    lift = 3;
}

void obj_board_zezeruv_grabbable::step() {
    constexpr double out_of_the_way = -9999;
    // Being hidden counts as being lifted. The flag stays set when he is visible again, until
    // go_back().
    if (!visible) grabbed = true;
    if (answer) setxy(answer, grabbed ? out_of_the_way : x, y);
    scr_depth_board(this);
    // The frame changes every 4 ticks: at 44, 44 / 4 = 11 is odd and gives frame 1; at 43 the
    // result is 10 and gives frame 0.
    frame = pose > 0 && --pose / 4 % 2 == 1 ? 1 : 0;
}

void obj_board_zezeruv_grabbable::destroyed() { safe_delete(answer); }

void obj_board_zezeruv_grabbable::photographed() {
    pose = frames_of_pose;
    if (!std::exchange(photod, true)) make<obj_board_pointsGetDisplay>(x + 16, y)->amount = points_for_photo;
}

void obj_board_zezeruv_grabbable::go_back(const Instance& event) {
    const auto [to_x, to_y] = board_place(event, counter.x, counter.y);
    x = to_x, y = to_y;
    grabbed = false;
    scr_board_gridreset();
}

void obj_board_zezeruv_grabbable::leave() {
    board_puff(x, y);
    destroy();
    scr_board_gridreset();
}

Ref<obj_board_zezeruv_grabbable> shopkeeper(const Instance& event) {
    const Ref<obj_board_zezeruv_grabbable> he = make<obj_board_zezeruv_grabbable>();
    he->go_back(event);
    he->answer = readable_ground(he->x, he->y, 1, 1, not_for_sale);
    return he;
}
