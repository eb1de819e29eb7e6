// Vovazo's battery cannon: each volley is a shot, and six around it that drift apart.
#include "core/sounds.hpp"
#include "enemies/vovazo/armed.hpp"
#include "enemies/vovazo/volume.hpp"
#include "pictures/enemy_bullets.hpp"
#include "pictures/vovazo.hpp"
#include "sounds/enemies.hpp"

struct obj_zavuvo_enemy;

namespace {
constexpr double muzzle_x = 36, muzzle_y = 84;
constexpr int loaded = 4;                         // the sprite's frame while it waits
constexpr int first_after = 16, fires_after = 8;  // frames
}  // namespace

struct obj_vovazo_cannon_reroriz : Object<obj_vovazo_cannon_reroriz, obj_vovazo_armed> {
    double reload = 32;  // frames
    FIELDS(reload)

    obj_vovazo_cannon_reroriz() { sprite = spr_vovazo_with_cannon; }

    // Spreads the shots of several cannons evenly. With two of them and a ratio of 1, the first
    // volleys come after 16 and 16 + 32 = 48 frames, then each cannon reloads for 64, so they take
    // turns every 32. The first delay must be computed before reload is multiplied.
    void load(double ratio) {
        if (exists<obj_zavuvo_enemy>()) reload = 40;
        if (!nuisance) ratio = 1;
        alarm[1] = first_after + static_cast<int>(sameattacker * reload * ratio);
        reload *= sameattack * ratio;
    }

    void step() override {
        Parent::step();
        const double goal = goes_back ? 0 : loaded;
        // Between shots the picture moves half a frame at a time towards the loaded one, or back
        // to 0 when the figure leaves. A running shot animation isn't disturbed.
        if (frame_speed <= 0) frame += std::clamp(goal - frame, -0.5, 0.5);
    }
    void animation_end() override {
        frame_speed = 0;
        frame = loaded;
    }

    // Starts the animation; the volley follows 8 frames later in alarm2(). Another one is planned
    // just if more than two reloads are left of the turn, which is 64 frames for a reload of 32.
    void alarm1() override {
        frame_speed = 0.5;
        alarm[2] = fires_after;
        if (global::turntimer > 2 * reload) alarm[1] = static_cast<int>(reload);
    }

    void alarm2() override {  // aims at the box's far edge, not at the soul
        if (!exists<obj_growtangle>()) return;
        snd_play_pitch(snd_battery_cannon, 1.2);
        const bool loud = exists<obj_volumeup>(), with_camera = exists<obj_zavuvo_enemy>();
        const double pace = loud || !with_camera ? 5.5 : 4.2, spread = loud ? 3 : with_camera ? 3.15 : 2.75;
        const double aim = direction_to(x + muzzle_x, y + muzzle_y, gt_minx(), the<obj_growtangle>()->y + chance::whole(-40, 40));
        shoot(aim, pace, 0, 0);
        // The six share the speed of the middle shot and differ by a push in steps of 60 degrees.
        // They stay a regular ring around it that widens by 2.5 * 2.75, about 7 pixels a frame,
        // with neither companion nor loudness.
        for (int i = 1; i <= 6; i++) shoot(aim, pace, aim + 60 * i, spread);
    }

private:
    void shoot(double aim, double pace, double aside, double spread) {
        constexpr double speed_factor = 2.5;
        const Ref<obj_regularbullet> shot = childbullet<obj_regularbullet>(x + muzzle_x, y + muzzle_y);
        shot->sprite = spr_vovazo_shot;
        shot->hspeed = speed_factor * (x_towards(pace, aim) - x_towards(spread, aside));
        shot->vspeed = speed_factor * (y_towards(pace, aim) - y_towards(spread, aside));
        if (!exists<obj_volumeup>()) return;
        shot->xscale = shot->yscale = 1.5;
        shot->grazepoints += 1;
    }
};

struct Cannon : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        const double aside = exists<obj_zavuvo_enemy>() ? -28 : 24 * obj_vovazo_armed::way_aside(it);  // beside a camera it moves up, clear of its sprite
        if (const Ref<obj_vovazo_cannon_reroriz> armed = obj_vovazo_armed::take_out<obj_vovazo_cannon_reroriz>(it, 0, aside)) armed->load(it.ratio);
    }
};
const PatternOf<Cannon> cannon(66);
