// Parallax: a picture far behind the room or close in front of it moves by its own share of the camera's movement.
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "overworld/scenery/backgrounds.hpp"

struct obj_backgrounder_sprite : Object<obj_backgrounder_sprite, obj_backgrounderparent> {
    double ss = 0.5;  // 0 stands in the room, 1 stays with the view
    FIELDS(ss)

    void camera_moved() override { x = xstart + camerax() * ss; }
};
