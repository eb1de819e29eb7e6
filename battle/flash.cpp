/*
 * Draws a white copy of a figure that fades in and out along half a sine wave; scr_oflash copies
 * the picture once, so later animation of the figure doesn't show in it.
 */
#include "battle/flash.hpp"

#include <numbers>

void obj_oflash::step() {
    siner += 0.2;
    if (follow && target) x = target->x, y = target->y;
    // At 0.2 a step, the 16th step passes pi with 3.2.
    if (siner > std::numbers::pi) destroy();
}
void obj_oflash::draw() {
    const draw::Keep keep;
    draw::state().solid = true;
    draw::sprite(sprite, frame, x, y, {xscale, yscale, angle, colour::white, std::sin(siner)});
}
Ref<obj_oflash> scr_oflash(Ref<> figure, bool follow) {
    const Ref<obj_oflash> flash = make<obj_oflash>(figure->x, figure->y);
    flash->sprite = figure->sprite;
    flash->frame = figure->frame;
    flash->frame_speed = 0;
    flash->xscale = figure->xscale;
    flash->yscale = figure->yscale;
    flash->depth = figure->depth - 1;
    flash->target = figure;
    flash->follow = follow;
    return flash;
}
