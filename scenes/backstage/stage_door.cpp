/*
 * Draws a double door that stays dark until turn_on() sets is_active and switches to the lit
 * picture. From then on draw() also counts lit up and adds a glow on the floor and a sign, so the
 * animation advances once per drawn frame. Positions are offsets from the door's x and y.
 */
#include "scenes/backstage/stage_door.hpp"

#include <array>

#include "core/directions.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "gfx/television.hpp"
#include "pictures/lettering.hpp"
#include "pictures/studio.hpp"

namespace {
constexpr double in_the_wall = layer::marks - 10;
constexpr Colour on_the_floor = rgb(252, 184, 208);
enum { on = 0, off = 1 };
}  // namespace

obj_dw_interstitial_door::obj_dw_interstitial_door() {
    sprite = spr_dw_interstitial_doors;
    depth = in_the_wall;
    frame = off;
    frame_speed = 0;
    xscale = yscale = 2;
}

void obj_dw_interstitial_door::turn_on() {
    is_active = true;
    frame = on;
}

void obj_dw_interstitial_door::draw() {
    draw::sprite(sprite, frame, x, y, {2, 2});
    if (!is_active) return;
    lit++;
    const auto corner = [&](double dx, double dy, double alpha) { return draw::Vertex{.x = x + dx, .y = y + dy, .colour = on_the_floor, .alpha = alpha}; };
    draw::vertices(draw::Shape::fan, std::array{corner(12, 200, 0.8), corner(172, 200, 0.8), corner(220, 320, 0), corner(-36, 320, 0)});

    // The two edges of the panel pulse against each other between yellow and white, one pulse in
    // about 47 frames (15 times pi). The divisor must be 15.0, since lit is an int and would
    // otherwise be divided in whole steps.
    const Colour upper = merge_colour(colour::yellow, colour::white, std::abs(std::sin((lit + 7.5) / 15))),
                 lower = merge_colour(colour::white, colour::yellow, std::abs(std::sin(lit / 15.0)));
    const Sprite panel = spr_dw_interstitial_doors_sign_bg;
    const draw::Part all{0, 0, static_cast<double>(draw::sprite_width(panel)), static_cast<double>(draw::sprite_height(panel))};
    draw::sprite_part(panel, 0, all, x + 20, y + 24, {2, 2}, {upper, upper, lower, lower});
    draw::sprite(spr_dw_interstitial_doors_sign_outline, 0, x + 32, y + 22, {2, 2});
    rainbow_time -= 0.025;
    rainbow_on(screenx(x + 34), screenx(x + 150), rainbow_time);
    draw::sprite(scr_loc_get_sprite("spr_dw_interstitial_doors_sign"), 0, x + 34, y + 26, {2, 2});
    rainbow_off();
}
