/*
 * Pauses the current song for another one, which is freed before the paused song resumes.
 */
#include "core/interlude.hpp"

#include <utility>

void Interlude::begin(const std::string& file, bool loop) {
    end();
    interrupted = global::currentsong[1];
    snd_pause(interrupted);
    song = snd_init(file);
    if (loop) mus_loop(song);
    else mus_play(song);
}

void Interlude::end() {
    if (!song) return;
    // Emptying the handle makes a second call return early.
    snd_free(std::exchange(song, {}));
    snd_resume(std::exchange(interrupted, {}));
}
