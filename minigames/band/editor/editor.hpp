// An editor for the band's charts, in debug mode in `room_chart_editor`. A song plays while its notes fall; when it is paused, the mouse adds new
// ones. Charts are saved among the player's files; docs/music.md explains how to put them into the game.
#pragma once

#include "minigames/band/editor/chart_edits.hpp"
#include "minigames/band/lane.hpp"
#include "minigames/band/stems.hpp"

struct obj_rhythmgame_editor : Object<obj_rhythmgame_editor, obj_rhythmgame_lane> {
    enum Question { none, save, saved, load = -1, loaded = -2 };
    enum Knob { idle, armed, dragged };
    enum Hand { nothing, moves, stretches, writes };

    int song_id = 0;
    bool song_menu = true;
    int loadsong = 0;  // frames since its stems were opened, up to `starts_at`
    bool paused = false;
    int savecon = none;
    int scrollcon = idle;
    double notespeed = 150;  // pixels per second
    double rem_pos = 0;      // playback start in seconds; 0: none
    bool rem_mode = false;
    bool tooltips = true;
    double total_score = 0;
    int note_streak = 0;
    bool changesmade = false;
    int note_count = 0;
    FIELDS(song_id, instrument, song_menu, loadsong, paused, savecon, scrollcon, notespeed, rem_pos, rem_mode, tooltips, total_score, note_streak, changesmade,
           note_count)

    obj_rhythmgame_editor();
    void create() override;
    void step() override;
    void draw() override;
    void clean_up() override;

    static constexpr int starts_at = 5;  // frames

private:
    struct Mark {  // a key press while the song played: a suggestion for a note
        double time = 0, end = 0;
        int lane = 0;
    };

    // --- editor.cpp ---
    void choose_song();
    void open_chart();
    void take_built_in_chart();
    std::string file(std::string_view what = "") const;
    bool save_chart();  // false: the file couldn't be written, and the question stays
    bool load_chart(const std::string& name);
    void play_on();
    void end_hold(std::size_t lane);
    void light_up(std::size_t lane);
    void hear_guitar(bool heard);
    void judge(int lane);
    void toggle_pause();
    void go_to(double seconds);
    int lanes() const { return instrument == part::lead ? 2 : 3; }

    // --- editor_keys.cpp ---
    void read_keys();
    void answer_question();
    void read_shortcuts();
    void scrub();
    void leave_trail();
    void read_mouse();
    void drag_knob(double mouse_x, double mouse_y, bool left, bool right);
    void edit_notes(bool left, bool left_before, bool right);
    void let_go();
    double snapped(double y) const;
    int lane_below(double x) const;
    int note_below(double x, double y) const;  // -1: none

    // --- editor_drawing.cpp ---
    void draw_menu() const;
    void draw_chart_of_editor();
    void draw_trail() const;
    void draw_hand() const;
    void draw_scroll_bar() const;
    void draw_score() const;
    void draw_readouts() const;
    double height_of(double time) const { return bottomy - (time - trackpos) * notespeed; }
    static double knob_height(double share) { return 460 - 440 * share; }

    ChartEdits chart{notes};
    Stems stems;
    std::array<double, 5> remtrackpos{};
    double hold_score = 0;   // of the holds in progress
    double score_scale = 2;  // size of the score, which swells with each hit
    std::vector<Mark> trail;
    bool from_file = false;
    int hand = nothing, held_note = -1;
    bool left_before = false;  // in the last frame
    int scrubbed = 0;          // frames
    std::array<Ref<obj_rhythmgame_performer>, 3> band;
};
