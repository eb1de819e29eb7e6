/*
 * Draws three drifting layers of smoke whose opacity follows the player's x.
 */
#include "scenes/snow/black_smoke.hpp"

#include "core/colours.hpp"
#include "core/instances.hpp"
#include "pictures/snow.hpp"
#include "rooms/show.hpp"

// 0 to 1, by the player's position
static double thickness(double x) {
    // Clear up to 3000 and full at 10600; 6800 gives 0.5.
    if (world::room() == room_dw_snow_zone) return clamp01((x - 3000) / 7600);
    return clamp01((x - 400) / world::room_width());
}

void obj_dw_blacksmoke::draw() {
    // Counts even while nothing is drawn.
    timer++;
    const Ref<> who = player();
    const double thick = who ? thickness(who->x) : 0, t = timer;
    if (thick <= 0) return;
    // Different speeds keep the layers from moving as one.
    draw::sprite_tiled(spr_black_smoke, 0, 1.6 * t, 1.8 * t, {2, 2, 0, colour::dark_grey, thick});
    draw::sprite_tiled(spr_black_smoke, 0, 1.1 * t, t, {2, 2, 0, colour::black, thick});
    draw::sprite_tiled(spr_black_smoke, 0, t / 2, t / 1.5, {2, 2, 0, colour::black, thick});
}
