/*
 * Moves two large bullets, a moon and a cloud, in two stages: first along two sides of a square
 * and back, then after the laser dot. The shared base class does the walking and the chase, while
 * each of the two adds its own start direction and its small bullets. step() counts `timer` in
 * both stages, and the circling moons and the rain depend on it. `begun` marks the end of the
 * first wait and changes how both behave.
 */
#include "enemies/rozozi/pointer_walkers.hpp"

#include "core/directions.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "enemies/rozozi/pointer_dot.hpp"
#include "enemies/weather/sky/sky.hpp"
#include "pictures/pointer.hpp"
#include "pictures/weather.hpp"

// --- Along two sides of a square, and back ---------------------------------------------------------------------------------------

obj_rozozi_walker::obj_rozozi_walker() {
    destroyonhit = false;
    grazepoints = 3;
}

void obj_rozozi_walker::create() {
    Parent::create();
    sky::fade_in(this);
}

Sequence obj_rozozi_walker::walk_round() {
    constexpr double leg = 79;
    constexpr int wait_time = 20, leg_time = 30, rest_time = 26;  // frames
    co_await frames(wait_time);
    begun = true;
    for (const int turn : {0, -90, 90, 180}) {
        // The turns are added to the first leg, not to the last one. The moon, with 270, goes
        // down, left, right and up, and so ends where it began; the cloud, with 90, goes up,
        // right, left and down.
        direction = first_leg + turn;
        // 79 pixels in 30 frames, about 2.6 per frame.
        speed = leg / leg_time;
        co_await frames(leg_time);
        speed = 0;
        co_await frames(rest_time);
    }
}

void obj_rozozi_walker::step() {
    Parent::step();
    timer++;
    // From now on the walk isn't stepped any more, so it can't set a speed or direction against
    // the chase.
    if (chases) go_after_dot();
    else walk.step();
}

void obj_rozozi_walker::go_after_dot() {
    constexpr double close_enough = 10, pace = 2;
    constexpr int stays_for = 30;
    // Clears what an interrupted leg may have left. Without a dot the walker therefore stands
    // still.
    speed = 0;
    const Ref<obj_rozozi_laser_pointer_controller> dot = the<obj_rozozi_laser_pointer_controller>();
    if (!dot) return;
    // Set anew in each frame within 10 pixels of the dot, so the walker rests for a while even
    // after the dot has moved on.
    if (distance(x, y, dot->x, dot->y) <= close_enough) alarm[0] = stays_for;
    if (alarm[0] <= 0) move_towards(dot->x, dot->y, pace);
}

// --- The moon and the cloud -------------------------------------------------------------------------------------------------------

obj_rozozi_moon_bullet::obj_rozozi_moon_bullet() {
    sprite = spr_rerozi_moon;
    xscale = yscale = 0.5;
    first_leg = 270;
    tilt = chance::below(std::numbers::pi);
}
void obj_rozozi_moon_bullet::create() {
    Parent::create();
    for (int i = 0; i < 5; i++) {
        const Ref<obj_bullet_submoon> small = childbullet<obj_bullet_submoon>(x, y);
        if (!small) continue;
        sky::fade_in(small);
        small_ones.push_back(small);
    }
}
void obj_rozozi_moon_bullet::destroyed() {
    // The small moons go with the big one, which places them in each step.
    for (const Ref<>& it : small_ones) safe_delete(it);
}

void obj_rozozi_moon_bullet::step() {
    constexpr double farthest_out = 34, outward_speed = 0.5;  // pixels
    Parent::step();
    tilt += 0.2;
    angle = std::sin(tilt) * (begun ? 18 : 12);
    // Once the moon walks, it can be grazed anew every four frames.
    if (begun && timer % 4 == 0) grazed = 0;
    // The ring widens by half a pixel per frame and reaches its 34 pixels at timer 68.
    const double away = std::min(farthest_out, outward_speed * timer);
    for (std::size_t i = 0; i < small_ones.size(); i++) {
        // Five moons, 360 / 5 = 72 degrees apart, that turn by one degree per frame: at timer 10
        // the third is at 2 * 72 + 10 = 154.
        const double way = 72.0 * static_cast<double>(i) + timer;
        if (small_ones[i]) setxy(small_ones[i], x + x_towards(away, way), y + y_towards(away, way));
    }
}

obj_rozozi_cloud_bullet::obj_rozozi_cloud_bullet() {
    sprite = spr_ch3_bullet_cloud;
    xscale = yscale = 2;
    first_leg = 90;
}
void obj_rozozi_cloud_bullet::step() {
    Parent::step();
    // No rain during the first wait; afterwards a drop every 15 frames, in the chase too.
    if (!begun || timer % 15 != 0) return;
    const Ref<obj_regularbullet> drop = childbullet<obj_regularbullet>(x + chance::whole(-18, 18), y + chance::between(6, 12));
    if (!drop) return;
    const Ref<obj_rozozi_laser_pointer_controller> dot = the<obj_rozozi_laser_pointer_controller>();
    drop->sprite = spr_ch3_bullet_raindrop;
    drop->xscale = drop->yscale = 0.75;
    // Aimed once, at the place where the dot is now. Gravity pulls the same way, so the drop
    // speeds up in a straight line and doesn't turn after the dot. Without a dot it falls straight
    // down.
    drop->direction = drop->gravity_direction = dot ? direction_to(drop->x, drop->y, dot->x, dot->y) : 270;
    drop->angle = drop->direction + 90;  // the sprite shows a drop that falls down
    drop->speed = chance::between(1, 3);
    drop->gravity = 0.14;
}
