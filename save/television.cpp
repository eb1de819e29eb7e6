#include "save/television.hpp"

#include "core/sounds.hpp"
#include "pictures/effects.hpp"
#include "pictures/menu.hpp"
#include "save/neon.hpp"
#include "sounds.hpp"

namespace {

constexpr double calm = 0.12;        // noise lost in a frame
constexpr double shrink = 1.0 / 12;  // of the picture, a frame, when it is switched off
constexpr int scan_line = 4, bar_height = 60;
constexpr int fireflies = 9;
constexpr double corner[] = {10, 6, 4, 2, 2};  // the glass is round there: so much of each row pair is cut off

double flicker(int age) { return 0.75 + 0.15 * std::sin(age * 0.11) + 0.1 * std::sin(age * 0.73) * std::sin(age * 0.05); }

// A round glow: full in the middle, nothing at its edge.
void draw_glow(double y, double width, double height, double strength) {
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    constexpr int steps = 24;
    std::vector<draw::Vertex> fan{{glass::middle, y, neon::violet, strength}};
    for (int i = 0; i <= steps; i++) fan.push_back({glass::middle + x_towards(width, i * 360.0 / steps), y + y_towards(height, i * 360.0 / steps), neon::violet, 0});
    draw::vertices(draw::Shape::fan, fan);
}

void draw_fireflies(int age) {
    const draw::Keep keep;
    draw::state().colour = neon::green;
    for (int i = 0; i < fireflies; i++) {
        const double turn = age * (0.011 + 0.002 * i) + i * 2.4;
        const double x = 320 + 300 * std::sin(turn * 0.7 + i), y = 250 + 190 * std::sin(turn + i * i);
        draw::state().alpha = std::max(0.0, std::sin(age * 0.06 + i * 1.7));
        draw::rectangle(std::floor(x / 2) * 2, std::floor(y / 2) * 2, std::floor(x / 2) * 2 + 1, std::floor(y / 2) * 2 + 1);
    }
}

}  // namespace

void obj_television::change_channel() { snow = std::max(snow, 0.6); }

void obj_television::switch_off(std::function<void()> then) {
    after = std::move(then);
    snd_play(snd_channel_change, 0.6, 0.7);
}

void obj_television::switch_on() {
    picture = 1;
    snow = 1;
}

void obj_television::step() {
    age++;
    snow = std::max(rest, snow - calm);
    if (!after) return;
    picture = std::max(0.0, picture - shrink);
    if (picture <= 0) std::exchange(after, nullptr)();
}

void obj_television::draw() {
    draw::sprite(spr_title_night, 0, 0, 0, {2, 2});
    const double light = flicker(age) * picture;
    draw_glow(270, 420, 300, 0.34 * light);
    draw_glow(436, 330, 44, 0.3 * light);  // on the grass in front of it
    draw_fireflies(age);
    const Colour corners[] = {neon::glass, neon::glass, neon::glow, neon::glow};
    if (picture > 0) draw::rectangle(glass::left, glass::top, glass::left + glass::width - 1, glass::top + glass::height - 1, corners);
}

void obj_television::draw_end() {
    const draw::Keep keep;
    const double right = glass::left + glass::width - 1, bottom = glass::top + glass::height - 1;
    for (double x = 0; x < glass::width / 2; x += 128)
        draw::sprite_part(spr_static_effect, age / 2, {0, 0, std::min(128.0, glass::width / 2 - x), glass::height / 2}, glass::left + 2 * x, glass::top, {2, 2, 0, colour::white, snow});

    draw::state().colour = colour::white;
    draw::state().alpha = 0.03;
    const double bar = glass::top + age % static_cast<int>(glass::height + bar_height) - bar_height;
    draw::rectangle(glass::left, std::max(bar, glass::top), right, std::min(bar + bar_height, bottom));

    draw::state().colour = colour::black;
    draw::state().alpha = 0.16;
    for (double y = glass::top; y < bottom; y += scan_line) draw::rectangle(glass::left, y, right, y + scan_line / 2 - 1);

    draw::state().alpha = 1;
    double from_edge = 0;
    for (const double cut : corner) {
        for (const double y : {glass::top + from_edge, bottom - from_edge - 1}) {
            draw::rectangle(glass::left, y, glass::left + cut - 1, y + 1);
            draw::rectangle(right - cut + 1, y, right, y + 1);
        }
        from_edge += 2;
    }

    if (picture >= 1) return;
    // First it shrinks to a bright line, then the line to a dot.
    const double half = std::max(1.0, glass::height / 2 * (picture * 2 - 1)), side = std::min(1.0, picture * 2) * glass::width / 2, y = glass::top + glass::height / 2;
    draw::rectangle(glass::left, glass::top, right, y - half - 1);
    draw::rectangle(glass::left, y + half + 1, right, bottom);
    draw::rectangle(glass::left, glass::top, glass::middle - side, bottom);
    draw::rectangle(glass::middle + side, glass::top, right, bottom);
    draw::state().colour = colour::white;
    draw::state().alpha = 1 - picture;
    if (picture > 0) draw::rectangle(glass::middle - side, y - half, glass::middle + side, y + half);
}
