// For plays: what the last frame has drawn.
#pragma once

#include <string_view>

#include "../types.hpp"

namespace draw {

// The number of texts with these words, and of whole pictures with this name: "spr_face_daroz", or "spr_face_daroz 2" for one of its frames.
int times_seen(std::string_view what);

void remember_text(std::string_view);
void remember_sprite(Sprite, double frame);
void forget_seen();  // a new frame begins

}  // namespace draw
