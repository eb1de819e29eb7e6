/*
 * Fills a lane with its instrument's notes of a song, and saves the scores of the last notes,
 * which the drawing code shows after a restart.
 */
#include "minigames/band/lane.hpp"

#include "minigames/band/band.hpp"

void obj_rhythmgame_lane::scr_rhythmgame_notechart(int song) {
    const Part part = static_cast<Part>(instrument);
    const Ref<obj_rhythmgame> band = the<obj_rhythmgame>();
    const bool in_battle = song == song::host_battle && band && band->darud_boss;
    if (band) track_length = band->track_length;
    if (in_battle) {
        chart_start = band->chart_start;
        chart_end = band->chart_end;
    }
    const ChartWindow window{chart_start, song == song::host_battle ? chart_end : 0, track_length};
    for (const ChartNote& note : charts::of(song, part)) notes.scr_rhythmgame_addnote_range(note, window);
}

void obj_rhythmgame_lane::remember_last_scores() {
    // With 20 notes and room for 5 scores, `first` is 15. With 3 notes it is 0, and the last two
    // entries keep their old values.
    const std::size_t first = notes.size() > last_score.size() ? notes.size() - last_score.size() : 0;
    for (std::size_t i = first; i < notes.size(); i++) last_score[i - first] = notes[i].notescore;
}
