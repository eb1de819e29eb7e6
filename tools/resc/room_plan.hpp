// Makes a room's first map from a floor plan in letters. docs/painting.md shows one.
#pragma once

#include "files.hpp"

namespace resc {

std::string map_from_plan(const path& plan, const path& built);

}  // namespace resc
