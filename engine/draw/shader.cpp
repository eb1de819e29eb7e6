/*
 * Wraps a fragment `shade` function in common source, links it as an OpenGL program and makes it
 * current for drawing. use_program picks the shader and its variant, links it if this window has
 * no program for it yet, then sends the brush's settings and the shader's own uniforms. Uniform
 * values are kept in the Shader rather than in the program, so they can be set before there is a
 * window and outlast its closing. The counter `openings` ties programs to the window they were
 * made in.
 */
#include "shader.hpp"

#include <epoxy/gl.h>

#include <map>

#include "../log.hpp"
#include "batch.hpp"
#include "pictures.hpp"
#include "surfaces.hpp"

namespace draw {

namespace {

// Most drawing has one colour, no perspective and no alpha test. The flat variant is faster for it.
// With perspective, the colours are smooth, too: otherwise software renderers lose triangles whose upright edges reach beyond the target.
constexpr std::string_view flat = "#version 330 core\n#define SPREAD noperspective\n#define BLEND flat\n#define FLAT\n",
                           thorough = "#version 330 core\n#define SPREAD smooth\n#define BLEND smooth\n";

// Turns pixels into clip coordinates: on a target 320 wide, x = 80 becomes -0.5. The division by
// corner.z is undone by the one that OpenGL makes by w, so q leaves the position alone and only
// bends how smooth values spread between corners.
constexpr std::string_view vertex_source = R"(
layout(location = 0) in vec3 corner;  // x, y, q
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 colour;
uniform vec2 target_size;
SPREAD out vec2 uv;
BLEND out vec4 tint;
void main() {
    uv = place;
    tint = colour;
    gl_Position = vec4((corner.xy * 2 / target_size - 1) / corner.z, 0, 1 / corner.z);
})";

// The closing #line makes the compiler's messages count lines from the start of the shader's own
// text.
constexpr std::string_view before_shade = R"(
uniform sampler2D picture;
uniform int alpha_test;
uniform vec4 solid;
SPREAD in vec2 uv;
BLEND in vec4 tint;
out vec4 pixel;
#line 1
)";

// Alpha is compared in steps of 0 to 255: a test of 0 drops only pixels that round to 0, and -1
// turns the test off. A solid brush replaces the colour but keeps the alpha. The flat variant has
// neither step, so it may be chosen only when both are off.
constexpr std::string_view after_shade = R"(
void main() {
    pixel = shade(texture(picture, uv), tint, uv);
#ifndef FLAT
    if (alpha_test >= 0 && int(pixel.a * 255 + 0.5) <= alpha_test) discard;
    pixel.rgb = mix(pixel.rgb, solid.rgb, solid.a);
#endif
})";

int openings = 0;  // increased whenever the window is closed, because its programs are lost

struct Program {
    // Differs from the first value of `openings`, so a new entry counts as not linked yet.
    int opening = -1;
    unsigned id = 0;
    int target_size = -1, alpha_test = -1, solid = -1;
};

unsigned compile(unsigned kind, const std::string& source) {
    const unsigned id = glCreateShader(kind);
    const char* text = source.c_str();
    glShaderSource(id, 1, &text, nullptr);
    glCompileShader(id);
    int good = 0;
    glGetShaderiv(id, GL_COMPILE_STATUS, &good);
    if (good) return id;
    char words[2000] = "";
    glGetShaderInfoLog(id, sizeof words, nullptr, words);
    note_once("a shader can't be compiled, its pictures are drawn without it: {}", words);
    glDeleteShader(id);
    return 0;
}

Program link(std::string_view shade, bool is_flat) {
    // Both stages get the same head, because the qualifiers of uv and tint have to agree between
    // them.
    const std::string head(is_flat ? flat : thorough);
    const unsigned fragment = compile(GL_FRAGMENT_SHADER, std::string(head).append(before_shade).append(shade).append(after_shade));
    // Id 0 together with the current opening records the failure: program_of falls back to the
    // plain shader, and doesn't compile this one again until the window is reopened.
    if (!fragment) return {openings};
    const unsigned vertex = compile(GL_VERTEX_SHADER, std::string(head).append(vertex_source));
    const unsigned id = glCreateProgram();
    glAttachShader(id, vertex);
    glAttachShader(id, fragment);
    glLinkProgram(id);
    // An attached shader is only marked here, and goes when its program is deleted.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    return {openings, id, glGetUniformLocation(id, "target_size"), glGetUniformLocation(id, "alpha_test"), glGetUniformLocation(id, "solid")};
}

}  // namespace

class Shader {
public:
    explicit Shader(std::string_view shade) : source(shade) {}

    // Ids from an earlier window are skipped: they went with it, and the same number may now
    // belong to another program.
    ~Shader() {
        for (const Program& program : programs)
            if (program.id && program.opening == openings && batch::is_open()) glDeleteProgram(program.id);
    }
    Shader(const Shader&) = delete;
    Shader& operator=(const Shader&) = delete;

    struct Uniform {
        std::array<float, 4> values{};
        int count = 0;         // 0: it is a texture
        unsigned texture = 0;  // its id
        friend bool operator==(const Uniform&, const Uniform&) = default;
    };
    std::string source;
    // With std::less<>, a string_view can be looked up without making a string.
    std::map<std::string, Uniform, std::less<>> uniforms;
    std::array<Program, 2> programs;  // thorough, flat
};

namespace {

Shader plain("vec4 shade(vec4 texel, vec4 tint, vec2 uv) { return texel * tint; }"),
    shapes("vec4 shade(vec4 texel, vec4 tint, vec2 uv) { return tint; }");  // without a texture look-up

// Compiled when first used: a shader may be made before there is a window.
const Program& program_of(Shader& shader, bool is_flat) {
    Program& program = shader.programs[is_flat];
    // Covers both the first use and the first use after the window was reopened.
    if (program.opening != openings) program = link(shader.source, is_flat);
    return program.id ? program : program_of(plain, is_flat);
}

void send(const Program& program, const std::string& name, const Shader::Uniform& uniform, int& unit) {
    // For a name that the program doesn't use this is -1, which the glUniform calls ignore.
    const int place = glGetUniformLocation(program.id, name.c_str());
    const auto& [a, b, c, d] = uniform.values;
    if (uniform.count == 1) glUniform1f(place, a);
    if (uniform.count == 2) glUniform2f(place, a, b);
    if (uniform.count == 3) glUniform3f(place, a, b, c);
    if (uniform.count == 4) glUniform4f(place, a, b, c, d);
    if (uniform.count > 0) return;
    glActiveTexture(GL_TEXTURE0 + static_cast<unsigned>(unit));
    glBindTexture(GL_TEXTURE_2D, glIsTexture(uniform.texture) ? uniform.texture : 0);  // it may have been freed since
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glUniform1i(place, unit++);
}

void set(const ShaderRef& shader, std::string_view name, const Shader::Uniform& value) {
    if (!shader) return;
    const auto found = shader->uniforms.find(name);
    // An unchanged value returns before the flush, so setting the same uniforms again and again
    // doesn't split batches.
    if (found != shader->uniforms.end() && found->second == value) return;
    if (shader->source.find(name) == std::string::npos) note_once("a shader has no uniform '{}'", name);
    // Has to happen before the value changes, so that what is waiting to be drawn with this shader
    // still gets the old one.
    batch::flush_if_shaded_by(shader.get());
    if (found != shader->uniforms.end()) found->second = value;
    else shader->uniforms.emplace(name, value);
}

void set_texture(const ShaderRef& shader, std::string_view name, const Piece& piece) {
    // Without a display there is no piece, and the uniform is left as it was.
    if (!shader || !piece) return;
    set(shader, name, {{}, 0, piece.texture->id});
    const auto part = [](double pixels, int size) { return static_cast<float>(pixels / size); };
    const Texture& page = *piece.texture;
    const std::array<float, 4> rect{part(piece.left, page.width), part(piece.top, page.height), part(piece.left + piece.width, page.width),
                                    part(piece.top + piece.height, page.height)};
    // A shader that mentions the texture's name with "_rect" also learns where the piece lies on
    // its page, as left, top, right and bottom from 0 to 1. A piece 32 wide at 64 on a page 256
    // wide gets 0.25 and 0.375 for left and right.
    const std::string rect_name = std::string(name) + "_rect";
    if (shader->source.find(rect_name) != std::string::npos) set(shader, rect_name, {rect, 4});
}

float real(double value) { return static_cast<float>(value); }

}  // namespace

void use_program(Shader* shader, const Brush& brush) {
    // A shader passed in goes before the brush's is_shape. Flat needs corners of one colour and
    // perspective as well as no alpha test and no solid colour.
    const Program& program = program_of(shader ? *shader : brush.is_shape ? shapes : plain, brush.alpha_test < 0 && !brush.solid && !brush.is_varied);
    glUseProgram(program.id);
    glUniform2f(program.target_size, real(brush.width), real(brush.height));
    glUniform1i(program.alpha_test, brush.alpha_test);
    // Red is in the lowest byte: 0x0080FF gives red 1, green about 0.5 and blue 0.
    const auto part = [&](int shift) { return real(brush.solid_colour >> shift & 255) / 255; };
    glUniform4f(program.solid, part(0), part(8), part(16), brush.solid ? 1 : 0);
    if (!shader) return;
    // Unit 0 is left to `picture`, whose sampler isn't set anywhere here and so keeps its default
    // of 0.
    int unit = 1;
    for (const auto& [name, value] : shader->uniforms) send(program, name, value, unit);
}

// Makes the stored programs stale at once; they are linked again one by one when next used.
void forget_programs() { openings++; }

ShaderRef shader(std::string_view fragment) { return std::make_shared<Shader>(fragment); }

// --- Prefetching -----------------------------------------------------------------------------------------------------

static std::vector<ShaderRef>& lasting() {
    static auto& all = *new std::vector<ShaderRef>;  // never freed: static objects of other files may outlive this file's
    return all;
}

ShaderRef lasting_shader(std::string_view fragment) { return lasting().emplace_back(shader(fragment)); }

// Render states to draw once in advance: the graphics driver compiles a variant for each on its first use.
static std::vector<State> ways_of_drawing() {
    // Five blends with two alpha tests make ten states; one without blending and one for each
    // lasting shader follow.
    std::vector<State> ways;
    for (const Blend& blend : {blend::normal, blend::add, blend::max, blend::subtract, Blend{Factor::one, Factor::inverse_source_alpha}})
        for (const int alpha_test : {-1, 0}) {
            State& way = ways.emplace_back();
            way.blend = blend;
            way.alpha_test = alpha_test;
        }
    ways.emplace_back().blending = false;
    for (const ShaderRef& shader : lasting()) ways.emplace_back().shader = shader;
    return ways;
}

// Draws one state per call, so the work can be spread out, and returns false when nothing is left
// or there is no window.
bool prefetch_program() {
    // Built on the first call and then kept, so lasting shaders have to be registered before it.
    static const std::vector<State> ways = ways_of_drawing();
    static int opening = -1;
    static std::size_t next = 0;
    // The programs of a closed window are gone, so a new one starts again from the first state.
    if (std::exchange(opening, openings) != openings) next = 0;
    if (!batch::is_open() || next == ways.size()) return false;
    const Surface unseen(3, 3), picture(3, 3);
    const Onto onto(unseen);
    const Keep keep;
    state() = ways[next++];
    rectangle(0, 0, 2, 2);
    surface(picture, 0, 0);
    return true;
}

void uniform(const ShaderRef& shader, std::string_view name, double a) { set(shader, name, {{real(a)}, 1}); }
void uniform(const ShaderRef& shader, std::string_view name, double a, double b) { set(shader, name, {{real(a), real(b)}, 2}); }
void uniform(const ShaderRef& shader, std::string_view name, double a, double b, double c) { set(shader, name, {{real(a), real(b), real(c)}, 3}); }
void uniform(const ShaderRef& shader, std::string_view name, double a, double b, double c, double d) {
    set(shader, name, {{real(a), real(b), real(c), real(d)}, 4});
}
void uniform(const ShaderRef& shader, std::string_view name, Sprite texture, double frame) { set_texture(shader, name, piece_of(texture, frame)); }
void uniform(const ShaderRef& shader, std::string_view name, const Surface& texture) { set_texture(shader, name, piece_of(texture)); }

}  // namespace draw
