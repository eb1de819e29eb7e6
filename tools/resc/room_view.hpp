// A whole room as one picture, to judge it without playing.
#pragma once

#include "image.hpp"

namespace resc {

// `built` has the tile sets and pictures. With objects: walls are outlined in red, everything else has its type beside it.
Image room_view(const path& map, const path& built, bool with_objects);

}  // namespace resc
