/*
 * Polls the mood flag in each step, plays a sound when its value changes, and sets it back to
 * silence when the cue is over.
 */
#include "show/stage/laugh_track.hpp"

#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/texts.hpp"
#include "sounds/crowd.hpp"
#include "text/dialoguer.hpp"

namespace {
constexpr int longest = 90;  // frames
constexpr Sound sounds[] = {{}, snd_crowd_laugh, snd_crowd_clap, snd_crowd_gasp, snd_crowd_aww, snd_crowd_cough, snd_crickets};
}  // namespace

void obj_laugh_track::create() { global::flag[flag_mood] = silence; }  // an earlier text can have left it set

void obj_laugh_track::step() {
    timer++;
    const int cue = static_cast<int>(global::flag[flag_mood]);
    if (cue != current_cue) {
        current_cue = cue;
        timer = 1;
        if (cue > silence && cue <= crickets) snd_play(sounds[cue]);
    }
    // Only a change is noticed, so the flag has to be cleared before the same cue can sound again.
    if (current_cue != silence && timer >= longest && !d_ex()) global::flag[flag_mood] = current_cue = silence;
}
