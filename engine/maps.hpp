// Looks through the maps of all rooms for object types and fields that the game doesn't know.
#pragma once

#include <string>
#include <vector>

namespace world {
std::vector<std::string> mistakes_in_maps();  // the rooms are open
}
