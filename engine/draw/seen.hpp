// For plays: what the last frame has drawn.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "../instance.hpp"

namespace draw {

// The number of texts with these words, and of whole pictures with this name: "spr_face_daroz", or "spr_face_daroz 2" for one of its frames.
int times_seen(std::string_view what);

struct Seen {
    Handle painter;  // the instance that drew it; empty: a layer of the room
    Point at;        // in the frame
    double alpha;
};
struct SeenSprite : Seen {
    Sprite sprite;
    double frame;
    double xscale, yscale;
    Instance::Box box() const;  // in the frame, without transparent edges
    bool is_covered() const;    // by a rectangle that was drawn later
};
struct SeenText : Seen {
    std::string text;
    bool is_covered() const;
};
// In the order of drawing.
std::span<const SeenSprite> seen_sprites();
std::span<const SeenText> seen_texts();
double seen_darkness();  // alpha of all rectangles over the whole frame, such as a fade

void remember_painter(Handle);
void remember_text(std::string_view, double x, double y, double alpha);
void remember_sprite(Sprite, double frame, double x, double y, const Look&);
void remember_rectangle(double left, double top, double right, double bottom, double alpha);
void forget_seen();  // a new frame begins

}  // namespace draw
