// Sounds and music. A sound's name refers to all its playing instances, the result of a play function to that one only.
#pragma once

#include <array>
#include <string>

#include "core/timed.hpp"

namespace global {
extern std::array<Sound, 2> currentsong;  // its stream, and the playing instance
extern std::array<Sound, 4> batmusic;     // stream and playing instance of a battle's song, then of a second song beside it
}  // namespace global

// --- Sound effects -----------------------------------------------------------------------------------------------

Sound snd_play(Sound, double volume = 1, double pitch = 1);
Sound snd_play_x(Sound, double volume, double pitch);
Sound snd_play_pitch(Sound, double pitch);
Sound snd_play_volume(Sound, double volume);
Sound snd_loop(Sound);
Ref<obj_script_delayed> snd_play_delay(Ref<> caller, Sound, int frames, double volume = 1, double pitch = 1);
Ref<obj_script_delayed> snd_stop_delay(Ref<> caller, Sound, int frames);

// --- Any sound ---------------------------------------------------------------------------------------------------

void snd_stop(Sound);
void snd_stop_all();
void snd_pause(Sound);
void snd_resume(Sound);
bool snd_is_playing(Sound);
void snd_volume(Sound, double gain, double frames = 0);  // fades over that time
void snd_pitch(Sound, double pitch);
void snd_pitch_time(Sound, double pitch, double frames);

// --- Music: the player's music setting is part of every gain ---------------------------------------------------------

Sound snd_init(const std::string& file);  // opens a song without playing it
void snd_free(Sound stream);
void snd_free_all();

Sound mus_play(Sound stream);
Sound mus_loop(Sound stream);
Sound mus_loop_ext(Sound stream, double volume, double pitch);
Sound mus_initloop(const std::string& file);  // as the current song
Sound mus_play_ext(const std::string& file, bool loop = false, double volume = 1, double pitch = -1);
void mus_volume(Sound, double gain, double frames = 0);
void mus_fade(Sound, double frames);                   // to silence; the song keeps playing
void mus_rise(Sound, double frames, double gain = 1);  // from silence

// Apply the volumes of the settings to everything that is playing.
void apply_effects_volume();
void apply_music_volume();
void apply_master_volume();

// --- Several sounds as one -----------------------------------------------------------------------------------------

struct obj_snd_complex;  // core/complex_sound.hpp
Ref<obj_snd_complex> snd_play_complex(int lifetime = -1, bool killall = false, bool killind = false);
void snd_add_complex(Ref<obj_snd_complex>, int entry, Sound, double pitch = 1, double volume = 1, int delay = 0, int looprate = -1, bool kill = false);
