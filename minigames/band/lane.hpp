// Base class of the lanes, in which notes scroll down to a hit line. The player plays Rova's lane (band.hpp), the two
// beside it play by themselves (side_lane.hpp).
#pragma once

#include "core/numbers.hpp"
#include "minigames/band/charts.hpp"
#include "minigames/band/notes.hpp"
#include "minigames/band/performer.hpp"

struct obj_rhythmgame;

struct obj_rhythmgame_lane : Object<obj_rhythmgame_lane> {
    int instrument = part::lead;
    Notes notes;
    std::array<Colour, 3> note_color{hexcolor(0x01EA9E), hexcolor(0x17EEFF), hexcolor(0xFFA040)};
    Ref<obj_rhythmgame_performer> performer;

    // --- Its song; the game sets it ---
    double trackpos = 0;  // seconds
    double bpm = 230, notespacing = 60 / 230.0, meter = 240 / 230.0, startoffset = 0;
    bool loop = false;
    double track_length = 0, chart_start = 0, chart_end = 0;

    // --- How it plays ---
    int auto_play = 0;  // 1: automatically, -1: not at all
    double fade = 1;    // 1: audible; below 1, it falls silent
    int combo = 0;
    enum { nothing_missed, note_missed, miss_settled };
    int missnotecon = nothing_missed;
    int miss = 0;
    std::array<double, 3> hold_start{}, hold_end{};  // of the notes that are being held; 0: none
    std::array<int, 3> pressedtimer{10, 10, 10}, buffer{};

    // --- How it looks ---
    double bottomy = 0;  // the hit line
    double brightness = 1, target_brightness = 1;
    int invc = 0;  // frames in which a further miss costs nothing
    int hurt_flash = 0;
    std::array<double, 3> note_hit_timer{};  // 5 to 0: light at the hit line after a hit
    std::array<double, 2> note_hit_score{};
    std::array<double, 5> last_score{};  // of the last notes before the song started again
    int last_note = 0;                   // the column at which the singer's arrow points
    double cooldown = 0, notex = 1;      // the arrow's visibility, and its horizontal offset
    FIELDS(instrument, trackpos, bpm, notespacing, meter, loop, track_length, chart_start, chart_end, auto_play, fade, combo, missnotecon, miss, hold_end,
           bottomy, brightness, target_brightness, invc, hurt_flash)

    void scr_rhythmgame_notechart(int song);  // loads the lane's part of the song

    // --- lane_drawing.cpp. `middle` is the x of the lane's centre. ---
    void scr_rhythmgame_draw(double speed, double middle);  // all but the border
    void scr_rhythmgame_draw_backing(double speed, double middle) const;
    void scr_rhythmgame_draw_border(double middle) const;
    void scr_rhythmgame_draw_combo(double middle) const;
    void scr_rhythmgame_draw_chart(double speed, double middle);    // also detects missed notes
    double scr_rhythmgame_damage_flash(bool blinks = false) const;  // 0 to 1

    static constexpr double half_width = 40, above_line = 200, below_line = 50;  // pixels around the hit line
    static constexpr double late = 0.12;                                         // seconds after which a note has passed

protected:
    void remember_last_scores();
    Colour dimmed(Colour) const;  // as dark as the lane
    Colour tinted(Colour) const;  // as dark as the lane, and red after a miss
    double column(double middle, int lane) const;
    void scr_rhythmgame_draw_note(double middle, double y, int lane, Colour) const;
    void scr_rhythmgame_draw_note_long(double middle, double y, int lane, double length, Colour, bool held = false) const;
    void draw_held(double speed, double middle) const;

private:
    static constexpr std::size_t still_seen = 8;  // passed notes
    void draw_hits(double middle);
    void draw_sung(double middle);
    void draw_notes(double speed, double middle);
    bool draw_round(std::size_t first, double speed, double middle, bool other_round);
    Note as_seen(std::size_t note, bool other_round) const;
    void pass(std::size_t note);
    void draw_note(const Note&, double y, double speed, double middle) const;
    double scr_rhythmgame_noteloop(double time) const;
};
