#include "batch.hpp"

#include <epoxy/gl.h>

#include <algorithm>
#include <cstddef>

#include "shader.hpp"

namespace draw::batch {

namespace {

// Pixel centres that lie exactly on an edge belong to the shape right of and below it, on every graphics card.
constexpr double nudge = 1.0 / 64;

struct Packed {
    float x, y, q, u, v;
    std::uint32_t colour;
};

// The part of the state that makes a difference to the pixels.
struct Settings {
    bool blending = true;
    Blend blend;
    std::array<bool, 4> write{true, true, true, true};
    int alpha_test = -1;
    bool solid = false;
    Colour solid_colour = 0;
    ShaderRef shader;
    bool smooth = false;

    explicit Settings(const State& state = {})
        : blending(state.blending),
          blend(blending ? state.blend : Blend()),
          write{state.write_red, state.write_green, state.write_blue, state.write_alpha},
          alpha_test(std::max(state.alpha_test, -1)),
          solid(state.solid),
          solid_colour(solid ? state.solid_colour : 0),
          shader(state.shader),
          smooth(state.smooth) {}
    bool holds(const State& state) const {
        return blending == state.blending && (!blending || blend == state.blend) && write[0] == state.write_red && write[1] == state.write_green &&
               write[2] == state.write_blue && write[3] == state.write_alpha && alpha_test == std::max(state.alpha_test, -1) && solid == state.solid &&
               (!solid || solid_colour == state.solid_colour) && shader == state.shader && smooth == state.smooth;
    }
};

bool opened = false, resting = false;
std::vector<Packed> waiting;
std::vector<std::uint32_t> order;  // of their corners, three a triangle
bool in_perspective = false;       // one of them at least
Texture texture;                   // of those that wait
const Target* drawn_on = nullptr;
Settings settings;

const Target* current = nullptr;
View seen;
double xscale = 1, yscale = 1;

unsigned buffer = 0, order_buffer = 0, format = 0, nearest = 0, linear = 0;
Texture plain_white;

unsigned sampler(int filter) {
    unsigned id = 0;
    glGenSamplers(1, &id);
    for (const unsigned name : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) glSamplerParameteri(id, name, filter);
    for (const unsigned name : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glSamplerParameteri(id, name, GL_CLAMP_TO_EDGE);
    return id;
}

unsigned factor(Factor factor) {
    // clang-format off
    constexpr unsigned names[] = {
        GL_ZERO, GL_ONE, GL_SRC_COLOR, GL_ONE_MINUS_SRC_COLOR, GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA,
        GL_DST_ALPHA, GL_ONE_MINUS_DST_ALPHA, GL_DST_COLOR, GL_ONE_MINUS_DST_COLOR, GL_SRC_ALPHA_SATURATE,
    };
    // clang-format on
    return names[static_cast<std::size_t>(factor)];
}

Packed pack(const Corner& corner) {
    if (corner.q < 1 || corner.q > 1) in_perspective = true;
    const std::uint32_t alpha = corner.alpha > 0 ? static_cast<std::uint32_t>(std::min(corner.alpha, 1.0) * 255 + 0.5) : 0;
    return {static_cast<float>((corner.x - seen.x) * xscale - nudge),
            static_cast<float>((corner.y - seen.y) * yscale - nudge),
            static_cast<float>(corner.q),
            static_cast<float>(corner.u / texture.width),
            static_cast<float>(corner.v / texture.height),
            (corner.colour & 0xffffff) | alpha << 24};
}

void prepare(const Texture& wanted) {
    if (texture.id == wanted.id && drawn_on == current && settings.holds(state())) return;
    flush();
    texture = wanted;
    drawn_on = current;
    settings = Settings(state());
}

void wait(std::initializer_list<Packed> corners, std::initializer_list<std::uint32_t> triangles) {
    const auto first = static_cast<std::uint32_t>(waiting.size());
    waiting.insert(waiting.end(), corners);
    for (const std::uint32_t corner : triangles) order.push_back(first + corner);
}

}  // namespace

void open() {
    glGenVertexArrays(1, &format);
    glBindVertexArray(format);
    glGenBuffers(1, &buffer);
    glBindBuffer(GL_ARRAY_BUFFER, buffer);
    glGenBuffers(1, &order_buffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, order_buffer);
    const auto attribute = [](unsigned place, int count, unsigned type, bool fraction, std::size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, count, type, fraction, sizeof(Packed), reinterpret_cast<const void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, false, offsetof(Packed, x));
    attribute(1, 2, GL_FLOAT, false, offsetof(Packed, u));
    attribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Packed, colour));
    nearest = sampler(GL_NEAREST);
    linear = sampler(GL_LINEAR);
    Image pixel(1, 1);
    pixel.rgba = {255, 255, 255, 255};
    plain_white = upload(pixel);
    opened = true;
}

void close() {
    opened = false;
    waiting.clear();
    order.clear();
    texture = plain_white = {};
    drawn_on = current = nullptr;
    settings = Settings();
}

bool is_open() { return opened; }

void triangle(const Texture& on, const Corner& a, const Corner& b, const Corner& c) {
    if (!opened || !current) return;
    prepare(on);
    wait({pack(a), pack(b), pack(c)}, {0, 1, 2});
}

void quad(const Texture& on, const std::array<Corner, 4>& corners) {
    if (!opened || !current) return;
    prepare(on);
    wait({pack(corners[0]), pack(corners[1]), pack(corners[2]), pack(corners[3])}, {0, 1, 2, 0, 2, 3});
}

White white() {
    const Texture& from = texture.has_white ? texture : plain_white;
    return {from, 0.5, from.height - 0.5};
}

void flush() {
    if (waiting.empty()) return;
    glBindFramebuffer(GL_FRAMEBUFFER, drawn_on->buffer);
    glViewport(0, 0, drawn_on->texture.width, drawn_on->texture.height);
    glColorMask(settings.write[0], settings.write[1], settings.write[2], settings.write[3]);
    if (settings.blending) {
        const Blend& blend = settings.blend;
        glEnable(GL_BLEND);
        glBlendFuncSeparate(factor(blend.source), factor(blend.target), factor(blend.source_alpha), factor(blend.target_alpha));
        glBlendEquationSeparate(blend.subtract ? GL_FUNC_REVERSE_SUBTRACT : GL_FUNC_ADD, GL_FUNC_ADD);
    } else glDisable(GL_BLEND);
    use_program(settings.shader.get(),
                {drawn_on->texture.width, drawn_on->texture.height, settings.alpha_test, settings.solid, settings.solid_colour, in_perspective});
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, texture.id);
    glBindSampler(0, settings.smooth ? linear : nearest);
    glBufferData(GL_ARRAY_BUFFER, static_cast<std::ptrdiff_t>(waiting.size() * sizeof(Packed)), waiting.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<std::ptrdiff_t>(order.size() * sizeof order[0]), order.data(), GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, static_cast<int>(order.size()), GL_UNSIGNED_INT, nullptr);
    waiting.clear();
    order.clear();
    in_perspective = false;
}

void flush_if_shaded_by(const Shader* shader) {
    if (settings.shader.get() == shader) flush();
}

void forget(const Texture& gone) {
    flush();
    if (texture.id == gone.id) texture = {};
}

void onto(const Target* target) { current = resting ? nullptr : target; }
void rest(bool wanted) { resting = wanted; }
const Target* target() { return current; }

void view(double x, double y, double width, double height) {
    seen = {x, y, width, height};
    if (!current) return;
    xscale = current->texture.width / width;
    yscale = current->texture.height / height;
}

const View& view() { return seen; }

void clear(Colour colour, double alpha) {
    if (!opened || !current) return;
    flush();
    glBindFramebuffer(GL_FRAMEBUFFER, current->buffer);
    glColorMask(true, true, true, true);
    const auto part = [colour](int shift) { return static_cast<float>(colour >> shift & 255) / 255; };
    glClearColor(part(0), part(8), part(16), static_cast<float>(alpha));
    glClear(GL_COLOR_BUFFER_BIT);
}

}  // namespace draw::batch

draw::State& draw::state() {
    static State now;
    return now;
}
