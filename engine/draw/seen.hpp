// For plays: what the last frame has drawn.
#pragma once

#include <string_view>

#include "../types.hpp"

namespace draw {

int times_seen(std::string_view what);  // texts with these words, and pictures with this name: "spr_flag", or "spr_flag 2" for one of its frames

void remember_text(std::string_view);
void remember_sprite(Sprite, double frame);
void forget_seen();  // a new frame begins

}  // namespace draw
