// The tutorial. Its steps follow the host's lines, and it can't be lost.
#include "core/sounds.hpp"
#include "minigames/band/band.hpp"
#include "minigames/band/beats.hpp"

void obj_rhythmgame::next_tutorial_step() {
    if (!tutorial_ready) return;
    constexpr int step_time[] = {0, 20, 60, 20, 60, 30, 60, 20, 0};  // frames
    tutorial++;
    tutorial_ready = false;
    alarm[0] = step_time[tutorial];
    switch (tutorial) {
        case tutorial_step::how_to_play:
            timer = 0;
            difficulty = 5;
            show_chart = 1;
            auto_play = drums->auto_play = vocals->auto_play = 1;
            song_id = song::tutorial;
            beginning = begin_song();
            break;
        case tutorial_step::notes_come: scr_rhythmgame_toggle_notes(); break;
        case tutorial_step::ignore_your_friends: timer = 1; break;
        case tutorial_step::playing_badly: auto_play = -1; break;
        case tutorial_step::rova_is_out: difficulty = 10; break;
        case tutorial_step::daroz_is_out: drums->auto_play = 0; break;
        case tutorial_step::all_gone:
            auto_play = 0;
            show_chart = 0;
            difficulty = 5;
            break;
        case tutorial_step::over:
            miss_timer = 0;
            missnotecon = nothing_missed;
            stems.volume(0, 0, 60);
            reset();
            tutorial_ready = true;
            break;
    }
}

// Turns on all notes from the next bar that isn't visible yet. If it is beyond the song's end, they begin at that time of the next round.
void obj_rhythmgame::scr_rhythmgame_toggle_notes() {
    const double start = scr_ceil_to_beat(trackpos + 1.5 * meter, bpm, 0.25);
    if (start > track_length) loop_start = start - track_length;
    for (Note& note : notes)
        if (at_least(note.notetime, start)) note.revive(true);
}

// Returns true if a miss costs nothing in this step of the tutorial. Called once per frame, because it also sets or deletes misses.
bool obj_rhythmgame::misses_only_flash() {
    if (tutorial == 0) return false;
    if (tutorial <= tutorial_step::ignore_your_friends) missnotecon = nothing_missed;
    if (tutorial == tutorial_step::rova_is_out) invc = 0;
    if (tutorial == tutorial_step::daroz_is_out && fame > 0) {  // takes what is left of it, however quickly the player has read
        if (invc <= 0) missnotecon = note_missed;
        return false;
    }
    return tutorial >= tutorial_step::playing_badly && fame <= 2000;
}
