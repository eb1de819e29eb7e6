/*
 * Creates shots with their muzzle effects and plays each one out. The fire functions make the shot
 * object, add bursts and smoke around the muzzle and hand the shot back; from then on its draw()
 * runs it, with `con` as the only clock. The target must be filled in before the first draw, since
 * the streak would otherwise run to 0, 0, and `hittarget` before the second, when land() reads it.
 * A smaller depth is nearer to the viewer.
 */
#include "minigames/shootout/shots.hpp"

#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "gfx/animations.hpp"
#include "gfx/markers.hpp"
#include "gfx/shake.hpp"
#include "minigames/chef/popups.hpp"
#include "minigames/shootout/shootout.hpp"
#include "pictures/battle.hpp"
#include "pictures/chef.hpp"
#include "pictures/effects.hpp"
#include "pictures/shootout.hpp"
#include "sounds/impacts.hpp"
#include "sounds/west.hpp"

namespace {

constexpr double in_front = 10;                // of the shooter
constexpr double behind_the_horse = 2;         // and in front of the train
constexpr draw::Point riding_party{120, 310};  // on the screen

Ref<obj_animation> burst(double x, double y, double depth, double scale, double pace = 1) {
    const Ref<obj_animation> it = scr_animation(x, y, spr_attack_slap2, pace);
    it->xscale = it->yscale = scale;
    it->depth = depth;
    return it;
}

// The wind of the ride takes it to the left.
void smoke(double x, double y, double depth) {
    constexpr int clouds = 8, cloud_time = 12;  // frames
    for (int i = 0; i < clouds; i++) {
        const Ref<obj_marker> cloud = scr_marker(x, y, spr_launchsmoke);
        cloud->hspeed = chance::between(-2, 8);
        cloud->vspeed = chance::between(-4, 0);
        // Between 1.6 and 2 to the left, so even a cloud that starts at 8 to the right turns round
        // within about five frames.
        cloud->gravity = 2 - chance::below(0.4);
        cloud->gravity_direction = 180;
        cloud->frame_speed = 0.2;
        cloud->xscale = 2 + chance::below(1);
        cloud->yscale = 2 + chance::below(1);
        cloud->depth = depth;
        scr_lerpvar(cloud, &Instance::alpha, 0.6, 0, cloud_time);
        // The same time as the fade, so a cloud is removed just when it has become transparent.
        scr_doom(cloud, cloud_time);
    }
}

}  // namespace

// --- Firing -------------------------------------------------------------------------------------------------------------------------------

void fire_at_party(double x, double y, double depth) {
    // Set at the moment of firing; nothing waits for the streak to arrive.
    the_shootout()->rovahit = true;
    const Ref<obj_shootout_vfx_mockup_shot> shot = fire_cork(x, y, depth);
    // The party keeps a fixed place on the screen, so the camera's position is added to get a
    // place in the world.
    shot->targetx = camerax() + riding_party.x;
    shot->targety = cameray() + riding_party.y;
}

// `depth` only places the bursts and the smoke. The cork itself lies before the picture, and so
// does its impact, because land() works from the shot's own depth.
Ref<obj_shootout_vfx_mockup_shot> fire_cork(double x, double y, double depth) {
    const Ref<obj_shootout_vfx_mockup_shot> shot = make<obj_shootout_vfx_mockup_shot>(x, y);
    shot->depth = layer::before_the_picture;
    shot->sprite = spr_shootout_cork;
    shot->enemy = true;
    burst(x, y, depth - in_front, 1, 2);
    burst(x, y, depth - in_front, 1)->colour = colour::red;
    smoke(x, y, depth - in_front);
    return shot;
}

Ref<obj_shootout_vfx_mockup_shot> fire_at_train(double x, double y, double depth) {
    const Ref<obj_shootout_vfx_mockup_shot> shot = make<obj_shootout_vfx_mockup_shot>(x, y);
    shot->depth = depth;
    shot->sprite = spr_shootout_shot;
    burst(x, y, depth - in_front, 0.25);
    smoke(x, y, depth + behind_the_horse);  // so that it doesn't cover the faces
    snd_play(snd_west_shot, 0.8, 0.8 + chance::below(0.2));
    return shot;
}

// --- A shot flies, lands and ends: a frame each ---------------------------------------------------------------------------------------------

void obj_shootout_vfx_mockup_shot::draw() {
    // The first draw shows the full streak, the second lands the shot and shows it at half
    // strength, the third gives the reward, shows it once more and destroys the shot.
    if (con == ends) {
        if (hittarget && !enemy) {
            snd_play(snd_west_point, 0.8, 1.8);
            make<obj_chefs_100pts>(targetx, targety)->sprite = spr_chefs_plus1;
        }
        draw_streak(0.5);
        return destroy();
    }
    if (con == lands) land();
    draw_streak(con == flies ? 1 : 0.5);
    con++;
}

// The copies grow more opaque towards the target: copy 0 has alpha 0.2, copy 20 has 0.45, copy 39
// about 0.69, all times `share`. The last one stands at 39/40 of the way, just short of the
// target.
void obj_shootout_vfx_mockup_shot::draw_streak(double share) const {
    constexpr int copies = 40;
    for (int i = 0; i < copies; i++) {
        const double way = i / double{copies};
        draw::sprite(sprite, frame, lerp(x, targetx, way), lerp(y, targety, way), {xscale, yscale, angle, colour, (0.2 + way / 2) * share});
    }
}

void obj_shootout_vfx_mockup_shot::land() {
    // An enemy's shot never takes this branch, so it lands as a hit even though fire_at_party()
    // leaves `hittarget` false.
    if (!hittarget && !enemy) {
        constexpr int puff_time = 8;
        const Ref<obj_marker> puff = scr_marker(targetx, targety, sprite);
        puff->depth = depth;
        puff->hspeed = -6;
        puff->vspeed = chance::between(-8, -4);
        puff->gravity = 2 - chance::below(0.4);
        puff->gravity_direction = 200;
        puff->angle = chance::below(360);
        // Values above 1 look fully opaque, so starting at 2 delays the visible fade.
        scr_lerpvar(puff, &Instance::alpha, 2, 0, puff_time);
        scr_doom(puff, puff_time);
        snd_play(snd_west_miss);
        return;
    }
    burst(targetx, targety, depth - in_front, 2);
    burst(targetx, targety, depth - in_front, 3)->alpha = 0.5;
    if (enemy) {
        snd_play(snd_west_cork, 0.8);
        snd_play(snd_west_thud);
        snd_play(snd_impact, 1, 0.8);
        scr_shakescreen();
    } else {
        snd_play(snd_impact, 1, 0.8);
        snd_play(snd_impact, 1, 1.2);
        snd_play(snd_west_thud, 1, 0.5);
    }
}
