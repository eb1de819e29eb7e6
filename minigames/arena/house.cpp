#include "minigames/arena/house.hpp"

#include "core/depth.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/arena.hpp"
#include "sounds/houses.hpp"

namespace {
enum Picture { whole, ruin };
constexpr int rises_in = 18, smokes_for = 6;  // frames
constexpr double last_of_rise = 9;
}  // namespace

obj_zidoduduru_house_single::obj_zidoduduru_house_single() {
    sprite = spr_zidoduduru_house_rise;
    xscale = yscale = 2;
}

void obj_zidoduduru_house_single::create() {
    scr_depth(this);
    mysolid = make<obj_solidblocksized>(x + 4, y + 26);
    mysolid->xscale = 0.8, mysolid->yscale = 0.35;
    const Ref<obj_zidoduduru_house_single> self = this;
    scr_lerpvar(self, &Instance::frame, 0, last_of_rise, rises_in);
    scr_script_delayed(self, rises_in + 1, [self] {
        self->sprite = spr_zidoduduru_house;
        self->frame = whole;
        self->myhealth = 1;
        self->explo = false;
    });
}

void obj_zidoduduru_house_single::destroyed() {
    if (mysolid) mysolid->destroy();
}

void obj_zidoduduru_house_single::addressed() {
    if (!stands()) return;
    scr_shakeobj(this);
    fall();
    if (!is_picked) alarm[1] = smokes_for;
}

void obj_zidoduduru_house_single::fall() { myhealth = 0; }

void obj_zidoduduru_house_single::step() {
    if (!explo && myhealth <= 0) explode();
}

void obj_zidoduduru_house_single::explode() {
    explo = true;
    frame = ruin;
    snd_stop(snd_house_falls);
    snd_play(snd_house_falls);
    const Ref<obj_animation> it = scr_dark_animation(x, y, spr_zidoduduru_houseexplosion, 0.5);
    it->depth = depth - 100;
}

void obj_zidoduduru_house_single::leave_ruin() {
    const Ref<obj_marker> rest = scr_dark_marker_depth(xstart, ystart, depth, sprite);
    rest->frame = ruin;
    rest->colour = colour;
    destroy();
}

void obj_zidoduduru_house_single::draw() {
    constexpr double jolts[] = {0, -2, 2, -4, 4};
    draw_self_sprite(*this, sprite, frame, jolts[drawshake]);
    if (drawshake > 0) drawshake--;
}
