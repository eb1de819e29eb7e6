// The sets of walking sprites for actors, by name.
#pragma once

#include <string>
#include <string_view>

#include "core/known_word.hpp"
#include "engine/types.hpp"

inline constexpr std::string_view known_directions[] = {"d", "r", "u", "l"};
using Direction = KnownWord<known_directions>;

// The parameter of c_facing: a direction, or a set of walking sprites that the actor changes to.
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
    std::string_view name = "";    // the character's name, if the key is another one
    Sprite pose4 = {}, pose5 = {};
};

// Returns the set of a character in the current world, for example "darozlighteyes" for "daroz".
std::string_view set_of_character(std::string_view name);
const SpriteSet* sprite_set(std::string_view key);
