// For plays: what the last frame has drawn.
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "../instance.hpp"

namespace draw {

// The number of texts with these words, and of whole pictures with this name: "spr_face_daroz", or "spr_face_daroz 2" for one of its frames.
int times_seen(std::string_view what);

struct SeenSprite {
    Handle painter;  // the instance that drew it; empty: a layer of the room
    Sprite sprite;
    double frame;
    double x, y;  // in the room, or in the frame if it was drawn by draw_screen()
    Look look;
};
struct SeenText {
    Handle painter;
    std::string text;
    double x, y;
    double alpha;
};
// Those that nothing covers completely, in the order of drawing.
std::span<const SeenSprite> seen_sprites();
std::span<const SeenText> seen_texts();

void remember_painter(Handle);
void remember_text(std::string_view, double x, double y, double alpha);
void remember_sprite(Sprite, double frame, double x, double y, const Look&);
void remember_cover();  // hides all so far
void forget_seen();     // a new frame begins

}  // namespace draw
