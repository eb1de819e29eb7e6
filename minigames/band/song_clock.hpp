// How far the song is, in seconds, as the player hears it. It listens to the main stem, and doesn't believe all that it
// hears: a position may stand still, stutter, or end too early.
//
//     if (clock.has_broken_off(is_playing)) reload the stems;
//     else clock.follow(position, seconds since the last frame);
//     clock.remember();
#pragma once

#include <array>

struct SongClock {
    // --- The song -------------------------------------------------------------------------------------------------
    double track_length = 0;
    double meter = 0;  // seconds a bar
    bool loop = false;
    bool slows_down = false;  // at its end, on purpose: nothing of it is smoothed
    bool in_battle = false;   // its stem goes on when the band doesn't

    // --- The performance, as its owner sees it -------------------------------------------------------------------------
    bool losing = false, song_done = false, paused = false;

    // --- The time -------------------------------------------------------------------------------------------------
    double trackpos = 0;                  // below 0 while it is counted in
    std::array<double, 5> remtrackpos{};  // of the last frames, the latest first
    double averagetimeunit = 0;           // seconds a frame, over the last three
    double looptimer = 0;                 // the song's length, once it has begun anew

    bool safety_mode = false;  // time passes by itself
    int safety_timer = 0;      // frames in which the stem has stood still
    int smooth_timer = 0;      // frames left in which a jump is smoothed
    double safety_pos = 0;     // where time would be without the jump

    bool has_broken_off(bool is_playing) const;  // the stem ended where there is more of the song
    void follow(double position, double seconds);
    void pass_by_itself(double seconds);  // no stem can be heard
    void leap(double by);                 // to another place in the song, as if that were the way it goes
    void remember();
    bool has_looped();  // in this frame; asked after remember()

    static constexpr double end_margin = 0.5;  // a stem may end so much earlier than the song

private:
    void judge(double position);
    double heard = -1;  // in the last frame
    void wrap();
    void run_free(double seconds);
};
