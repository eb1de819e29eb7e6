#include "overworld/scenery/solids.hpp"

#include "overworld/scenery/depth.hpp"
#include "pictures/overworld.hpp"
#include "pictures/shapes.hpp"

obj_solidblock::obj_solidblock() {
    mask = shape_wall;
    visible = false;
}

Ref<> scr_create_hitbox_solid(Ref<> it) {
    constexpr double wall_size = 40;  // at scale 1
    const Instance::Box box = it->box();
    const Ref<> wall = make<obj_soliddark>(box.left, box.top);
    wall->xscale = (box.right - box.left) / wall_size;
    wall->yscale = (box.bottom - box.top) / wall_size;
    return wall;
}

// Diagonal walls: the edge rises to the upper right, or to the upper left, and the area below it is solid.
struct obj_sur_dark : Object<obj_sur_dark, obj_solidblock> {
    obj_sur_dark() { mask = sprite = spr_slope_right; }
};
struct obj_sul_dark : Object<obj_sul_dark, obj_solidblock> {
    obj_sul_dark() { mask = sprite = spr_slope_left; }
};
struct obj_solidblock_diagonal_32 : Object<obj_solidblock_diagonal_32, obj_solidblock> {
    obj_solidblock_diagonal_32() { mask = sprite = spr_slope_32; }
};

// These stop only enemies, or turn them.
struct obj_solidenemy : Object<obj_solidenemy> {
    obj_solidenemy() {
        mask = shape_wall;
        visible = false;
    }
};
struct obj_solidenemy_2 : Object<obj_solidenemy_2> {
    obj_solidenemy_2() {
        mask = shape_wall;
        visible = false;
    }
};

// A wall that can be seen, for testing rooms.
struct obj_solidblock_debugvisible : Object<obj_solidblock_debugvisible, obj_solidblock> {
    void create() override {
        sprite = shape_wall;
        visible = true;
        frame_speed = 0;
        scr_depth(this);
    }
};
