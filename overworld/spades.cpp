/*
 * Fades a spade bullet in and arms it only once it is opaque, while each step turns it by its own
 * spin.
 */
#include "overworld/spades.hpp"

#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/afterimages.hpp"
#include "pictures/suits.hpp"

constexpr double opacity_per_frame = 0.1;
constexpr double too_far_below = 600, too_far_above = 800;  // pixels from the view's top

obj_overworld_spade::obj_overworld_spade() {
    sprite = spr_spadebullet;
    xscale = yscale = 2;
    alpha = 0;
    active = 0;
    damage = 18;
    target = 0;
    destroyoffscreen = false;
}

void obj_overworld_spade::appear() {
    if (alpha >= 1) return;
    alpha += opacity_per_frame;
    if (alpha >= 1) active = 1;
}

void obj_overworld_spade::step() {
    angle += spin;
    if (effect) {
        const Ref<obj_afterimage_grow> trail = scr_afterimage_grow(this);
        trail->depth = depth + 1;
        trail->xrate = trail->yrate = -0.1;
    }
    appear();
    // It has to remove itself here, because destroyoffscreen is off: it may start up to 800 pixels
    // above the view's top.
    if (y > cameray() + too_far_below || y < cameray() - too_far_above) destroy();
}
