// Fusion: the smith makes one thing out of two.
#pragma once

#include <string>

#include "overworld/answers/interactable.hpp"

struct Fusion {
    std::string result;
    enum Bag { armor, weapon, other } first = other, second = other, made = other;
};

// Base class of the smith. The menu calls fuse(), and the smith frees the player when it is done.
struct obj_smith : Object<obj_smith, obj_interactablesolid> {
    virtual void fuse(const Fusion&) {}
};
