#include "seen.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <string>
#include <vector>

#include "../draw.hpp"

namespace draw {

namespace {

struct Shown {
    Sprite sprite;
    double frame;
};
std::vector<std::string> texts;
std::vector<Shown> sprites;

}  // namespace

void remember_text(std::string_view text) { texts.emplace_back(text); }
void remember_sprite(Sprite sprite, double frame) { sprites.push_back({sprite, frame}); }
void forget_seen() {
    texts.clear();
    sprites.clear();
}

int times_seen(std::string_view what) {
    const auto says_it = [what](const std::string& text) { return text.find(what) != text.npos; };
    const auto is_it = [what](const Shown& it) {
        const std::string name = sprite_name(it.sprite);
        return what == name || what == fmt::format("{} {}", name, static_cast<int>(it.frame) % std::max(1, sprite_frames(it.sprite)));
    };
    return static_cast<int>(std::ranges::count_if(texts, says_it) + std::ranges::count_if(sprites, is_it));
}

}  // namespace draw
