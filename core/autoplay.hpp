// What the automatic player of the tests has to be told (tests/pilots). The game itself never asks.
//
//     struct obj_stone : Object<obj_stone>, Hurts { bool hurts() const override { return active; } };
#pragma once

#include <string>
#include <vector>

#include "engine/instance.hpp"
#include "engine/world.hpp"

// Whoever hurts those who touch it.
struct Hurts {
    virtual ~Hurts() = default;
    virtual bool hurts() const = 0;
    // Where it will hurt in so many frames. Who doesn't say it goes straight on.
    virtual bool goes_straight_on() const { return true; }
    virtual std::vector<Instance::Box> will_hurt(int /*frames*/) const { return {}; }
};

// Whom the player steers through them.
struct Steered {
    virtual ~Steered() = default;
    virtual double pace() const = 0;                       // pixels a frame along each axis
    virtual bool can_stand(double x, double y) const = 0;  // no wall is there
    virtual Instance::Box weak_spot() const = 0;           // what must not be touched, in the room
    virtual bool obeys() const { return true; }            // of several figures only one does
    virtual Instance::Box ground() const {                 // where it can walk to from here
        const auto& view = world::view();
        return {view.x, view.y, view.x + 600, view.y + 440};
    }
};

// A game with rules of its own says how it is played well: keys in the words of plays, "left + confirm".
struct Wishes {
    virtual ~Wishes() = default;
    virtual std::string hold() const { return ""; }
    virtual std::string press() const { return ""; }  // again and again: down for a frame, up for a frame
};
