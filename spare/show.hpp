// The quiz, POINTs, recorded walks, and the beat. The game doesn't use these functions now (docs/frame.md).
#pragma once

#include <string>

#include "board/points.hpp"

void scr_quizadd(int n);
void scr_quizreplace(int place, int n);

void scr_board_score_set(int value);  // at once; the round's POINTs don't change

// Play back a walk that was recorded on the board, by its name in boardplayback.ini (debug/board_recorder.cpp).
void scr_play_daroz_recording_load(const std::string& name);
void scr_play_duzazi_recording_load(const std::string& name);

// The grid of minigames/band/beats.hpp, shifted by `share` of a beat.
double scr_round_to_offbeat(double time, double bpm, double parts = 1, double share = 0.5, double offset = 0);
double scr_floor_to_offbeat(double time, double bpm, double parts = 1, double share = 0.5, double offset = 0);
double scr_ceil_to_offbeat(double time, double bpm, double parts = 1, double share = 0.5, double offset = 0);
void scr_set_music_beat_time(bool on, double time = 0);  // from `time` on; 0: at once
