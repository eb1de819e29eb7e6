// Rova's lane: matches presses with notes, and rates them.
#include "core/controls.hpp"
#include "core/numbers.hpp"
#include "minigames/band/band.hpp"
#include "pictures/heroes.hpp"
#include "sounds/band.hpp"

// Compares the presses in two lanes with the notes around the current position, and turns the
// result into points, fame and combo. judge() drives it: near_notes() collects the candidates,
// is_pressed() reads the player or the automatic play, hold_on() settles a note that is being
// held, and hit() rates a new press. The timers and hold times of each lane carry a press or a
// held note over to later frames. A press that comes too early in hard mode is only recorded in
// missnotecon, and settle_miss() charges for it.
static constexpr double window = obj_rhythmgame_lane::late;  // seconds around a note
static constexpr double hard_late = 0.2;
static constexpr int press_lives = 3;  // frames for which a press can still hit a note

void obj_rhythmgame::add_fame(double more) {
    if (tutorial == 0) fame += more * fame_mul;
}

// Turns the guitar's track on after a hit, and off after a miss.
void obj_rhythmgame::guitar(bool heard) {
    const Stems& heard_now = main_stems();
    // The two tracks replace each other when oneAtATime is set: one is silent while the other has
    // main_vol.
    if (oneAtATime) mus_volume(heard_now.track1_instance, heard ? 0 : main_vol);
    if (!heard || clock.trackpos >= 0) mus_volume(heard_now.track2_instance, heard ? main_vol : 0);
}

// Stops at the first note outside the window, so the notes have to be in order of time and minnote
// must have moved past the old ones. `next` is the distance to the last note looked at; if none is
// near, that is the first note from minnote on.
std::vector<std::size_t> obj_rhythmgame::near_notes(double& next) const {
    std::vector<std::size_t> near;
    next = HUGE_VAL;
    for (std::size_t i = notes.minnote; i < notes.size(); i++) {
        const double ahead = next = notes[i].notetime - trackpos;
        const bool is_near = hardmode ? ahead >= -hard_late && ahead <= window : std::abs(ahead) <= window || (auto_play == 1 && ahead < 0);
        if (!is_near) break;
        near.push_back(i);
    }
    return near;
}

bool obj_rhythmgame::is_pressed(int lane, const std::vector<std::size_t>& near, bool& held) const {
    held = false;
    if (lose_con == is_lost || auto_play == -1) return false;
    if (auto_play == 1) {
        const double end = hold_end[static_cast<std::size_t>(lane)];
        // The comma sets held but returns false: a note that is still being held needs no new
        // press.
        if (end > 0 && trackpos < end) return held = true, false;
        for (const std::size_t i : near)
            if (notes[i].notetype == lane && notes[i].notealive && notes[i].notetime <= trackpos + 0.1 * clock.averagetimeunit) return held = true;
        return false;
    }
    // button_swap exchanges only the two buttons; left stays with lane 0 and right with lane 1.
    const bool is_confirm = (lane == 0) != button_swap;
    held = (is_confirm ? button1_h() : button2_h()) || (lane == 0 ? left_h() : right_h());
    return (is_confirm ? button1_p() : button2_p()) || (lane == 0 ? left_p() : right_p());
}

void obj_rhythmgame::judge() {
    double next = 0;
    const std::vector<std::size_t> near = near_notes(next);
    for (std::size_t i = 0; i < 2; i++) {
        pressedtimer[i]++;
        buffer[i]--;
    }
    hold_score = 0;
    for (int lane = 0; lane < 2; lane++) {
        const std::size_t i = static_cast<std::size_t>(lane);
        bool held = false;
        const bool pressed = is_pressed(lane, near, held);
        if (pressed) {
            performer->sprite = lane == 0 ? spr_rova_guitar : spr_rova_guitar_high;
            performer->strike();
        }
        if (hold_end[i] > 0) hold_on(lane, held);
        // After a registered press the buffer is 2. It is 1 in the next frame, where another press
        // only moves the performer, and 0 in the one after, where a press counts again.
        const bool registered = pressed && buffer[i] <= 0;
        if (registered) {
            note_hit_timer[i] = 5;
            note_hit_score[i] = 0;
            pressedtimer[i] = 0;
            buffer[i] = 2;
        }
        karaoke.follow(trackpos);

        const int lives = hardmode ? 0 : press_lives;
        // A press is tried in its own frame and the next three, in hard mode only in its own.
        // Outside hard mode a strum sounds only if the next note is more than 3 / 30 = 0.1 seconds
        // beyond the window, so that the press can't reach it any more.
        if (pressedtimer[i] <= lives && !near.empty()) hit(lane, near);
        else if (registered && near.empty() && missnotecon != note_missed && (hardmode || (notes.minnote < notes.size() && next > lives / 30.0 + window)))
            strum(lane);
    }
    fame = std::clamp(fame, 0.0, max_fame);
}

void obj_rhythmgame::strum(int lane) const {
    static constexpr Sound strums[2][2] = {{snd_guitar_strum1, snd_guitar_strum2}, {snd_guitar_strum3, snd_guitar_strum4}};
    snd_play(strums[lane][chance::whole(0, 1)]);
}

void obj_rhythmgame::hold_on(int lane, bool held) {
    const std::size_t i = static_cast<std::size_t>(lane);
    const double start = hold_start[i], end = hold_end[i];
    if (trackpos < end && held) {
        if (trackpos < start) return;
        performer->frame = 0;
        // This is a preview for the lamps, built anew in each frame; fame itself gets the award
        // when the hold ends.
        hold_score += std::floor((trackpos - start) / meter * 40);  // ten per beat
        if (note_hit_timer[i] <= 1) note_hit_timer[i] = 3;
        return;
    }
    const bool finished = trackpos >= end - 3 * clock.averagetimeunit;  // three frames of tolerance
    // With a meter of 2 seconds, a note from 10 to 12 gives 4 * 10 = 40, doubled to 80 when
    // finished. Released at 11, it gives 20. The tolerance keeps a product just under a whole
    // number from losing a step.
    double award = std::floor((std::min(end, finished ? end : trackpos) - start) / meter * 4 + tolerance) * 10;
    if (finished) {
        award *= 2;
        note_hit_timer[i] = 4;
        if (battle) battle->band_scored(std::ceil((end - start) / (meter / 2) / 2));
    } else {
        guitar(false);
        // Stores the held time as a negative number: released one second after the start, it is
        // -1. heldnote is still needed here, so it is cleared afterwards.
        notes[heldnote[i]].notescore = start - trackpos;
        if (battle) battle->band_scored(std::round((trackpos - start) / meter / 2));
    }
    heldnote[i] = 0;
    points += award;
    add_fame(award);
    max_combo = std::max(combo, max_combo);
    hold_end[i] = 0;
}

// A press hits a single note, the first one in its lane.
bool obj_rhythmgame::hit(int lane, const std::vector<std::size_t>& near) {
    const std::size_t k = static_cast<std::size_t>(lane);
    for (const std::size_t i : near) {
        Note& note = notes[i];
        if (note.notetype != lane || !note.notealive) continue;
        const double ahead = note.notetime - trackpos, apart = std::abs(ahead);
        double score = 0, gain = 0;
        if (apart < leniency * clock.averagetimeunit) {
            score = 100 + bonus;
            gain = 100;
            great++;
            // One in four of the best hits gives the battle 2, the other three give 1.
            if (battle) battle->band_scored(score_var == 0 ? 2 : 1);
            score_var = (score_var + 1) % 4;
        } else if (!hardmode || apart < 2.4 * clock.averagetimeunit) {
            score = 50 + bonus;
            gain = fame < 5950 ? 60 : 50;
            good++;
            if (battle) battle->band_scored(1);
        } else if (ahead > 0) {  // too early: the note is missed
            missnotecon = note_missed;
            miss++;
            snd_play(chance::whole(0, 1) ? snd_guitar_miss1 : snd_guitar_miss2);
        } else {
            continue;
        }
        points += score;
        add_fame(gain);
        note.notealive = false;
        note.notescore = note_hit_score[k] = score;
        // Uses up the press. Otherwise it would live on and hit the next note in a following
        // frame.
        pressedtimer[k] = press_lives + 1;
        if (lane == 1 && note.noteanim) performer->sprite = spr_rova_guitar_high_hold;
        // A press that came too early ends here, with neither a hold nor a longer combo.
        if (score <= 0) return true;
        if (note.is_held()) {
            hold_start[k] = note.notetime;
            hold_end[k] = note.noteend;
            heldnote[k] = i;
        }
        max_combo = std::max(++combo, max_combo);
        guitar(true);
        return true;
    }
    return false;
}
