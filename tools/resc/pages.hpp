// The pages from which the game loads its pictures, and the table with the place of each frame.
#pragma once

#include "image.hpp"
#include "registry.hpp"

namespace resc {

// Writes OUT/page_NN.png and OUT/pictures.tsv. Each picture must match its row in the registry. Rows without a picture become placeholders.
void write_pages(const std::map<std::string, Picture>&, const Registry&, const Palette&, const path& out);

}  // namespace resc
