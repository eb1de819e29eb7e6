// Sound: effects, music streams and the instances that play them.
//
// One type stands for all three, because everything that can be said to a sound can be said to one of its playing
// instances: gain, pitch, stop. A playing instance is heard at its sound's gain x its own x its group's x the master's.
//
// What a frame says to its sounds is heard when the frame is over, all of it from the same sample on: the stems of a song
// stay together when they are started, moved or paused in the same frame.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/types.hpp"

struct Sound {
    std::uint64_t id = 0;  // a name's hash, or a number of the mixer's for streams and playing instances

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

// The playing instance. It never fails: a missing sound is silence and one log line; with too many at once, the least
// important gives way, of those the oldest.
Sound play(Sound, int priority = 50, bool loop = false);
Sound open_stream(const std::string& file);  // a music file; the stream plays nothing by itself. Missing: a silent one
void close_stream(Sound);                    // with everything that plays it

void stop(Sound);  // a sound: all its instances
void stop_all();
void pause(Sound);
void resume(Sound);
bool is_playing(Sound);  // a paused one counts, an ended one doesn't
bool is_paused(Sound);

void gain(Sound, double gain, double milliseconds = 0);  // glides there
double gain(Sound);
void pitch(Sound, double pitch);
double pitch(Sound);
double position(Sound);  // seconds into the file: what is heard now
void seek(Sound, double seconds);
double length(Sound);  // seconds

enum class Group { standard, effects };  // streams and music are standard, sounds are effects
void group_gain(Group, double);
void master_gain(double);

std::string name(Sound);

// What the engine itself calls.
enum class Device { none, speakers, memory };  // none: positions advance by the frames that pass; memory: the mix can be read
bool open(Device, const std::string& assets);  // assets: the built folder with sounds/ and mus/
void close();
std::string assets();
void music_folder(const std::string&);  // where open_stream finds its files, seen from the assets: "mus/" until it is set
void frame(double seconds);             // time passes: glides, ended instances, refilled streams
void end_frame();                       // from here on it is heard what the game has said
// Device::memory: the stereo mix (left, right, left, ...) of the last frame.
const float* last_mix(std::size_t& samples);

}  // namespace audio
