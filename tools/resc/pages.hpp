// The pages that the game loads its pictures from, and the table that tells where each frame is.
#pragma once

#include "image.hpp"
#include "registry.hpp"

namespace resc {

// Writes OUT/page_NN.png and OUT/pictures.tsv. Every picture fits its row; rows without a picture are placeholders.
void write_pages(const std::map<std::string, Picture>&, const Registry&, const Palette&, const path& out);

}  // namespace resc
