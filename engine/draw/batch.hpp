// Gathers triangles until somebody has to see them. Those that share target, texture and settings are drawn in one go, and what an
// opaque picture hides isn't drawn at all.
#pragma once

#include <array>

#include "../draw.hpp"
#include "textures.hpp"
#include "window.hpp"

namespace draw::batch {

void open();
void close();
bool is_open();  // false for the null renderer: nothing needs to be worked out then

struct Corner {
    double x = 0, y = 0;  // in the view
    double u = 0, v = 0;  // in the texture's pixels
    Colour colour = colour::white;
    double alpha = 1;
    double q = 1;
};
void triangle(const Texture&, const Corner&, const Corner&, const Corner&);
void quad(const Texture&, const std::array<Corner, 4>&, bool is_opaque = false);  // around its edge

// Shapes take their colour from a white pixel; the texture in use has one, mostly.
struct White {
    const Texture& texture;
    double u, v;
};
White white();

void flush();
void flush_if_shaded_by(const Shader*);
void forget(const Texture&);  // before it is freed

// What is drawn on, and the part of the room or surface that fills it.
void onto(const Target*);  // null: nowhere
void rest(Rest);           // what is drawn there goes nowhere
const Target* target();
void view(double x, double y, double width, double height);
struct View {
    double x = 0, y = 0, width = 0, height = 0;
};
const View& view();
// Pixels of the target, right and bottom not included. Nothing is drawn beyond them.
struct Clip {
    int left = 0, top = 0, right = 1 << 20, bottom = 1 << 20;
    friend bool operator==(const Clip&, const Clip&) = default;
};
void clip(const Clip&);
void clip_to(double left, double top, double right, double bottom);  // in the view, and within what there is
const Clip& clip();
void clear(Colour, double alpha);

}  // namespace draw::batch
