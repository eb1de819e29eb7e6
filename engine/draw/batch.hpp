// Collects triangles until flush(). Successive ones with the same target, clip, texture and settings are drawn in one call. Quads on the frame that are
// hidden by opaque ones are skipped.
#pragma once

#include <array>

#include "../draw.hpp"
#include "textures.hpp"
#include "window.hpp"

namespace draw::batch {

void open();
void close();
bool is_open();  // false for the null renderer: callers can skip their work

struct Corner {
    double x = 0, y = 0;  // in the view
    double u = 0, v = 0;  // in the texture's pixels
    Colour colour = colour::white;
    double alpha = 1;
    double q = 1;
};
void triangle(const Texture&, const Corner&, const Corner&, const Corner&);
void quad(const Texture&, const std::array<Corner, 4>&, bool is_opaque = false);  // corners in order around the edge

// A white pixel to draw shapes with, if possible from the texture in use, so that no new run begins.
struct White {
    const Texture& texture;
    double u, v;
};
White white();

void flush();
void flush_if_shaded_by(const Shader*);
void forget(const Texture&);  // before it is freed

// The render target, and the part of the room or surface that fills it.
void onto(const Target*);    // null: drawing is discarded
void skip_drawing(Skipped);  // drawing on these targets is discarded
const Target* target();
void view(double x, double y, double width, double height);
struct View {
    double x = 0, y = 0, width = 0, height = 0;
};
const View& view();
// In the target's pixels, right and bottom not included. Nothing is drawn outside.
struct Clip {
    int left = 0, top = 0, right = 1 << 20, bottom = 1 << 20;
    friend bool operator==(const Clip&, const Clip&) = default;
};
void clip(const Clip&);
void clip_to(double left, double top, double right, double bottom);  // in view coordinates, intersected with the current clip
const Clip& clip();
void clear(Colour, double alpha);

}  // namespace draw::batch
