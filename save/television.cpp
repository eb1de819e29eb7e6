/*
 * Draws a television at night in two passes, so that other things can be drawn on its glass in
 * between. `draw` lays down the woods, the glow, the fireflies and the lit glass; `draw_end` puts
 * the noise, the scan lines and the shrinking picture on top. `step` moves the values that both
 * passes use: `snow` sinks in each frame, while `picture` shrinks only as long as `after` holds a
 * function.
 */
#include "save/television.hpp"

#include "core/sounds.hpp"
#include "pictures/effects.hpp"
#include "pictures/menu.hpp"
#include "save/neon.hpp"
#include "sounds/tv.hpp"

namespace {

constexpr double snow_loss = 0.12;   // noise lost per frame
constexpr double shrink = 1.0 / 12;  // of the picture per frame, while it is switched off
constexpr int scan_line = 4, bar_height = 60;
constexpr int fireflies = 9;
// Five rows of 2 pixels make a corner 10 pixels high.
constexpr double corner[] = {10, 6, 4, 2, 2};  // pixels that the round corner cuts off, for each row of 2 pixels
// Rectangles include their last pixel, hence the - 1: the glass reaches from 80 to 559 and from
// 140 to 383.
constexpr double glass_right = glass::left + glass::width - 1, glass_bottom = glass::top + glass::height - 1;

void fill(double x1, double y1, double x2, double y2, Colour colour, double alpha = 1) {
    const draw::Keep keep;
    draw::state().colour = colour;
    draw::state().alpha = alpha;
    draw::rectangle(x1, y1, x2, y2);
}

// Stays between 0.5 and 1, because the waves add at most 0.15 and 0.1 to 0.75 or take as much
// away. Their different speeds keep the flicker from looking regular.
double flicker(int age) { return 0.75 + 0.15 * std::sin(age * 0.11) + 0.1 * std::sin(age * 0.73) * std::sin(age * 0.05); }

// Draws a round glow that fades out towards its edge.
void draw_glow(double y, double width, double height, double strength) {
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    constexpr int steps = 24;
    std::vector<draw::Vertex> fan{{glass::middle, y, neon::violet, strength}};
    // Runs to `steps` inclusive, so that the last point, at 360 degrees, meets the first and
    // closes the ring. The centre has the full strength and the edge has 0, and the blending
    // between them makes the fade.
    for (int i = 0; i <= steps; i++)
        fan.push_back({glass::middle + x_towards(width, i * 360.0 / steps), y + y_towards(height, i * 360.0 / steps), neon::violet, 0});
    draw::vertices(draw::Shape::fan, fan);
}

void draw_fireflies(int age) {
    // Rounds down to even pixels, so that the fireflies move in steps of 2, like the pixels of the
    // background, which is drawn at double size.
    const auto on_pixel = [](double place) { return std::floor(place / 2) * 2; };
    for (int i = 0; i < fireflies; i++) {
        const double turn = age * (0.011 + 0.002 * i) + i * 2.4;
        const double x = on_pixel(320 + 300 * std::sin(turn * 0.7 + i)), y = on_pixel(250 + 190 * std::sin(turn + i * i));
        // The sine is negative for half of the time, and `max` turns that into darkness, so each
        // firefly goes out between two glows.
        fill(x, y, x + 1, y + 1, neon::green, std::max(0.0, std::sin(age * 0.06 + i * 1.7)));
    }
}

void draw_snow(int age, double share) {
    // The noise is drawn at double size, so its tiles fill half the width, 240 pixels. The last
    // tile is cut where it would go past the glass.
    const double width = draw::sprite_width(spr_static_effect), whole = glass::width / 2;
    for (double x = 0; x < whole; x += width)
        draw::sprite_part(spr_static_effect, age / 2, {0, 0, std::min(width, whole - x), glass::height / 2}, glass::left + 2 * x, glass::top,
                          {2, 2, 0, colour::white, share});
}

// Draws dark scan lines, a lighter bar that moves down, and round corners.
void draw_tube(int age) {
    // One round takes 244 + 60 = 304 frames. The bar starts completely above the glass and leaves
    // at the bottom; the limits in the next line cut off what lies outside.
    const double bar = glass::top + age % static_cast<int>(glass::height + bar_height) - bar_height;
    fill(glass::left, std::max(bar, glass::top), glass_right, std::min(bar + bar_height, glass_bottom), colour::white, 0.03);
    // Darkens 2 of every 4 pixel rows: 4 / 2 - 1 = 1, and the last row is included.
    for (double y = glass::top; y < glass_bottom; y += scan_line) fill(glass::left, y, glass_right, y + scan_line / 2 - 1, colour::black, 0.16);
    double row = 0;
    for (const double cut : corner) {
        for (const double y : {glass::top + row, glass_bottom - row - 1}) {
            fill(glass::left, y, glass::left + cut - 1, y + 1, colour::black);
            fill(glass_right - cut + 1, y, glass_right, y + 1, colour::black);
        }
        row += 2;
    }
}

// The picture shrinks to a bright line, then the line to a dot.
void draw_shrinking(double picture) {
    // The first half of the way changes the height, the second half the width. At 0.75, `half` is
    // 61 and `side` is still 240; at 0.25, `half` is held at 1 and `side` is 120. At 0, nothing
    // but black is left.
    const double half = std::max(1.0, glass::height / 2 * (picture * 2 - 1)), side = std::min(1.0, picture * 2) * glass::width / 2,
                 y = glass::top + glass::height / 2;
    fill(glass::left, glass::top, glass_right, y - half - 1, colour::black);
    fill(glass::left, y + half + 1, glass_right, glass_bottom, colour::black);
    fill(glass::left, glass::top, glass::middle - side, glass_bottom, colour::black);
    fill(glass::middle + side, glass::top, glass_right, glass_bottom, colour::black);
    if (picture > 0) fill(glass::middle - side, y - half, glass::middle + side, y + half, colour::white, 1 - picture);
}

}  // namespace

// `max` keeps stronger noise as it is. From 0.6, it takes five frames to sink to the default
// `least_snow`.
void obj_television::change_channel() { snow = std::max(snow, 0.6); }

void obj_television::switch_off(std::function<void()> then) {
    // This only starts the process; `step` does the shrinking and takes a filled `after` as the
    // sign for it. With an empty `then`, the picture would stay at its size.
    after = std::move(then);
    snd_play(snd_channel_change, 0.6, 0.7);
}

void obj_television::switch_on() {
    picture = 1;
    snow = 1;
}

void obj_television::step() {
    age++;
    snow = std::max(least_snow, snow - snow_loss);
    if (!after) return;
    picture = std::max(0.0, picture - shrink);
    // `after` is emptied before the call, so that the function isn't called again in the next
    // frame and may itself call `switch_off` with a new one.
    if (picture <= 0) std::exchange(after, nullptr)();
}

void obj_television::draw() {
    draw::sprite(spr_title_night, 0, 0, 0, {2, 2});
    const double light = flicker(age) * picture;
    draw_glow(270, 420, 300, 0.34 * light);
    draw_glow(454, 330, 36, 0.34 * light);  // on the grass in front of it
    draw_fireflies(age);
    const Colour corners[] = {neon::glass, neon::glass, neon::glow, neon::glow};
    if (picture > 0) draw::rectangle(glass::left, glass::top, glass_right, glass_bottom, corners);
}

void obj_television::draw_end() {
    draw_snow(age, snow);
    draw_tube(age);
    if (picture < 1) draw_shrinking(picture);
}
