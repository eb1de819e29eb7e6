// Sound: effects, music streams and the instances that play them.
//
// One type represents all three, because gain, pitch and stop apply to a sound as well as to one playing instance. An instance's volume is the
// product of its own gain and those of its sound, its group and the master.
//
// All calls of a frame take effect together at its end, on the same sample. So the stems of a song stay in sync if they are
// started, moved or paused in the same frame.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/types.hpp"

struct Sound {
    std::uint64_t id = 0;  // a name's hash, or the mixer's number of a stream or playing instance

    constexpr Sound() = default;
    constexpr explicit Sound(std::uint64_t id) : id(id) {}
    constexpr explicit Sound(std::string_view name) : id(2166136261u) {
        for (const char letter : name) id = ((id ^ static_cast<unsigned char>(letter)) * 16777619u) & 0xffffffffu;
        if (!std::is_constant_evaluated()) remember_name(static_cast<std::uint32_t>(id), name);
    }
    constexpr explicit operator bool() const { return id != 0; }
    friend constexpr bool operator==(Sound, Sound) = default;
};

namespace audio {

// Returns the playing instance. Never fails: a missing sound is silent and logged once. If too many sounds play at once, the oldest one with the lowest
// priority stops. If all have a higher priority than the new one, the new one is silent.
Sound play(Sound, int priority = 50, bool loop = false);
Sound open_stream(const std::string& file);  // opens a music file for play(); a missing one is silent
void close_stream(Sound);                    // also stops its playing instances

void stop(Sound);  // for a sound: all its instances
void stop_all();
void pause(Sound);
void resume(Sound);
bool is_playing(Sound);  // also true while it is paused
bool is_paused(Sound);

void gain(Sound, double gain, double milliseconds = 0);  // fades over that time
double gain(Sound);
void pitch(Sound, double pitch);
double pitch(Sound);
double position(Sound);  // seconds into the file, as heard now
void seek(Sound, double seconds);
double length(Sound);  // seconds

enum class Group { standard, effects };  // standard: streams, such as music; effects: sounds
void group_gain(Group, double);
void master_gain(double);

std::string name(Sound);

// Only for the engine.
enum class Device { none, speakers, memory };  // none: positions advance by the frames that pass; memory: the mix can be read
bool open(Device, const std::string& assets);  // assets: the built folder with sounds/ and mus/
void close();
std::string assets();
void music_folder(const std::string&);  // folder of open_stream()'s files, relative to the assets; "mus/" by default
void frame(double seconds);             // advances positions and fades, removes ended instances, refills buffers
void end_frame();                       // applies the frame's calls
// Device::memory: the stereo mix (left, right, left, ...) of the last frame.
const float* last_mix(std::size_t& samples);

}  // namespace audio
