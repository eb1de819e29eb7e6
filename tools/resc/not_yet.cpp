// Makers that are still being written. Each goes when its own file comes; until then its sources are reported.
#include <stdexcept>

#include "canvas.hpp"

#define NOT_YET __attribute__((weak))

namespace resc {

NOT_YET std::vector<Picture> draw_figure(const std::filesystem::path&) { throw std::runtime_error("no maker of figures yet"); }
NOT_YET std::vector<Picture> draw_portrait(const std::filesystem::path&) { throw std::runtime_error("no maker of portraits yet"); }
NOT_YET std::vector<Picture> draw_lettering(const std::filesystem::path&) { throw std::runtime_error("no maker of lettering yet"); }
NOT_YET void render_font(const std::filesystem::path&, const std::filesystem::path&) { throw std::runtime_error("no maker of fonts yet"); }
NOT_YET void render_sounds(const std::filesystem::path&, const std::filesystem::path&) { throw std::runtime_error("no maker of sounds yet"); }
NOT_YET void render_song(const std::filesystem::path&, const std::filesystem::path&) { throw std::runtime_error("no maker of songs yet"); }

}  // namespace resc
