// A picture far behind the room or close before it: it takes its own share of the camera's way.
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "overworld/scenery/backgrounds.hpp"

struct obj_backgrounder_sprite : Object<obj_backgrounder_sprite, obj_backgrounderparent> {
    double ss = 0.5;  // 0 stands in the room, 1 stays with the view
    FIELDS(ss)

    void camera_moved() override { x = xstart + camerax() * ss; }
};
