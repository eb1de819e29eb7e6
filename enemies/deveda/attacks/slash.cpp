/*
 * Draws and times the slashes, the cut soul and the discs of light that the attacks use. A slash
 * tests the soul's distance from its line in its first frames and then only fades, while
 * draw_line() reads the same alpha for its shape and colour. The box helpers describe such lines
 * as rows of small squares. SlicedSoul hides the real soul and draws its own picture until
 * let_go().
 */
#include "enemies/deveda/attacks/slash.hpp"

#include "core/numbers.hpp"
#include "enemies/deveda/rules.hpp"
#include "party/party.hpp"
#include "pictures/cast.hpp"

namespace {
constexpr int lives_for = 8, hurts_for = 3;  // frames
constexpr double reach = 640;
}  // namespace

void obj_hollowknave_slash::step() {
    alpha = 1 - ++timer / static_cast<double>(lives_for);
    if (timer >= lives_for) return destroy();
    const Ref<obj_heart> soul = the<obj_heart>();
    if (timer > hurts_for || !soul) return;
    const double dx = soul->centre_x() - x, dy = soul->centre_y() - y;
    // The cross product with the unit direction is the soul's distance from the endless line. With
    // direction 0 only dy counts, so at width 8 a centre 8 pixels above or below is still hit.
    const double off = std::abs(dx * y_towards(1, direction) - dy * x_towards(1, direction));
    if (off <= width) knight::strike_all(knight::hurts_all_by);
}

void obj_hollowknave_slash::draw_line() const {
    const draw::Keep keep;
    // Starts nearly white and turns red: alpha 0.875 in the first step gives 31 for green and
    // blue, and a tip 560 pixels ahead.
    const int faded = static_cast<int>((1 - alpha) * 255);
    draw::state().colour = rgb(255, faded, faded);
    draw::state().alpha = alpha;
    const double tip = reach * alpha, base = -reach;
    const double ux = x_towards(1, direction), uy = y_towards(1, direction);
    draw::triangle(x + tip * ux, y + tip * uy, x + base * ux - width * uy, y + base * uy + width * ux, x + base * ux + width * uy, y + base * uy - width * ux);
}

void knight::add_boxes(std::vector<Instance::Box>& to, double x, double y, double way, double half_long, double apart, double half_a_box) {
    // `apart` must be above 0, or the loop never ends. The far end is reached only if `apart`
    // divides the whole length: half_long 20 with steps of 12 gives -20, -8, 4 and 16.
    for (double at = -half_long; at <= half_long; at += apart) to.push_back(Instance::Box::around(x + x_towards(at, way), y + y_towards(at, way), half_a_box));
}
void knight::add_line(std::vector<Instance::Box>& to, double x, double y, double way) { add_boxes(to, x, y, way, 160, 8, 1); }
void knight::add_blade(std::vector<Instance::Box>& to, double x, double y, double way, double half_long) { add_boxes(to, x, y, way, half_long, 12, 7); }

// --- The soul, cut ------------------------------------------------------------------------------------------------------------------------------

void SlicedSoul::cut(double line_y) {
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!soul) return;
    cut_now = true;
    x = soul->x, y = soul->y;
    soul->alpha = 0;
    global::inv = -1;
    // Picks the picture by the height of the cut: a soul whose y is 8 above the line gives 7.5,
    // rounded to 8.
    slice = static_cast<int>(std::round(remap_clamped(-16, 16, 1, 14, y - (line_y - 8))));
}
void SlicedSoul::hold() {
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!cut_now || !soul) return;
    // The stored place follows the soul by at most 1 pixel and the soul is set back to it, so a
    // move of 4 pixels becomes 1.
    x = soul->x = scr_approach(x, soul->x, 1);
    y = soul->y = scr_approach(y, soul->y, 1);
}
void SlicedSoul::let_go() {
    if (const Ref<obj_heart> soul = the<obj_heart>(); soul && cut_now) soul->alpha = 1;
    cut_now = false;
}
void SlicedSoul::draw(double opacity) const {
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!cut_now || !soul) return;
    draw::sprite(soul->sprite, soul->frame, soul->x + chance::whole(-1, 1), soul->y + chance::whole(-1, 1));
    draw::sprite(spr_rk_slash_heartslice, slice, soul->x, soul->y, {1, 1, 0, colour::white, opacity});
}

// --- A ring ------------------------------------------------------------------------------------------------------------------------------------

obj_deveda_circle::obj_deveda_circle() {
    if (const Ref<obj_growtangle> box = the<obj_growtangle>()) depth = box->depth - 1;
}

void obj_deveda_circle::step() {
    // With `stays`, the fading starts once `master` is gone. `r` doesn't change here, so a disc
    // with red in it ends by its alpha.
    if (!stays || !master) alpha -= 0.1;
    g = scr_approach(g, g_goal, 255 / fade_time);
    b = scr_approach(b, b_goal, 255 / fade_time);
    circle_size = scr_approach(circle_size, size_goal, growth);
    if (alpha < 0 || (r <= 0 && g <= 0 && b <= 0)) destroy();
}

void obj_deveda_circle::draw() {
    constexpr int corners = 48;
    if (draw_in_box && !exists<obj_growtangle>()) return;
    std::vector<draw::Vertex> ring{{x, y, colour::black, alpha}};
    const Colour rim = rgb(static_cast<int>(r), static_cast<int>(g), static_cast<int>(b));
    // Runs to 48 inclusive: the last point repeats the first and closes the fan.
    for (int i = 0; i <= corners; i++) {
        const double way = 360.0 * i / corners;
        ring.push_back({x + x_towards(circle_size, way), y + y_towards(circle_size, way), rim, alpha});
    }
    const draw::Keep keep;
    if (!draw_in_box) {
        draw::state().blend = draw::blend::add;
        return draw::vertices(draw::Shape::fan, ring);
    }
    scr_draw_in_box_begin();
    // Adds light in proportion to the alpha already in the target, and leaves that alpha
    // unchanged.
    draw::state().blend = {draw::Factor::target_alpha, draw::Factor::one, draw::Factor::zero, draw::Factor::one};
    draw::vertices(draw::Shape::fan, ring);
    scr_draw_in_box_end();
}
