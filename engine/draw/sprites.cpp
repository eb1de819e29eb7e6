// Draws sprites and surfaces: whole, in part, stretched and distorted.
#include <algorithm>

#include "pictures.hpp"
#include "put.hpp"
#include "seen.hpp"
#include "surfaces.hpp"

namespace draw {

namespace {

// Clockwise from the top left. put_corners() pairs these with its caller's corners by index, so
// those must come in the same order.
constexpr Point unit_square[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};

// The part of a frame to draw. Transparent edges are skipped, unless a shader, smoothing or another blend mode would affect them.
Ink drawn_part(Sprite sprite, double frame, const Piece& whole) {
    const State& now = state();
    // Only while blending do transparent pixels leave what is below them unchanged. With blending
    // off they would be written as well, so the edges have to be drawn.
    const bool is_laid_over = now.blending && (now.blend == blend::normal || now.blend == blend::add);
    if (is_laid_over && !now.shader && !now.smooth) return ink_of(sprite, frame);
    return {{0, 0, whole.width, whole.height}};
}

// Draws a part without its transparent edges. The rest keeps its position.
void put_part(const Piece& whole, const Ink& ink, const Part& part, double x, double y, const Look& look, const Colour (&colours)[4]) {
    if (!whole) return;
    // Both rectangles are in the frame's pixels, and only their overlap is drawn. With a part from
    // 10 to 30 and ink from 14 to 25, left is 14 and right is 25.
    const double left = std::max(part.left, ink.part.left), top = std::max(part.top, ink.part.top);
    const double right = std::min(part.left + part.width, ink.part.left + ink.part.width),
                 bottom = std::min(part.top + part.height, ink.part.top + ink.part.height);
    // Also catches parts with a width or height of zero or less.
    if (right <= left || bottom <= top) return;
    // The source counts from the texture's corner, the place on the target from the part's corner.
    // In the example above the target runs from 4 to 15, so the picture doesn't move when its
    // edges are cut off.
    put({whole.texture, whole.left + left, whole.top + top, right - left, bottom - top, ink.is_opaque},
        {left - part.left, top - part.top, right - part.left, bottom - part.top}, x, y, look, colours);
}

// Goes to the batch directly, since four free corners have no scale or angle. The whole piece is
// spread over them: cutting its edges would mean moving the corners, too.
void put_corners(const Piece& piece, const Point (&corners)[4], double alpha, Colour colour) {
    if (!piece) return;
    std::array<batch::Corner, 4> quad;
    for (std::size_t i = 0; i < 4; i++)
        quad[i] = {corners[i].x, corners[i].y, piece.left + unit_square[i].x * piece.width, piece.top + unit_square[i].y * piece.height, colour, alpha};
    batch::quad(*piece.texture, quad);
}

}  // namespace

void sprite(Sprite sprite, double frame, double x, double y, const Look& look) {
    // Comes before the piece is looked up, so the sprite is remembered even if there is nothing to
    // draw it with.
    if (is_on_frame()) remember_sprite(sprite, frame, x, y, look);
    const Piece whole = piece_of(sprite, frame);
    if (!whole) return;
    const auto [part, is_opaque] = drawn_part(sprite, frame, whole);
    if (part.width <= 0) return;
    // Makes (x, y) the place of the origin. With an origin at 16 and ink that starts at 3, left is
    // -13.
    const double left = part.left - sprite_xorigin(sprite), top = part.top - sprite_yorigin(sprite);
    put({whole.texture, whole.left + part.left, whole.top + part.top, part.width, part.height, is_opaque}, {left, top, left + part.width, top + part.height}, x,
        y, look);
}

void sprite_part(Sprite sprite, double frame, const Part& part, double x, double y, const Look& look) {
    const Piece whole = piece_of(sprite, frame);
    if (!whole) return;
    Ink ink = drawn_part(sprite, frame, whole);
    // A frame with holes can still have a part without any, so either answer is enough.
    ink.is_opaque = ink.is_opaque || is_opaque(sprite, part);
    put_part(whole, ink, part, x, y, look, {look.colour, look.colour, look.colour, look.colour});
}

void sprite_part(Sprite sprite, double frame, const Part& part, double x, double y, const Look& look, const Colour (&corners)[4]) {
    const Piece whole = piece_of(sprite, frame);  // no edges skipped: the colours run from edge to edge
    put_part(whole, {{0, 0, whole.width, whole.height}}, part, x, y, look, corners);
}

void sprite_corners(Sprite sprite, double frame, const Point (&corners)[4], double alpha, Colour colour) {
    put_corners(piece_of(sprite, frame), corners, alpha, colour);
}

// The size replaces the look's scales, which are ignored. The origin isn't subtracted, so (x, y)
// is the corner from which the picture extends.
void sprite_stretched(Sprite sprite, double frame, double x, double y, double width, double height, const Look& look) {
    if (const Piece piece = piece_of(sprite, frame)) put(piece, {0, 0, width, height}, x, y, {1, 1, look.angle, look.colour, look.alpha});
}

void sprite_tiled(Sprite sprite, double frame, double x, double y, const Look& look) {
    // Mirrored sprites have negative scales, but the loops below need positive steps to reach
    // their end.
    const double width = std::abs(sprite_width(sprite) * look.xscale), height = std::abs(sprite_height(sprite) * look.yscale);
    // A step of zero would keep the loops from ever ending.
    if (!batch::is_open() || width <= 0 || height <= 0) return;
    const batch::View& view = batch::view();
    // One copy more on each side, since the origin may lie anywhere in the picture.
    const double left = x + std::floor((view.x - x) / width - 1) * width, top = y + std::floor((view.y - y) / height - 1) * height;
    // With x at 5, a width of 32 and a view from 100 to 420, left is 37, one copy before the one
    // at 69 that covers the view's edge. The last column is at 453.
    for (double row = top; row < view.y + view.height + 2 * height; row += height)
        for (double column = left; column < view.x + view.width + 2 * width; column += width) draw::sprite(sprite, frame, column, row, look);
}

void surface(const Surface& surface, double x, double y, const Look& look) {
    if (const Piece piece = piece_of(surface)) put(piece, {0, 0, piece.width, piece.height}, x, y, look);
}

// The whole surface is passed as ink, so the part is only cut where it reaches beyond the surface.
void surface_part(const Surface& surface, const Part& part, double x, double y, const Look& look) {
    const Piece whole = piece_of(surface);
    put_part(whole, {{0, 0, whole.width, whole.height}}, part, x, y, look, {look.colour, look.colour, look.colour, look.colour});
}

void surface_corners(const Surface& surface, const Point (&corners)[4], double alpha, Colour colour) { put_corners(piece_of(surface), corners, alpha, colour); }

}  // namespace draw
