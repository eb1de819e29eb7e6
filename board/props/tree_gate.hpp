// Trees that block a screen's exits until its event opens them.
//
//     TreeGate trees;
//     trees.shut(*this, {{5, 7}, {6, 7}});     in create(), or later with smoke; cells of the event's own screen
//     trees.open();
#pragma once

#include "board/board_object.hpp"

struct obj_board_tree_static : Object<obj_board_tree_static, obj_board_solid> {
    obj_board_tree_static();
    void create() override;
    void draw() override { draw_self_board(*this); }
    void withered() override;
};

class TreeGate {
public:
    void shut(const Instance& event, std::initializer_list<draw::Point> cells, bool with_smoke = false);
    void open(bool with_smoke = true);
    bool is_shut() const { return !trees.empty(); }

private:
    std::vector<Ref<obj_board_tree_static>> trees, beyond;  // beyond: on the next screen, so that the exit looks shut from there, too
};

// Returns the place of a cell on the same screen as the instance, wherever the board is now.
draw::Point board_place(const Instance& on_screen, double column, double row);
