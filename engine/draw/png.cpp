/*
 * Reads and writes PNG files through libpng's simplified interface, with four bytes a pixel in the
 * order red, green, blue, alpha.
 */
#include "png.hpp"

#include <png.h>

namespace {

png_image begin(const std::string& file) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png_image_begin_read_from_file(&png, file.c_str());
    // Set after the header is read, because that step fills in the file's own format.
    png.format = PNG_FORMAT_RGBA;
    return png;
}

}  // namespace

Image read_png(const std::string& file) {
    png_image png = begin(file);
    if (PNG_IMAGE_FAILED(png)) return {};
    Image image(static_cast<int>(png.width), static_cast<int>(png.height));
    // A row stride of 0 means rows without gaps, as Image::at expects.
    if (!png_image_finish_read(&png, nullptr, image.rgba.data(), 0, nullptr)) return {};
    return image;
}

Image read_png_size(const std::string& file) {
    png_image png = begin(file);
    Image size;
    size.width = static_cast<int>(png.width);
    size.height = static_cast<int>(png.height);
    // No finishing read follows here, so the reader's memory has to be freed by hand.
    png_image_free(&png);
    return size;
}

bool write_png(const std::string& file, const Image& image) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.format = PNG_FORMAT_RGBA;
    png.width = static_cast<png_uint_32>(image.width);
    png.height = static_cast<png_uint_32>(image.height);
    return png_image_write_to_file(&png, file.c_str(), 0, image.rgba.data(), 0, nullptr) != 0;
}
