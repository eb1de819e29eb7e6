// The concert's solo. The recording contains three of them, one after the other: an easy, a medium and a hard one. The band's fame decides which one
// is played, and the song skips the others. Two pairs of stems take turns: while one plays, the other seeks the position where the song continues.
#include <cmath>

#include "minigames/band/band.hpp"

static constexpr double seek_lead = 2;  // seconds ahead

void obj_rhythmgame::play_solo() {
    const auto mark = [this](int i) { return solo_mark(i); };
    const auto leap = [this](double by, const Stems& to) {
        const bool by_itself = clock.safety_mode || is_silent;
        const double ahead = audio::position(to.track1_instance) - clock.trackpos;
        if (!by_itself && std::abs(ahead - by) < seek_lead / 2) return clock.leap(ahead);
        clock.leap(by);
        if (!by_itself) to.seek(clock.trackpos);  // it has been reopened since it was moved there
    };

    if (solo_con == before_solo && clock.trackpos >= mark(0) - seek_lead) {
        if (solo_difficulty < 0) solo_difficulty = fame >= 10000 ? 2 : fame >= 6000 ? 1 : 0;
        for (const ChartNote& note : charts::solo(solo_difficulty)) notes.scr_rhythmgame_addnote(note);
        for (const ChartNote& note : charts::finale()) notes.scr_rhythmgame_addnote(note);
        if (may_seek()) solo.seek(mark(solo_difficulty) - (mark(0) - clock.trackpos));
        solo_con = solo_is_near;
    } else if (solo_con == solo_is_near && clock.trackpos >= mark(0)) {
        if (solo_difficulty > 0) {
            leap(mark(solo_difficulty) - mark(0), solo);
            stems.seek(clock.trackpos);
        }
        solo.volume(0, main_vol);
        stems.volume(0, 0);
        plays_solo = true;
        solo_con = in_solo;
    } else if (solo_con == in_solo && clock.trackpos >= mark(solo_difficulty + 1) - seek_lead) {
        if (may_seek()) stems.seek(mark(3) - (mark(solo_difficulty + 1) - clock.trackpos));
        solo_con = finale_is_near;
    } else if (solo_con == finale_is_near && clock.trackpos >= mark(solo_difficulty + 1)) {
        leap(mark(3) - mark(solo_difficulty + 1), stems);
        solo.volume(0, 0);
        stems.volume(0, main_vol);
        plays_solo = false;
        solo_con = in_finale;
    }
}

double obj_rhythmgame::scr_rhythmgame_noteskip(double time) const {
    const int take = solo_difficulty;
    if (take < 2) {
        const double end = take < 0 ? solo_mark(0) : solo_mark(take + 1), skipped = solo_mark(3) - end;
        if (trackpos <= end && time >= solo_mark(3)) time -= skipped;
        else if (trackpos >= solo_mark(3) && time <= end) time += skipped;
    }
    if (take > 0) {
        const double start = solo_mark(take), skipped = start - solo_mark(0);
        if (trackpos <= solo_mark(0) && time >= start) time -= skipped;
        else if (trackpos >= start && time <= solo_mark(0)) time += skipped;
    }
    return time;
}
