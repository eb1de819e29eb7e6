/*
 * Plays the two side lanes once per frame, after the band's clock. A lane either plays its notes
 * by itself, or its drummer strikes pads regardless of them. Both ways meet in judge(), which
 * turns near notes into scores, and in the per-pad timers that drive the lit buttons. A strike
 * while the lane is fully audible also marks a miss for the lane and the band. The lane's own mark
 * is settled at the end of the same step.
 */
#include "minigames/band/side_lane.hpp"

#include "core/sounds.hpp"
#include "minigames/band/band.hpp"
#include "pictures/heroes.hpp"
#include "sounds/band.hpp"

static constexpr int frames_a_strike = 3, press_lives = 3;

bool obj_rhythmgame_chart::in_concert() const { return rhythmgame->song_id == song::concert; }

void obj_rhythmgame_chart::step() {
    if (!rhythmgame || !rhythmgame->song_initialized) return;
    trackpos = rhythmgame->trackpos;
    averagetimeunit = rhythmgame->clock.averagetimeunit;

    // Gathered once for all three pads; judge() then picks the notes of its own pad.
    const std::vector<std::size_t> near = near_notes();
    for (std::size_t i = 0; i < 3; i++) {
        pressedtimer[i]++;
        buffer[i]--;
    }
    if (instrument == part::drums && con >= 0) drum();
    if (hurt_flash > 0) hurt_flash--;
    invc--;
    if (fade > 0 && fade < 1) fade -= 0.02;
    for (int pad = 0; pad < 3; pad++) {
        const std::size_t i = static_cast<std::size_t>(pad);
        // strike() clears mash_hit, so one drum at most is struck in a frame. With auto_play at 1
        // it isn't called, and mash_hit stays as it is.
        const bool struck = mash_hit == pad && auto_play != 1 && strike(pad);
        // Before judge(), so a hold that begins in this frame is first checked in the next one.
        if (hold_end[i] > 0) hold_on(pad);
        if (struck && buffer[i] <= 0) {
            note_hit_timer[i] = 5;
            pressedtimer[i] = 0;
            buffer[i] = 2;
        }
        // A strike sets pressedtimer to 0, so it can still meet a note in this frame and the next
        // two. A lane that has begun to fade scores nothing.
        if ((pressedtimer[i] < press_lives || auto_play == 1) && at_least(fade, 1)) judge(pad, near);
    }
    settle_miss();
}

std::vector<std::size_t> obj_rhythmgame_chart::near_notes() const {
    std::vector<std::size_t> near;
    for (std::size_t i = notes.minnote; i < notes.size(); i++) {
        const double ahead = notes[i].notetime - trackpos;
        // Relies on notes sorted by time: the first one out of reach ends the search. With
        // auto_play, overdue notes are kept, so a slow frame doesn't lose them.
        if (std::abs(ahead) >= late && !(auto_play == 1 && ahead < 0)) break;
        near.push_back(i);
    }
    return near;
}

// --- Daroz without her notes -----------------------------------------------------------------------------------------------------

void obj_rhythmgame_chart::drum() {
    // Slowed music slows the drumming, too: at pitch 1 a strike comes every 3 frames, at pitch 0.5
    // every 6.
    masher -= rhythmgame->pitch;
    if (masher > 0) return;
    masher = frames_a_strike;
    if (con <= middle) mash_hit = con;
    else if (con == both) mash_hit = left, con = both_next;
    else if (con == both_next) mash_hit = right, con = both;
    else mash_hit = chance::whole(0, 2);
}

bool obj_rhythmgame_chart::strike(int pad) {
    const bool in_soundcheck = rhythmgame->song_id == song::soundcheck;
    // While the lane fades, strikes can still sound but no longer count as misses.
    if (at_least(fade, 1)) {  // the audience hears it
        rhythmgame->missnotecon = missnotecon = note_missed;
        rhythmgame->fixed_penalty = rhythmgame->fame > 3000 ? 200 : in_soundcheck ? 100 : -1;
    }
    if (fade > 0 && !in_soundcheck) snd_play(snd_drum_hit, std::min(1.0, fade), rhythmgame->pitch);
    performer->sprite = std::array{spr_daroz_drum_play, spr_daroz_drum_play_right, spr_daroz_drum_play_mid}[static_cast<std::size_t>(pad)];
    performer->strike();
    mash_hit = -1;
    return true;
}

// --- The chart ---------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame_chart::hold_on(int pad) {
    constexpr double first_chorus = 37.56, gift = 100;
    const std::size_t i = static_cast<std::size_t>(pad);
    if (trackpos <= hold_end[i] && auto_play == 1) {
        // Lights the button again whenever its timer has run down, so that it stays lit for the
        // whole held note.
        if (trackpos >= hold_start[i] && note_hit_timer[i] <= 1) note_hit_timer[i] = 3;
        return;
    }
    // Reached once the note is over, or at the first check if the lane doesn't play by itself.
    if (trackpos >= hold_start[i]) {
        if (instrument == part::vocals) performer->sprite = performer->idle;
        if (at_least(fade, 1)) {
            combo++;
            if (instrument == part::vocals && in_concert() && trackpos < first_chorus)
                rhythmgame->fame = std::min(obj_rhythmgame::max_fame, rhythmgame->fame + gift);
        }
    }
    hold_end[i] = 0;
}

void obj_rhythmgame_chart::judge(int pad, const std::vector<std::size_t>& near) {
    for (const std::size_t i : near) {
        Note& note = notes[i];
        if (note.notetype != pad || !note.notealive) continue;
        if (auto_play == 1) {
            // A note is taken up to one frame early. Later notes are further ahead, so the search
            // can end here.
            if (note.notetime > trackpos + averagetimeunit) return;
            score(pad, note, 100);
            if (instrument == part::vocals) {
                performer->sprite = performer->mid;
                // Puts out the other pads, so that the voice lights one at a time.
                note_hit_timer = {};
            } else {
                if (rhythmgame->darud_boss || rhythmgame->freeplay == obj_rhythmgame::free_play)
                    performer->sprite = pad == 0 ? spr_daroz_drum_play_mid : spr_daroz_drum_play;
                performer->strike();
            }
            note_hit_timer[static_cast<std::size_t>(pad)] = 5;
        } else {
            const double apart = std::abs(note.notetime - trackpos);
            // The limits are in frames: at 30 frames a second, 100 points need less than 0.053
            // seconds, and 60 points less than 0.08.
            score(pad, note, apart < 1.6 * averagetimeunit ? 100 : apart < 2.4 * averagetimeunit ? 60 : 40);
        }
    }
}

void obj_rhythmgame_chart::score(int pad, Note& note, double points) {
    const std::size_t i = static_cast<std::size_t>(pad);
    note.notescore = points;
    note.notealive = false;
    note_streak++;
    // A held note adds to the combo when it ends, in hold_on(), so it isn't counted twice.
    if (note.is_held()) {
        hold_start[i] = note.notetime;
        hold_end[i] = note.noteend;
    } else if (at_least(fade, 1)) {
        combo++;
    }
}

void obj_rhythmgame_chart::settle_miss() {
    // Comes after the pads, so a miss also wipes out what the combo gained in this frame.
    if (missnotecon != note_missed) return;
    missnotecon = nothing_missed;
    combo = 0;
    invc = 60;
    if (at_least(fade, 1)) hurt_flash = 6;
}

void obj_rhythmgame_chart::begin_next_round() {
    remember_last_scores();
    notes.minnote = 0;
    // The voice gets its notes back in each round. The drums get theirs if they are fully audible
    // and the tutorial hasn't silenced all, or in the boss's song.
    const bool plays = instrument == part::vocals || rhythmgame->darud_boss || (at_least(fade, 1) && rhythmgame->tutorial < tutorial_step::all_gone);
    for (Note& note : notes) note.revive(plays);
}
