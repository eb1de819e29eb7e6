/*
 * Adds a chart's notes to a lane and leaves out those outside the part that is played.
 */
#include "minigames/band/notes.hpp"

void Notes::scr_rhythmgame_addnote(const ChartNote& note) { push_back({note.time, note.lane, note.end, note.anim > 0}); }

void Notes::scr_rhythmgame_addnote_range(const ChartNote& note, const ChartWindow& window) {
    if (window.chart_end <= 0) return scr_rhythmgame_addnote(note);
    const double next_pass = note.time + window.track_length;
    // With a track of 100 and a window from 90 to 110, a note at 5 counts as 105.
    if (next_pass >= window.chart_start && next_pass < window.chart_end) {
        scr_rhythmgame_addnote(note);
        back().pass_over();  // until the song starts again
    } else if (note.time >= window.chart_start && note.time <= window.chart_end) {
        scr_rhythmgame_addnote(note);
    }
}
