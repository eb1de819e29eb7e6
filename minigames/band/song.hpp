// The songs that the band can play.
#pragma once

#include <array>
#include <string>

namespace song {
enum { none = -1, concert, soundcheck, host_battle, tutorial, encore, boss, vapor, count };
}

struct Song {
    std::string_view title;
    std::string_view track1_id, track2_id;  // without the guitar; with it, or the guitar alone
    double bpm;
    double track_length;  // seconds; 0: as long as its file
    double notespeed;     // pixels per second
    bool oneAtATime;      // only one of the two is heard at a time; false: the second is added to the first
    double begins = 0;    // seconds; where it begins without its intro
};

inline constexpr Song songs[] = {
    {"Zerazovir Azov", "ch3_karaoke_no_guitar.ogg", "ch3_karaoke_full.ogg", 230, 174.26, 150, true, 14.478},
    {"Soundcheck", "ch3-practice_song_noguit.ogg", "ch3-practice_song_combined.ogg", 75, 24, 90, true},
    {"Darud boss", "darud_battle.ogg", "darud_battle_guitar.ogg", 148, 165.405, 120, false},
    {"How to play", "ch3_tvtime.ogg", "ch3_tvtime_guitar.ogg", 190, 32.842, 150, true},
    {"Board 4", "board4_rhythm.ogg", "board4_rhythm.ogg", 60, 15.265, 30, true, 8},
    {"Zivo Redivi (Boss)", "brashbuster_boss.ogg", "brashbuster_boss.ogg", 140, 143.384, 150, true},
    {"Zivo Redivi (Vapor)", "battle_vapor.ogg", "battle_vapor.ogg", 200, 0, 150, true, 7},
};
static_assert(std::size(songs) == song::count);

// Times in the concert's recording: the beginnings of its three solos, and of the part after them. Only one of the solos is played.
std::array<double, 4> solo_marks();
