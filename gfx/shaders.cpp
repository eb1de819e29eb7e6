/*
 * Switches colour shaders on and off for whatever is drawn in between. The on functions set the
 * shader's parameters and then put it into the draw state; the off functions clear it. The chroma
 * key works in two passes instead: first a shape is drawn onto key_mask, then the content onto
 * key_content, and chromakey_off combines them on the screen. Both passes share one render target
 * holder, so they have to run one after the other, in the order mask begin, mask end, on, off.
 */
#include "gfx/shaders.hpp"

#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/masks.hpp"
#include "gfx/screen_copy.hpp"

static void set(const draw::ShaderRef& shader, std::string_view name, Colour colour) {
    // The lowest byte is red, then green and blue, each brought to the shader's range of 0 to 1.
    draw::uniform(shader, name, (colour & 255) / 255.0, (colour >> 8 & 255) / 255.0, (colour >> 16 & 255) / 255.0);
}

// --- Tone --------------------------------------------------------------------------------------------------------------------------

static const draw::ShaderRef tone = draw::lasting_shader(R"(
uniform float saturation, brightness, tone_factor;
uniform vec3 tone_dark, tone_light;
vec4 shade(vec4 texel, vec4 tint, vec2 uv) {
    vec4 pixel = texel * tint;
    float grey = dot(pixel.rgb, vec3(0.299, 0.587, 0.114));
    vec3 drained = mix(vec3(grey), pixel.rgb, saturation) * brightness;
    return vec4(mix(drained, mix(tone_dark, tone_light, grey), tone_factor), pixel.a);
})");

// The tone is picked by the pixel's grey before saturation and brightness are applied, so at a
// tone_factor of 1 neither of them has an effect.
void tone_on(double saturation, double brightness, double tone_factor, Colour dark, Colour light) {
    draw::uniform(tone, "saturation", saturation);
    draw::uniform(tone, "brightness", brightness);
    draw::uniform(tone, "tone_factor", tone_factor);
    set(tone, "tone_dark", dark);
    set(tone, "tone_light", light);
    draw::state().shader = tone;
}

// Leaves no shader at all, rather than the one active before, so these pairs can't be nested. The
// same holds for the other off functions.
void tone_off() { draw::state().shader = nullptr; }

// --- Effects without parameters ------------------------------------------------------------------------------------------------------

static const draw::ShaderRef sand_grey = draw::lasting_shader(R"(
uniform vec3 sand1, sand2, sand3, sand4;
bool is(vec3 a, vec3 b) { return distance(a, b) < 0.01; }
vec4 shade(vec4 texel, vec4 tint, vec2 uv) {
    vec4 pixel = texel * tint;
    bool sand = is(pixel.rgb, sand1) || is(pixel.rgb, sand2) || is(pixel.rgb, sand3) || is(pixel.rgb, sand4);
    return vec4(vec3(sand ? 0.82 : dot(pixel.rgb, vec3(0.299, 0.587, 0.114))), pixel.a);
})");

void sand_grey_on() {
    constexpr Colour grounds[] = {rgb(0xf6, 0xd2, 0xb0), rgb(0xe0, 0xa9, 0x86), rgb(0xa4, 0xd0, 0x70), rgb(0x98, 0xc8, 0xf8)};  // sand, its ripples, lawn, foam
    // The names run from sand1 to sand4, as in the shader. By plain greyscale these four would
    // range from about 0.71 to 0.85; the shader gives them all 0.82. It compares tinted pixels, so
    // a tint other than white can prevent the match.
    for (int i = 0; i < 4; i++) set(sand_grey, fmt::format("sand{}", i + 1), grounds[i]);
    draw::state().shader = sand_grey;
}
void sand_grey_off() { draw::state().shader = nullptr; }

// Inverts before tinting, so the tint colours the negative instead of being inverted itself.
static const draw::ShaderRef inverted = draw::lasting_shader("vec4 shade(vec4 texel, vec4 tint, vec2 uv) { return vec4(1 - texel.rgb, texel.a) * tint; }");
void inverted_on() { draw::state().shader = inverted; }
void inverted_off() { draw::state().shader = nullptr; }

static const draw::ShaderRef light_only = draw::lasting_shader(R"(
uniform float opacity;
vec4 shade(vec4 texel, vec4 tint, vec2 uv) {
    vec4 pixel = texel * tint;
    float light = dot(pixel.rgb, vec3(0.299, 0.587, 0.114));
    return vec4(pixel.rgb / max(light, 0.004), pixel.a * light * opacity);
})");

// Brightness moves from the colour into alpha: a grey of 0.5 becomes white at half alpha, which
// looks the same over black. The lower limit of 0.004 in the shader avoids dividing by 0 for
// black, whose alpha ends up 0 anyway.
void light_only_on(double opacity) {
    draw::uniform(light_only, "opacity", opacity);
    draw::state().shader = light_only;
}
void light_only_off() { draw::state().shader = nullptr; }

// --- Palettes ------------------------------------------------------------------------------------------------------------------------

static const draw::ShaderRef other_palette = draw::lasting_shader(R"(
uniform sampler2D palette;
uniform vec4 palette_rect;
uniform vec2 palette_size;
uniform float column;
vec4 shade(vec4 texel, vec4 tint, vec2 uv) {
    ivec2 corner = ivec2(palette_rect.xy * textureSize(palette, 0) + 0.5);
    for (int row = 0; row < int(palette_size.y) && texel.a > 0; row++) {
        vec3 off = abs(texelFetch(palette, corner + ivec2(0, row), 0).rgb - texel.rgb);
        if (max(off.r, max(off.g, off.b)) > 0.004) continue;
        vec3 before = texelFetch(palette, corner + ivec2(floor(column), row), 0).rgb, after = texelFetch(palette, corner + ivec2(ceil(column), row), 0).rgb;
        texel.rgb = mix(before, after, fract(column));
        break;
    }
    return texel * tint;
})");

void pal_swap_set(Sprite palette, double index) {
    // Returns without touching the draw state, so a shader that is already set stays active.
    if (index <= 0) return;
    draw::uniform(other_palette, "palette", palette, 0);
    draw::uniform(other_palette, "palette_size", draw::sprite_width(palette), draw::sprite_height(palette));
    // 2.5 mixes columns 2 and 3 in equal parts. The shader doesn't check the range, so the index
    // must not exceed the palette's width minus 1. Colours found in no row stay as they are, and
    // the tint is applied after the exchange, so it doesn't disturb the search.
    draw::uniform(other_palette, "column", index);
    draw::state().shader = other_palette;
}

void pal_swap_reset() { draw::state().shader = nullptr; }

// --- Chroma key ------------------------------------------------------------------------------------------------------------------------

static draw::Surface key_mask, key_content;
static std::optional<draw::Onto> onto;  // while one of them is drawn on

static void start_drawing_on(draw::Surface& surface) {
    surface = draw::Surface(draw::frame_width, draw::frame_height);
    // Held beyond this function, so that the caller's drawing lands on the surface until onto is
    // reset.
    onto.emplace(surface);
    draw::clear(colour::black, 0);
    draw::view(camerax(), cameray(), camerawidth(), cameraheight());  // keeps the room's coordinates
}

static const draw::ShaderRef key_shape = draw::lasting_shader(R"(
uniform vec3 key_color;
uniform float similarity;
vec4 shade(vec4 texel, vec4 tint, vec2 uv) {
    vec4 pixel = texel * tint;
    return distance(pixel.rgb, key_color) <= similarity + 0.004 ? pixel : vec4(0);
})");

void chromakey_mask_begin(Colour key, double similarity) {
    start_drawing_on(key_mask);
    set(key_shape, "key_color", key);
    // Compared with the distance between tinted colours, which is at most about 1.73. The shader
    // adds 0.004 so that rounding doesn't spoil an exact match.
    draw::uniform(key_shape, "similarity", similarity);
    draw::state().shader = key_shape;
}

void chromakey_mask_end() {
    draw::state().shader = nullptr;
    onto.reset();
}

void chromakey_on() { start_drawing_on(key_content); }

void chromakey_off() {
    {
        const draw::Keep keep;
        // The content is still the target here, so this puts the mask's alpha into it. It has to
        // happen before onto is reset, and Keep ends the special mode before the content is drawn
        // to the screen.
        write_mask_only();
        draw_screen_copy(key_mask, camerax(), cameray());
    }
    onto.reset();
    draw_screen_copy(key_content, camerax(), cameray());
    // Both surfaces are created anew for each use, so nothing needs to survive until the next one.
    key_mask.free();
    key_content.free();
}
