/*
 * Composes one tall image from the commands in a text file. example_sheet creates a Sheet, which
 * first loads the palette and the pictures, and then hands it the lines in order. Commands that
 * show something append a strip of fixed width, and image stacks these strips from top to bottom.
 * `ground` changes the background for the strips that follow it.
 */
#include "examples.hpp"

#include <fmt/ranges.h>

#include <map>

#include "build.hpp"
#include "label.hpp"

namespace resc {

namespace {

constexpr int width = 1300, margin = 14, scale = 3;
constexpr int swatch_width = 21, swatch_height = 30, ramp_gap = 16;
constexpr Colour shadow = '8';  // colour of silhouettes

class Sheet {
public:
    // `palette` is built from the member `palette_file`, which must therefore be declared before
    // it.
    Sheet(const path& assets) : palette_file(assets / "palette.txt"), palette(palette_file) {
        for (Picture& picture : draw(assets, "")) pictures[picture.name] = std::move(picture);
    }

    void add(const std::vector<std::string>& line) {
        if (line[0] == "ground") ground = palette[line.at(1)[0]];
        else if (line[0] == "say") say({line.begin() + 1, line.end()});
        else if (line[0] == "colours") show_colours();
        else if (line[0] == "show" || line[0] == "outlines") show({line.begin() + 1, line.end()}, line[0] == "outlines");
        else throw std::runtime_error(fmt::format("a sheet of examples has ground, say, colours, show and outlines, not '{}'", line[0]));
    }

    Image image() const {
        // The extra margin lies below the last strip and has the ground that was set last.
        Image all(width, height + margin, ground);
        int y = 0;
        for (const Image& strip : strips) {
            all.blit(strip, 0, y);
            y += strip.h;
        }
        return all;
    }

private:
    // The reference is valid until the next call, because emplace_back may move the strips.
    Image& strip(int tall) {
        height += tall;
        return strips.emplace_back(width, tall, ground);
    }

    void say(const std::vector<std::string>& text) {
        Image& here = strip(margin + label_height);
        label(here, margin, margin, fmt::format("{}", fmt::join(text, " ")));
    }

    void show_colours() {
        Image& here = strip(swatch_height + label_height + 4);
        int x = margin;
        std::string last;
        for (const std::string& line : split(read_text(palette_file), '\n')) {
            const auto cells = words(line);  // letter, colour, ramp
            if (cells.size() < 3) continue;
            // A ramp gets its gap and label where its name first differs from the line before, so
            // the lines of one ramp must be adjacent in the palette file.
            if (cells[2] != last) {
                if (!last.empty()) x += ramp_gap;
                label(here, x, swatch_height + 4, last = cells[2]);
            }
            here.blit(Image(swatch_width, swatch_height, palette[cells[0][0]]), x, 0);
            x += swatch_width;
        }
    }

    // Draws pictures in a row, aligned at the bottom. A name may be followed by a frame: spr_rovad:1
    void show(const std::vector<std::string>& names, bool outlines) {
        // Frames are copied, so silhouettes don't alter the stored pictures. The first pass finds
        // the tallest frame, which the strip's height depends on.
        std::vector<Canvas> frames;
        int tallest = 0;
        for (const std::string& name : names) {
            const auto parts = split(name, ':');
            const auto found = pictures.find(parts[0]);
            if (found == pictures.end()) throw std::runtime_error(fmt::format("there is no picture {}", parts[0]));
            // Frames count from 0, which is also the default; at throws for a number past the
            // last.
            frames.push_back(found->second.frames.at(parts.size() > 1 ? static_cast<std::size_t>(number(parts[1])) : 0));
            tallest = std::max(tallest, frames.back().h);
            if (outlines)
                for (Colour& c : frames.back().px)
                    if (c != '.') c = shadow;
        }
        Image& here = strip(tallest * scale + margin / 2);
        int x = margin;
        for (const Canvas& frame : frames) {
            // With a tallest frame of 40 pixels, one of 30 starts at (40 - 30) * 3 = 30 and so
            // ends on the same line.
            here.blit(palette.image(frame), x, (tallest - frame.h) * scale, scale);
            x += frame.w * scale + margin;
        }
        // x includes a margin after the last picture. Four frames 100 wide end at 14 + 4 * 314 =
        // 1270 and fit; a fifth gives 1584, which is 284 too many.
        if (x > width) throw std::runtime_error(fmt::format("this row is {} pixels too long", x - width));
    }

    path palette_file;
    Palette palette;
    std::map<std::string, Picture> pictures;
    std::uint32_t ground = 0xff000000u;
    std::vector<Image> strips;
    int height = 0;
};

}  // namespace

Image example_sheet(const path& list, const path& assets) {
    Sheet sheet(assets);
    each_line(list, [&](const std::string& line) {
        // Sheet::add reads the first word unchecked, so blank lines must stop here.
        if (const auto order = words(line); !order.empty()) sheet.add(order);
    });
    return sheet.image();
}

}  // namespace resc
