/*
 * Paints on a canvas by commands, one line each. Painter::paint takes a line with a single word as
 * a row of letters and anything longer as a stroke, which it looks up by its first word. An Order
 * hands the words to the stroke's function one by one, so the order of the reads is the order in
 * the command, and words left over at the end are an error. `rows`, `stamp`, `repeat` and `on` are
 * handled by Painter::stroke itself, as they need the painter's state or call it again. begin has
 * to come before paint.
 */
#include "strokes.hpp"

#include <fmt/format.h>

#include <cmath>
#include <map>
#include <numbers>
#include <stdexcept>

#include "files.hpp"
#include "upholstery.hpp"

namespace resc {

namespace {

// Reads and checks the words of a stroke. Positions are moved by the offset of `repeat`.
class Order {
public:
    Order(Canvas& canvas, const std::vector<std::string>& words, int dx, int dy, int seed) : canvas(canvas), seed(seed), words(words), dx(dx), dy(dy) {}

    bool more() const { return next < words.size(); }
    const std::string& word() {
        if (!more()) throw std::runtime_error(fmt::format("'{}' needs more words", words[0]));
        return words[next++];
    }
    int size() { return number(word()); }
    // Only positions get the offset. Widths, radii and step counts are read with size() and stay
    // as written.
    int x() { return size() + dx; }
    int y() { return size() + dy; }
    Colour colour() {
        const std::string& letter = word();
        if (letter.size() != 1) throw std::runtime_error(fmt::format("'{}' should be one colour letter", letter));
        return letter[0];
    }
    // An area at the end of a stroke; without it, the whole canvas.
    struct Area {
        int x, y, w, h;
    };
    // The whole canvas has no offset, so a stroke without an area covers the same place in each
    // round of `repeat`.
    Area area() { return more() ? needed_area() : Area{0, 0, canvas.w, canvas.h}; }
    Area needed_area() {
        // Declarations are evaluated one after the other, so the words are read in this order. As
        // arguments of a function call, their order would be open.
        const int left = x(), top = y(), width = size(), height = size();
        return {left, top, width, height};
    }

    Canvas& canvas;
    int seed;

private:
    // Not a copy: the list of words must live as long as the order.
    const std::vector<std::string>& words;
    // Word 0 is the stroke's name.
    std::size_t next = 1;
    int dx, dy;
};

// 0 to 1, always the same for the same place and seed.
double chance(int x, int y, int seed) {
    // Unsigned numbers wrap around when they overflow, which is well defined, also for negative
    // places.
    std::uint32_t n = static_cast<std::uint32_t>(x) * 374761393u + static_cast<std::uint32_t>(y) * 668265263u + static_cast<std::uint32_t>(seed) * 2246822519u;
    n = (n ^ n >> 13) * 1274126177u;
    n = (n ^ n >> 16) * 2654435761u;
    // The lowest 24 bits divided by 2 to the 24th: 0 is possible, 1 isn't.
    return static_cast<double>((n ^ n >> 15) & 0xffffff) / 0x1000000;
}

// Value noise: soft hills, `size` pixels apart. They continue across the canvas's edges, so that tiles have no seams.
double even_hills(const Canvas& canvas, double x, double y, int size, int seed) {
    // A whole number of hills has to fit, so `size` is only approximate: 64 pixels with size 10
    // get 6 columns of about 10.7.
    const int columns = std::max(1, canvas.w / size), rows = std::max(1, canvas.h / size);
    const double u = x * columns / canvas.w, v = y * rows / canvas.h;
    const int i = static_cast<int>(u), j = static_cast<int>(v);
    // This curve is flat at both ends, so no creases show where two cells of the grid meet. A
    // quarter of the way becomes 0.16, half stays half.
    const auto soft = [](double t) { return t * t * (3 - 2 * t); };
    const double s = soft(u - i), t = soft(v - j);
    // The remainder makes the last column run into the first one, and the last row into the first.
    // x and y must not be negative; `hills` sees to that.
    const auto at = [&](int a, int b) { return chance(a % columns, b % rows, seed); };
    return std::lerp(std::lerp(at(i, j), at(i + 1, j), s), std::lerp(at(i, j + 1), at(i + 1, j + 1), s), t);
}

// Bends the grid of the hills and adds smaller ones, so that its rows and columns can't be seen.
double hills(const Canvas& canvas, int x, int y, int size, int seed) {
    constexpr double bent = 0.45, small = 0.3;
    // The bending also has to close at the edges, so a whole number of waves fits in: with 64
    // pixels and size 8, 64 / 20.8 is rounded to 3.
    const auto waves = [&](int length) { return std::max(1.0, std::round(length / (2.6 * size))); };
    const auto wave = [&](double at, int length, double begins) {
        return bent * size * std::sin((at / length * waves(length) + begins) * 2 * std::numbers::pi);
    };
    // fmod keeps the sign, so some lengths are added first: in a width of 64, -3 becomes 253 and
    // then 61.
    const auto within = [](double at, int length) { return std::fmod(at + 4.0 * length, length); };
    const double across = within(x + wave(y, canvas.h, 0), canvas.w), down = within(y + wave(x, canvas.w, 0.2), canvas.h);
    // The smaller hills have two fifths of the size and count for 30 percent. The other seed keeps
    // them from repeating the big ones.
    return std::lerp(even_hills(canvas, across, down, size, seed), even_hills(canvas, across, down, std::max(1, size * 2 / 5), seed + 1), small);
}

// Ordered dithering: between two whole numbers, both are mixed pixel by pixel in a fixed pattern.
int dithered(double value, int x, int y) {
    constexpr int pattern[4][4] = {{0, 8, 2, 10}, {12, 4, 14, 6}, {3, 11, 1, 9}, {15, 7, 13, 5}};
    // The 16 thresholds lie between 1/32 and 31/32. For 2.25, four of them are below the fraction
    // and give 3, and the other twelve give 2. A whole number stays the same at every pixel. It
    // works below 0 too, which shadows need.
    return static_cast<int>(std::ceil(value - (pattern[y & 3][x & 3] + 0.5) / 16));
}

// Returns a ramp's letter for a value of 0 to 1.
Colour dithered(const std::string& ramp, double value, int x, int y) {
    // The value is stretched to the last index, not to the size: with 5 letters, 0.5 is exactly
    // the third one, and 1 the last. The clamp keeps the index inside the ramp.
    return ramp[static_cast<std::size_t>(dithered(std::clamp(value, 0.0, 1.0) * static_cast<double>(ramp.size() - 1), x, y))];
}

// Gives each pixel of the area the colour that `make` returns for its place and its present
// colour. Pixels outside the canvas are skipped, so an area may reach over the edges. The canvas
// changes during the loop, so a `make` that looks at other pixels can meet new colours.
template <class Make>
void each(Canvas& canvas, const Order::Area& area, Make make) {
    for (int y = area.y; y < area.y + area.h; y++)
        for (int x = area.x; x < area.x + area.w; x++)
            if (canvas.inside(x, y)) canvas.put(x, y, make(x, y, canvas.at(x, y)));
}

void draw_bevel(Canvas& canvas, const Order::Area& a, Colour light, Colour dark) {
    canvas.rect(a.x, a.y + a.h - 1, a.w, 1, dark);
    canvas.rect(a.x + a.w - 1, a.y, 1, a.h, dark);
    // Light comes last, so it gets the two corners that both colours share, top right and bottom
    // left.
    canvas.rect(a.x, a.y, a.w, 1, light);
    canvas.rect(a.x, a.y, 1, a.h, light);
}

// --- The strokes, as docs/painting.md lists them ----------------------------------------------------------------------------

void fill(Order& o) {
    // Read before the area, which is optional and therefore has to be at the end.
    const Colour c = o.colour();
    each(o.canvas, o.area(), [&](int, int, Colour) { return c; });
}

void rect(Order& o) {
    // The colour follows, so this area can't be left out.
    const auto area = o.needed_area();
    o.canvas.rect(area.x, area.y, area.w, area.h, o.colour());
}

void box(Order& o) {
    const auto area = o.needed_area();
    const Colour c = o.colour();
    // With one colour for both sides, a bevel is a plain frame, one pixel wide.
    draw_bevel(o.canvas, area, c, c);
}

void line(Order& o) {
    const int x1 = o.x(), y1 = o.y(), x2 = o.x(), y2 = o.y();
    o.canvas.line(x1, y1, x2, y2, o.colour());
}

std::vector<std::pair<int, int>> points(Order& o, std::size_t least) {
    std::vector<std::pair<int, int>> made;
    // Takes all the words that are left, so points have to be the last part of a stroke. An x
    // without a y throws in o.y().
    while (o.more()) {
        // x has a line of its own because the order in which arguments are evaluated isn't fixed.
        const int x = o.x();
        made.emplace_back(x, o.y());
    }
    if (made.size() < least) throw std::runtime_error(fmt::format("at least {} points are needed", least));
    return made;
}

void shape(Order& o) {
    const Colour c = o.colour();
    const auto corners = points(o, 3);
    const auto next = [&](std::size_t i) { return corners[(i + 1) % corners.size()]; };
    for (int y = 0; y < o.canvas.h; y++) {
        std::vector<double> crossings;
        for (std::size_t i = 0; i < corners.size(); i++) {
            const auto [x1, y1] = corners[i];
            const auto [x2, y2] = next(i);
            // An edge counts if exactly one of its ends is at or above this row. So level edges
            // never count, which would divide by zero, and a corner that the outline passes
            // through counts once, not twice. For the corners 0,0 8,0 0,8, row 2 is crossed at 6
            // and at 0, and is filled from 0 to 6.
            if ((y1 <= y) != (y2 <= y)) crossings.push_back(x1 + static_cast<double>(y - y1) * (x2 - x1) / (y2 - y1));
        }
        std::ranges::sort(crossings);
        // Sorted crossings alternate between going in and coming out, so each pair is a filled
        // piece. Where a shape overlaps itself twice, a hole stays.
        for (std::size_t i = 0; i + 1 < crossings.size(); i += 2) {
            const int from = static_cast<int>(std::ceil(crossings[i])), to = static_cast<int>(std::floor(crossings[i + 1]));
            o.canvas.rect(from, y, to - from + 1, 1, c);
        }
    }
    // The rows above find no crossings at the lowest corners, and thin parts may fall between two
    // pixels. The outline draws them, including the edge from the last corner back to the first.
    for (std::size_t i = 0; i < corners.size(); i++) o.canvas.line(corners[i].first, corners[i].second, next(i).first, next(i).second, c);
}

// A spline through all its points, which gets thicker or thinner on its way.
void strand(Order& o) {
    const Colour c = o.colour();
    const int from = o.size(), to = o.size();
    const auto through = points(o, 2);
    // The first and last points stand in for the neighbours that they don't have.
    const auto at = [&](int i) { return through[static_cast<std::size_t>(std::clamp(i, 0, static_cast<int>(through.size()) - 1))]; };
    const auto soft = [](double a, double b, double d, double e, double t) {  // from b to d, coming from a and going on to e
        // At t = 0 this is exactly b and at t = 1 exactly d, so the pieces meet in the points.
        return 0.5 * (2 * b + (d - a) * t + (2 * a - 5 * b + 4 * d - e) * t * t + (3 * b - a - 3 * d + e) * t * t * t);
    };
    const int parts = static_cast<int>(through.size()) - 1;
    for (int i = 0; i < parts; i++) {
        const auto [ax, ay] = at(i - 1);
        const auto [bx, by] = at(i);
        const auto [dx, dy] = at(i + 1);
        const auto [ex, ey] = at(i + 2);
        // Two steps for each pixel of the longer direction keep gaps out. The 1 avoids a division
        // by zero if a point is given twice.
        const int steps = 2 * std::max({std::abs(dx - bx), std::abs(dy - by), 1});
        for (int step = 0; step <= steps; step++) {
            // The width depends on the number of points passed, not on the distance: from 1 to 5
            // over three points, it is 3 at the middle one.
            const double t = static_cast<double>(step) / steps, width = std::lerp(from, to, (i + t) / parts);
            const double left = soft(ax, bx, dx, ex, t) - (width - 1) / 2, top = soft(ay, by, dy, ey, t) - (width - 1) / 2;
            // Thin parts are squares of one or two pixels, as such small ellipses would be ragged.
            if (width < 2.5)
                o.canvas.rect(static_cast<int>(std::lround(left)), static_cast<int>(std::lround(top)), std::max(1, static_cast<int>(width)),
                              std::max(1, static_cast<int>(width)), c);
            else o.canvas.ellipse(left + (width - 1) / 2, top + (width - 1) / 2, width / 2, width / 2, c);
        }
    }
}

void disc(Order& o) {
    const int x = o.x(), y = o.y(), rx = o.size(), ry = o.size();
    o.canvas.ellipse(x, y, rx + 0.3, ry + 0.3, o.colour());  // a little more than the radius: no single pixels at its ends
}

void pour(Order& o) {
    const int x = o.x(), y = o.y();
    o.canvas.fill(x, y, o.colour());
}

void swap(Order& o) {
    const Colour from = o.colour(), to = o.colour();
    // This goes one way: pixels that had the second colour already keep it.
    each(o.canvas, o.area(), [&](int, int, Colour c) { return c == from ? to : c; });
}

void outline(Order& o) { o.canvas.outline(o.colour()); }

void bevel(Order& o) {
    const Colour light = o.colour(), dark = o.colour();
    draw_bevel(o.canvas, o.area(), light, dark);
}

// Rows of stones, every second one moved by half a stone. A tile has no seams if it has an even number of rows, and whole stones in each.
void bricks(Order& o) {
    const int width = o.size(), height = o.size();
    // Smaller stones would have no room for a joint and a light edge, and 0 would divide by zero.
    if (width < 2 || height < 2) throw std::runtime_error("bricks are at least 2 x 2");
    const Colour joint = o.colour(), light = o.colour();
    const auto area = o.area();
    each(o.canvas, area, [&](int x, int y, Colour c) {
        // Counted from the area's corner, so the pattern begins there. With stones of 8 x 4, the
        // second row is moved by 4.
        const int row = (y - area.y) / height, shifted = x - area.x + (row % 2) * (width / 2);
        const int left = shifted % width, top = (y - area.y) % height;
        // The joint is the last column and row of each stone, inside its size. It is tested first,
        // so it wins over the light edge in the corners.
        if (left == width - 1 || top == height - 1) return joint;
        return left == 0 || top == 0 ? light : c;
    });
}

void shade(Order& o) {
    const int steps = o.size();
    each(o.canvas, o.area(), [&](int, int, Colour c) { return lighter(c, steps); });
}

// A lamp's pool of light, brightest in the middle. With a negative number of steps it is a soft shadow.
void light(Order& o) {
    const int steps = o.size(), middle = o.x(), top = o.y(), rx = o.size(), ry = o.size();
    each(o.canvas, {middle - rx, top - ry, 2 * rx + 1, 2 * ry + 1}, [&](int x, int y, Colour c) {
        // The distance in radii: 0 in the middle, 1 on the rim of the ellipse. With 4 steps, a
        // pixel halfway out gets 2, and fractions between are dithered.
        const double far = std::hypot(static_cast<double>(x - middle) / rx, static_cast<double>(y - top) / ry);
        return far < 1 ? lighter(c, dithered(steps * (1 - far), x, y)) : c;
    });
}

// A beam of light between two places, with a width at each of them. It gets weaker on its way.
void beam(Order& o) {
    const int steps = o.size(), x1 = o.x(), y1 = o.y(), from = o.size(), x2 = o.x(), y2 = o.y(), to = o.size();
    const double dx = x2 - x1, dy = y2 - y1, length = std::hypot(dx, dy);
    if (length == 0) throw std::runtime_error("a beam goes from one place to another");
    each(o.canvas, {0, 0, o.canvas.w, o.canvas.h}, [&](int x, int y, Colour c) {
        // `along` is 0 at the beginning and 1 at the end, `aside` the distance from the middle
        // line in pixels. For a beam from 0,0 to 10,0 with widths 2 and 6, the pixel 5,2 is at 0.5
        // and 2 aside; the beam is 4 wide there, so it is just inside.
        const double along = ((x - x1) * dx + (y - y1) * dy) / (length * length), aside = std::abs((x - x1) * dy - (y - y1) * dx) / length;
        return along >= 0 && along < 1 && aside <= std::lerp(from, to, along) / 2 ? lighter(c, dithered(steps * (1 - along), x, y)) : c;
    });
}

void sprinkle(Order& o) {
    const Colour dot = o.colour();
    const int percent = o.size();
    // chance stays below 1, so 100 percent hits every pixel and 0 none. Pixels with '.' are left
    // as they are.
    each(o.canvas, o.area(), [&](int x, int y, Colour c) { return c != '.' && chance(x, y, o.seed) * 100 < percent ? dot : c; });
}

void clouds(Order& o) {
    const std::string ramp = o.word();
    const int size = std::max(1, o.size());
    // 0.5 stays, 0.2 becomes 0.08, and 0.9 becomes 1.06, which `dithered` cuts to 1.
    const auto spread = [](double height) { return height * 1.4 - 0.2; };  // hills seldom reach 0 and 1
    each(o.canvas, o.area(), [&](int x, int y, Colour) { return dithered(ramp, spread(hills(o.canvas, x, y, size, o.seed)), x, y); });
}

void patches(Order& o) {
    const Colour patch = o.colour();
    const int percent = o.size(), size = std::max(1, o.size());
    // The percentage is a height below which hills are painted, so the painted share of the area
    // is only roughly the same.
    each(o.canvas, o.area(), [&](int x, int y, Colour c) { return c != '.' && hills(o.canvas, x, y, size, o.seed) * 100 < percent ? patch : c; });
}

void fade(Order& o) {
    const std::string way = o.word(), ramp = o.word();
    const auto area = o.area();
    const auto place = [&](int x, int y) {
        // Measured at the middle of each pixel: 4 rows are at 0.125, 0.375, 0.625 and 0.875, so
        // both ends of the ramp get equal room.
        const double u = (x - area.x + 0.5) / area.w, v = (y - area.y + 0.5) / area.h;
        if (way == "down") return v;
        if (way == "across") return u;
        if (way == "round") return std::hypot(u - 0.5, v - 0.5) * 2;
        throw std::runtime_error(fmt::format("a fade goes down, across or round, not '{}'", way));
    };
    // Only a round fade gets above 1, in the corners beyond its ellipse, which keep their colours.
    each(o.canvas, area, [&](int x, int y, Colour c) { return place(x, y) > 1 ? c : dithered(ramp, place(x, y), x, y); });
}

void cushions(Order& o) {
    const std::string ramp = o.word();
    if (ramp.size() != 5) throw std::runtime_error("cushions have five colours: gap, shadow, body, light, rim");
    each(o.canvas, o.area(), [&](int x, int y, Colour) { return cushion(x, y, ramp); });
}

void mirror(Order& o) {
    if (o.word() != "left") throw std::runtime_error("only 'mirror left' is known: it copies the left half onto the right one");
    const Canvas left = o.canvas;
    // In a width of 8, column 6 takes column 1. The left half and the middle column of an odd
    // width take themselves.
    each(o.canvas, {0, 0, left.w, left.h}, [&](int x, int y, Colour) { return left.at(std::min(x, left.w - 1 - x), y); });
}

const std::map<std::string, void (*)(Order&)> strokes = {
    {"fill", fill},       {"rect", rect},     {"box", box},           {"line", line},   {"disc", disc},         {"pour", pour},     {"swap", swap},
    {"outline", outline}, {"bevel", bevel},   {"bricks", bricks},     {"shade", shade}, {"sprinkle", sprinkle}, {"clouds", clouds}, {"patches", patches},
    {"fade", fade},       {"mirror", mirror}, {"cushions", cushions}, {"shape", shape}, {"strand", strand},     {"light", light},   {"beam", beam},
};

std::vector<std::string> rest(const std::vector<std::string>& words, std::size_t from) {
    // The inner stroke needs its name and at least one more word.
    if (words.size() < from + 2) throw std::runtime_error(fmt::format("'{}' needs a stroke at its end", words[0]));
    return {words.begin() + static_cast<std::ptrdiff_t>(from), words.end()};
}

}  // namespace

void Painter::begin(Canvas& fresh) {
    // Only the address is kept, so the canvas must live until its last line is painted. The count
    // of strokes goes on from one canvas to the next.
    canvas = &fresh;
    growing = fresh.w == 0;
    row_y = -1;
}

void Painter::paint(const std::string& line) {
    const auto parts = words(line);
    // A stroke therefore needs at least one argument: `outline` alone would be read as a row of
    // seven letters.
    if (parts.size() == 1) row(parts[0]);
    else stroke(parts, 0, 0);
}

void Painter::row(const std::string& letters) {
    const int width = static_cast<int>(letters.size());
    if (growing) {
        // The first row decides the width; the others have to match it.
        if (canvas->h > 0 && canvas->w != width) throw std::runtime_error(fmt::format("this row has {} letters, the rows above have {}", width, canvas->w));
        canvas->w = width;
        canvas->h++;
        // The pixels are stored row after row, so adding letters at the end adds a row at the
        // bottom.
        canvas->px += letters;
    } else {
        if (row_y < 0) throw std::runtime_error("rows of letters need a place first: rows X Y");
        canvas->rows(row_x, row_y++, {letters});
    }
}

void Painter::stroke(const std::vector<std::string>& words, int dx, int dy) {
    if (growing && canvas->h == 0) throw std::runtime_error("strokes need a canvas: give its size first");
    // The strokes inside `repeat` and `on` are counted too, so each round of a repeated `sprinkle`
    // puts its dots elsewhere.
    Order order(*canvas, words, dx, dy, ++count);
    if (words[0] == "rows") {
        row_x = order.x();
        row_y = order.y();
        // From now on rows are painted into the canvas and no longer enlarge it.
        growing = false;
    } else if (words[0] == "stamp") {
        const Canvas* picture = find(order.word());
        const int x = order.x(), y = order.y();
        const std::string how = order.more() ? order.word() : "";
        canvas->blit(how == "doubled" ? picture->enlarged(2) : *picture, x, y, how == "mirrored");
    } else if (words[0] == "repeat") {  // repeat COUNT DX DY STROKE...
        const int times = order.size(), step_x = order.size(), step_y = order.size();
        // The steps are added to the offset that came in, so a `repeat` inside a `repeat` fills a
        // grid. `repeat 3 8 0` moves by 0, 8 and 16.
        for (int i = 0; i < times; i++) stroke(rest(words, 4), dx + i * step_x, dy + i * step_y);
        // The remaining words belong to the inner stroke, which has checked them itself; the check
        // at the end would complain about them.
        return;
    } else if (words[0] == "on") {  // on COLOURS STROKE...
        const std::string& colours = order.word();
        const Canvas before = *canvas;
        stroke(rest(words, 2), dx, dy);
        // The inner stroke paints freely, and then each pixel whose earlier letter isn't among the
        // colours gets it back. With a `repeat` inside, the letters before its first round decide.
        for (std::size_t i = 0; i < before.px.size(); i++)
            if (colours.find(before.px[i]) == std::string::npos) canvas->px[i] = before.px[i];
        return;
    } else {
        const auto known = strokes.find(words[0]);
        if (known == strokes.end()) throw std::runtime_error(fmt::format("there is no stroke called '{}'", words[0]));
        known->second(order);
    }
    if (order.more()) throw std::runtime_error(fmt::format("'{}' has a word too many: {}", words[0], order.word()));
}

}  // namespace resc
