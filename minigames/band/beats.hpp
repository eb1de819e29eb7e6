// Rounds times to a song's beats, or to parts of beats. `offset` shifts the grid by some seconds.
#pragma once

constexpr double seconds_a_beat(double bpm) { return 60 / bpm; }

// 4 parts: quarters of a beat; 1: beats; 0.25: bars of four beats.
double scr_round_to_beat(double time, double bpm, double parts = 4, double offset = 0);
double scr_floor_to_beat(double time, double bpm, double parts = 4, double offset = 0);
double scr_ceil_to_beat(double time, double bpm, double parts = 4, double offset = 0);
