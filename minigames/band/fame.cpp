// The band's popularity: what a missed note costs, and the colours of the lamps that show it.
#include "core/numbers.hpp"
#include "minigames/band/band.hpp"
#include "pictures/heroes.hpp"
#include "sounds/band.hpp"
#include "sounds/fanfares.hpp"

// Turns a missed note into lost fame, and takes a lost or abandoned song to its end. settle_miss()
// handles a waiting miss once, pay_for_miss() subtracts its price, and check_fame() then moves
// lose_con from plays_on to slows_down; lose() sets is_lost when fade has run out. spotlight_col()
// makes the lamps' colours from the same fame and the combo.
static constexpr double low_fame = 2000;  // with less fame, misses cost less
static constexpr int combo_of_stars = 15;

// Fame of exactly zero does not lose. judge() raises negative fame back to zero, so this test has
// to come right after the subtraction.
void obj_rhythmgame::check_fame() {
    if (lose_con == plays_on && fame < 0 && (freeplay == free_play || song_id == song::concert)) lose_con = slows_down;
}

// Shares the slowdown with a lost song; replayquit keeps lose() from showing Duzazi's surprise.
void obj_rhythmgame::quit() {
    replayquit = true;
    if (lose_con == plays_on) lose_con = slows_down;
}

// Slows the music down while Rova's lane fades out, then stops it.
void obj_rhythmgame::lose() {
    if (lose_con != slows_down || (!replayversion && song_id != song::concert)) return;
    set_pitch(std::max(0.0, fade));
    if (fade <= 0.5 && !replayquit) {
        vocals->performer->loop = false;
        vocals->performer->sprite = spr_duzazi_rock_surprise;
        vocals->performer->frame = 1;
        vocals->performer->frame_speed = 0;
    }
    if (fade > 0) return;
    stems.pause();
    if (song_id == song::concert) solo.pause();
    lose_con = is_lost;
}

// --- A missed note ------------------------------------------------------------------------------------------------------------------

void obj_rhythmgame::pay_for_miss(bool by_drums, bool only_flash) {
    if (!only_flash && !by_drums) snd_play(snd_guitar_miss1, 0.6, 0.9);
    const bool is_seen = at_least(fade, 1);
    if (by_drums && fixed_penalty > 0) {
        if (!is_seen || fame > low_fame || song_id == song::soundcheck) fame -= fixed_penalty;
    } else if (!only_flash) {
        // With fame 2050 and both factors 1, a miss costs 200. For the drums, with the lane in
        // full view, the next line cuts that to 2050 - 2000 = 50, and to nothing below 2000.
        double penalty = (fame <= low_fame ? 100 : 200) * difficulty * fame_mul;
        if (by_drums && is_seen) penalty = std::clamp(fame - low_fame, 0.0, penalty);  // the drums alone can't lose the concert
        fame -= penalty;
    }
    check_fame();
}

void obj_rhythmgame::settle_miss() {
    const bool only_flash = misses_only_flash();
    if (missnotecon != note_missed || lose_con != plays_on) {
        if (invc > 0) {
            invc--;
            hurt_flash--;
        }
        return;
    }
    // During the grace, a miss on the guitar still breaks the combo, but costs no fame.
    const bool by_drums = !same(fixed_penalty, 0), has_grace = invc > 0;
    if (!has_grace) pay_for_miss(by_drums, only_flash);
    if (!by_drums) {
        combo = 0;
        if (!darud_boss) guitar(false);
    }
    missnotecon = miss_settled;
    if (by_drums) {
        miss_timer = 10;
    } else if (!has_grace && !only_flash) {
        if (battle) battle->band_missed();
        hurt_counter++;
        miss_timer = 10;
        if (at_least(fade, 1)) hurt_flash = 12;
        performer->shakeamt = 10;
        invc = darud_boss || hardmode ? 20 : tutorial > 0 ? 6 : 60;
    }
    // A value other than zero marks a miss by the drums. Left here, it would make the next miss on
    // the guitar count as one of theirs.
    fixed_penalty = 0;
}

// --- The lamps -------------------------------------------------------------------------------------------------------------------------

Colour obj_rhythmgame::spotlight_col(int pair) {
    constexpr Colour dark = rgb(45, 45, 45), red = rgb(189, 15, 23), blue = rgb(74, 124, 232), sky = rgb(121, 215, 255);
    const int needed = darud_boss ? std::min(combo_of_stars, static_cast<int>(notes.size())) : combo_of_stars;
    if (at_least(fame, max_fame) && combo >= needed) {
        if (stage_con <= 0) {
            stage_con = 2;
            snd_play(snd_game_clear, 0.7);
        }
        // Only pair 0 moves the hue on, and each pair clears the beat, so pair 0 has to be asked
        // first.
        if (pair == 0 && smooth) hue += 4;
        if (pair == 0 && !smooth && beat) hue += 106.25;
        beat = false;
        return scr_make_color_hsv(std::fmod(hue + 85 * pair, 255), 43, 223);
    }
    stage_con = 0;
    const Colour base = merge_colour(red, blue, clamp01((fame - 3000) / 1000));
    // Pair 2 lights up first. At 5000, pair 0 gets 1000 and is halfway from dark to base, while
    // pairs 1 and 2 are at full base. At 7000, pair 2 gets 7000 and is halfway to sky.
    const double liked = fame + hold_score, here = liked - 4000 + 2000 * pair;
    return liked < 6000 ? merge_colour(dark, base, clamp01(here / 2000)) : merge_colour(base, sky, clamp01((here - 6000) / 2000));
}
