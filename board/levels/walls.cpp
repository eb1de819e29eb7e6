/*
 * Makes walls and readable places while the game runs and returns them as Refs. The invisible ones
 * are scaled to a number of cells and act in addressed(), either by calling a function or by
 * starting a reading that step() carries on. board_wall makes a visible one at a cell of the
 * event's screen.
 */
#include "board/levels/walls.hpp"

#include "board/layers.hpp"
#include "board/props/tree_gate.hpp"
#include "board/text_box.hpp"
#include "pictures/shapes.hpp"

namespace {

struct AnsweringWall : Object<AnsweringWall, obj_board_interactable_solid> {
    // Called without a test: an empty function would throw std::bad_function_call when the wall is
    // addressed.
    std::function<void()> tell;
    AnsweringWall() { visible = false; }
    void addressed() override { tell(); }
};

template <class Self, class Kind>
struct Readable : Object<Self, Kind> {
    // Points to the caller's Talk, which must live as long as this object. A temporary would leave
    // it dangling.
    const Talk* words = nullptr;
    Readable() { this->visible = false; }
    void addressed() override {
        // Pressing confirm again while the text is being read doesn't start it over.
        if (reading.over()) reading = bw_read(*this, *words);
    }
    void step() override { reading.step(); }

private:
    Sequence reading;
};
struct ReadableWall : Readable<ReadableWall, obj_board_interactable_solid> {};
struct ReadableGround : Readable<ReadableGround, obj_board_interactable> {
    ReadableGround() { mask = shape_cell; }
};

template <class Kind>
Ref<> readable(double x, double y, double columns, double rows, const Talk& words) {
    const Ref<Kind> it = make<Kind>(x, y);
    it->xscale = columns, it->yscale = rows;
    it->words = &words;
    return it;
}

}  // namespace

Ref<obj_board_solid> answering_wall(double x, double y, double columns, double rows, std::function<void()> addressed) {
    const Ref<AnsweringWall> wall = make<AnsweringWall>(x, y);
    wall->xscale = columns, wall->yscale = rows;
    wall->tell = std::move(addressed);
    return wall;
}

Ref<> readable_wall(double x, double y, double columns, double rows, const Talk& words) { return readable<ReadableWall>(x, y, columns, rows, words); }
Ref<> readable_ground(double x, double y, double columns, double rows, const Talk& words) { return readable<ReadableGround>(x, y, columns, rows, words); }

Ref<obj_board_solid> board_wall(const obj_board_event& event, double column, double row, Sprite looks) {
    const auto [x, y] = board_place(event, column, row);
    const Ref<obj_board_solid> wall = make<obj_board_solid>(x, y);
    wall->sprite = looks;
    wall->mask = {};
    wall->xscale = wall->yscale = 2;
    wall->visible = true;
    // Sprite and scale must be set by now, as the height depends on them. The origin is in
    // unscaled pixels, so an origin of 8 counts as 16.
    wall->depth = layer::standing_on_board(board_tiley(row) + wall->height() - draw::sprite_yorigin(looks) * wall->yscale);  // its screen may not be shown yet
    return wall;
}
