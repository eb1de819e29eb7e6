// Pictures in real colours, as PNG files hold them.
#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "canvas.hpp"
#include "files.hpp"

namespace resc {

struct Image {
    int w = 0, h = 0;
    std::vector<std::uint32_t> px;  // red in the lowest byte, then green, blue, alpha

    Image() = default;
    Image(int w, int h, std::uint32_t colour = 0) : w(w), h(h), px(static_cast<std::size_t>(w) * static_cast<std::size_t>(h), colour) {}

    std::uint32_t& at(int x, int y) { return px[static_cast<std::size_t>(y) * static_cast<std::size_t>(w) + static_cast<std::size_t>(x)]; }
    std::uint32_t at(int x, int y) const { return const_cast<Image&>(*this).at(x, y); }
    void blit(const Image&, int x, int y, int scale = 1, double opacity = 1);  // transparent pixels leave what is below
};

Image read_png(const path&);
void write_png(const path&, const Image&);

class Palette {
public:
    explicit Palette(const path& file);
    std::uint32_t operator[](Colour letter) const { return colours[static_cast<unsigned char>(letter)]; }
    bool has(Colour letter) const { return letter == '.' || (*this)[letter] != 0; }
    Image image(const Canvas&) const;

private:
    std::array<std::uint32_t, 256> colours{};
};

}  // namespace resc
