// From the edge of the pit the small Rova sees the chest, but can't reach it.
#include "board/board_object.hpp"
#include "board/text_box.hpp"
#include "pictures/shapes.hpp"

namespace {
const Talk too_high = {"night_chest_on_high", {"A TREASURE CHEST. IT'S TOO HIGH UP TO REACH."}};
}  // namespace

struct obj_chest_on_high : Object<obj_chest_on_high, obj_board_interactable> {
    obj_chest_on_high() {
        mask = shape_cell;
        xscale = yscale = 1;
        visible = false;
    }
    void addressed() override {
        if (talk.over()) talk = bw_read(*this, too_high, box_at::bottom);
    }
    void step() override { talk.step(); }

private:
    Sequence talk;
};
