// The walking pictures that actors can take, by name.
#pragma once

#include <string>
#include <string_view>

#include "engine/types.hpp"

struct SpriteSet {
    std::string_view key;
    Sprite down, right, up, left;  // none: the actor keeps its own
    std::string_view name = "";    // the character it belongs to, where the key isn't its name
    Sprite pose4 = {}, pose5 = {};
};

// "daroz" means another set in each world.
std::string_view set_of_character(std::string_view name);
const SpriteSet* sprite_set(std::string_view key);
