// Drawing: everything that puts pixels into the 640 x 480 frame or a surface.
//
// The frame has its own alpha channel, which masks use as a stencil. All calls are batched. They also work without a display: the null renderer
// returns the real sizes and draws nothing.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "types.hpp"

namespace draw {

inline constexpr int frame_width = 640, frame_height = 480;

// Transform and tint of a drawn picture. Angles are in degrees, counter-clockwise.
struct Look {
    double xscale = 1, yscale = 1, angle = 0;
    Colour colour = colour::white;
    double alpha = 1;
};

struct Point {
    double x = 0, y = 0;
};

// --- Pictures -------------------------------------------------------------------------------------------------

// The frame's number is taken modulo the frame count; its fraction is dropped.
void sprite(Sprite, double frame, double x, double y, const Look& = {});

struct Part {
    double left, top, width, height;  // in the picture's own pixels; what lies outside is not drawn
};
// x, y is the part's top-left corner and its pivot.
void sprite_part(Sprite, double frame, const Part&, double x, double y, const Look& = {});
void sprite_part(Sprite, double frame, const Part&, double x, double y, const Look&,
                 const Colour (&corners)[4]);  // top left, top right, bottom right, bottom left
// Distorts the whole frame to any quadrilateral. Corners: top left, top right, bottom right, bottom left.
void sprite_corners(Sprite, double frame, const Point (&corners)[4], double alpha = 1, Colour = colour::white);
// x, y is the top-left corner.
void sprite_stretched(Sprite, double frame, double x, double y, double width, double height, const Look& = {});
// Repeats the whole frame in both directions until the view is full. One copy has its origin at x, y.
void sprite_tiled(Sprite, double frame, double x, double y, const Look& = {});

int sprite_width(Sprite);
int sprite_height(Sprite);
int sprite_xorigin(Sprite);
int sprite_yorigin(Sprite);
int sprite_frames(Sprite);
std::string sprite_name(Sprite);
Sprite sprite_named(std::string_view);  // none when there is no such picture
bool sprite_exists(Sprite);
// Load resources in advance, because their first use would cause a hitch. They return false once everything is loaded.
bool prefetch_page();     // the next texture page
bool prefetch_program();  // the shader variant of the next render state

// --- Shapes: in the state's colour and alpha, unless the call passes its own ---------------------------------------

// The coordinates of rectangles, lines and ellipses are pixels, the last one included. Those of circles and filled triangles are points between pixels:
// a circle of radius 3 is 6 pixels wide.
void rectangle(double x1, double y1, double x2, double y2, bool outline = false);  // corners in any order
void rectangle(double x1, double y1, double x2, double y2, const Colour (&corners)[4]);
void line(double x1, double y1, double x2, double y2, double width = 1);
void line(double x1, double y1, double x2, double y2, double width, Colour from, Colour to);
void circle(double x, double y, double radius, bool outline = false);
void ellipse(double x1, double y1, double x2, double y2, bool outline = false);
void triangle(double x1, double y1, double x2, double y2, double x3, double y3, bool outline = false);
void point(double x, double y);

struct Vertex {
    double x, y;
    Colour colour = colour::white;
    double alpha = 1;
    double u = 0, v = 0;  // 0..1 over the picture's frame, multiplied by q
    double q = 1;         // for perspective: the renderer divides u and v by it
};
enum class Shape { triangles, strip, fan, lines, line_strip };
void vertices(Shape, std::span<const Vertex>);
void vertices(Shape, std::span<const Vertex>, Sprite, double frame);

// --- Text ------------------------------------------------------------------------------------------------------

enum class Align { left, centre, right };
enum class Valign { top, middle, bottom };

struct TextLook {
    double xscale = 1, yscale = 1, angle = 0;
    double line_height = -1;  // -1: the font's own
    double wrap = -1;         // -1: lines break only at '\n'
};
void text(double x, double y, std::string_view, const TextLook& = {});                                       // in the state's colour and alpha
void text(double x, double y, std::string_view, const TextLook&, const Colour (&corners)[4], double alpha);  // a gradient over each letter
double text_width(std::string_view, double wrap = -1);
double text_height(std::string_view, double wrap = -1, double line_height = -1);
bool font_has(Font, char32_t letter);
bool may_break(char32_t before, char32_t after);  // whether a Japanese line may break between these letters
Font font_named(std::string_view);

// --- State -----------------------------------------------------------------------------------------------------

enum class Factor {
    zero,
    one,
    source_colour,
    inverse_source_colour,
    source_alpha,
    inverse_source_alpha,
    target_alpha,
    inverse_target_alpha,
    target_colour,
    inverse_target_colour,
    source_alpha_saturated
};
struct Blend {
    Factor source = Factor::source_alpha, target = Factor::inverse_source_alpha;     // colour
    Factor source_alpha = Factor::one, target_alpha = Factor::inverse_source_alpha;  // alpha
    bool subtract = false;                                                           // colour: target - source
    friend bool operator==(const Blend&, const Blend&) = default;
};
namespace blend {
inline constexpr Blend normal{};
inline constexpr Blend add{Factor::source_alpha, Factor::one, Factor::source_alpha, Factor::one};
inline constexpr Blend max{Factor::source_alpha, Factor::inverse_source_colour, Factor::source_alpha, Factor::inverse_source_colour};
inline constexpr Blend subtract{Factor::zero, Factor::inverse_source_colour, Factor::zero, Factor::inverse_source_colour};
}  // namespace blend

class Shader;
using ShaderRef = std::shared_ptr<Shader>;

// Render state of all draw calls. Set single fields: `draw::state().alpha = 0.5`. A value holds until it is changed; every frame starts with the defaults.
struct State {
    Colour colour = colour::white;  // of shapes and text
    double alpha = 1;               // of shapes and text
    Font font;
    Align align = Align::left;
    Valign valign = Valign::top;
    bool blending = true;  // off: colour and alpha are written as they are
    Blend blend;
    bool write_red = true, write_green = true, write_blue = true, write_alpha = true;
    int alpha_test = -1;  // 0..255: pixels drawn with an alpha not above it are dropped; -1: off
    bool solid = false;   // every pixel takes solid_colour and keeps its own alpha
    Colour solid_colour = colour::white;
    ShaderRef shader;
    bool smooth = false;  // linear filtering of scaled pictures
};
State& state();

// Restores the state at the end of the block:  const draw::Keep keep;
class Keep {
public:
    Keep() : before(state()) {}
    ~Keep() { state() = before; }
    Keep(const Keep&) = delete;
    Keep& operator=(const Keep&) = delete;

private:
    State before;
};

// Clips drawing on the current target to a rectangle until the end of the block. Can be nested.
class Within {
public:
    Within(double x1, double y1, double x2, double y2);  // in pixels, as for rectangle()
    ~Within();
    Within(const Within&) = delete;
    Within& operator=(const Within&) = delete;
};

// --- Surfaces --------------------------------------------------------------------------------------------------

// An offscreen render target. Empty until it gets a size; freed by its destructor.
class Surface {
public:
    Surface() = default;
    Surface(int width, int height);
    ~Surface();
    Surface(Surface&&) noexcept;
    Surface& operator=(Surface&&) noexcept;

    explicit operator bool() const { return id != 0; }
    int width() const { return w; }
    int height() const { return h; }
    void free() { *this = Surface(); }

    unsigned id = 0;  // the renderer's id; 0: empty

private:
    int w = 0, h = 0;
};

// Redirects drawing to the surface until the end of the block. Its top-left corner is 0, 0. Can be nested.
class Onto {
public:
    explicit Onto(const Surface&);
    ~Onto();
    Onto(const Onto&) = delete;
    Onto& operator=(const Onto&) = delete;
};

void clear(Colour, double alpha = 1);  // the whole current target
void surface(const Surface&, double x, double y, const Look& = {});
void surface_part(const Surface&, const Part&, double x, double y, const Look& = {});
void surface_corners(const Surface&, const Point (&corners)[4], double alpha = 1, Colour = colour::white);
void surface_vertices(Shape, std::span<const Vertex>, const Surface&);
// Copies the current target's pixels to a surface, which is created if it is empty. The frame is 640 x 480 even if the view is smaller.
void copy_frame(Surface& to);
Colour surface_pixel(const Surface&, int x, int y);
bool save_png(const Surface&, const std::string& file);
bool save_frame_png(const std::string& file);  // the last finished frame

// Makes a sprite at run time, such as a copy of the frame or a recoloured picture. The caller frees it with sprite_free().
Sprite sprite_from(const Surface&, const Part&, int xorigin = 0, int yorigin = 0);
void sprite_free(Sprite);

// --- Shaders ---------------------------------------------------------------------------------------------------

// Makes a GLSL 3.30 fragment shader, which is compiled on its first use. The source defines `vec4 shade(vec4 texel, vec4 tint, vec2 uv)`, which returns
// the pixel's colour. `uniform sampler2D picture`, the drawn texture, is declared already.
ShaderRef shader(std::string_view fragment);
ShaderRef lasting_shader(std::string_view fragment);  // for constants at file scope: prefetch_program() compiles it in advance
void uniform(const ShaderRef&, std::string_view name, double a);
void uniform(const ShaderRef&, std::string_view name, double a, double b);
void uniform(const ShaderRef&, std::string_view name, double a, double b, double c);
void uniform(const ShaderRef&, std::string_view name, double a, double b, double c, double d);
// Also sets NAME_rect, if the shader has it: the frame's left, top, right and bottom as texture coordinates, 0..1 over the texture page.
void uniform(const ShaderRef&, std::string_view name, Sprite texture, double frame);
void uniform(const ShaderRef&, std::string_view name, const Surface& texture);  // texture coordinates: 0..1 over the surface

// --- Only for the engine ----------------------------------------------------------------------------------------

enum class Renderer { null, window, offscreen };
bool open(Renderer, const std::string& title, const std::string& assets);  // assets: the built folder with pictures.tsv
void close();
void begin_frame();
void view(double x, double y, double width, double height);  // the room's part that fills the frame; 0, 0, 640, 480 for draw_screen()
void end_frame();                                            // shows the frame, scaled to fit the window
void window_title(const std::string&);
void full_screen(bool);
bool is_full_screen();
void window_scale(int times);
// Sets the function that draws the border around the frame, in window pixels. It isn't called while the frame fills the window.
void surround(void (*draw)(int width, int height));

// A picture's collision mask, in its own pixels.
struct Mask {
    enum Kind { none, box, exact } kind = none;
    int left = 0, top = 0, right = -1, bottom = -1;         // right and bottom included
    const std::vector<std::vector<bool>>* solid = nullptr;  // exact only: one grid per frame, width x height
};
const Mask& sprite_mask(Sprite);

}  // namespace draw
