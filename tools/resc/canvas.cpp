/*
 * Draws shapes and copies pictures on a grid of colour letters, where '.' is an empty place. Apart
 * from fill, the functions pass places to put() and at() without comparing them with the edges, so
 * both have to cope with places outside. Those that return a Canvas leave their own unchanged.
 */
#include "canvas.hpp"

namespace resc {

namespace {

// The ramps of assets/palette.txt, dark to light.
const std::string ramps[] = {"01234", "56789W", "abcd", "efgh", "ijkl", "mnop", "qrst", "uvwx", "ABCD", "EFGH", "IJKL", "N"};

// Moves along the ramp that holds the letter and stops at its ends: '8' by 1 gives '9', by 5 it
// gives 'W'. A letter in no ramp, such as '.', comes back unchanged.
Colour along_ramp(Colour c, int steps) {
    for (const std::string& ramp : ramps) {
        const auto place = ramp.find(c);
        if (place == std::string::npos) continue;
        const int last = static_cast<int>(ramp.size()) - 1;
        return ramp[static_cast<std::size_t>(std::clamp(static_cast<int>(place) + steps, 0, last))];
    }
    return c;
}

}  // namespace

Colour darker(Colour c, int steps) { return along_ramp(c, -steps); }
Colour lighter(Colour c, int steps) { return along_ramp(c, steps); }

void Canvas::rect(int x, int y, int width, int height, Colour c) {
    for (int j = y; j < y + height; j++)
        for (int i = x; i < x + width; i++) put(i, j, c);
}

void Canvas::ellipse(double cx, double cy, double rx, double ry, Colour c) {
    for (int j = static_cast<int>(std::floor(cy - ry)); j <= static_cast<int>(std::ceil(cy + ry)); j++)
        for (int i = static_cast<int>(std::floor(cx - rx)); i <= static_cast<int>(std::ceil(cx + rx)); i++) {
            // The rim counts: with cx 5 and rx 2, the middle row runs from 3 to 7. A radius of 0
            // draws nothing.
            const double dx = (i - cx) / rx, dy = (j - cy) / ry;
            if (dx * dx + dy * dy <= 1.0) put(i, j, c);
        }
}

void Canvas::line(int x1, int y1, int x2, int y2, Colour c) {
    // Stepping along the longer direction leaves no gaps: from (0, 0) to (4, 2), y is 0, 1, 1, 2,
    // 2.
    const int steps = std::max(std::abs(x2 - x1), std::abs(y2 - y1));
    for (int i = 0; i <= steps; i++) {
        const double t = steps == 0 ? 0.0 : static_cast<double>(i) / steps;
        put(static_cast<int>(std::lround(x1 + (x2 - x1) * t)), static_cast<int>(std::lround(y1 + (y2 - y1) * t)), c);
    }
}

void Canvas::fill(int x, int y, Colour c) {
    const Colour old = at(x, y);
    // If both colours were the same, painted places would still match `old`, and the loop could go
    // on forever.
    if (!inside(x, y) || old == c) return;
    std::vector<std::pair<int, int>> open{{x, y}};
    while (!open.empty()) {
        const auto [i, j] = open.back();
        open.pop_back();
        if (!inside(i, j) || at(i, j) != old) continue;
        put(i, j, c);
        open.insert(open.end(), {{i + 1, j}, {i - 1, j}, {i, j + 1}, {i, j - 1}});
    }
}

void Canvas::rows(int x, int y, const std::vector<std::string>& letters) {
    for (std::size_t j = 0; j < letters.size(); j++)
        for (std::size_t i = 0; i < letters[j].size(); i++)
            if (letters[j][i] != '.') put(x + static_cast<int>(i), y + static_cast<int>(j), letters[j][i]);
}

void Canvas::blit(const Canvas& other, int x, int y, bool mirrored) {
    for (int j = 0; j < other.h; j++)
        for (int i = 0; i < other.w; i++) {
            const Colour c = other.at(mirrored ? other.w - 1 - i : i, j);
            if (c != '.') put(x + i, y + j, c);
        }
}

void Canvas::outline(Colour c) {
    // Compares with a copy, or new dots would count as drawn and the outline would spread across
    // the empty places after them.
    const Canvas before = *this;
    for (int y = 0; y < h; y++)
        for (int x = 0; x < w; x++) {
            if (before.at(x, y) != '.') continue;
            if (before.at(x + 1, y) != '.' || before.at(x - 1, y) != '.' || before.at(x, y + 1) != '.' || before.at(x, y - 1) != '.') put(x, y, c);
        }
}

Canvas Canvas::mirrored() const {
    Canvas out(w, h);
    // blit skips '.', so this relies on a new Canvas being empty.
    out.blit(*this, 0, 0, true);
    return out;
}

Canvas Canvas::enlarged(int times) const {
    Canvas out(w * times, h * times);
    for (int y = 0; y < out.h; y++)
        for (int x = 0; x < out.w; x++) out.put(x, y, at(x / times, y / times));
    return out;
}

Canvas Canvas::part(int x, int y, int width, int height) const {
    Canvas out(width, height);
    for (int j = 0; j < height; j++)
        for (int i = 0; i < width; i++) out.put(i, j, at(x + i, y + j));
    return out;
}

}  // namespace resc
