// Hints for the automatic player of the tests (tests/pilots). The game itself doesn't use them.
//
//     struct obj_stone : Object<obj_stone>, Hurts { bool hurts() const override { return active; } };
#pragma once

#include <string>
#include <vector>

#include "engine/instance.hpp"
#include "engine/world.hpp"

// Base class of objects that hurt on touch.
struct Hurts {
    virtual ~Hurts() = default;
    virtual bool hurts() const = 0;
    virtual bool goes_straight_on() const { return true; }  // false: will_hurt() returns the boxes that will hurt after that many frames
    virtual std::vector<Instance::Box> will_hurt(int /*frames*/) const { return {}; }
};

// Base class of figures that the player steers around objects that hurt.
struct Steered {
    virtual ~Steered() = default;
    virtual double pace() const = 0;                       // pixels per frame along each axis
    virtual bool can_stand(double x, double y) const = 0;  // no wall at that position
    virtual Instance::Box weak_spot() const = 0;           // the hitbox, in the room
    virtual bool is_steered() const { return true; }       // false while the player steers another figure
    virtual Instance::Box ground() const {                 // the area that it can reach
        const auto& view = world::view();
        return {view.x, view.y, view.x + 600, view.y + 440};
    }
};

// Base class of games with rules of their own. They return the keys of a good player, in the words of plays: "left + confirm".
struct KeyHints {
    virtual ~KeyHints() = default;
    virtual std::string hold() const { return ""; }
    virtual std::string press() const { return ""; }  // tapped: down for a frame, up for a frame
};
