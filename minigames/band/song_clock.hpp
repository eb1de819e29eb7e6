// The current position in a song, in seconds. It follows the main stem, and corrects positions that stand still, stutter, or end too early.
//
//     if (clock.has_broken_off(is_playing)) reload the stems;
//     else clock.follow(position, seconds since the last frame);
//     clock.remember();
#pragma once

#include <array>

struct SongClock {
    // --- The song -------------------------------------------------------------------------------------------------
    double track_length = 0;
    double meter = 0;  // seconds per bar
    bool loop = false;
    bool slows_down = false;  // at its end, on purpose: jumps aren't smoothed
    bool in_battle = false;   // the stem continues after the band's part

    // --- The performance; its owner sets these -------------------------------------------------------------------------
    bool losing = false, song_done = false, paused = false;

    // --- The time -------------------------------------------------------------------------------------------------
    double trackpos = 0;                  // below 0 while it is counted in
    std::array<double, 5> remtrackpos{};  // of the last frames, the latest first
    double averagetimeunit = 0;           // seconds per frame, over the last three
    double looptimer = 0;                 // 0 in the first round of a loop, later the song's length

    bool safety_mode = false;  // time passes without the stem
    int safety_timer = 0;      // frames in which the stem has stood still
    int smooth_timer = 0;      // frames left in which a jump is smoothed
    double safety_pos = 0;     // the position without the jump

    bool has_broken_off(bool is_playing) const;  // the stem has ended too early
    void follow(double position, double seconds);
    void pass_by_itself(double seconds);  // instead of follow(), if no stem can be heard
    void leap(double by);                 // an intended jump, which isn't smoothed
    void remember();
    bool has_looped();  // in this frame; call it after remember()

    static constexpr double end_margin = 0.5;  // seconds by which a stem may end before the song

private:
    void check_for_jumps(double position);
    double last_position = -1;  // the stem's position in the last frame
    void wrap();
    void run_free(double seconds);
};
