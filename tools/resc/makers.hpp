// The hash of the makers' own code: a source is made anew when its maker has changed.
#pragma once

#include <string_view>

namespace resc::makers {

extern const std::string_view pictures;
extern const std::string_view rooms;
extern const std::string_view sounds;
extern const std::string_view texts;

}  // namespace resc::makers
