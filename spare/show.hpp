// The quiz, POINTs, walks from a file, and the beat. Nothing in the game asks for them now (docs/frame.md).
#pragma once

#include <string>

#include "board/points.hpp"

void scr_quizadd(int n);
void scr_quizreplace(int place, int n);

void scr_board_score_set(int value);  // at once, and the round's points stay as they are

// Walks that somebody has played on the board and kept in boardplayback.ini (debug/board_recorder.cpp), by the name that they have there.
void scr_play_daroz_recording_load(const std::string& name);
void scr_play_duzazi_recording_load(const std::string& name);

// The grid of minigames/band/beats.hpp, shifted by a share of a beat.
double scr_round_to_offbeat(double time, double bpm, double parts = 1, double share = 0.5, double offset = 0);
double scr_floor_to_offbeat(double time, double bpm, double parts = 1, double share = 0.5, double offset = 0);
double scr_ceil_to_offbeat(double time, double bpm, double parts = 1, double share = 0.5, double offset = 0);
void scr_set_music_beat_time(bool on, double time = 0);  // from then on; 0: at once
