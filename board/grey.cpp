#include "board/grey.hpp"

#include "board/camera.hpp"
#include "core/numbers.hpp"
#include "pictures/board.hpp"
#include "pictures/effects.hpp"
#include "pictures/shapes.hpp"

struct obj_board_playercamera;
struct obj_quizsequence;

obj_board_grayregion::obj_board_grayregion() {
    sprite = spr_whitepixel;
    xscale = 128, yscale = 96;
    depth = 100002;
}

void obj_board_grayregion::step() {
    const bool is_next_photo = exists<obj_board_playercamera>() && outlives_frame;
    outlives_frame = outlives_frame || !exists<obj_board_playercamera>();
    if (is_next_photo || !board_idle() || exists<obj_quizsequence>()) destroy();
}

namespace {
constexpr double quarter = board::cell / 2.0;
constexpr draw::Point corners[] = {{0, 0}, {quarter, 0}, {0, quarter}, {quarter, quarter}};
constexpr double out_of_the_way = -9999, below_all = 999999;
}  // namespace

obj_board_camsolid::obj_board_camsolid() {
    sprite = spr_board_camblock;
    mask = shape_cell;
    xscale = yscale = 1;
}

void obj_board_camsolid::create() {
    for (int i = 0; i < 4; i++) {
        mysolid[i] = make<obj_board_solid>(x + corners[i].x, y + corners[i].y);
        mysolid[i]->xscale = mysolid[i]->yscale = 0.5;
    }
}

void obj_board_camsolid::step() {
    if (!active) return;
    bool is_whole = true;
    for (int i = 0; i < 4; i++) {
        const double left = x + corners[i].x, top = y + corners[i].y;
        s_active[i] = !in_rectangle<obj_board_grayregion>(left + 4, top + 4, left + 8, top + 8, Precise::box);
        is_whole = is_whole && s_active[i];
        mysolid[i]->x = s_active[i] ? left : out_of_the_way, mysolid[i]->y = top;
    }
    if (is_whole) scr_depth_board(this);
    else depth = below_all;
}

void obj_board_camsolid::draw() {
    if (!active) return;
    for (int i = 0; i < 4; i++)
        if (s_active[i]) draw::sprite(sprite, i, scr_even(x + corners[i].x), scr_even(y + corners[i].y), {2, 2});
}

void obj_board_camsolid::destroyed() {
    for (const Ref<obj_board_solid>& part : mysolid)
        if (part) part->destroy();
}
