/*
 * Creates, fills, reads and frees textures and the framebuffers that draw on them, for which an
 * OpenGL context must be current. Pictures pass through make_page(), which adds white rows for
 * shapes; targets are made without them. The batch may still have drawing to do with a texture, so
 * it is flushed before pixels are read, and told before a texture is deleted.
 */
#include "textures.hpp"

#include <epoxy/gl.h>

#include "batch.hpp"

namespace draw {

namespace {

// Leaves the texture bound, which the callers rely on to fill it. Its pixels are undefined until
// then.
Texture make(int width, int height, int kind = GL_RGBA8) {
    Texture texture{0, width, height};
    glGenTextures(1, &texture.id);
    glBindTexture(GL_TEXTURE_2D, texture.id);
    // There is just one level. Otherwise the default filter, which expects smaller ones, would
    // make the texture incomplete.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, 0);
    glTexImage2D(GL_TEXTURE_2D, 0, kind, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    return texture;
}

// Adds one or two white rows below the picture. Width and height are odd, so that they are never powers of two: for those the software renderer
// compiles its programs again, which causes a hitch.
Texture make_page(const Image& image, int kind, unsigned channels, const std::vector<std::uint8_t>& pixels) {
    // 64 by 64 becomes 65 by 65 with one white row, and 64 by 63 also becomes 65 by 65, but with
    // two.
    Texture texture = make(image.width | 1, (image.height + 1) | 1, kind);
    const int white_rows = texture.height - image.height;
    const std::vector<std::uint8_t> white(static_cast<std::size_t>(image.width * white_rows) * 4, 255);
    // Rows of one byte per pixel needn't be a multiple of four long, which OpenGL assumes by
    // default; they would come out shifted.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, image.width, image.height, channels, GL_UNSIGNED_BYTE, pixels.data());
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, image.height, image.width, white_rows, channels, GL_UNSIGNED_BYTE, white.data());
    texture.has_white = true;
    return texture;
}

}  // namespace

Texture upload(const Image& image) { return make_page(image, GL_RGBA8, GL_RGBA, image.rgba); }

Texture upload_letters(const Image& image) {
    constexpr int small = 1 << 18;  // pixels; a smaller font isn't worth a second texture format, for which programs would be compiled again, too
    if (image.width * image.height <= small) return upload(image);
    // Alpha alone can't hold colours, so one visible pixel that isn't pure white is enough to keep
    // all channels. The three joined by & give 255 only if each of them is 255.
    for (std::size_t i = 0; i < image.rgba.size(); i += 4)
        if (image.rgba[i + 3] != 0 && (image.rgba[i] & image.rgba[i + 1] & image.rgba[i + 2]) != 255) return upload(image);
    std::vector<std::uint8_t> alpha;
    for (std::size_t i = 3; i < image.rgba.size(); i += 4) alpha.push_back(image.rgba[i]);
    const Texture texture = make_page(image, GL_R8, GL_RED, alpha);
    // Programs then read white with the stored value as alpha, just as from a page with four
    // channels.
    constexpr int white_with_alpha[] = {GL_ONE, GL_ONE, GL_ONE, GL_RED};
    glTexParameteriv(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_RGBA, white_with_alpha);
    return texture;
}

Target make_target(int width, int height) {
    Target target{make(width, height)};
    glGenFramebuffers(1, &target.buffer);
    glBindFramebuffer(GL_FRAMEBUFFER, target.buffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target.texture.id, 0);
    // Clearing obeys the colour mask, so a channel that was switched off would keep undefined
    // values.
    glColorMask(true, true, true, true);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    return target;
}

Image read_back(const Target& target) {
    batch::flush();
    Image image(target.texture.width, target.texture.height);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, target.buffer);
    glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.rgba.data());
    return image;
}

void release(Texture& texture) {
    batch::forget(texture);
    glDeleteTextures(1, &texture.id);
    // Resets the id to 0, which OpenGL ignores when it is deleted again.
    texture = {};
}

void release(Target& target) {
    release(target.texture);
    glDeleteFramebuffers(1, &target.buffer);
    target = {};
}

}  // namespace draw
