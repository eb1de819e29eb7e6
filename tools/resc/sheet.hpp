// Contact sheets: many pictures at a glance, enlarged, each with its name.
#pragma once

#include "canvas.hpp"
#include "image.hpp"

namespace resc {

Image contact_sheet(const std::vector<Picture>&, const Palette&, int scale);

}  // namespace resc
