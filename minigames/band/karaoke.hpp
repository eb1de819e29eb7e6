// The lyrics at the bottom of the view: the written ones, and what Duzazi sings instead, syllable by syllable.
#pragma once

#include <string>
#include <vector>

#include "engine/draw.hpp"
#include "minigames/band/notes.hpp"

// A sung text: "-" separates syllables, "#" lines, and "[3:text]" fits its letters into three cells. In Japanese, the characters within <...> are
// sung as one syllable, and + adds a syllable.
namespace lyrics {

struct Cell {
    std::string letter;
    double x, y;   // its centre
    double width;  // 1: a whole cell
};
struct Layout {
    std::vector<Cell> cells;
    std::vector<double> lyric_start, lyric_end;  // of each syllable
    int line_switch = 0;                         // index of the second line's first syllable
};
// Centres a row of `cells` cells around x, y; `second_line` is the second line's number of cells. 0: as many as there are letters.
Layout scr_draw_text_monospace(std::string_view text, double x, double y, int cells = 0, int second_line = 0);
int length(std::string_view text);
std::string without_marks(std::string_view text);

}  // namespace lyrics

class Karaoke {
public:
    void scr_rhythmgame_notechart_lyrics(int song);
    void scr_rhythmgame_clear_all_lyrics();
    void follow(double trackpos);  // takes the next line when its time has come
    void draw(double left, double top, double trackpos, const Notes& sung);

private:
    struct Line {
        double lyric_time;
        std::string lyrics, censored_lyrics;  // written, and sung
    };
    std::vector<Line> lines;
    std::size_t lyrics_index = 0;  // the next line
    std::string written, sung_text;
    bool update_lyrics = false;
    std::size_t lyric_start_index = 0;  // the note of the first syllable
    lyrics::Layout shown, sung;

    void lay_out();
    struct Progress {       // how far Duzazi has sung
        double border = 0;  // in pixels
        bool on_second_line = false;
    };
    Progress progress(double trackpos, const Notes&) const;
    void draw_part(const lyrics::Layout&, double left, double top, double from, double to, double above, double below) const;

    void scr_rhythmgame_add_lyric(double time, std::string_view key, std::string_view text, std::string_view sung = "");
};
