/*
 * Gives a figure the looks that its extflag picks from a table, and blocks its place with a
 * separate solid that step moves along. The name has to be set before create runs, which reads it
 * for the picture and the pace. A throw replaces the figure by flying markers and pays the POINTs
 * at once, then destroys it; destroyed takes the solid along.
 */
#include "board/props/light_people.hpp"

#include "board/layers.hpp"
#include "board/moves.hpp"
#include "board/points.hpp"
#include "core/controls.hpp"
#include "core/timed.hpp"
#include "pictures/board.hpp"

namespace {
constexpr int points = 50, frames_of_fall = 60;
constexpr double leap_speed = -6, weight = 0.9, drag = 0.1;

struct Looks {
    std::string_view who;
    Sprite stands, thrown;
    double pace;
};
const Looks all[] = {{"shadowman", spr_board_enemy_shadowman_down, spr_board_enemy_shadowman_hit, 0},
                     {"dezoda", spr_board_dezoda_cute, spr_board_dezoda_cute, 0.125},
                     {"rerozi", spr_board_rerozi_pose, spr_board_rerozi_pose, 0.125}};

const Looks& looks_of(std::string_view who) {
    for (const Looks& it : all)
        if (it.who == who) return it;
    // An unknown name gets the first row, so the shadowman has to stay on top.
    return all[0];
}
}  // namespace

obj_board_grabblenpc::obj_board_grabblenpc() {
    extflag = "shadowman";
    aim = tossed;
    lift = 3;
}

void obj_board_grabblenpc::create() {
    sprite = looks_of(extflag).stands;
    frame_speed = looks_of(extflag).pace;
    mysolid = make<obj_board_solid>(x, y);
}

void obj_board_grabblenpc::step() {
    scr_depth_board(this);
    if (mysolid) mysolid->x = x, mysolid->y = y;
}

void obj_board_grabblenpc::tossed_away(int way) {
    // If right_h() is 1, a throw to the right gives 6 + 2 = 8. The hat then flies at 8.8 aside and
    // starts upwards at -8 instead of -6. Up or down gives 0.
    const double aside = way == ::facing::right ? 6 + 2 * right_h() : way == ::facing::left ? -6 - 2 * left_h() : 0;
    const auto throw_it = [&](Sprite picture, double dx, double up, double push) {
        const Ref<obj_board_marker> it = scr_board_marker(x + dx, y, picture, frame_speed, layer::board_front + 1);
        it->hspeed = push * aside, it->vspeed = leap_speed - up;
        it->gravity = weight, it->friction = drag;
        scr_doom(it, frames_of_fall);
    };
    throw_it(looks_of(extflag).thrown, 0, 0, 1);
    if (extflag == "shadowman") throw_it(spr_board_enemy_shadowman_hit_hat, 2, 2, 1.1);
    const Ref<obj_board_pointsGet> pay = make<obj_board_pointsGet>(x, y);
    pay->amount = points;
    pay->pick_up();
    destroy();
    scr_board_gridreset();
}

void obj_board_grabblenpc::destroyed() {
    if (mysolid) mysolid->destroy();
}
