// How a bullet flies, as a value: legs, one after the other. Most bullets are a picture and a flight, and need no struct:
//
//     it.launch(spr_stone, x, y, {.way = 270, .speed = 3});                                      straight down
//     it.launch(spr_leaf, x, y, {.way = 180, .speed = 4, .curves = 2});                          in a circle
//     it.launch(spr_wasp, x, y, {.aims = true, .speed = 4, .follows = 3});                       after the soul
//     it.launch(spr_moon, x, y, {.circles = 5, .about = the<obj_growtangle>(), .leaves = -0.5});  round the box, closer and closer
//     it.launch(spr_dart, x, y, {{.way = 90, .speed = 8, .friction = 0.4, .frames = 20}, {.aims = true, .speed = 9}});
//
// The last one rises, slows down, and after 20 frames flies at the soul.
#pragma once

#include <optional>
#include <vector>

#include "engine/instance.hpp"

struct Leg {
    bool aims = false;              // at the soul, when the leg begins; `way` is then how many degrees it misses by
    std::optional<double> way{};    // degrees; else as it flew before
    std::optional<double> speed{};  // pixels a frame; else as before
    double friction = 0;            // what it loses of its speed in a frame; below 0 it gains
    double gravity = 0;             // downwards
    double curves = 0;              // degrees a frame
    double follows = 0;             // the soul: so many degrees a frame, at most
    double circles = 0;             // degrees a frame about somebody, from where it is
    Ref<> about{};                  // ... who may move
    double leaves = 0;              // ... pixels a frame further away
    bool points = false;            // its picture, to where it flies
    int frames = 0;                 // how long the leg is; 0: for good
};
using Flight = std::vector<Leg>;

// On its way along one. A bullet has it (bullets.hpp); `begin` and then one `step` in each of its steps.
class FlightPath {
public:
    void begin(Instance& bullet, Flight);
    void step(Instance& bullet);
    const Leg* leg() const { return now < flight.size() ? &flight[now] : nullptr; }

private:
    Flight flight;
    std::size_t now = 0;
    int flown = 0;               // frames of this leg
    double away = 0, place = 0;  // from whom it circles about
    draw::Point middle{};        // who that was stays the middle when he has gone
    void begin_leg(Instance& bullet);
    void circle(Instance& bullet);
};
