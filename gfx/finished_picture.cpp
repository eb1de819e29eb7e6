#include "gfx/finished_picture.hpp"

#include "core/numbers.hpp"

void draw_picture_copy(const draw::Surface& copy, double x, double y, const draw::Look& look) {
    draw::Look in_room = look;
    in_room.xscale *= camerawidth() / copy.width();  // the light world's view is shown at double size
    in_room.yscale *= cameraheight() / copy.height();
    draw::surface(copy, x, y, in_room);
}
