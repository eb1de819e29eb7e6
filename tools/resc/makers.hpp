// Hashes of the makers' code: a source is built again when its maker has changed.
#pragma once

#include <string_view>

namespace resc::makers {

extern const std::string_view pictures;
extern const std::string_view rooms;
extern const std::string_view sounds;
extern const std::string_view texts;

}  // namespace resc::makers
