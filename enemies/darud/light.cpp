#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "enemies/darud/light_game.hpp"
#include "pictures/cast.hpp"

obj_darud_lightemup_bullet::obj_darud_lightemup_bullet() {
    sprite = spr_ball_collision_full2;
    xscale = yscale = 1;
}

void obj_darud_lightemup_bullet::step() {
    if (vanish) {
        hspeed = 0;
        alpha -= 0.2;
        if (alpha < 0) destroy();
        return;
    }
    const int waits_from = specialmovementexpansiontime, attacks_from = waits_from + specialmovementwaittime;
    if (specialmovement && timer == 0) {
        scr_lerpvar(this, &Instance::x, x, x + chance::whole(-150, -20), specialmovementexpansiontime, ease::quad);
        scr_lerpvar(this, &Instance::y, y, y + chance::whole(-76, 76), specialmovementexpansiontime, ease::quad);
    }
    if (specialmovement && timer == attacks_from) {
        damagetimer = specialmovementattacktime;
        scr_lerpvar(this, &Instance::x, x, camerax() + 160, specialmovementattacktime);
        const double until_back = specialmovementattacktime / 1.7;  // it swings away from the middle first
        vspeed = (y - (cameray() + 180)) / until_back;
        gravity = -vspeed / until_back;
        gravity_direction = 270;
    }
    timer++;
    if (--damagetimer <= 0) destroy();
}
