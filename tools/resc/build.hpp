// Builds the folder that the game reads from the sources in assets/.
#pragma once

#include "canvas.hpp"
#include "files.hpp"
#include "registry.hpp"

namespace resc {

struct Report {
    std::vector<std::string> made;      // sources that were built again
    std::vector<std::string> mistakes;  // error messages; everything else is built, so that the game always runs
    std::vector<std::string> japanese;  // notes about missing or wrong Japanese texts; the game shows the English ones instead
    std::size_t missing = 0;            // number of placeholders
};

Report build(const path& assets, const path& out);

// Draws pictures from their sources, without the cache. `what`: a source file, a family, or the beginning of the pictures' names.
std::vector<Picture> draw(const path& assets, const std::string& what);

}  // namespace resc
