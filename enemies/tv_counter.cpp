/*
 * Paints a two-digit counter at a fixed place in the view, from the back to the front: cords,
 * case, rim, digit fields and digits. Each area covers part of the one before, so the order of the
 * calls matters.
 */
#include "enemies/tv_counter.hpp"

#include "core/numbers.hpp"
#include "core/view.hpp"
#include "pictures/props.hpp"

namespace {

constexpr double tens_x = 280, ones_x = 320, digits_y = 20;
constexpr Colour black = rgb(13, 10, 20), steel = rgb(60, 69, 96), edge = rgb(151, 163, 184);

// The right and bottom edges are not part of the area: a cord from 278 to 280 is given to the
// rectangle as 278 to 279.
void area(Colour colour, double left, double top, double right, double bottom) {
    draw::state().colour = colour;
    draw::rectangle(camerax() + left, cameray() + top, camerax() + right - 1, cameray() + bottom - 1);
}

}  // namespace

void draw_tv_counter(int count, Colour ink, double alpha) {
    const draw::Keep keep;
    draw::state().alpha = alpha;
    for (const double cord : {278, 344}) area(steel, cord, 0, cord + 2, digits_y - 10);
    area(black, tens_x - 14, digits_y - 12, ones_x + 38, digits_y + 42);
    area(steel, tens_x - 12, digits_y - 10, ones_x + 36, digits_y + 40);
    area(edge, tens_x - 12, digits_y - 10, ones_x + 36, digits_y - 8);
    for (const double digit : {tens_x, ones_x}) area(black, digit - 6, digits_y - 4, digit + 30, digits_y + 34);
    // The digit is the number of the frame: 47 shows frames 4 and 7. count should lie between 0
    // and 99.
    draw::sprite(spr_tv_counter_numbers, count / 10, camerax() + tens_x, cameray() + digits_y, {2, 2, 0, ink, alpha});
    draw::sprite(spr_tv_counter_numbers, count % 10, camerax() + ones_x, cameray() + digits_y, {2, 2, 0, ink, alpha});
}
