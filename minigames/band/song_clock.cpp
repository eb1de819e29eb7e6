/*
 * Turns the uneven positions reported by a stem into a time that the notes can scroll by. follow()
 * first looks for a stem that stands still or jumps, then takes its position, blends towards it,
 * or lets time pass without it. remember() keeps the last five results, from which the length of a
 * frame and the start of a new round are worked out. It therefore has to run once per frame, after
 * the position is set and before has_looped().
 */
#include "minigames/band/song_clock.hpp"

#include <cmath>
#include <utility>

static constexpr double usual_jump = 0.05, intended_jump = 0.5;  // seconds
static constexpr int still_for = 20, smoothed_for = 6;           // frames

bool SongClock::has_broken_off(bool is_playing) const { return !losing && !song_done && !paused && !is_playing && trackpos < track_length - end_margin; }

void SongClock::check_for_jumps(double position) {
    const double jump = std::abs(position - trackpos);
    // While time passes by itself, the clock is ahead of a stem that still doesn't move.
    const bool has_moved = std::abs(position - std::exchange(last_position, position)) > 0;
    // In safety mode the clock runs on, so its distance from the stem no longer shows that the
    // stem rests. The stem's own movement is checked instead.
    const bool is_stuck = safety_mode && smooth_timer == 0 && !has_moved;
    const bool stands_still = jump <= 0 || is_stuck;
    if (!losing && !paused && stands_still && trackpos < track_length - end_margin) {
        // The stem has to rest for 20 frames in all before the clock goes on without it.
        if (++safety_timer >= still_for) safety_mode = true;
    } else if (!paused && !losing && !slows_down && jump > usual_jump && jump < intended_jump) {
        // The first frame of a jump keeps the old position as a base. Each further frame that is
        // still off counts down.
        if (smooth_timer == 0) {
            smooth_timer = smoothed_for;
            safety_mode = true;
            safety_pos = trackpos;
        } else {
            smooth_timer--;
        }
        if (smooth_timer == 0) safety_mode = false;
    } else if (smooth_timer > 0) {
        // The stem and the clock are close again before the countdown ended, so the rest of the
        // smoothing is dropped.
        safety_mode = false;
        safety_timer = smooth_timer = 0;
    } else if (safety_timer > 0 && !stands_still) {
        safety_timer = 0;
    }
}

void SongClock::wrap() {
    // Subtracting keeps the overshoot: with a length of 24, 24.02 becomes 0.02.
    if (loop && track_length > 0 && trackpos >= track_length) trackpos -= track_length;
}

// After the end the lanes go on scrolling, over the same two bars.
void SongClock::run_free(double seconds) {
    trackpos += seconds;
    if (trackpos > track_length + 4 * meter) trackpos -= 2 * meter;
}

void SongClock::follow(double position, double seconds) {
    check_for_jumps(position);
    constexpr double nearly_over = 4;  // seconds
    if (safety_mode && !losing) {
        if (smooth_timer > 0) {
            safety_pos += seconds;
            // The stem's share grows by a sixth per frame: none with 6 frames left, half with 3.
            trackpos = safety_pos + (position - safety_pos) * (smoothed_for - smooth_timer) / smoothed_for;
        } else {
            trackpos += seconds;
        }
        wrap();
    } else if (song_done && !loop && !losing) {
        run_free(seconds);
    } else if (!in_battle && position <= 0 && trackpos > position && trackpos > track_length - nearly_over) {
        // A stem that is back at 0 in the last seconds has ended. Taking its position would throw
        // the notes back to the beginning.
        trackpos = track_length;
    } else {
        trackpos = position;
    }
}

void SongClock::pass_by_itself(double seconds) {
    if (song_done && !loop) return run_free(seconds);
    trackpos += seconds;
    wrap();
}

void SongClock::remember() {
    double passed = trackpos - remtrackpos[2];
    // Across the seam of a loop the difference is negative: from 23.95 to 0.05 in a song of 24
    // seconds is 0.1.
    if (loop && passed < -track_length / 2) passed += track_length;
    averagetimeunit = passed / 3;
    for (std::size_t i = remtrackpos.size() - 1; i > 0; i--) remtrackpos[i] = remtrackpos[i - 1];
    remtrackpos[0] = trackpos;
}

void SongClock::leap(double by) {
    trackpos += by;
    // The past moves along, so averagetimeunit doesn't take the leap for elapsed time.
    for (double& past : remtrackpos) past += by;
}

bool SongClock::has_looped() {
    constexpr double just_begun = 2;  // seconds
    if (!loop || trackpos >= remtrackpos[4] || trackpos >= just_begun || remtrackpos[4] <= track_length / 2) return false;
    remtrackpos[4] = -1;  // only once
    // Positions from before the seam become negative, such as 23.9 to -0.1 in a song of 24
    // seconds. They no longer pass the test above, and later differences stay continuous.
    for (std::size_t i = 1; i < 4; i++)
        if (remtrackpos[i] > track_length / 2) remtrackpos[i] -= track_length;
    looptimer = track_length;
    return true;
}
