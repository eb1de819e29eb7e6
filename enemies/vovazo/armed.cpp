#include "enemies/vovazo/armed.hpp"

#include "battle/back.hpp"
#include "core/timed.hpp"

constexpr int slides_for = 12;  // frames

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
    slide(this, x + aside_x, y + aside_y);
}

void obj_vovazo_armed::step() {
    if (global::turntimer < 1) return destroy();
    if (!goes_back && global::turntimer <= slides_for) {
        goes_back = true;
        slide(this, who->x, who->y);
    }
}
void obj_vovazo_armed::destroyed() {
    if (who) who->alpha = 1;
}
