// *.words: texts drawn as pictures, one for each language. docs/assets.md explains styles.
#include <fmt/format.h>

#include <numbers>

#include "font.hpp"

namespace resc {

namespace {

// How a text looks. Lines of a *.words file change it for the texts that follow.
struct Style {
    std::map<char32_t, Glyph> letters;
    std::vector<std::string> colours;  // ramps, from top to bottom; each letter takes the next one
    std::string rims;                  // from the inside out
    struct Depth {
        int x = 0, y = 0;
        Colour colour = '.';
    } depth;              // the letters' thickness, or their shadow
    int spacing = 1;      // between letters
    int line = 0;         // from one line to the next
    int arc = 0;          // pixels by which the middle is higher than the ends
    int wave = 0;         // pixels by which letters move up and down
    int wave_frames = 1;  // frames of one such movement
    int scale = 1;
    int w = 0, h = 0;   // 0: as big as the text
    bool left = false;  // true: lines are aligned on the left instead of centred, and so is the text within a given size
};

using Text = std::vector<std::u32string>;  // its lines

const Glyph* glyph_of(const Style& style, char32_t letter) {
    auto found = style.letters.find(letter);
    if (found == style.letters.end() && letter >= 'a' && letter <= 'z') found = style.letters.find(letter - 'a' + 'A');
    if (found == style.letters.end()) throw std::runtime_error(fmt::format("the style has no letter {:04x}", static_cast<unsigned>(letter)));
    return &found->second;
}

int width_of(const Style& style, const std::u32string& line) {
    int width = -style.spacing;
    for (const char32_t letter : line) width += glyph_of(style, letter)->advance + style.spacing;
    return width;
}

// Draws a text on a canvas with room around it for everything that a style adds.
Canvas draw_text(const Style& style, const Text& text, int frame) {
    int width = 0;
    for (const std::u32string& line : text) width = std::max(width, width_of(style, line));
    const int around = 24 + style.arc + style.wave, height = style.line * static_cast<int>(text.size());
    Canvas canvas(width + 2 * around, height + 2 * around);
    std::size_t count = 0;
    for (std::size_t row = 0; row < text.size(); row++) {
        int x = around + (style.left ? 0 : (width - width_of(style, text[row])) / 2);
        const int baseline = around + style.line * static_cast<int>(row + 1);
        for (const char32_t letter : text[row]) {
            const Glyph& glyph = *glyph_of(style, letter);
            Canvas ink = glyph.ink;
            if (!style.colours.empty() && letter != ' ') colour(ink, style.colours[count++ % style.colours.size()]);
            const double place = width == 0 ? 0 : (x + glyph.advance / 2.0 - around) / width * 2 - 1;  // -1 at the left end, 1 at the right one
            const double turn = static_cast<double>(frame) / style.wave_frames - static_cast<double>(count) / 6;
            const double up = style.arc * (1 - place * place) + style.wave * std::sin(turn * 2 * std::numbers::pi);
            canvas.blit(ink, x + glyph.x, baseline + glyph.y - static_cast<int>(std::lround(up)));
            x += glyph.advance + style.spacing;
        }
    }
    for (const Colour rim : style.rims) canvas.outline(rim);
    const Canvas face = canvas;
    const auto& [dx, dy, shade] = style.depth;
    for (int steps = std::max(std::abs(dx), std::abs(dy)), i = steps; i > 0; i--)
        for (int y = 0; y < face.h; y++)
            for (int x = 0; x < face.w; x++)
                if (face.at(x, y) != '.') canvas.put(x + dx * i / steps, y + dy * i / steps, shade);
    canvas.blit(face, 0, 0);
    return canvas;
}

// Cuts all frames to the same area, so that nothing jumps: around the ink, or to the given size.
std::vector<Canvas> fitted(const Style& style, const std::vector<Canvas>& drawn) {
    int left = drawn[0].w, top = drawn[0].h, right = 0, bottom = 0;
    for (const Canvas& canvas : drawn)
        for (int y = 0; y < canvas.h; y++)
            for (int x = 0; x < canvas.w; x++) {
                if (canvas.at(x, y) == '.') continue;
                left = std::min(left, x), right = std::max(right, x + 1);
                top = std::min(top, y), bottom = std::max(bottom, y + 1);
            }
    const int w = style.w != 0 ? style.w : right - left, h = style.h != 0 ? style.h : bottom - top;
    if (right - left > w || bottom - top > h)
        throw std::runtime_error(fmt::format("the text takes {} x {} pixels, more than its size", right - left, bottom - top));
    const int x = style.left ? left : left - (w - (right - left)) / 2, y = top - (h - (bottom - top)) / 2;
    std::vector<Canvas> frames;
    for (const Canvas& canvas : drawn) frames.push_back(canvas.part(x, y, w, h).enlarged(style.scale));
    return frames;
}

// Bars separate frames, '#' separates lines: "WIN#BIG", "ON | OFF".
std::vector<Canvas> draw_frames(const Style& style, const std::string& words) {
    std::vector<Canvas> drawn;
    for (std::string part : split(words, '|')) {
        part.erase(0, part.find_first_not_of(' '));
        part.erase(part.find_last_not_of(' ') + 1);
        Text text;
        for (const std::string& line : split(part, '#')) text.push_back(characters(line));
        for (int frame = 0; frame < style.wave_frames; frame++) drawn.push_back(draw_text(style, text, frame));
    }
    int width = 0;
    for (const Canvas& canvas : drawn) width = std::max(width, canvas.w);
    for (Canvas& canvas : drawn) canvas = canvas.part(style.left ? 0 : -(width - canvas.w) / 2, 0, width, canvas.h);
    return fitted(style, drawn);
}

class Reader {
public:
    explicit Reader(path folder) : folder(std::move(folder)) {}
    std::vector<Picture> pictures;

    void read(const std::string& line) {
        const auto order = words(line);
        if (order.empty()) return;
        const std::string& what = order[0];
        const std::size_t count = order.size() - 1;
        if (what == "style" && count == 0) style = {};
        else if (what == "letters" && count == 1) style.letters.merge(read_letters(folder / (order[1] + ".letters")));
        else if (what == "from" && count >= 2) style.letters.merge(read_face(order[1], number(order[2]), count > 2 ? order[3] : ""));
        else if (what == "colours" && count >= 1) style.colours.assign(order.begin() + 1, order.end());
        else if (what == "rims" && count <= 1) style.rims = count == 1 ? order[1] : "";
        else if (what == "depth" && count == 3) style.depth = {number(order[1]), number(order[2]), order[3][0]};
        else if (what == "spacing" && count == 1) style.spacing = number(order[1]);
        else if (what == "line" && count == 1) style.line = number(order[1]);
        else if (what == "arc" && count == 1) style.arc = number(order[1]);
        else if (what == "wave" && count == 2) style.wave = number(order[1]), style.wave_frames = number(order[2]);
        else if (what == "scale" && count == 1) style.scale = number(order[1]);
        else if (what == "size" && count == 2) style.w = number(order[1]), style.h = number(order[2]);
        else if (what == "at" && count == 1) style.left = order[1] == "left";
        else if (what.starts_with("spr_") && count >= 1) pictures.push_back({what, draw_frames(style, line.substr(line.find(' ') + 1))});
        else throw std::runtime_error(fmt::format("'{}' is no command of lettering, or has the wrong number of words", what));
    }

private:
    path folder;
    Style style;
};

}  // namespace

std::vector<Picture> draw_lettering(const path& source) {
    Reader reader(source.parent_path());
    each_line(source, [&](const std::string& text) { reader.read(text); });
    return std::move(reader.pictures);
}

}  // namespace resc
