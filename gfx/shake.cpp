/*
 * Adds an offset to the view that changes sign with each jump and, unless `permashake` is set,
 * shrinks by a pixel per alarm; the first step saves the view's position, and destroyed() puts it
 * back.
 */
#include "gfx/shake.hpp"

#include "core/globals.hpp"
#include "flags/settings.hpp"

void obj_shake::create() {
    if (count<obj_shake>() > 1) destroy();
}

void obj_shake::step() {
    if (begun) return;
    begun = true;
    unshaken_view = {world::view().x, world::view().y};
    jump(1);
    shakesign *= -1;
    alarm[0] = std::max(1, shakespeed);
}

void obj_shake::alarm0() {
    // With the defaults the offsets run 4, -4, 3, -2; the jump of 1 that follows is undone at once
    // by destroy().
    jump(shakesign);
    if (!permashake) {
        shakex = std::max(0.0, shakex - 1);
        shakey = std::max(0.0, shakey - 1);
    }
    shakesign *= -1;
    alarm[0] = std::max(1, shakespeed);
    if (shakex <= 0 && shakey <= 0) destroy();
}

void obj_shake::destroyed() {
    // A surplus shake that create() destroys has saved no position to restore.
    if (!begun) return;
    world::view().x = unshaken_view.x;
    world::view().y = unshaken_view.y;
}

void obj_shake::jump(double side) {
    if (global::flag[flag_no_shaking] != 0) return;
    world::view().x = unshaken_view.x + shakex * side;
    world::view().y = unshaken_view.y + shakey * side;
}

Ref<obj_shake> scr_shakescreen() { return make<obj_shake>(); }

draw::Point shake_offset() {
    const Ref<obj_shake> shake = the<obj_shake>();
    return shake && global::flag[flag_no_shaking] == 0 ? draw::Point{shake->shakex * shake->shakesign, shake->shakey * shake->shakesign} : draw::Point{};
}
