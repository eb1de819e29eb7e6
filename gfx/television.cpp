/*
 * Holds three shaders and the functions that switch them on and off. An _on function sets its
 * shader's uniforms and then makes it the drawing state's shader, which applies to what is drawn
 * next. The state has room for one shader: a second _on replaces the first, and any _off clears
 * whichever is set.
 */
#include "gfx/television.hpp"

// Red is read from the left and blue from the right, but a transparent neighbour gives way to the
// pixel's own value. One in three pairs of rows is dark: a filter_amount of 0.1 multiplies it by
// 0.85 and the others by 1.05. The corner factor is 0 at the picture's edges.
static const draw::ShaderRef crt = draw::lasting_shader(R"(
uniform vec2 texel;
uniform float vignette_scale, vignette_intensity, chromatic_scale, filter_amount, time;
vec4 shade(vec4 texel_here, vec4 tint, vec2 uv) {
    vec2 aside = vec2(texel.x * chromatic_scale, 0);
    vec4 left = texture(picture, uv - aside), right = texture(picture, uv + aside);
    vec4 colour = vec4(left.a > 0 ? left.r : texel_here.r, texel_here.g, right.a > 0 ? right.b : texel_here.b, texel_here.a) * tint;
    float line = mod(floor(gl_FragCoord.y / 2) + floor(time), 3) == 0 ? 1 : 0;
    colour.rgb *= 1 + filter_amount * (0.5 - 2 * line);
    vec2 edge = gl_FragCoord.xy * texel;
    float corners = clamp(vignette_intensity * edge.x * edge.y * (1 - edge.x) * (1 - edge.y), 0, 1);
    colour.rgb *= mix(1, corners, vignette_scale);
    return colour;
})");

void crt_on(const CrtLook& look) {
    draw::uniform(crt, "texel", look.texel_x, look.texel_y);
    draw::uniform(crt, "vignette_scale", look.vignette_scale);
    draw::uniform(crt, "vignette_intensity", look.vignette_intensity);
    draw::uniform(crt, "chromatic_scale", look.chromatic_scale);
    draw::uniform(crt, "filter_amount", look.filter_amount);
    // Just the whole part counts: each unit moves the lines by one pair of rows, and 3 looks like
    // 0.
    draw::uniform(crt, "time", look.time);
    draw::state().shader = crt;
}
void crt_off() { draw::state().shader = nullptr; }

// Only the alpha of the picture is used. A quarter of white is mixed in, so hue 0 gives 1, 0.25,
// 0.25.
static const draw::ShaderRef rainbow = draw::lasting_shader(R"(
uniform vec2 span;
uniform float time, speed;
vec4 shade(vec4 texel, vec4 tint, vec2 uv) {
    float hue = (gl_FragCoord.x - span.x) / (span.y - span.x) * speed + time;
    vec3 colour = clamp(abs(mod(hue * 6 + vec3(0, 4, 2), 6) - 3) - 1, 0, 1);
    return vec4(mix(colour, vec3(1), 0.25), texel.a * tint.a);
})");

// left and right must differ, as their distance divides.
void rainbow_on(double left, double right, double time, double speed) {
    draw::uniform(rainbow, "span", left, right);
    draw::uniform(rainbow, "time", time);
    draw::uniform(rainbow, "speed", speed);
    draw::state().shader = rainbow;
}
void rainbow_off() { draw::state().shader = nullptr; }

// Rotates colours about the axis of greys, which keeps their brightness.
static const draw::ShaderRef hue = draw::lasting_shader(R"(
uniform float shift;
const mat3 to_yiq = mat3(0.299, 0.596, 0.211, 0.587, -0.274, -0.523, 0.114, -0.322, 0.312);
const mat3 to_rgb = mat3(1, 1, 1, 0.956, -0.272, -1.106, 0.621, -0.647, 1.703);
vec4 shade(vec4 texel, vec4 tint, vec2 uv) {
    vec4 pixel = texel * tint;
    vec3 yiq = to_yiq * pixel.rgb;
    float s = sin(shift), c = cos(shift);
    return vec4(clamp(to_rgb * vec3(yiq.x, c * yiq.y - s * yiq.z, s * yiq.y + c * yiq.z), 0, 1), pixel.a);
})");

void hue_on(double turns) {
    // The minus sign makes red go towards yellow first. Half a turn makes pure red about 0, 0.6,
    // 0.6.
    draw::uniform(hue, "shift", -turns * 2 * std::numbers::pi);
    draw::state().shader = hue;
}
void hue_off() { draw::state().shader = nullptr; }
