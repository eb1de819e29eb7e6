/*
 * Turns a list of legs into a bullet's direction, speed, friction and gravity; the bullet's
 * position isn't written here. Starting a leg applies its fixed values once, and each step then
 * applies turning, homing or orbiting. When the list is used up, leg() is null and the bullet
 * keeps its last motion.
 */
#include "battle/bullets/flight.hpp"

#include "battle/bullets/soul.hpp"
#include "core/directions.hpp"

void FlightPath::begin(Instance& bullet, Flight legs) {
    flight = std::move(legs);
    now = 0;
    if (leg()) begin_leg(bullet);
}

void FlightPath::begin_leg(Instance& bullet) {
    const Leg& it = *leg();
    flown = 0;
    // With a soul, `way` is an offset: 15 flies 15 degrees beside it. Without one, `way` is the
    // direction itself.
    if (it.aims && exists<obj_heart>()) bullet.direction = scr_at_player(bullet.x, bullet.y) + it.way.value_or(0);
    else if (it.way) bullet.direction = *it.way;
    if (it.speed) bullet.speed = *it.speed;
    // Friction and gravity have no "unchanged": a leg that omits them sets them to 0.
    bullet.friction = it.friction;
    bullet.gravity = it.gravity;
    if (it.points) bullet.angle = bullet.direction;
    if (same(it.orbit_speed, 0) || !it.orbit_centre) return;
    centre = {it.orbit_centre->x, it.orbit_centre->y};
    radius = distance(centre.x, centre.y, bullet.x, bullet.y);
    bearing = direction_to(centre.x, centre.y, bullet.x, bullet.y);
    circle(bullet);
}

void FlightPath::step(Instance& bullet) {
    if (!leg()) return;
    // With 20 frames, the 20th step starts the next leg and returns, so turning and homing wait
    // until the step after.
    if (leg()->frames > 0 && ++flown >= leg()->frames) {
        now++;
        if (leg()) begin_leg(bullet);
        return;
    }
    const Leg& it = *leg();
    bullet.direction += it.turning_speed;
    const Ref<obj_heart> soul = the<obj_heart>();
    if (it.homing_speed > 0 && soul) bullet.direction = scr_rotatetowards(bullet.direction, scr_at_player(bullet.x, bullet.y), it.homing_speed);
    // Comes after turning and homing because it replaces the direction that they set.
    if (!same(it.orbit_speed, 0)) circle(bullet);
    if (it.points) bullet.angle = bullet.direction;
}

// Sets speed and direction towards the next point of the circle instead of the position, so that the next leg can continue the motion.
void FlightPath::circle(Instance& bullet) {
    const Leg& it = *leg();
    if (it.orbit_centre) centre = {it.orbit_centre->x, it.orbit_centre->y};
    bearing += it.orbit_speed;
    radius += it.orbit_growth;
    // Aiming from the bullet's actual position corrects any deviation from the circle in the next
    // step.
    const double to_x = centre.x + x_towards(radius, bearing), to_y = centre.y + y_towards(radius, bearing);
    bullet.direction = direction_to(bullet.x, bullet.y, to_x, to_y);
    bullet.speed = distance(bullet.x, bullet.y, to_x, to_y);
}
