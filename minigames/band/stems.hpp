// Two recordings of a song that play at the same time: one without Rova's guitar, the other with the guitar or of the guitar alone.
#pragma once

#include <string>

#include "core/sounds.hpp"

struct Stems {
    Sound track1, track2;                    // the files
    Sound track1_instance, track2_instance;  // playing

    void open(const std::string& first, const std::string& second) {
        track1 = snd_init(first);
        track2 = snd_init(second);
    }
    void close() const {
        if (track1) snd_free(track1);
        if (track2) snd_free(track2);
    }
    void start(bool loop) {
        track1_instance = loop ? mus_loop(track1) : mus_play(track1);
        track2_instance = loop ? mus_loop(track2) : mus_play(track2);
    }
    bool is_heard() const { return snd_is_playing(track1_instance) && audio::length(track1) > 0; }
    void seek(double seconds) const {
        audio::seek(track1_instance, seconds);
        audio::seek(track2_instance, seconds);
    }
    void volume(double first, double second, double frames = 0) const {
        mus_volume(track1_instance, first, frames);
        mus_volume(track2_instance, second, frames);
    }
    void pitch(double pitch) const {
        snd_pitch(track1_instance, pitch);
        snd_pitch(track2_instance, pitch);
    }
    void pause() const {
        snd_pause(track1_instance);
        snd_pause(track2_instance);
    }
    void resume() const {
        snd_resume(track1_instance);
        snd_resume(track2_instance);
    }
};
