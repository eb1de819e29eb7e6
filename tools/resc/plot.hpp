// A sound to look at: its wave above, its loudness and length told beside it.
#pragma once

#include "image.hpp"

namespace resc {

Image plot(const std::vector<float>& samples, const std::string& name);

}  // namespace resc
