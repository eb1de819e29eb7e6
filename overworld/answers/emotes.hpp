// Small balloons over a figure's head: it is startled, puzzled, speechless or hums.
#pragma once

#include <optional>

#include "core/known_word.hpp"
#include "engine/object.hpp"

// Is destroyed by alarm 0, or when the menu key is held.
struct obj_excblcon : Object<obj_excblcon> {
    obj_excblcon();
    void step() override;
    void alarm0() override { destroy(); }
};

inline constexpr std::string_view known_emotes[] = {"!", "?", "...", "note"};
using Emote = KnownWord<known_emotes>;

// `dx` is relative to the figure's centre, `dy` to the usual height above its head.
void scr_emote(Ref<>, Emote, int frames, std::optional<double> dx = {}, double dy = 0);
