#include "upholstery.hpp"

#include <array>

namespace resc {

namespace {

constexpr double w = cushion_width, h = cushion_height;
constexpr int piping = 4;     // the cord on top of each row, with the gaps above and below it
constexpr int twist = 5;      // pixels from one turn of the cord to the next
constexpr double corner = 7;  // radius of the cushions' corners
constexpr double left_button = 20, right_button = 60, button_y = 20;

struct Crease {
    double x1, y1, x2, y2;  // from a button to the edge
};
constexpr std::array<Crease, 8> creases{{{left_button, button_y, 1, 3},
                                         {left_button, button_y, 1, 38},
                                         {left_button, button_y, 40, 3},
                                         {left_button, button_y, 40, 38},
                                         {right_button, button_y, 40, 3},
                                         {right_button, button_y, 40, 38},
                                         {right_button, button_y, 79, 3},
                                         {right_button, button_y, 79, 38}}};

double bump(double distance, double width) { return std::exp(-distance * distance / (width * width)); }

// How far the cloth stands out: round at the edges, pulled in by the buttons.
double height(double x, double y) {
    const double u = (x - w / 2) / (w / 2 - 0.5), v = (y - piping / 2.0 - (h - 3) / 2) / ((h - 3) / 2);
    if (std::abs(u) >= 1 || std::abs(v) >= 1) return 0;
    double out = 13 * std::sqrt((1 - std::pow(std::abs(u), 9)) * (1 - std::pow(std::abs(v), 4)));
    for (const Crease& crease : creases) {
        const double dx = crease.x2 - crease.x1, dy = crease.y2 - crease.y1;
        const double along = std::clamp(((x - crease.x1) * dx + (y - crease.y1) * dy) / (dx * dx + dy * dy), 0.0, 1.0);
        const double off = std::hypot(x - crease.x1 - along * dx, y - crease.y1 - along * dy);
        out -= (1.9 - 1.4 * along) * bump(off, 2.6 + 2 * along);
    }
    for (const double button : {left_button, right_button}) out -= 3 * bump(std::hypot(x - button, y - button_y), 4);
    return out;
}

// 0 to 1, by how the cloth leans towards the light at the upper left.
double light(double x, double y) {
    const double right = height(x + 1, y) - height(x - 1, y), down = height(x, y + 1) - height(x, y - 1);
    constexpr double flat = 2.4;
    return (0.4 * right + 0.75 * down + 0.5 * flat) / std::sqrt(right * right + down * down + flat * flat);
}

bool in_gap(int x, int y) {
    const double side = std::min<double>(x, w - 1 - x), edge = std::min<double>(y - piping, h - 1 - y);
    return side < 1 || (side < corner && edge < corner && std::hypot(corner - side, corner - edge) > corner);
}

}  // namespace

Colour cushion(int x, int y, const std::string& ramp) {
    const int row = y / cushion_height;
    x = (x + row % 2 * cushion_width / 2) % cushion_width;
    y %= cushion_height;
    if (y < piping) {
        if (y == 0 || y == piping - 1) return ramp[0];
        const int turn = (x + y) % twist;
        return ramp[turn == 0 ? 1 : y == 1 && turn >= 2 && turn <= 3 ? 3 : 2];
    }
    if (in_gap(x, y)) return ramp[0];
    for (const double button : {left_button, right_button}) {  // 4 pixels across, in a dimple
        const double dx = std::abs(x - button - 0.5), dy = std::abs(y - button_y - 0.5);
        if (dx < 1.6 && dy < 1.6) return ramp[x == static_cast<int>(button) && y == static_cast<int>(button_y) ? 4 : 2];
        if (dx < 2.6 && dy < 2.6 && dx + dy < 4) return ramp[0];
    }
    return ramp[1 + static_cast<std::size_t>(std::clamp(light(x, y), 0.0, 0.999) * 4)];
}

}  // namespace resc
