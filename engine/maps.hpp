// The maps as they are drawn in Tiled, and what it has to know of the game.
#pragma once

#include <string>
#include <vector>

void write_tiled_project(const std::string& folder);  // with all object types and their fields
std::vector<std::string> mistakes_in_maps();          // objects, fields and facts that the game doesn't know; the rooms are open
