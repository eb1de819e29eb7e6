// Walks that somebody has played on the board and kept in boardplayback.ini (debug/board_recorder.cpp), by the name that they have there.
#pragma once

#include <string>

void scr_play_daroz_recording_load(const std::string& name);
void scr_play_duzazi_recording_load(const std::string& name);
