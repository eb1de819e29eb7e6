/*
 * Lets an armed figure slide out from the hidden enemy's place, slide back in the last 12 frames
 * of the turn, and show the enemy again when it is destroyed.
 */
#include "enemies/vovazo/armed.hpp"

#include "battle/back.hpp"
#include "core/timed.hpp"

constexpr int slides_for = 12;              // frames
constexpr double body_x = 18, body_y = 28;  // pixels by which the pictures with a weapon show its body farther to the right and below

obj_vovazo_armed::obj_vovazo_armed() {
    xscale = yscale = 2;
    frame_speed = 0;
}

static void slide(Ref<> it, double x, double y) {
    scr_lerpvar(it, &Instance::x, it->x, x, slides_for, ease::sine, ease::out);
    scr_lerpvar(it, &Instance::y, it->y, y, slides_for, ease::sine, ease::out);
}

void obj_vovazo_armed::stand_in(obj_dbulletcontroller& it, double aside_x, double aside_y) {
    who = it.creatorid;
    who->alpha = 0;
    depth = who->depth - creator;
    throw_shadow(this);
    sameattack = it.sameattack;
    sameattacker = it.sameattacker;
    nuisance = scr_monsterpop() != sameattack;
    damage = 55;
    // Shifts the figure so that its body covers the enemy's exactly. The slide then ends at who +
    // aside without this shift, so even an aside of 0 moves it by 18 and 28 pixels.
    x -= body_x, y -= body_y;
    slide(this, who->x + aside_x, who->y + aside_y);
}

void obj_vovazo_armed::step() {
    if (global::turntimer < 1) return destroy();
    if (!goes_back && global::turntimer <= slides_for) {
        goes_back = true;
        slide(this, who->x - body_x, who->y - body_y);
    }
}
void obj_vovazo_armed::destroyed() {
    if (who) who->alpha = 1;
}
