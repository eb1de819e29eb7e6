// The puzzle pieces' faces. The stronger the mood, the faster the animation.
#pragma once

#include <optional>

#include "core/globals.hpp"
#include "flags/texts.hpp"
#include "pictures/people.hpp"

struct PieceMood {
    Sprite sprite;
    double pace;  // pictures per frame
};

inline std::optional<PieceMood> mood_of_piece() {
    constexpr PieceMood moods[] = {{spr_npc_puzzlepiece, 0.2}, {spr_npc_puzzlepiece_shock1, 0.25}, {spr_npc_puzzlepiece_shock2, 0.334}};
    const int mood = static_cast<int>(global::flag[flag_mood]);
    if (mood < 0 || mood >= static_cast<int>(std::size(moods))) return {};
    return moods[mood];
}
