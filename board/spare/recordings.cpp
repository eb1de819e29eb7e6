/*
 * Fetches a recorded walk by name from boardplayback.ini and gives its string to
 * scr_play_recording() for one of two figures; a missing name falls back on "0".
 */
#include "board/spare/recordings.hpp"

#include "board/moves.hpp"
#include "core/storage.hpp"

static void play(std::string_view who, const std::string& name) {
    ossafe_ini_open("boardplayback.ini");
    const std::string presses = ini_read("Daroz Playback Info", name, std::string("0"));  // that is a walk of no steps
    ossafe_ini_close();
    scr_play_recording(who, presses);
}
void scr_play_daroz_recording_load(const std::string& name) { play("daroz", name); }
void scr_play_duzazi_recording_load(const std::string& name) { play("duzazi", name); }
