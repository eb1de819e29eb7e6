#include "gfx/shadows.hpp"

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "engine/fact.hpp"

namespace {
constexpr double above_feet = 9, below_feet = 5, to_the_right = 10;
constexpr double strength = 0.35, widest = 48;  // a raised arm doesn't make the shadow wider
}  // namespace

void draw_shadow(double left, double right, double feet) { draw::ellipse(left, feet - above_feet, right + to_the_right, feet + below_feet); }

void draw_standing_shadow(double middle, double width, double feet, double alpha) {
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = strength * alpha;
    draw_shadow(middle - width / 2, middle + width / 2, feet);
}

static const Fact<double> sun{"sun"};
bool room_has_shadows() { return global::darkzone == 1 || sun.here() > 0; }

// In the town the sun is low: a shadow is thin, and longer than its figure is wide.
static void draw_long_shadow(const Instance& it) {
    constexpr double reach_right = 26, shadow_height = 7;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = strength * it.alpha;
    const double middle = it.x + it.width() / 2, feet = it.y + it.height(), half = std::min(it.width(), widest / 2) / 2 - 3;
    for (double row = 0; row <= shadow_height; row++)
        draw::rectangle(middle - half + row / shadow_height * reach_right * 0.7, feet - 2 + row,
                        middle + half + row / shadow_height * reach_right - (row < shadow_height ? 0 : 4), feet - 2 + row);
}

void draw_shadow_of(const Instance& it) {
    // A figure that rotates in a jump has its origin in its centre.
    const bool is_curled_up = 2 * draw::sprite_yorigin(it.sprite) == draw::sprite_height(it.sprite);
    if (it.width() > it.height() || !same(it.angle, 0) || is_curled_up) return;
    if (global::darkzone == 0) return draw_long_shadow(it);
    draw_standing_shadow(it.x + it.width() / 2, std::min(it.width(), widest) - 8, it.y + it.height(), it.alpha);
}
