/*
 * Rounds times to a beat grid that is moved by a share of a beat, and switches beat events now or
 * later.
 */
#include "minigames/spare/beats.hpp"

#include "minigames/band/beats.hpp"
#include "minigames/band/music_events.hpp"

// At 120 bpm a beat lasts 0.5 seconds, so a share of 0.5 moves the grid by 0.25.
double scr_floor_to_offbeat(double time, double bpm, double parts, double share, double offset) {
    return scr_floor_to_beat(time, bpm, parts, offset + share * seconds_a_beat(bpm));
}

double scr_ceil_to_offbeat(double time, double bpm, double parts, double share, double offset) {
    return scr_ceil_to_beat(time, bpm, parts, offset + share * seconds_a_beat(bpm));
}

void scr_set_music_beat_time(bool on, double time) {
    if (time > 0) return scr_music_event_add(time, music_events(), &obj_music_event_reroriz::beat_event, on);
    for (obj_music_event_reroriz& manager : each<obj_music_event_reroriz>()) manager.beat_event = on;
}
