/*
 * Starts songs only while none plays; the musicer waits out its delay, tries once and is destroyed
 * either way.
 */
#include "overworld/scenery/musicer.hpp"

#include "core/globals.hpp"

bool start_into_silence(const std::string& song, double volume, double pitch) {
    if (snd_is_playing(global::currentsong[1])) return false;
    global::currentsong[0] = snd_init(song);
    global::currentsong[1] = mus_loop_ext(global::currentsong[0], volume, pitch);
    return true;
}

void obj_musicer_gen::step() {
    if (++timer < delay) return;
    // Starting the song comes after the plot tests because it has an effect, and before the fade,
    // which must not touch a song that was already playing.
    if (plot <= global::plot && global::plot < highplot && start_into_silence(song, volume, pitch) && fadein >= 0) {
        snd_volume(global::currentsong[1], 0);
        snd_volume(global::currentsong[1], volume, fadein);
    }
    destroy();
}

Ref<obj_musicer_gen> scr_musicer(const std::string& song, double volume, double pitch, int delay, int fadein) {
    const Ref<obj_musicer_gen> starter = make<obj_musicer_gen>();
    starter->song = song;
    starter->volume = volume;
    starter->pitch = pitch;
    starter->delay = delay;
    starter->fadein = fadein;
    return starter;
}
