// A heap of trash beside the cans.
#include "core/depth.hpp"
#include "core/instances.hpp"
#include "pictures/trash.hpp"

struct obj_dw_b3bs_placeholdertrash : Object<obj_dw_b3bs_placeholdertrash> {
    obj_dw_b3bs_placeholdertrash() { sprite = spr_b3bs_trash_heap; }
    void create() override {
        scr_darksize(this);
        scr_depth(this);
        depth += 20;  // behind figures that stand in it
    }
};
