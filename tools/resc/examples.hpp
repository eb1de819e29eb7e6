// A sheet of examples: pictures in rows, as a text file lists them. docs/style.examples uses all commands of such a file.
#pragma once

#include "image.hpp"

namespace resc {

Image example_sheet(const path& list, const path& assets);

}  // namespace resc
