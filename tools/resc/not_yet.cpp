// Makers that are still being written. Each goes when its own file comes; until then its sources are reported.
#include <stdexcept>

#include "canvas.hpp"

namespace resc {

__attribute__((weak)) std::vector<Picture> draw_portrait(const std::filesystem::path&) { throw std::runtime_error("no maker of portraits yet"); }

}  // namespace resc
