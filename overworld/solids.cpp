#include "overworld/solids.hpp"

#include "overworld/depth.hpp"
#include "pictures/shapes.hpp"

obj_solidblock::obj_solidblock() {
    mask = shape_wall;
    visible = false;
}

// A wall that can be seen, for testing rooms.
struct obj_solidblock_debugvisible : Object<obj_solidblock_debugvisible, obj_solidblock> {
    void create() override {
        sprite = shape_wall;
        visible = true;
        frame_speed = 0;
        scr_depth(this);
    }
};
