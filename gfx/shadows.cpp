#include "gfx/shadows.hpp"

namespace {
constexpr double above_feet = 9, below_feet = 5, to_the_right = 10;
constexpr double strength = 0.35, widest = 48;  // a raised arm makes nobody's shadow wider
}  // namespace

void draw_shadow(double left, double right, double feet) { draw::ellipse(left, feet - above_feet, right + to_the_right, feet + below_feet); }

void draw_standing_shadow(double middle, double width, double feet, double alpha) {
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = strength * alpha;
    draw_shadow(middle - width / 2, middle + width / 2, feet);
}

void draw_shadow_of(const Instance& it) {
    if (it.width() > it.height() || !same(it.angle, 0)) return;
    draw_standing_shadow(it.x + it.width() / 2, std::min(it.width(), widest) - 8, it.y + it.height(), it.alpha);
}
