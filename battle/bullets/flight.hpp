// The flight of a bullet, as a list of legs. Most bullets are a picture and a flight, and need no struct:
//
//     it.launch(spr_stone, x, y, {.way = 270, .speed = 3});                                                        straight down
//     it.launch(spr_leaf, x, y, {.way = 180, .speed = 4, .turning_speed = 2});                                     in a circle
//     it.launch(spr_wasp, x, y, {.aims = true, .speed = 4, .homing_speed = 3});                                    after the soul
//     it.launch(spr_moon, x, y, {.orbit_speed = 5, .orbit_centre = the<obj_growtangle>(), .orbit_growth = -0.5});  round the box, closer and closer
//     it.launch(spr_dart, x, y, {{.way = 90, .speed = 8, .friction = 0.4, .frames = 20}, {.aims = true, .speed = 9}});
//
// The last bullet rises, slows down, and after 20 frames flies at the soul.
#pragma once

#include <optional>
#include <vector>

#include "engine/instance.hpp"

struct Leg {
    bool aims = false;              // true: the leg begins towards the soul, and `way` is added to this direction
    std::optional<double> way{};    // degrees; none: unchanged
    std::optional<double> speed{};  // pixels per frame; none: unchanged
    double friction = 0;            // loss of speed per frame; below 0 it gains speed
    double gravity = 0;             // downward acceleration
    double turning_speed = 0;       // degrees per frame
    double homing_speed = 0;        // degrees per frame by which it turns towards the soul, at most
    double orbit_speed = 0;         // degrees per frame around `orbit_centre`, beginning at its place
    Ref<> orbit_centre{};           // the centre of the circle, which may move
    double orbit_growth = 0;        // pixels per frame by which the circle grows
    bool points = false;            // true: its picture points in the direction of flight
    int frames = 0;                 // duration of the leg; 0: no end
};
using Flight = std::vector<Leg>;

// Moves a bullet along a Flight. Each bullet has one (bullets.hpp): it calls `begin` once, then `step` in each of its steps.
class FlightPath {
public:
    void begin(Instance& bullet, Flight);
    void step(Instance& bullet);
    const Leg* leg() const { return now < flight.size() ? &flight[now] : nullptr; }

private:
    Flight flight;
    std::size_t now = 0;
    int flown = 0;                   // frames since this leg began
    double radius = 0, bearing = 0;  // distance and direction from the centre of the circle
    draw::Point centre{};            // the centre, which remains when `orbit_centre` is destroyed
    void begin_leg(Instance& bullet);
    void circle(Instance& bullet);
};
