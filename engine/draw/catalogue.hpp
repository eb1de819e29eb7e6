// For tools that look through all pictures.
#pragma once

#include <vector>

#include "../types.hpp"

namespace draw {

std::vector<Sprite> all_sprites();  // by name

}  // namespace draw
