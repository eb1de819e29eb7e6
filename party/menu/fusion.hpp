// Two things become one at the smith's.
#pragma once

#include <string>

#include "overworld/answers/interactable.hpp"

struct Fusion {
    std::string result;
    enum Bag { armor, weapon, other } first = other, second = other, made = other;
};

// Whoever does it: the menu hands over to him, and he frees the player.
struct obj_smith : Object<obj_smith, obj_interactablesolid> {
    virtual void fuse(const Fusion&) {}
};
