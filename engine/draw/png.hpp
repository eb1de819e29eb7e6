// PNG files as rows of red, green, blue and alpha bytes.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct Image {
    int width = 0, height = 0;
    std::vector<std::uint8_t> rgba;

    Image() = default;
    Image(int width, int height) : width(width), height(height), rgba(static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4) {}
    std::uint8_t* at(int x, int y) { return &rgba[(static_cast<std::size_t>(y) * static_cast<std::size_t>(width) + static_cast<std::size_t>(x)) * 4]; }
    const std::uint8_t* at(int x, int y) const { return const_cast<Image*>(this)->at(x, y); }
    explicit operator bool() const { return !rgba.empty(); }
};

Image read_png(const std::string& file);       // empty when it can't be read
Image read_png_size(const std::string& file);  // without the pixels
bool write_png(const std::string& file, const Image&);
