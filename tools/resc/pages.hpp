// The pages from which the game loads its pictures, and the table with the place of each frame.
#pragma once

#include "image.hpp"
#include "registry.hpp"

namespace resc {

// Writes OUT/page_NN.png and OUT/pictures.tsv. Every picture fits its row; rows without a picture are placeholders.
void write_pages(const std::map<std::string, Picture>&, const Registry&, const Palette&, const path& out);

}  // namespace resc
