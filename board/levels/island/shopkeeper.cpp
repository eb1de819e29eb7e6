#include "board/levels/island/shopkeeper.hpp"

#include "board/effects.hpp"
#include "board/points.hpp"
#include "board/props/tree_gate.hpp"
#include "board/text_box.hpp"
#include "pictures/board.hpp"
#include "pictures/shapes.hpp"

namespace {
constexpr draw::Point counter{5.5, 1};  // cell
constexpr int frames_of_pose = 45, points_for_photo = 10;
const Talk not_for_sale = {"shopkeeper_not_for_sale", {"HEH^1, HEH! I'M NOT FOR SALE!"}};

// Only in his shop: elsewhere somebody wants his photo with the same button.
struct ShopkeepersAnswer : Object<ShopkeepersAnswer, obj_board_interactable> {
    Ref<obj_board_zezeruv_grabbable> he;
    ShopkeepersAnswer() {
        mask = shape_cell;
        xscale = yscale = 1;
        visible = false;
    }
    void step() override {
        reading.step();
        if (!he && reading.over()) return destroy();
        constexpr double out_of_the_way = -9999;
        x = he && !he->grabbed ? he->x : out_of_the_way, y = he ? he->y : y;
    }
    void addressed() override {
        if (reading.over()) reading = bw_read(*this, not_for_sale);
    }

private:
    Sequence reading;
};
}  // namespace

obj_board_zezeruv_grabbable::obj_board_zezeruv_grabbable() {
    sprite = spr_board_npc_zezeruv;
    mask = {};
    xscale = yscale = 2;
    visible = true;
    lift = 3;
}

void obj_board_zezeruv_grabbable::step() {
    if (!visible) grabbed = true;
    scr_depth_board(this);
    frame = pose > 0 && --pose / 4 % 2 == 1 ? 1 : 0;
}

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
    make<ShopkeepersAnswer>()->he = he;
    return he;
}
