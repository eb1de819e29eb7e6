/*
 * Moves a red dot along a list of points and, once `attracts_weather` is set, pulls moons and
 * raindrops after it. go() hands over a route and starts it from the beginning; step() then works
 * out the place from `timer` alone and passes it to call() for each moon and drop. The weather is
 * steered by direction and speed, so it trails behind the dot in curves.
 */
#include "enemies/rozozi/pointer_dot.hpp"

#include "core/directions.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/weather/sky/sky.hpp"
#include "pictures/cast.hpp"

obj_rozozi_laser_pointer_controller::obj_rozozi_laser_pointer_controller() {
    sprite = spr_rozozi_laser_pointer;
    xscale = yscale = 2;
    frame_speed = 0;
    depth = layer::before_everything;
}

void obj_rozozi_laser_pointer_controller::go(Route there) {
    route = std::move(there);
    timer = 0;
}

void obj_rozozi_laser_pointer_controller::step() {
    if (route.empty()) return;
    const int last = static_cast<int>(route.size()) - 1;
    // At timer 40 the dot is between points 1 and 2 with a share of 1/3, eased to about 0.26. Past
    // the end both indices are the last point, so it stays there.
    const int from = std::min(timer / frames_per_point, last), to = std::min(from + 1, last);
    const double share = timer % frames_per_point / static_cast<double>(frames_per_point),
                 eased = share * share * (3 - 2 * share);  // slows down at each point, as a hand does
    const draw::Point &a = route[from], &b = route[to];
    x = camerax() + std::lerp(a.x, b.x, eased);
    y = cameray() + std::lerp(a.y, b.y, eased);
    timer++;
    if (!attracts_weather) return;
    constexpr double moons_gain = 0.1, rain_gains = 0.2;  // pixels per frame that the speed grows in each frame
    for (obj_bullet_submoon& it : each<obj_bullet_submoon>()) call(it, {x, y}, moons_gain);
    for (obj_bullet_rain& it : each<obj_bullet_rain>()) {
        it.follows = true;
        // Each drop aims at its own offset from the dot, so they don't all head for one spot.
        call(it, {x + it.beside_light.x, y + it.beside_light.y}, rain_gains);
    }
}

void obj_rozozi_laser_pointer_controller::call(Instance& it, draw::Point to, double gain) {
    constexpr double quickest = 4;
    it.gravity = it.friction = 0;
    // Turns by a fifth of the difference: a moon that is 90 degrees off turns by 18 in this frame.
    it.direction += angle_difference(direction_to(it.x, it.y, to.x, to.y), it.direction) / 5;
    it.speed = std::min(quickest, it.speed + gain);
}

void obj_rozozi_laser_pointer_controller::draw() {
    constexpr int switches_on = 3;  // frames
    // The first two drawings are left out, so the dot shows from the third on.
    if (++drawn >= switches_on) draw_self();
}
