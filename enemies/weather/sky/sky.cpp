/*
 * Holds the reactions between kinds of weather and the small effects they share. A drop or flake
 * with overpower above 0 works in two ways: its step extinguishes sparks nearby, and its touch
 * shrinks a sun or moon, after which the drop or flake is gone. A body that is still large enough
 * gets the touch passed on through doused, where each kind can answer in its own way. The other
 * direction is dry_up, with which a strong sun or moon clears drops and flakes. Smoke and splashes
 * are markers that fade out over 30 frames.
 */
#include "enemies/weather/sky/sky.hpp"

#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "gfx/markers.hpp"
#include "pictures/cast.hpp"
#include "pictures/dozadov.hpp"
#include "pictures/weather.hpp"
#include "sounds/weather.hpp"

struct obj_watercooler_enemy;

namespace {

constexpr int fades_for = 30;  // frames
constexpr double reach = 15;   // pixels, times the strength, within which drops and flakes extinguish sparks
// A body at scale 1 that nothing else resizes falls below 0.5 at the ninth touch of strength 1, or
// the fifth of strength 2.
constexpr double shrinks_to = 0.92, too_small = 0.5;

}  // namespace

void sky::fade_in(Ref<> it) {
    it->alpha = 0;
    scr_lerpvar(it, &Instance::alpha, 0, 1, 10);
}
// It copies place and depth from the instance, so call it before that instance is destroyed.
void sky::puff(const Instance& at) {
    const Ref<obj_marker> smoke = scr_marker_ext(at, at.x, at.y, spr_cakesmoke, 0.5, 0.5, 0.2, 0, colour::white, at.depth, false, fades_for);
    smoke->direction = chance::between(70, 110);
    smoke->speed = chance::between(1, 2);
    scr_lerpvar(smoke, &Instance::alpha, 1, 0, fades_for);
    scr_lerpvar(smoke, &Instance::angle, 0, fades_for * chance::between(-0.25, 4.75), fades_for);
}
void sky::splash(double x, double y, int drops, double hspeed) {
    for (int i = 0; i < drops; i++) {
        const Ref<obj_marker> drop = scr_marker_ext({}, x, y, spr_ball, 0.1, 0.1, 0, 0, colour::grey, 29, false, fades_for);
        drop->hspeed = hspeed + chance::between(-2, 1);
        drop->vspeed = -chance::between(3, 5);
        drop->gravity = 0.25;
        scr_lerpvar(drop, &Instance::alpha, 1, 0, fades_for);
    }
}
void sky::dry_up(double box_y) {
    // The random 0 to 10 pixels blur the upper edge of the dried area. The alpha test spares drops
    // and flakes that are still fading in or already fading out.
    for (obj_precipitation_bullet_parent& it : each<obj_precipitation_bullet_parent>())
        if (it.y > box_y - 90 - chance::below(10) && it.alpha > 0.8) puff(it), it.destroy();
}

obj_precipitation_bullet_parent::obj_precipitation_bullet_parent() { grazepoints = 3; }
void obj_precipitation_bullet_parent::step() {
    Parent::step();
    if (overpower <= 0) return;
    for (obj_bullet_homing& spark : each<obj_bullet_homing>())
        if (distance(x, y, spark.x, spark.y) < reach * overpower) sky::puff(spark), spark.destroy();
}

// The sun or moon shrinks, more with a larger strength. A small one is destroyed.
void obj_precipitation_bullet_parent::meet(obj_celestial_body_parent& body) {
    // At strength 0 the two pass through each other, and the drop or flake isn't used up.
    if (overpower <= 0) return;
    snd_restart(snd_weather_cancel, 1, 0.8);
    const double left = std::pow(shrinks_to, overpower);
    body.xscale *= left;
    body.yscale *= left;
    if (body.sprite == spr_rerozi_moon) sky::splash(x, y, 3, body.hspeed);
    if (body.sprite == spr_rerozi_sun) sky::puff(*this);
    // Size is tested after the shrinking, so doused reaches only a body that stays.
    if (body.xscale < too_small) body.destroy();
    else body.doused(*this, overpower);
    destroy();
}

obj_bullet_snow::obj_bullet_snow() { sprite = spr_snowflake; }
void obj_bullet_snow::hits() {
    if (!exists<obj_watercooler_enemy>()) Parent::hits();  // snow is harmless in the Watercooler's battle
}
