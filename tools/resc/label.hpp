// Small letters for sheets and plots.
#pragma once

#include <string_view>

#include "image.hpp"

namespace resc {

inline constexpr int letter_width = 8, label_height = 14;

void label(Image&, int x, int y, std::string_view text);

}  // namespace resc
