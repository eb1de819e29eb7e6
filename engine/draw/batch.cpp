/*
 * Collects triangles and sends them to OpenGL in as few draw calls as it can. triangle() and
 * quad() have prepare() continue the last run or start a new one when texture, target, clip or
 * settings differ, then store packed corners and indices. Quads on the frame are also listed, so
 * that flush() can first drop or trim those hidden under opaque ones. flush() then uploads
 * everything and draws the runs in order. Nothing reaches the target before that, so code that
 * changes or reads something a waiting run uses has to flush first. After onto(), view() must be
 * called to set the scales for the new target.
 */
#include "batch.hpp"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <ranges>

#include "covered.hpp"
#include "shader.hpp"

namespace draw::batch {

namespace {

// Puts pixel centres that lie exactly on an edge into the shape right of and below it, on every graphics card.
constexpr double nudge = 1.0 / 64;

// open() describes this layout to OpenGL by offset: x, y and q are attribute 0, u and v are 1, and
// the four colour bytes are 2. Changes here need matching changes there.
struct Packed {
    float x, y, q, u, v;
    std::uint32_t colour;
};

// The part of the state that all triangles of a run share. Colour and alpha are stored in each corner.
struct Settings {
    bool blending = true;
    Blend blend;
    std::array<bool, 4> write{true, true, true, true};
    int alpha_test = -1;
    bool solid = false;
    Colour solid_colour = 0;
    ShaderRef shader;
    bool smooth = false;

    // Fields without effect get a fixed value: the blend when blending is off, the solid colour
    // when solid is off. The values are copied, so later changes to the state don't affect waiting
    // triangles.
    explicit Settings(const State& state = {})
        : blending(state.blending),
          blend(blending ? state.blend : Blend()),
          write{state.write_red, state.write_green, state.write_blue, state.write_alpha},
          alpha_test(std::max(state.alpha_test, -1)),
          solid(state.solid),
          solid_colour(solid ? state.solid_colour : 0),
          shader(state.shader),
          smooth(state.smooth) {}
    // Has to follow the constructor field by field. A difference missed here would put triangles
    // into a run that is drawn with the wrong settings.
    bool matches(const State& state) const {
        return blending == state.blending && (!blending || blend == state.blend) && write[0] == state.write_red && write[1] == state.write_green &&
               write[2] == state.write_blue && write[3] == state.write_alpha && alpha_test == std::max(state.alpha_test, -1) && solid == state.solid &&
               (!solid || solid_colour == state.solid_colour) && shader == state.shader && smooth == state.smooth;
    }
};

bool opened = false;
Skipped skipped = Skipped::none;

// Waiting triangles that are drawn in one call.
struct Run {
    Texture texture;
    // Read only when the run is drawn, so the target must stay alive until the flush.
    const Target* on = nullptr;
    Clip clip;
    Settings settings;
    std::size_t first = 0, count = 0;  // in `indices`
    bool is_varied = false;            // some corners differ in perspective or colour
    bool is_shape = true;              // untextured shapes only: no texture look-up needed
    bool is_opaque = false;            // opaque quads only: no blending needed
};
std::vector<Packed> waiting;
std::vector<std::uint32_t> indices;  // into `waiting`, three per triangle
std::vector<Run> runs;
// pack() divides by its size, so prepare() must run before the corners are packed. It outlives a
// flush, and white() may still offer it.
Texture texture;  // of the last run

// A waiting quad on the frame.
struct Quad {
    std::size_t first = 0;  // of its six in `indices`
    Bounds bounds;
    bool is_opaque = false;   // hides everything below it
    bool can_be_cut = false;  // see can_be_cut()
};
std::vector<Quad> quads;

const Target* current_target = nullptr;
View current_view;
Clip current_clip;
// Target pixels per unit of the view, set by view().
double xscale = 1, yscale = 1;

unsigned vertex_buffer = 0, index_buffer = 0, vertex_array = 0, nearest = 0, linear = 0;
Texture plain_white;

// Clamping keeps samples at one edge from wrapping round to the opposite edge.
unsigned sampler(int filter) {
    unsigned id = 0;
    glGenSamplers(1, &id);
    for (const unsigned name : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) glSamplerParameteri(id, name, filter);
    for (const unsigned name : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glSamplerParameteri(id, name, GL_CLAMP_TO_EDGE);
    return id;
}

// The table is indexed by the enum's value, so its order must be that of draw::Factor.
unsigned factor(Factor factor) {
    // clang-format off
    constexpr unsigned names[] = {
        GL_ZERO, GL_ONE, GL_SRC_COLOR, GL_ONE_MINUS_SRC_COLOR, GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA,
        GL_DST_ALPHA, GL_ONE_MINUS_DST_ALPHA, GL_DST_COLOR, GL_ONE_MINUS_DST_COLOR, GL_SRC_ALPHA_SATURATE,
    };
    // clang-format on
    return names[static_cast<std::size_t>(factor)];
}

// Converts to target pixels and to 0..1 over the texture. At scale 1 an edge at 10.5 becomes
// 10.484, just left of that pixel's centre. Alpha is limited to 0..1 and rounded: 0.5 becomes 128.
Packed pack(const Corner& corner) {
    const std::uint32_t alpha = corner.alpha > 0 ? static_cast<std::uint32_t>(std::min(corner.alpha, 1.0) * 255 + 0.5) : 0;
    return {static_cast<float>((corner.x - current_view.x) * xscale - nudge),
            static_cast<float>((corner.y - current_view.y) * yscale - nudge),
            static_cast<float>(corner.q),
            static_cast<float>(corner.u / texture.width),
            static_cast<float>(corner.v / texture.height),
            (corner.colour & 0xffffff) | alpha << 24};
}

// Only the last run can be continued. Joining an earlier one would change the order in which
// overlapping triangles are drawn.
void prepare(const Texture& wanted, bool is_opaque = false) {
    const Run* const last = runs.empty() ? nullptr : &runs.back();
    if (last && texture.id == wanted.id && last->is_opaque == is_opaque && last->on == current_target && last->clip == current_clip &&
        last->settings.matches(state()))
        return;
    texture = wanted;
    runs.push_back({wanted, current_target, current_clip, Settings(state()), indices.size()});
    runs.back().is_opaque = is_opaque;
}

void enqueue(std::initializer_list<Packed> corners, std::initializer_list<std::uint32_t> triangles) {
    const auto first = static_cast<std::uint32_t>(waiting.size());
    // Colours are compared within one shape only, so a run of single-coloured quads in different
    // colours doesn't count as varied.
    const auto varies = [&](const Packed& it) { return it.q < 1 || it.q > 1 || it.colour != corners.begin()->colour; };
    // white() points at height - 0.5. In a texture 256 high that is 255.5, above the limit of
    // 255.25. Without white pixels the limit is 0 and no corner passes.
    const float white_from = texture.has_white ? static_cast<float>(texture.height) - 0.75F : 0;  // a texture's white pixels are in its lowest row
    const auto is_white = [=](const Packed& it) { return white_from > 0 && it.v * static_cast<float>(texture.height) > white_from; };
    runs.back().is_varied = runs.back().is_varied || std::ranges::any_of(corners, varies);
    runs.back().is_shape = runs.back().is_shape && std::ranges::all_of(corners, is_white);
    waiting.insert(waiting.end(), corners);
    for (const std::uint32_t corner : triangles) indices.push_back(first + corner);
    runs.back().count += triangles.size();
}

bool hides_what_is_below(const std::array<Corner, 4>& corners) {
    // Needs a current target. A clip, a masked channel, a shader or another blend could each let
    // something below show through, even with full alpha.
    const State& now = state();
    const bool writes_all = now.write_red && now.write_green && now.write_blue && now.write_alpha;
    return current_target->is_frame && current_clip == Clip() && writes_all && !now.shader && (!now.blending || now.blend == Blend()) &&
           std::ranges::all_of(corners, [](const Corner& it) { return it.alpha >= 1; });
}

// True if a part of the quad looks the same as within the whole quad: no rotation, no perspective, one colour, texels of equal size.
bool can_be_cut(const Packed* it, const Texture& from) {
    const auto same = [](float a, float b) { return !(a < b || a > b); };
    // If an edge between texels lies on a pixel's centre, a rounding error would show the wrong texel.
    const auto is_clear = [](float from, float to, float texels) {
        const auto off = [](float value) { return std::abs(value - std::round(value)); };
        // Each texel must cover a whole number of pixels: 16 texels over 32 pixels pass with 2,
        // over 40 they fail with 2.5. The start must also keep clear of a pixel's centre. A quad
        // of one texel colour has no texel edges and passes.
        return texels <= 0 || (off((to - from) / texels) < 0.001F && off(from + 0.5F) > 0.002F);
    };
    if (!is_clear(it[0].x, it[2].x, std::abs(it[2].u - it[0].u) * static_cast<float>(from.width)) ||
        !is_clear(it[0].y, it[2].y, std::abs(it[2].v - it[0].v) * static_cast<float>(from.height)))
        return false;
    return same(it[0].y, it[1].y) && same(it[2].y, it[3].y) && same(it[0].x, it[3].x) && same(it[1].x, it[2].x) &&
           std::all_of(it, it + 4, [&](const Packed& corner) { return same(corner.q, 1) && corner.colour == it->colour; });
}

// Records the quad that was added last.
void remember_quad(const Packed* corners, bool hides) {
    const auto same = [](float a, float b) { return std::abs(a - b) < 0.01F; };
    // Mirrored or turned quads can have their corners in any order.
    const auto [left, right] = std::minmax({corners[0].x, corners[1].x, corners[2].x, corners[3].x});
    const auto [top, bottom] = std::minmax({corners[0].y, corners[1].y, corners[2].y, corners[3].y});
    const bool is_upright =
        same(corners[0].y, corners[1].y) && same(corners[2].y, corners[3].y) && same(corners[0].x, corners[3].x) && same(corners[1].x, corners[2].x);
    // The quad's indices must be the last six. A turned quad doesn't fill its bounds, so it may
    // not count as opaque.
    quads.push_back({indices.size() - 6, {left, top, right, bottom}, hides && is_upright, can_be_cut(corners, texture)});
}

// Trims only if more than 8 pixels go on at least one side; 8 exactly isn't enough.
bool hides_much(const Bounds& all, const Bounds& visible) {
    constexpr float worth_hiding = 8;  // pixels
    return visible.left - all.left > worth_hiding || all.right - visible.right > worth_hiding || visible.top - all.top > worth_hiding ||
           all.bottom - visible.bottom > worth_hiding;
}

void cut(Packed* corners, const Bounds& visible) {
    // Copies, because the loop changes the corners that the slopes and offsets are based on. If x
    // runs from 0 to 100 and u from 0 to 0.5, a cut at x = 20 moves u to 0.1.
    const Packed from = corners[0], to = corners[2];
    const float across = (to.u - from.u) / (to.x - from.x), down = (to.v - from.v) / (to.y - from.y);
    for (int i = 0; i < 4; i++) {
        Packed& it = corners[i];
        const float x = std::clamp(it.x, visible.left, visible.right), y = std::clamp(it.y, visible.top, visible.bottom);
        it.u += (x - it.x) * across;
        it.v += (y - it.y) * down;
        it.x = x;
        it.y = y;
    }
}

// Skips or cuts quads that are hidden by opaque ones. Starts with the topmost quad.
void leave_out_what_is_hidden() {
    static Covered covered;
    covered = {};
    // From the top down, `covered` holds only what lies above the quad being tested.
    for (const Quad& quad : std::views::reverse(quads)) {
        const auto first = indices.begin() + static_cast<std::ptrdiff_t>(quad.first);
        Packed* const corners = &waiting[*first];
        const Bounds visible = covered.visible_part(quad.bounds);
        // The six indices stay in place, so that the `first` and `count` of the runs remain right.
        if (visible.right <= visible.left) std::fill_n(first, 6, *first);  // degenerate triangles draw nothing
        else if (quad.can_be_cut && hides_much(quad.bounds, visible)) cut(corners, visible);
        // Comes after the test, or the quad would hide itself. The full bounds are right even
        // after a cut, since the removed part is covered already.
        if (quad.is_opaque) covered.cover(quad.bounds);
    }
    quads.clear();
}

// With normal blending, alpha 0 leaves the target as it is. Other blends can still change it, and
// a shader can return another alpha.
bool is_invisible(const std::array<Corner, 4>& corners) {
    const State& now = state();
    return now.blending && now.blend == Blend() && !now.shader && std::ranges::all_of(corners, [](const Corner& it) { return it.alpha <= 0; });
}

}  // namespace

// Needs a current OpenGL context. The vertex array and both buffers stay bound from here on, and
// flush() uploads to them without binding them again.
void open() {
    glGenVertexArrays(1, &vertex_array);
    glBindVertexArray(vertex_array);
    glGenBuffers(1, &vertex_buffer);
    glBindBuffer(GL_ARRAY_BUFFER, vertex_buffer);
    glGenBuffers(1, &index_buffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, index_buffer);
    const auto attribute = [](unsigned place, int count, unsigned type, bool fraction, std::size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, count, type, fraction, sizeof(Packed), reinterpret_cast<const void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, false, offsetof(Packed, x));
    attribute(1, 2, GL_FLOAT, false, offsetof(Packed, u));
    // The bytes 0..255 reach the shader as 0..1.
    attribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Packed, colour));
    nearest = sampler(GL_NEAREST);
    linear = sampler(GL_LINEAR);
    Image pixels(2, 2);
    std::ranges::fill(pixels.rgba, 255);
    plain_white = upload(pixels);
    opened = true;
}

// Waiting triangles are dropped, not drawn. With `opened` false, triangle(), quad() and clear() do
// nothing.
void close() {
    opened = false;
    waiting.clear();
    indices.clear();
    runs.clear();
    texture = plain_white = {};
    quads.clear();
    current_target = nullptr;
}

bool is_open() { return opened; }

// Triangles aren't listed in `quads`, so they neither hide anything nor get trimmed.
void triangle(const Texture& on, const Corner& a, const Corner& b, const Corner& c) {
    if (!opened || !current_target) return;
    prepare(on);
    enqueue({pack(a), pack(b), pack(c)}, {0, 1, 2});
}

void quad(const Texture& on, const std::array<Corner, 4>& corners, bool is_opaque) {
    if (!opened || !current_target || is_invisible(corners)) return;
    constexpr double worth_a_run = 20000;  // pixels; smaller quads aren't worth a run of their own
    const bool hides = is_opaque && hides_what_is_below(corners);
    // An opaque run saves blending but costs a draw call. A quad of 640 x 480 is worth it, one of
    // 200 x 100 isn't, as the area must exceed 20000.
    prepare(on, hides && std::abs((corners[2].x - corners[0].x) * (corners[2].y - corners[0].y)) > worth_a_run);
    // Corners go round the quad from the top left, and both triangles share the diagonal from 0 to
    // 2.
    enqueue({pack(corners[0]), pack(corners[1]), pack(corners[2]), pack(corners[3])}, {0, 1, 2, 0, 2, 3});
    if (current_target->is_frame) remember_quad(&waiting[waiting.size() - 4], hides);
}

// Prefers the texture in use, so that a plain shape between pictures doesn't need a run of its
// own.
White white() {
    const Texture& from = texture.has_white ? texture : plain_white;
    return {from, 0.5, from.height - 0.5};
}

// Sets everything the run depends on, because the run before it may have left other values.
static void draw(const Run& run) {
    const Settings& now = run.settings;
    glBindFramebuffer(GL_FRAMEBUFFER, run.on->buffer);
    glViewport(0, 0, run.on->texture.width, run.on->texture.height);
    glScissor(run.clip.left, run.clip.top, run.clip.right - run.clip.left, run.clip.bottom - run.clip.top);
    glColorMask(now.write[0], now.write[1], now.write[2], now.write[3]);
    if (now.blending && !run.is_opaque) {
        const Blend& blend = now.blend;
        glEnable(GL_BLEND);
        glBlendFuncSeparate(factor(blend.source), factor(blend.target), factor(blend.source_alpha), factor(blend.target_alpha));
        glBlendEquationSeparate(blend.subtract ? GL_FUNC_REVERSE_SUBTRACT : GL_FUNC_ADD, GL_FUNC_ADD);
    } else glDisable(GL_BLEND);
    use_program(now.shader.get(), {run.on->texture.width, run.on->texture.height, now.alpha_test, now.solid, now.solid_colour, run.is_varied, run.is_shape});
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, run.texture.id);
    glBindSampler(0, now.smooth ? linear : nearest);
    // The last argument is an offset in bytes into the bound index buffer, not an address.
    glDrawElements(GL_TRIANGLES, static_cast<int>(run.count), GL_UNSIGNED_INT, reinterpret_cast<const void*>(run.first * sizeof indices[0]));
}

void flush() {
    if (runs.empty()) return;
    // Must come before the upload, since it changes both corners and indices.
    leave_out_what_is_hidden();
    glBufferData(GL_ARRAY_BUFFER, static_cast<std::ptrdiff_t>(waiting.size() * sizeof(Packed)), waiting.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<std::ptrdiff_t>(indices.size() * sizeof indices[0]), indices.data(), GL_STREAM_DRAW);
    glEnable(GL_SCISSOR_TEST);
    for (const Run& run : runs) draw(run);
    glDisable(GL_SCISSOR_TEST);
    waiting.clear();
    indices.clear();
    runs.clear();
}

// A waiting run uses its shader only when it is drawn. Flushing first keeps a change to the shader
// from reaching triangles queued before it. A null pointer matches runs without a shader.
void flush_if_shaded_by(const Shader* shader) {
    if (std::ranges::any_of(runs, [shader](const Run& run) { return run.settings.shader.get() == shader; })) flush();
}

// Draws what still needs the texture, then makes sure that white() no longer offers it.
void forget(const Texture& gone) {
    flush();
    if (texture.id == gone.id) texture = {};
}

// While drawing is skipped the target is null, and the drawing functions return at once.
// skip_drawing() therefore takes effect at the next onto().
void onto(const Target* target) { current_target = skipped == Skipped::all || (skipped == Skipped::frame && target && target->is_frame) ? nullptr : target; }
void skip_drawing(Skipped wanted) { skipped = wanted; }
const Target* target() { return current_target; }

void view(double x, double y, double width, double height) {
    current_view = {x, y, width, height};
    // Without a target the old scales stay. A target 640 wide that shows 320 units gets a scale of
    // 2.
    if (!current_target) return;
    xscale = current_target->texture.width / width;
    yscale = current_target->texture.height / height;
}

const View& view() { return current_view; }

void clip(const Clip& wanted) { current_clip = wanted; }
const Clip& clip() { return current_clip; }
void clip_to(double left, double top, double right, double bottom) {
    // Finds the first pixel whose centre isn't left of the edge, with the same nudge as pack():
    // 10.5 gives 10, 10.6 gives 11. The clamp keeps the conversion to int in range.
    const auto pixel = [](double place) { return static_cast<int>(std::ceil(std::clamp(place, -1e6, 1e6) - nudge - 0.5)); };
    current_clip.left = std::max(current_clip.left, pixel((left - current_view.x) * xscale));
    current_clip.top = std::max(current_clip.top, pixel((top - current_view.y) * yscale));
    // The clip can only shrink. It never ends before it starts, because glScissor rejects negative
    // sizes.
    current_clip.right = std::max(current_clip.left, std::min(current_clip.right, pixel((right - current_view.x) * xscale)));
    current_clip.bottom = std::max(current_clip.top, std::min(current_clip.bottom, pixel((bottom - current_view.y) * yscale)));
}

void clear(Colour colour, double alpha) {
    if (!opened || !current_target) return;
    // Triangles queued earlier would otherwise be drawn on top of the cleared target.
    flush();
    glBindFramebuffer(GL_FRAMEBUFFER, current_target->buffer);
    // glClear obeys the colour mask, which the last run may have left partly off. The scissor test
    // is already off outside flush().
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
