/*
 * Keeps the lines of a song in two wordings, and draws the sung one over the written one as the
 * music moves on. scr_rhythmgame_notechart_lyrics() fills the list, follow() picks the line whose
 * time has come, and draw() lays it out once and then moves a border through it in each frame.
 * progress() gets that border from the notes, one for each sung syllable, so the marks in the sung
 * text have to agree with the chart. Lines are added to those already there, and have to be added
 * in order of time.
 */
#include "minigames/band/karaoke.hpp"

#include "core/language.hpp"
#include "core/numbers.hpp"
#include "gfx/masks.hpp"
#include "minigames/band/song.hpp"

// --- The lyrics: the host's, and the harmless ones that Duzazi sings instead ------------------------------------------------------

static constexpr std::string_view nothing = "";

void Karaoke::scr_rhythmgame_notechart_lyrics(int song) {
    if (song != song::concert) return;
    const bool english = is_english();

    scr_rhythmgame_add_lyric(15.92, "lyrics_law", "WE BREAK THE LAW EVERY NIGHT", "We brush our [3:teeth] ev-ery night");
    scr_rhythmgame_add_lyric(18.26, "lyrics_gasoline", "WE DRINK GASOLINE, JUST FOR FUN", "We drink our milk with a [6:spoon]");
    scr_rhythmgame_add_lyric(20.87, "lyrics_moon", "THE NEIGHBORS HAVE MOVED TO THE MOON!!", "Our neigh-bors al-ways ask for this tune");
    scr_rhythmgame_add_lyric(24.4, "lyrics_bed", "WE NEVER, EVER GO TO BED", "We [8:al-ways] go to [6:bed]");
    scr_rhythmgame_add_lyric(26.6, "lyrics_streetlight", "WE HOWL AT EVERY STREETLIGHT!!", "We [6:wave] at ev-ery street-light");
    scr_rhythmgame_add_lyric(29.34, "lyrics_off", "AND IF YOU TURN US OFF, WE WILL BITE", "And if you turn us off, [4:that's] al-right");
    // An empty line takes the one before it off the screen, since draw() returns when there is no
    // written text. Here the view is free from 33.26 until the next line at 33.53.
    scr_rhythmgame_add_lyric(33.26, nothing, nothing);
    scr_rhythmgame_add_lyric(33.53, "lyrics_end", "STAY UNTIL THE END!", "Stay un-til it's [3:ten!]");
    scr_rhythmgame_add_lyric(37.66, nothing, nothing);

    // A verse that is sung twice. In Japanese, some lines contain the words of two English ones.
    struct Verse {
        // In Japanese, "lyrics_pressed" starts at 103.8 instead of 102.77, and "lyrics_all_of_us"
        // has 0 and is left out.
        double time, second_time, japanese, second_japanese;  // 0: part of the line before
        std::string_view key, text;
    };
    static constexpr Verse verse[] = {
        {100.16, 116.95, 100.16, 116.95, "lyrics_button", "There's a but-ton on the re-mote"},
        {102.77, 119.46, 103.8, 120.51, "lyrics_pressed", "that no-bo-dy has pressed"},
        {104.86, 121.42, 0, 0, "lyrics_all_of_us", "so we pressed it, all of us"},
        {108.51, 125.3, 108.51, 125.3, "lyrics_couch", "Now the couch is in the kitch-en"},
        {111.13, 127.82, 112.42, 129.12, "lyrics_cat", "and the cat is a guest"},
        {113.08, 129.76, 0, 0, "lyrics_mother", "and my moth-er wants to know if"},
        {115.69, 132.34, 0, 0, "lyrics_toast", "you'd like some toast"},
    };
    // The repetition is the outer loop, so that the whole first round, up to 115.69, is added
    // before the second begins at 116.95. With the loops exchanged, 116.95 would come before
    // 102.77, and follow() would hold back the rest of the first round.
    for (const bool again : {false, true})
        for (const Verse& line : verse) {
            const double first = english ? line.time : line.japanese, second = english ? line.second_time : line.second_japanese;
            const double time = again ? second : first;
            if (time > 0) scr_rhythmgame_add_lyric(time, line.key, line.text);
        }
    scr_rhythmgame_add_lyric(133.81, nothing, nothing);

    // The last verse repeats the host's first lines. Duzazi sings new words to them.
    scr_rhythmgame_add_lyric(149.48, "lyrics_light", "WE BREAK THE LAW EVERY NIGHT", "We leave a light on at night");
    scr_rhythmgame_add_lyric(151.73, "lyrics_soon", "WE DRINK GASOLINE, JUST FOR FUN", "You said that [4:you'd] be back soon");
    scr_rhythmgame_add_lyric(154.42, "lyrics_humming", "THE NEIGHBORS HAVE MOVED TO THE MOON!!", "[9:No-bo-dy] hums [7:a-long] to this [7:tune]");
    scr_rhythmgame_add_lyric(157.95, "lyrics_dont_want", "WE NEVER, EVER GO TO BED", "We [4:don't] [3:want] to go to bed");
    scr_rhythmgame_add_lyric(160.08, "lyrics_cars", "WE HOWL AT EVERY STREETLIGHT!!", "We [4:count] the [3:cars] light by light");
    scr_rhythmgame_add_lyric(162.8, "lyrics_good_night", "AND IF YOU TURN US OFF, WE WILL BITE", "And if you [3:turn] us off, [3:then] good [4:night]");
    scr_rhythmgame_add_lyric(166.95, "lyrics_stay", "STAY UNTIL THE END!", "Stay un-til the end.");
    scr_rhythmgame_add_lyric(172, nothing, nothing);
}

// No key gives an empty line. Without `other`, the same text serves twice: with its marks for
// singing, and without them for reading. Otherwise the sung text has a key of its own, such as
// "lyrics_law_sung".
void Karaoke::scr_rhythmgame_add_lyric(double time, std::string_view key, std::string_view text, std::string_view other) {
    if (key.empty()) return lines.push_back({time, "", ""});
    const std::string written_text = stringsetloc(text, key);
    if (other.empty()) return lines.push_back({time, lyrics::without_marks(written_text), written_text});
    lines.push_back({time, written_text, stringsetloc(other, std::string(key) + "_sung")});
}

// Resets the indices together with the lines, so that the next song starts at its first line and
// first note.
void Karaoke::scr_rhythmgame_clear_all_lyrics() { *this = {}; }

// Takes at most one line per call and looks only at the next one, so a line with an earlier time
// further down the list has to wait for it.
void Karaoke::follow(double trackpos) {
    if (lyrics_index >= lines.size() || trackpos <= lines[lyrics_index].lyric_time) return;
    written = lines[lyrics_index].lyrics;
    sung_text = lines[lyrics_index].censored_lyrics;
    lyrics_index++;
    update_lyrics = true;
}

// --- On the screen ------------------------------------------------------------------------------------------------------------------

namespace {

constexpr double middle_x = 320, middle_y = 420, outline = 2, half_line = 24, edge = 640;

// Draws a strip behind the lyrics, because the crowd would make them hard to read.
void draw_band(double left, double from, double to) {
    const draw::Keep keep;
    draw::state().colour = rgb(13, 10, 20);
    draw::state().alpha = 0.75;
    draw::rectangle(left, from, left + edge - 1, to - 1);
    draw::state().colour = rgb(73, 52, 96);
    draw::state().alpha = 1;
    // Both lines are two pixels thick and lie within the strip: one at `from` and from + 1, the
    // other at to - 2 and to - 1.
    for (const double line : {from, to - 2}) draw::rectangle(left, line, left + edge - 1, line + 1);
}

void draw_cells(const lyrics::Layout& layout, double left, double top, Colour colour, Colour rim) {
    const auto write = [&](double dx, double dy, Colour ink) {
        draw::state().colour = ink;
        for (const lyrics::Cell& cell : layout.cells) draw::text(left + cell.x + dx, top + cell.y + dy, cell.letter, {.xscale = 2 * cell.width, .yscale = 2});
    };
    // The rim is the same text drawn four times, two pixels off in each direction. It has to come
    // before the letters, or it would cover them.
    for (const auto& [dx, dy] : {std::pair{-outline, 0.0}, {outline, 0.0}, {0.0, -outline}, {0.0, outline}}) write(dx, dy, rim);
    write(0, 0, colour);
}

}  // namespace

void Karaoke::lay_out() {
    const std::size_t split = written.find('#');
    const int all = lyrics::length(written);
    // The "#" counts in `all` but takes no cell, hence the - 1: with 2 letters before it and 3
    // after, 6 - 2 - 1 = 3.
    const int first = split == std::string::npos ? all : lyrics::length(written.substr(0, split)), second = split == std::string::npos ? 0 : all - first - 1;
    shown = lyrics::scr_draw_text_monospace(written, middle_x, middle_y, first, second);
    // The sung text gets the cell numbers of the written one. Both then fill rows of the same
    // width, and a border measured in one fits the other.
    sung = lyrics::scr_draw_text_monospace(sung_text, middle_x, middle_y, first, second);
}

// Returns the border between the text that has been sung and the rest.
Karaoke::Progress Karaoke::progress(double trackpos, const Notes& notes) const {
    const std::size_t syllables = sung.lyric_end.size();
    if (syllables == 0) return {};
    std::size_t k = 0;
    while (k < syllables && lyric_start_index + k < notes.size() && notes[lyric_start_index + k].noteend <= trackpos) k++;
    const bool is_over = k >= syllables || lyric_start_index + k >= notes.size();
    // Once all syllables are sung, k is one past the end; the last syllable with a share of 1 then
    // keeps the border at the end of the text.
    const std::size_t at = std::min(k, syllables - 1);
    double share = 1;
    if (!is_over) {
        const Note& note = notes[lyric_start_index + k];
        // For a syllable from 100 to 140 pixels and a note from 10 to 10.5 seconds, position 10.25
        // gives 0.5, and so a border at 120. Before the note begins, the share stays 0 and the
        // border waits at the syllable's start.
        share = clamp01((trackpos - note.notetime) / (note.noteend - note.notetime));
    }
    // Before the first syllable the border is 0 and not that syllable's start, so draw_part() gets
    // an empty range and draws nothing of the sung text.
    const bool nothing_yet = at == 0 && same(share, 0);
    return {nothing_yet ? 0 : sung.lyric_start[at] + (sung.lyric_end[at] - sung.lyric_start[at]) * share,
            sung.line_switch > 0 && static_cast<int>(at) >= sung.line_switch};
}

// Draws the part of a row between `from` and `to`, in pixels. The border may run through a letter.
void Karaoke::draw_part(const lyrics::Layout& layout, double left, double top, double from, double to, double above, double below) const {
    if (to <= from) return;
    // The rectangle drawn between these two calls is the area in which the text will show; the
    // mask has to be ended afterwards, or later drawing would be cut as well.
    scr_draw_set_mask(true);
    draw::rectangle(left + from, top + middle_y + above, left + to - 1, top + middle_y + below - 1);
    scr_draw_in_mask_begin();
    // The address decides the colours, so callers have to pass the member itself; a copy of `sung`
    // would come out white.
    if (&layout == &sung) draw_cells(layout, left, top, colour::blue, colour::white);
    else draw_cells(layout, left, top, colour::white, colour::black);
    scr_draw_in_mask_end();
}

void Karaoke::draw(double left, double top, double trackpos, const Notes& notes) {
    if (written.empty() || lines.empty()) return;
    // The layout is made once per line. The first note that has not ended by now is taken for the
    // first syllable, so this has to happen before that note is over.
    if (std::exchange(update_lyrics, false)) {
        while (lyric_start_index < notes.size() && notes[lyric_start_index].noteend <= trackpos) lyric_start_index++;
        lay_out();
    }
    const auto [border, on_second_line] = progress(trackpos, notes);
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font("main");
    draw::state().align = draw::Align::centre;
    draw::state().valign = draw::Valign::middle;
    // A single line gets a strip from 404 to 436 in the view, two lines one from 380 to 436.
    draw_band(left, top + middle_y - (sung.line_switch == 0 ? 16 : 40), top + middle_y + 16);  // the scores are below it
    const auto all_of = [&](const lyrics::Layout& layout, double above, double below) { draw_part(layout, left, top, 0, edge, above, below); };
    // The two parts meet at the border without overlapping: the written text from there to the
    // right edge, the sung text from the left edge up to it.
    const auto sing = [&, border = border](double above, double below) {
        draw_part(shown, left, top, border, edge, above, below);
        draw_part(sung, left, top, 0, border, above, below);
    };
    if (sung.line_switch == 0) return sing(-half_line, half_line);
    // The border belongs to one line only. The rows are parted at middle_y: while the second is
    // sung, the first is drawn wholly as sung, and before that the second is drawn wholly as
    // written.
    if (on_second_line) {
        all_of(sung, -2 * half_line, 0);
        sing(0, 2 * half_line);
    } else {
        sing(-2 * half_line, 0);
        all_of(shown, 0, 2 * half_line);
    }
}
