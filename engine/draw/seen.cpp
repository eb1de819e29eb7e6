#include "seen.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

namespace draw {

namespace {

std::vector<SeenText> texts;
std::vector<SeenSprite> sprites;
std::size_t covered_sprites = 0, covered_texts = 0;  // numbers of those that can't be seen any more
Handle painter;

}  // namespace

std::span<const SeenSprite> seen_sprites() { return std::span(sprites).subspan(covered_sprites); }
std::span<const SeenText> seen_texts() { return std::span(texts).subspan(covered_texts); }

void remember_painter(Handle now) { painter = now; }
void remember_text(std::string_view text, double x, double y, double alpha) { texts.push_back({painter, std::string(text), x, y, alpha}); }
void remember_sprite(Sprite sprite, double frame, double x, double y, const Look& look) { sprites.push_back({painter, sprite, frame, x, y, look}); }
void remember_cover() {
    covered_sprites = sprites.size();
    covered_texts = texts.size();
}
void forget_seen() {
    texts.clear();
    sprites.clear();
    remember_cover();
}

int times_seen(std::string_view what) {
    const auto says_it = [what](const SeenText& it) { return it.text.find(what) != it.text.npos; };
    const auto is_it = [what](const SeenSprite& it) {
        const std::string name = sprite_name(it.sprite);
        return what == name || what == fmt::format("{} {}", name, static_cast<int>(it.frame) % std::max(1, sprite_frames(it.sprite)));
    };
    return static_cast<int>(std::ranges::count_if(texts, says_it) + std::ranges::count_if(sprites, is_it));
}

}  // namespace draw
