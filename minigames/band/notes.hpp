// The notes of a lane, in the order of their times.
#pragma once

#include <vector>

struct Note {
    double notetime = 0;    // seconds into the song
    int notetype = 0;       // the column
    double noteend = 0;     // a held note's end; 0: a tap
    bool noteanim = false;  // Rova holds a high pose with it
    bool notealive = true;  // can still be played
    double notescore = 0;   // 0: not played; above: its points; below: the seconds that a hold was held before it was let go

    bool is_held() const { return noteend > 0; }
    bool was_played() const { return notescore > 0; }
    void revive(bool alive) { notealive = alive, notescore = 0; }
    void pass_over() { notealive = false, notescore = unseen; }  // neither drawn nor missed

    static constexpr double unseen = 40;
};

struct ChartNote {  // a line of a chart's file
    double time;
    int lane;
    double end;
    int anim = 0;
};

// A part of a song, if the band plays only some seconds of it. A part that ends after the song continues at its beginning.
struct ChartWindow {
    double chart_start = 0, chart_end = 0;  // an end of 0: the whole song
    double track_length = 0;
};

struct Notes : std::vector<Note> {
    std::size_t minnote = 0;  // the first one that has not passed yet

    void scr_rhythmgame_addnote(const ChartNote&);
    void scr_rhythmgame_addnote_range(const ChartNote&, const ChartWindow&);
    void clear() { *this = {}; }
};
