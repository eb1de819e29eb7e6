// The charts of all songs. They are written beside their scores: assets/music/SONG_LANE.chart, a note a line: its time in
// seconds, its column, the end of a held one or 0, and a 1 if Rova poses with it.
#pragma once

#include <span>

#include "minigames/band/notes.hpp"

enum class Part { lead, drums, vocals };

namespace charts {
std::span<const ChartNote> of(int song, Part);
std::span<const ChartNote> solo(int take);  // of the concert's song: 0 easy, 1, 2 hard
std::span<const ChartNote> finale();        // what the lead plays after it
}  // namespace charts
