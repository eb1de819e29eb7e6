// Small balloons over a head: somebody is startled, puzzled, speechless or hums.
#pragma once

#include <optional>

#include "engine/object.hpp"

// Goes after alarm 0, or when the menu key is held.
struct obj_excblcon : Object<obj_excblcon> {
    obj_excblcon();
    void step() override;
    void alarm0() override { destroy(); }
};

// "!", "?", "..." or "note". The offsets are from the middle of the figure and from above its head.
void scr_emote(Ref<>, std::string_view type, int frames, std::optional<double> dx = {}, double dy = 0);
