/*
 * Moves pictures between PNG files and memory with libpng's simplified interface, lays one picture
 * over another, and turns canvases of palette letters into real colours. Pixels are packed without
 * gaps between rows, which the row stride of 0 tells libpng. Failures of libpng are thrown with
 * the file's name.
 */
#include "image.hpp"

#include <fmt/format.h>
#include <png.h>

#include <cmath>
#include <stdexcept>

namespace resc {

// Blends red, green and blue separately and keeps the alpha of what is below. From 100 to 200 with
// opacity 0.25 gives 125.
static std::uint32_t mixed(std::uint32_t below, std::uint32_t above, double opacity) {
    std::uint32_t both = below & 0xff000000u;
    for (const int channel : {0, 8, 16}) {
        const double from = below >> channel & 0xff, to = above >> channel & 0xff;
        both |= static_cast<std::uint32_t>(std::lround(from + (to - from) * opacity)) << channel;
    }
    return both;
}

void Image::blit(const Image& other, int x, int y, int scale, double opacity) {
    // The loops run over the enlarged picture's pixels and are clipped on all sides, so a picture
    // may stick out of this one. With scale 2, columns 4 and 5 both show column 2 of the original.
    for (int j = std::max(0, -y); j < std::min(other.h * scale, h - y); j++)
        for (int i = std::max(0, -x); i < std::min(other.w * scale, w - x); i++)
            if (const std::uint32_t colour = other.at(i / scale, j / scale); colour >> 24 != 0)
                at(x + i, y + j) = opacity < 1 ? mixed(at(x + i, y + j), colour, opacity) : colour;
}

Image read_png(const path& file) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&png, file.c_str())) throw std::runtime_error(fmt::format("{}: {}", file.string(), png.message));
    png.format = PNG_FORMAT_RGBA;
    Image image(static_cast<int>(png.width), static_cast<int>(png.height));
    if (!png_image_finish_read(&png, nullptr, image.px.data(), 0, nullptr)) throw std::runtime_error(fmt::format("{}: {}", file.string(), png.message));
    return image;
}

void write_png(const path& file, const Image& image) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.format = PNG_FORMAT_RGBA;
    png.flags = PNG_IMAGE_FLAG_FAST;
    png.width = static_cast<png_uint_32>(image.w);
    png.height = static_cast<png_uint_32>(image.h);
    if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
    if (!png_image_write_to_file(&png, file.c_str(), 0, image.px.data(), 0, nullptr))
        throw std::runtime_error(fmt::format("{}: {}", file.string(), png.message));
}

Palette::Palette(const path& file) {
    int line = 0;
    for (const std::string& text : split(read_text(file), '\n')) {
        line++;
        const auto parts = words(text);
        if (parts.empty()) continue;
        if (parts[0].size() != 1 || parts.size() < 2 || parts[1].size() != 6) mistake(file, line, "a colour is a letter, six hex digits and its ramp");
        const auto rgb = static_cast<std::uint32_t>(std::stoul(parts[1], nullptr, 16));
        // Swaps red and blue, because the hex digits begin with red but a pixel has it in the
        // lowest byte: ff8000 becomes 0xff0080ff. The full alpha also keeps black apart from 0,
        // which has() takes for a missing colour.
        colours[static_cast<unsigned char>(parts[0][0])] = 0xff000000u | (rgb & 0xff) << 16 | (rgb & 0xff00) | rgb >> 16;
    }
}

Image Palette::image(const Canvas& canvas) const {
    Image image(canvas.w, canvas.h);
    for (std::size_t i = 0; i < image.px.size(); i++) image.px[i] = (*this)[canvas.px[i]];
    return image;
}

}  // namespace resc
