// From the sources in assets/ to the folder that the game reads.
#pragma once

#include "canvas.hpp"
#include "files.hpp"
#include "registry.hpp"

namespace resc {

struct Report {
    std::vector<std::string> made;      // the sources that had to be made anew
    std::vector<std::string> mistakes;  // everything else is built all the same: the game always runs
    std::vector<std::string> japanese;  // what its texts lack; the game shows the English ones there
    std::size_t missing = 0;            // placeholders
};

Report build(const path& assets, const path& out);

// Draws afresh what is asked for: a source file, a family, or all pictures whose names start so.
std::vector<Picture> draw(const path& assets, const std::string& what);

}  // namespace resc
