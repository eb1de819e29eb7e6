// The walking pictures that actors can take, by name.
#pragma once

#include <string>
#include <string_view>

#include "core/known_word.hpp"
#include "engine/types.hpp"

inline constexpr std::string_view known_directions[] = {"d", "r", "u", "l"};
using Direction = KnownWord<known_directions>;

// What c_facing takes: a direction, or walking pictures that the actor changes into.
// clang-format off
inline constexpr std::string_view known_facings[] = {
    "d", "r", "u", "l",
    "rova", "rovalight", "rovadark", "daroz", "darozlight", "darozdark", "darozlighteyes", "darozdarkeyes", "darozunhappy",
    "duzazi", "duzazinohat", "duzaziunhappy", "zideza", "zidezalight", "zidezadark", "dizura", "darud",
    "dazaze", "dazazelight", "duzazihat", "rovire", "viduru", "vidozo", "queen", "queenchair", "car",
};
// clang-format on
using Facing = KnownWord<known_facings>;

struct SpriteSet {
    std::string_view key;
    Sprite down, right, up, left;  // none: the actor keeps its own
    std::string_view name = "";    // the character it belongs to, where the key isn't its name
    Sprite pose4 = {}, pose5 = {};
};

// "daroz" means another set in each world.
std::string_view set_of_character(std::string_view name);
const SpriteSet* sprite_set(std::string_view key);
