// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

double scr_floor_to_offbeat(double time, double bpm, double parts = 1, double share = 0.5, double offset = 0);
double scr_ceil_to_offbeat(double time, double bpm, double parts = 1, double share = 0.5, double offset = 0);
void scr_set_music_beat_time(bool on, double time = 0);  // from then on; 0: at once
