// The charts of all songs, from assets/music/SONG_LANE.chart. Each line is a note: its time in seconds, its column, the end of a held note
// or 0, and a 1 if Rova strikes a pose with it.
#pragma once

#include <span>

#include "minigames/band/notes.hpp"

namespace part {
enum Part { lead, drums, vocals };
}
using part::Part;

namespace charts {
std::span<const ChartNote> of(int song, Part);
std::span<const ChartNote> solo(int take);  // of the concert's song: 0 easy, 1, 2 hard
std::span<const ChartNote> finale();        // the lead's notes after the solo
}  // namespace charts
