/*
 * Plays effects and music through the audio layer. A song is opened as a stream held by an
 * obj_astream, and playing that stream gives an instance with an id of its own. set_music_gain()
 * notes a song's own gain under either id and sends it on multiplied by the music setting;
 * apply_music_volume() goes over these notes when the setting changes. Times come in as frames and
 * are turned into milliseconds, except in obj_lerppitch, which sets the pitch itself frame by
 * frame. An obj_snd_complex plays its entries through snd_play() and ends itself when they are
 * done.
 */
#include "core/sounds.hpp"

#include "core/complex_sound.hpp"
#include "core/globals.hpp"
#include "core/platform.hpp"
#include "flags/settings.hpp"

namespace global {
std::array<Sound, 2> currentsong{};
std::array<Sound, 4> batmusic{};
GLOBALS(currentsong, batmusic)
}  // namespace global

namespace {

constexpr int effect_priority = 50, music_priority = 90;
// 1000.0 keeps this a floating-point division: at 30 frames per second, a frame would be 33.3 ms
// and not 33.
constexpr double frame_milliseconds = 1000.0 / world::frames_per_second;

double music_setting() { return global::flag[flag_music_volume]; }

// Each song's gain without the music setting, so that the setting can change while the song plays.
std::map<std::uint64_t, double> own_gain;

// A gain of 0.5 with a setting of 0.6 is sent as 0.3, but noted as 0.5. The note holds the end of
// a fade from its first frame on.
void set_music_gain(Sound sound, double gain, double frames = 0) {
    own_gain[sound.id] = gain;
    audio::gain(sound, gain * music_setting(), frames * frame_milliseconds);
}

}  // namespace

Sound snd_play(Sound sound, double volume, double pitch) {
    const Sound playing = audio::play(sound, effect_priority);
    if (!same(volume, 1)) audio::gain(playing, volume);
    if (!same(pitch, 1)) audio::pitch(playing, pitch);
    return playing;
}
// Unlike snd_play(), this sets both values even when they are 1.
Sound snd_play_x(Sound sound, double volume, double pitch) {
    const Sound playing = audio::play(sound, effect_priority);
    audio::gain(playing, volume);
    audio::pitch(playing, pitch);
    return playing;
}
Sound snd_play_pitch(Sound sound, double pitch) { return snd_play(sound, 1, pitch); }
Sound snd_play_volume(Sound sound, double volume) { return snd_play(sound, volume); }
Sound snd_loop(Sound sound) { return audio::play(sound, effect_priority, true); }

// The sound is dropped if the caller is gone by then. The result is the delayed call, not a sound;
// destroy it to cancel.
Ref<obj_script_delayed> snd_play_delay(Ref<> caller, Sound sound, int frames, double volume, double pitch) {
    return scr_script_delayed(caller, frames, [=] { snd_play_x(sound, volume, pitch); });
}
Ref<obj_script_delayed> snd_stop_delay(Ref<> caller, Sound sound, int frames) {
    return scr_script_delayed(caller, frames, [=] { snd_stop(sound); });
}

void snd_stop(Sound sound) { audio::stop(sound); }
void snd_stop_all() { audio::stop_all(); }
void snd_pause(Sound sound) { audio::pause(sound); }
void snd_resume(Sound sound) { audio::resume(sound); }
// The check for an empty sound lets obj_snd_complex ask about an entry that hasn't been played
// yet.
bool snd_is_playing(Sound sound) { return sound && audio::is_playing(sound); }
void snd_volume(Sound sound, double gain, double frames) { audio::gain(sound, gain, std::max(0.0, frames) * frame_milliseconds); }
void snd_pitch(Sound sound, double pitch) { audio::pitch(sound, pitch); }

// Changes a sound's pitch gradually. A new change replaces an older one of the same sound.
struct obj_lerppitch : Object<obj_lerppitch> {
    Sound sndtarget;
    double from = 1, targetpitch = 1, maxframes = 1, time = 0;
    FIELDS(sndtarget, from, targetpitch, maxframes, time)

    void step() override {
        // From 1 to 2 in 4 frames gives 1.25, 1.5, 1.75 and 2, and then the glide is gone.
        time += 1;
        audio::pitch(sndtarget, lerp(from, targetpitch, std::min(1.0, time / maxframes)));
        if (at_least(time, maxframes)) destroy();
    }
};

// Older glides go first, even for an immediate change, or their next step would overwrite the new
// pitch.
void snd_pitch_time(Sound sound, double pitch, double frames) {
    for (obj_lerppitch& glide : each<obj_lerppitch>())
        if (glide.sndtarget == sound) glide.destroy();
    if (frames <= 0) return audio::pitch(sound, pitch);
    const Ref<obj_lerppitch> glide = make<obj_lerppitch>();
    glide->sndtarget = sound;
    glide->targetpitch = pitch;
    glide->maxframes = frames;
    // Starts from the pitch of this moment, so a change that replaces another one goes on without
    // a jump.
    glide->from = audio::pitch(sound);
}

// --- Music -----------------------------------------------------------------------------------------------------

// Owns an open stream, and closes it when destroyed.
struct obj_astream : Object<obj_astream> {
    Sound mystream;
    std::string songname = "nosong.ogg";
    FIELDS(mystream, songname)

    obj_astream() {
        visible = false;
        persistent = true;
    }
    void clean_up() override {
        // Forgotten before the stream closes, so that apply_music_volume() doesn't address a
        // closed one.
        own_gain.erase(mystream.id);
        audio::close_stream(mystream);
        // A closed stream can't be the current song.
        if (global::currentsong[0] == mystream) global::currentsong = {};
        // Goes over the pairs 0 and 1, then 2 and 3. A match in the stream's slot empties its
        // instance's slot too.
        for (std::size_t song = 0; song < global::batmusic.size(); song += 2)
            if (global::batmusic[song] == mystream) global::batmusic[song] = global::batmusic[song + 1] = {};
    }
};

// Each call makes a holder of its own, even for a file that is open already. The result doesn't
// own the stream: it stays open until its holder is destroyed, by snd_free() for one.
Sound snd_init(const std::string& file) {
    audio::music_folder(global::launcher ? "../mus/" : "mus/");
    const Ref<obj_astream> holder = make<obj_astream>();
    holder->mystream = audio::open_stream(file);
    holder->songname = file;
    return holder->mystream;
}

// Expects the stream from snd_init(), not the playing instance, because holders know only their
// stream.
void snd_free(Sound stream) {
    for (obj_astream& holder : each<obj_astream>())
        if (holder.mystream == stream) holder.destroy();
}

void snd_free_all() { destroy_all<obj_astream>(); }

static Sound start_music(Sound stream, bool loop) {
    const Sound playing = audio::play(stream, music_priority, loop);
    set_music_gain(playing, 1);
    return playing;
}
Sound mus_play(Sound stream) { return start_music(stream, false); }
Sound mus_loop(Sound stream) { return start_music(stream, true); }

// With a volume of 0.5 and a setting of 0.8, the stream gets 0.4 and the instance 0.8, so 0.32 is
// heard. With a volume of 0, the stream is set as if for 1 and only the instance is silent.
Sound mus_loop_ext(Sound stream, double volume, double pitch) {
    set_music_gain(stream, volume > 0 ? volume : 1);  // the music setting applies to the stream, and again to the playing instance: such songs are softer
    audio::pitch(stream, pitch);
    const Sound playing = mus_loop(stream);
    if (volume <= 0) mus_volume(playing, 0);  // not the stream, so that a later mus_volume() of the playing instance is heard
    return playing;
}

Sound mus_initloop(const std::string& file) { return mus_play_ext(file, true); }

// A negative volume means 1, and a negative pitch leaves the pitch alone. The stream's gain
// bypasses set_music_gain(), so the music setting counts once, in the instance. Only the slots of
// the current song are overwritten: a former stream stays open until it is freed.
Sound mus_play_ext(const std::string& file, bool loop, double volume, double pitch) {
    global::currentsong[0] = snd_init(file);
    audio::gain(global::currentsong[0], volume < 0 ? 1 : volume);
    if (pitch >= 0) audio::pitch(global::currentsong[0], pitch);
    return global::currentsong[1] = start_music(global::currentsong[0], loop);
}

void mus_volume(Sound sound, double gain, double frames) { set_music_gain(sound, gain, std::max(0.0, frames)); }
void mus_fade(Sound sound, double frames) { mus_volume(sound, 0, frames); }
// Without the first call, the song would rise from its present gain and not from silence.
void mus_rise(Sound sound, double frames, double gain) {
    mus_volume(sound, 0);
    mus_volume(sound, gain, frames);
}

void apply_effects_volume() { audio::group_gain(audio::Group::effects, global::flag[flag_effects_volume]); }
void apply_master_volume() { audio::master_gain(global::flag[flag_master_volume]); }
void apply_music_volume() {
    for (const auto& [id, gain] : own_gain) audio::gain(Sound{id}, gain * music_setting());
}

// --- Several sounds as one -----------------------------------------------------------------------------------------

void obj_snd_complex::step() {
    mastertime++;
    timer++;
    bool has_sound = false, repeats = false, plays = false;
    // The sum of all delays plus 10 frames: delays of 0, 5 and 20 give 35. Until then, silence
    // doesn't end the object, because a late entry may not have started.
    int last = 10;
    for (Entry& it : entry) {
        if (!it.snd) continue;
        has_sound = true;
        last += it.delay;
        // A repeating entry with delay 3 and rate 10 is due when the timer is 3, 13 and 23; a
        // single one with delay 3 when it is 4.
        const bool due = it.looprate > 0 ? (timer - it.delay) % it.looprate == 0 : timer == 1 + it.delay;
        repeats = repeats || it.looprate > 0;
        if (due) {
            // Stops the entry's previous instance, so that its repeats don't overlap.
            if (it.killsnd && it.play) snd_stop(it.play);
            it.play = snd_play(it.snd, it.volume, it.pitch);
        }
        plays = plays || snd_is_playing(it.play);
    }
    // A repeating entry keeps the object alive until its lifetime is over; a lifetime of 0 or less
    // sets no limit. Without any sound it ends in its first step, so add the entries before that.
    const bool over = (lifetime > 0 && mastertime >= lifetime) || (!repeats && timer > last && !plays) || !has_sound;
    if (over) destroy();
}

// With neither flag set, the sounds play on to their end without the object.
void obj_snd_complex::clean_up() {
    for (const Entry& it : entry)
        if (it.play && (killall || (killind && it.killsnd))) snd_stop(it.play);
}

Ref<obj_snd_complex> snd_play_complex(int lifetime, bool killall, bool killind) {
    const Ref<obj_snd_complex> sounds = make<obj_snd_complex>();
    sounds->lifetime = lifetime;
    sounds->killall = killall;
    sounds->killind = killind;
    return sounds;
}

// Pitch comes before volume here, the other way round than in snd_play(). Entries outside 0 to 9
// are ignored. A used entry is replaced whole, and an instance it still plays is no longer
// followed.
void snd_add_complex(Ref<obj_snd_complex> sounds, int entry, Sound sound, double pitch, double volume, int delay, int looprate, bool kill) {
    if (entry < 0 || entry >= 10) return;
    sounds->entry[static_cast<std::size_t>(entry)] = {sound, pitch, volume, delay, looprate, kill, {}};
}
