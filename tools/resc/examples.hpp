// A sheet of examples: chosen pictures in rows, as a text file lists them. docs/style.examples shows all its words.
#pragma once

#include "image.hpp"

namespace resc {

Image example_sheet(const path& list, const path& assets);

}  // namespace resc
