// Colours that menus, numbers and signs share, beside the engine's.
#pragma once

#include "engine/types.hpp"

namespace colour {
inline constexpr Colour orange = rgb(255, 160, 64), magenta = rgb(255, 0, 255), purple = rgb(128, 0, 128), cyan = rgb(0, 255, 255), navy = rgb(0, 0, 128),
                        green = rgb(0, 128, 0), dark_red = rgb(128, 0, 0), dark_grey = rgb(64, 64, 64), light_grey = rgb(192, 192, 192);
}
