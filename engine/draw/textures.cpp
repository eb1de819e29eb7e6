#include "textures.hpp"

#include <epoxy/gl.h>

#include "batch.hpp"

namespace draw {

namespace {

Texture make(int width, int height) {
    Texture texture{0, width, height};
    glGenTextures(1, &texture.id);
    glBindTexture(GL_TEXTURE_2D, texture.id);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, 0);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    return texture;
}

}  // namespace

Texture upload(const Image& image) {
    Texture texture = make(image.width, image.height + 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.rgba.data());
    const std::vector<std::uint8_t> white(static_cast<std::size_t>(image.width) * 4, 255);
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, image.height, image.width, 1, GL_RGBA, GL_UNSIGNED_BYTE, white.data());
    texture.has_white = true;
    return texture;
}

Target make_target(int width, int height) {
    Target target{make(width, height)};
    glGenFramebuffers(1, &target.buffer);
    glBindFramebuffer(GL_FRAMEBUFFER, target.buffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, target.texture.id, 0);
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
    texture = {};
}

void release(Target& target) {
    release(target.texture);
    glDeleteFramebuffers(1, &target.buffer);
    target = {};
}

}  // namespace draw
