/*
 * Changes a running show from outside: the quiz's questions, the POINTs, recorded walks and the
 * beat. The quiz and beat functions go through the instances that exist at the call, so one made
 * later isn't affected. The offbeat functions keep no state and only shift the grid of the beat
 * functions.
 */
#include "spare/show.hpp"

#include "board/moves.hpp"
#include "core/globals.hpp"
#include "core/storage.hpp"
#include "flags/show.hpp"
#include "minigames/band/beats.hpp"
#include "minigames/band/music_events.hpp"
#include "show/quiz/quiz.hpp"

void scr_quizadd(int n) {
    for (obj_quizsequence& quiz : each<obj_quizsequence>()) quiz.quizQs.push_back(n);
}

void scr_quizreplace(int place, int n) {
    // The place must already be in the list: at() throws instead of making room. scr_quizadd is
    // the way to add one.
    for (obj_quizsequence& quiz : each<obj_quizsequence>()) quiz.quizQs.at(static_cast<std::size_t>(place)) = n;
}

void scr_board_score_set(int value) { global::flag[flag_points] = value; }

static void play(std::string_view who, const std::string& name) {
    // The presses are read whole and the file is closed before the walk begins.
    ossafe_ini_open("boardplayback.ini");
    const std::string presses = ini_read("Daroz Playback Info", name, std::string("0"));  // "0" is a walk without steps
    ossafe_ini_close();
    scr_play_recording(who, presses);
}
void scr_play_daroz_recording_load(const std::string& name) { play("daroz", name); }
void scr_play_duzazi_recording_load(const std::string& name) { play("duzazi", name); }

// At 120 bpm a beat lasts 0.5 seconds, so a share of 0.5 shifts the grid by 0.25. With `parts` 1
// and no offset, 0.6 is rounded to 0.75, floored to 0.25 and raised to 0.75.
double scr_round_to_offbeat(double time, double bpm, double parts, double share, double offset) {
    return scr_round_to_beat(time, bpm, parts, offset + share * seconds_a_beat(bpm));
}

double scr_floor_to_offbeat(double time, double bpm, double parts, double share, double offset) {
    return scr_floor_to_beat(time, bpm, parts, offset + share * seconds_a_beat(bpm));
}

double scr_ceil_to_offbeat(double time, double bpm, double parts, double share, double offset) {
    return scr_ceil_to_beat(time, bpm, parts, offset + share * seconds_a_beat(bpm));
}

void scr_set_music_beat_time(bool on, double time) {
    // A later change is left to the music events, which get the field and its value. Zero or less
    // sets the field at once.
    if (time > 0) return scr_music_event_add(time, music_events(), &obj_music_event_reroriz::beat_event, on);
    for (obj_music_event_reroriz& manager : each<obj_music_event_reroriz>()) manager.beat_event = on;
}
