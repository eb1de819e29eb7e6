// Exports the game's object types to Tiled, and checks the maps drawn there.
#pragma once

#include <string>
#include <vector>

void write_tiled_project(const std::string& folder);  // with all object types and their fields
std::vector<std::string> mistakes_in_maps();          // unknown objects, fields and facts in all maps; world::open() comes first
