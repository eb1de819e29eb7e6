/*
 * Records the texts, sprites and covering rectangles of a frame, so that a play can ask what was
 * drawn and whether it stayed visible. The remember functions append to shared lists, and stamp
 * texts and sprites with the painter set last. A cover notes how many sprites and texts came
 * before it, which is_covered compares with an entry's own place. forget_seen empties the lists
 * between frames, so spans taken earlier don't outlast it.
 */
#include "seen.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

#include "batch.hpp"
#include "pictures.hpp"
#include "surfaces.hpp"

namespace draw {

namespace {

constexpr double faintest_cover = 0.8;  // alpha of a rectangle that hides what is below it
constexpr double least_stretched = 8;   // scale from which a picture is a pixel that is drawn as a rectangle

struct Cover {
    Instance::Box area;
    std::size_t sprites, texts;  // numbers of those below it
};
std::vector<SeenText> texts;
std::vector<SeenSprite> sprites;
std::vector<Cover> covers;
double light = 1;  // share that rectangles over the whole frame let through
Handle painter;

Point in_frame(double x, double y) { return {x - batch::view().x, y - batch::view().y}; }

void add_cover(const Instance::Box& area, double alpha) {
    if (!is_on_frame()) return;
    const bool is_whole = area.left <= 0 && area.top <= 0 && area.right >= frame_width - 1 && area.bottom >= frame_height - 1;
    // Layers multiply: two whole-frame rectangles of alpha 0.5 leave a light of 0.25, which is a
    // darkness of 0.75.
    if (is_whole) light *= 1 - std::clamp(alpha, 0.0, 1.0);
    if (alpha >= faintest_cover) covers.push_back({area, sprites.size(), texts.size()});
}

bool holds(const Instance::Box& area, Point it) { return it.x >= area.left && it.x < area.right && it.y >= area.top && it.y < area.bottom; }

}  // namespace

Instance::Box SeenSprite::box() const {
    const Part ink = ink_of(sprite, frame).part;
    // A negative scale swaps the edges, hence the min and max below. With at.x 100, origin 16, ink
    // from 2 with width 28 and xscale -1, x1 is 114 and x2 is 86.
    const double x1 = at.x + (ink.left - sprite_xorigin(sprite)) * xscale, x2 = x1 + ink.width * xscale;
    const double y1 = at.y + (ink.top - sprite_yorigin(sprite)) * yscale, y2 = y1 + ink.height * yscale;
    return {std::min(x1, x2), std::min(y1, y2), std::max(x1, x2), std::max(y1, y2)};
}

bool SeenSprite::is_covered() const {
    const Instance::Box area = box();
    const Point middle{(area.left + area.right) / 2, (area.top + area.bottom) / 2};
    // The place is worked out from the address, so this holds for entries of the list itself, not
    // for copies.
    const auto place = static_cast<std::size_t>(this - sprites.data());
    return std::ranges::any_of(covers, [&](const Cover& it) { return it.sprites > place && holds(it.area, middle); });
}

bool SeenText::is_covered() const {
    const auto place = static_cast<std::size_t>(this - texts.data());
    return std::ranges::any_of(covers, [&](const Cover& it) { return it.texts > place && holds(it.area, at); });
}

std::span<const SeenSprite> seen_sprites() { return sprites; }
std::span<const SeenText> seen_texts() { return texts; }
double seen_darkness() { return 1 - light; }

void remember_painter(Handle now) { painter = now; }

void remember_text(std::string_view text, double x, double y, double alpha) { texts.push_back({{painter, in_frame(x, y), alpha}, std::string(text)}); }

void remember_sprite(Sprite sprite, double frame, double x, double y, const Look& look) {
    const SeenSprite it{{painter, in_frame(x, y), look.alpha}, sprite, frame, look.xscale, look.yscale};
    // Must come before the push: the cover then counts only the sprites below, and a stretched
    // picture doesn't cover itself.
    if (look.xscale >= least_stretched && look.yscale >= least_stretched) add_cover(it.box(), look.alpha);
    sprites.push_back(it);
}

void remember_rectangle(double left, double top, double right, double bottom, double alpha) {
    const Point from = in_frame(left, top), to = in_frame(right, bottom);
    add_cover({from.x, from.y, to.x, to.y}, alpha);
}

void forget_seen() {
    texts.clear();
    sprites.clear();
    covers.clear();
    light = 1;
}

int times_seen(std::string_view what) {
    const auto says_it = [what](const SeenText& it) { return it.text.find(what) != it.text.npos; };
    const auto is_it = [what](const SeenSprite& it) {
        const std::string name = sprite_name(it.sprite);
        // Frame numbers wrap around: frame 6 of a sprite with 4 frames is found as "name 2". The
        // max avoids a division by zero.
        return what == name || what == fmt::format("{} {}", name, static_cast<int>(it.frame) % std::max(1, sprite_frames(it.sprite)));
    };
    return static_cast<int>(std::ranges::count_if(texts, says_it) + std::ranges::count_if(sprites, is_it));
}

}  // namespace draw
