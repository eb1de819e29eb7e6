// The band minigame. The player plays Rova's lane; Daroz and Duzazi have lanes of their own beside it.
//
// An `obj_rhythmgame` plays a song and judges the performance. The scene that made it starts the song, and decides what follows:
//
//     band->song_id = song::concert;
//     band->start_song();
//     ... until band->song_done, then look at band->game_won
//     band->reset();
//
// judge.cpp hits and holds · fame.cpp popularity · solo.cpp · tutorial.cpp · segment.cpp the part in the host's battle ·
// stage.cpp the picture · karaoke.cpp the lyrics
#pragma once

#include "core/sequence.hpp"
#include "minigames/band/beats.hpp"
#include "minigames/band/karaoke.hpp"
#include "minigames/band/lane.hpp"
#include "minigames/band/music_events.hpp"
#include "minigames/band/side_lane.hpp"
#include "minigames/band/song.hpp"
#include "minigames/band/song_clock.hpp"
#include "minigames/band/stems.hpp"

namespace global {
extern Number band_difficulty;  // 1: the next replay of the concert is strict
}

struct obj_rhythmgame_effects;

// Base class of objects that connect a battle with some seconds of this game. They contain the settings, and their functions are called with the results.
struct obj_band_battle : Object<obj_band_battle> {
    bool rapid_fire = false;     // many short games in a row, which misses don't end
    double speed_modifier = 2;   // factor of the notes' speed; grows after a flawless game
    int turn_length = 270;       // frames
    std::array<Sound, 4> music;  // the song and its instance, the guitar's track and its instance
    FIELDS(rapid_fire, speed_modifier)

    virtual void band_scored(double points) { (void)points; }
    virtual void band_missed() {}
    virtual void band_finished(bool flawless) { (void)flawless; }
};

// The result of a performance.
struct BandPerformance {
    double fame = 6000, points = 0;
    int max_combo = 0, great = 0, good = 0, hurt_counter = 0;
};

namespace tutorial_step {
enum { none, how_to_play, notes_come, ignore_your_friends, playing_badly, rova_is_out, daroz_is_out, all_gone, over };
}

// The state of a song while it plays. It is reset before the next song.
struct BandPlayback {
    // --- Its recording ---
    Sequence beginning;             // starts the song and its clock
    bool song_loaded = false;       // its notes are loaded
    bool song_initialized = false;  // the clock runs
    SongClock clock;
    Stems stems, solo;  // the concert's recording is opened twice, for the jumps around the solo
    bool oneAtATime = false;
    double trackstart = 0;                      // seconds; below 0: the count-in
    double loop_start = 0;                      // seconds; in the next round of a loop, earlier notes are left out
    double pitch = 1;                           // speed of the music
    bool reloading = false, is_silent = false;  // is_silent: no recording can be heard
    double reloaded_at = -1;

    enum { before_solo, solo_is_near, in_solo, finale_is_near, in_finale };
    int solo_difficulty = -1, solo_con = before_solo;
    bool plays_solo = false;

    // --- How strictly it is judged, and how it ends ---
    double difficulty = 5, fame_mul = 1, speed_modifier = 1;
    double hold_score = 0;
    double fixed_penalty = 0;  // fame that Daroz's wrong hit on a drum costs; -1: the usual penalty, 0: the miss is Rova's
    double miss_timer = 0;
    enum { plays_on, slows_down, is_lost };
    int lose_con = plays_on;
    bool song_done = false, game_won = false;
    int tutorial = tutorial_step::none;  // see tutorial.cpp

    // --- Around the lanes ---
    double show_chart = 0;  // 1: the lanes are visible, 0: they slide away
    double red_glow = 0;
};

struct obj_rhythmgame : Object<obj_rhythmgame, obj_rhythmgame_lane>, BandPerformance, BandPlayback {
    // --- What is played, and how strictly; set by the scene ---
    int song_id = song::none;
    bool replayversion = false;  // true: the song is played again for a better score
    enum { story_after_choice = -2, free_play_after_choice, story, free_play };
    int freeplay = story;  // free_play: any song can be lost; ..._after_choice: the song is selected in a debug menu first
    bool hardmode = false;
    bool darud_boss = false;  // some seconds within a battle
    bool debugsong = false;   // without its intro

    bool replayquit = false;
    static constexpr double max_fame = 12000;
    bool tutorial_ready = true;

    // --- Around the lanes ---
    double bg_con = 0;           // 1: the stage is lit
    bool palette_active = true;  // the stage fades from dark to light
    Colour floor_color = rgb(39, 69, 115);
    double camera_lerp = 0;             // 0 to 1: how far the stage has risen
    bool spooked = false;               // Duzazi has been startled
    bool smooth = false, beat = false;  // smooth: the lamps change their colours steadily, not on each beat; beat: one has just begun

    Ref<obj_rhythmgame_chart> drums, vocals;
    Ref<obj_rhythmgame_effects> effects;
    Ref<obj_music_event_reroriz> musicm;
    Karaoke karaoke;
    FIELDS(song_id, replayversion, freeplay, hardmode, darud_boss, song_done, game_won, replayquit, fame, points, max_combo, great, good, hurt_counter,
           lose_con, tutorial, tutorial_ready, bg_con, palette_active, show_chart, red_glow, camera_lerp, spooked, song_initialized, solo_difficulty, solo_con,
           debugsong)

    obj_rhythmgame();
    void create() override;
    void step() override;
    void draw() override;
    void clean_up() override;
    void alarm0() override { tutorial_ready = true; }

    void start_song();
    void reset();           // removes the song and its notes; a replay keeps its results
    void prepare_encore();  // loads the encore without starting its clock
    void next_tutorial_step();
    void draw_score() const;  // if there is a crowd, obj_rhythmgame_score calls it, so that the score is in front
    void check_fame();        // ends the song if the fame is below 0 and the song can be lost
    void quit();              // called when the player quits
    double score() const { return points + hold_score; }
    Colour spotlight_col(int pair);                     // the lamps' colour: 0 top, 1 middle, 2 bottom
    double scr_rhythmgame_noteskip(double time) const;  // a note's time without the solos that aren't played

    double timer = 0;  // visibility of the tutorial's prompts
    double solo_mark(int i) const { return marks[static_cast<std::size_t>(i)]; }

private:
    // --- The song ---
    BandPerformance& performance() { return *this; }
    BandPlayback& playback() { return *this; }
    std::string track1_id, track2_id;
    std::array<double, 4> marks = solo_marks();
    double notespeed = 150, main_vol = 1;

    Ref<obj_band_battle> battle;

    // --- Judging ---
    double leniency = 1.6, bonus = 0;
    std::array<std::size_t, 2> heldnote{};
    int score_var = 0;
    int boss_delay = 45;

    // --- The picture ---
    double chart_lerp = 0, chart_ease = 0, kchart_lerp = 0, kchart_ease = 0;
    double palette_pos = 1, bg_timer = 0, stage_con = 0, hue = 0, siner = 0, button_alpha = 0;
    bool button_swap = false;
    draw::Surface silhouette_surf;

    const Stems& main_stems() const { return plays_solo ? solo : stems; }
    void all_performers(const std::function<void(obj_rhythmgame_performer&)>&) const;

    void select_track();
    void slide_lanes();
    void choose_song();
    void light_stage();
    void scr_rhythmgame_toggle_notes();
    Sequence begin_song();
    void scr_rhythmgame_load_song();
    void open_stems();
    void start_stems();
    void align_stems();
    void set_story_difficulty();
    void play();
    bool keep_time();
    void emergency_reload();
    void set_pitch(double);
    void begin_next_round();
    void end_song();

    // song_events.cpp
    void scr_rhythmgame_load_events();
    void add_concert_events(const Ref<obj_rhythmgame_performer>& rova, const Ref<obj_rhythmgame_performer>& daroz, const Ref<obj_rhythmgame_performer>& duzazi);
    void add_soundcheck_events(const Ref<obj_rhythmgame_performer>& rova, const Ref<obj_rhythmgame_performer>& daroz,
                               const Ref<obj_rhythmgame_performer>& duzazi);
    void add_host_battle_events(const Ref<obj_rhythmgame_performer>& duzazi) const;
    void drumming(double time, int how) const;
    void one_hit(double time, int drum, double parts = 16) const;

    // judge.cpp
    void judge();
    std::vector<std::size_t> near_notes(double& next) const;
    bool is_pressed(int lane, const std::vector<std::size_t>& near, bool& held) const;
    void hold_on(int lane, bool held);
    bool hit(int lane, const std::vector<std::size_t>& near);
    void strum(int lane) const;
    void guitar(bool heard);
    void add_fame(double);
    void settle_miss();  // call it last in a frame
    void pay_for_miss(bool by_drums, bool only_flash);
    void lose();
    bool misses_only_flash();

    void play_solo();
    bool may_seek() const { return !clock.safety_mode || clock.smooth_timer > 0; }

    Sequence begin_segment();
    void choose_segment();
    void join_battle_music();
    void end_segment();

    // stage.cpp
    void draw_track_select() const;
    void draw_backdrop();
    void draw_shadows();
    void draw_glows();
    void draw_lamps();
    void draw_lanes();
    void draw_own_lane();
    void draw_tutorial();
    void draw_prompts(Colour, double alpha) const;
    void draw_speed_sign() const;
    void draw_mute(double middle, const obj_rhythmgame_lane&, bool icon = true) const;
    void light_lanes();
    double hit_line(double ease) const { return y + 240 - 300 * (1 - ease); }
    // track_select.cpp
    bool show_debug = false;
    std::array<double, 2> lines{};  // times marked in the debug mode
    void debug_keys();
    void draw_debug() const;
};
