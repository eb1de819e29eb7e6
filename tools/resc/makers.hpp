// Hashes of the makers' code: a source is built again when its maker has changed.
#pragma once

#include <string_view>

namespace resc::makers {

extern const std::string_view all;     // for everything except sounds and songs
extern const std::string_view sounds;  // only the code of sounds and songs, because they take the longest to build

}  // namespace resc::makers
