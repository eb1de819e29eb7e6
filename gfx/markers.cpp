#include "gfx/markers.hpp"

#include "core/instances.hpp"

Ref<obj_marker> scr_marker(double x, double y, Sprite sprite) {
    const Ref<obj_marker> marker = make<obj_marker>(x, y);
    marker->sprite = sprite;
    marker->frame_speed = 0;
    return marker;
}

Ref<obj_marker> scr_dark_marker(double x, double y, Sprite sprite) {
    const Ref<obj_marker> marker = scr_marker(x, y, sprite);
    scr_darksize(marker);
    return marker;
}
