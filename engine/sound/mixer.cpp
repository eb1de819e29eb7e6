// Keeps every sound's volume, pitch and position. Positions advance with the game's frames, so that the game behaves the same with and without
// speakers. If there are speakers, positions are also corrected by theirs.
#include <algorithm>
#include <cmath>
#include <filesystem>
#include <unordered_map>
#include <utility>

#include "../log.hpp"
#include "../sound.hpp"
#include "../types.hpp"
#include "heard.hpp"
#include "pace.hpp"
#include "speakers.hpp"

namespace audio {

namespace {

constexpr std::size_t most_at_once = 100;
// Hashes of names are below these numbers. No number is given twice.
constexpr std::uint64_t first_stream = 1ull << 32, first_playing = 1ull << 48;

// The speakers report their position in steps of about 10 ms, and their clock drifts from the game's. So the game's position moves towards theirs by
// a fifth of the difference in every frame, and jumps to it when they are far apart, as after a hitch.
constexpr double pull = 0.2, far_apart = 0.1;

struct Level {
    double gain = 1, pitch = 1;
    double goal = 1, remaining = 0;  // a fade: its target, and the seconds left

    void pass(double seconds) {
        if (remaining <= 0) return;
        gain += (goal - gain) * std::min(1.0, seconds / remaining);
        remaining -= seconds;
    }
};

struct Recording {
    std::string name, file;
    Group group = Group::effects;
    Level level{};
    double length = -1;  // seconds; below 0 until it is read
};

struct Playing {
    Sound id, recording;
    int priority = 0;
    bool loop = false;
    bool paused = false;
    double position = 0;
    Level level{};
    std::unique_ptr<Voice> voice{};
    bool moved = false;  // after seek(), until the voice has followed
};

std::unordered_map<std::uint64_t, Recording> recordings;
std::vector<Playing> playing;                // the oldest first
std::vector<std::unique_ptr<Voice>> fading;  // stopped or at their end, but not silent yet
std::uint64_t next_stream = first_stream, next_playing = first_playing;
std::filesystem::path assets_folder, songs_folder;
bool has_speakers = false;
double master = 1, standard = 1, effects = 1;
std::vector<float> mixed_samples;

Recording* recording_of(Sound sound) {
    const auto found = recordings.find(sound.id);
    return found == recordings.end() ? nullptr : &found->second;
}

double length_of(Recording& recording) {
    if (recording.length >= 0) return recording.length;
    const std::unique_ptr<Tape> tape = open_tape(recording.file);
    if (!tape) note_once("{} can't be played", recording.file);
    return recording.length = tape ? tape->seconds() : 0;
}

template <class Action>
void each(Sound sound, Action action) {
    for (Playing& it : playing)
        if (it.id == sound || it.recording == sound) action(it);
}

const Playing* first(Sound sound) {
    const Playing* found = nullptr;
    each(sound, [&](const Playing& it) {
        if (!found) found = &it;
    });
    return found;
}

Level* level_of(Sound sound) {
    for (Playing& it : playing)
        if (it.id == sound) return &it.level;
    Recording* recording = recording_of(sound);
    return recording ? &recording->level : nullptr;
}

// Fades the voice out for a moment, because a sudden stop clicks.
void let_go(std::unique_ptr<Voice> voice) {
    if (!voice) return;
    voice->set(0, 1);
    fading.push_back(std::move(voice));
}

// Stops the oldest of the least important sounds if there are too many. False if all are more important than the new one.
bool make_room(int priority) {
    if (playing.size() < most_at_once) return true;
    const auto least = std::min_element(playing.begin(), playing.end(), [](const Playing& a, const Playing& b) { return a.priority < b.priority; });
    if (least->priority > priority) return false;
    let_go(std::move(least->voice));
    playing.erase(least);
    return true;
}

// Equal sounds that begin in the same frame would add up to a louder one, so only the loudest of them is heard.
void hush_doubles() {
    for (std::size_t i = 0; i < playing.size(); i++) {
        Playing& it = playing[i];
        if (it.position > 0 || it.loop || recording_of(it.recording)->group != Group::effects) continue;
        for (std::size_t before = 0; before < i; before++) {
            Playing& other = playing[before];
            if (other.recording != it.recording || other.position > 0 || other.loop || std::abs(other.level.pitch - it.level.pitch) > 0.01) continue;
            (other.level.gain < it.level.gain ? other : it).level.gain = 0;
        }
    }
}

// The sound's position, corrected by what the speakers report.
double follow(const Playing& it, double length) {
    double apart = it.voice->position() - it.position;
    if (it.loop) apart = std::remainder(apart, length);
    return it.position + (std::abs(apart) > far_apart ? apart : apart * pull);
}

// Advances a sound by that time. Returns whether it has ended.
bool pass(Playing& it, double seconds) {
    Recording& recording = *recording_of(it.recording);
    it.level.pass(seconds);
    if (it.paused) return false;
    const double length = length_of(recording);
    it.position += seconds * it.level.pitch * recording.level.pitch;
    if (it.voice && !it.moved) {
        it.voice->refill();
        it.position = follow(it, length);
    }
    if (!it.loop) return at_least(it.position, length);
    it.position = length > 0 ? it.position - length * std::floor(it.position / length) : 0;
    return false;
}

}  // namespace

// --- Playing ---------------------------------------------------------------------------------------------------

Sound play(Sound sound, int priority, bool loop) {
    const Sound id{next_playing++};
    if (!recording_of(sound)) note_once("there is no sound {}", name_of(static_cast<std::uint32_t>(sound.id)));
    else if (make_room(priority)) playing.push_back({.id = id, .recording = sound, .priority = priority, .loop = loop});
    return id;
}

Sound open_stream(const std::string& file) {
    const Sound stream{next_stream++};
    recordings[stream.id] = {.name = file, .file = songs_folder / file, .group = Group::standard};
    return stream;
}

void close_stream(Sound stream) {
    stop(stream);
    if (stream.id >= first_stream) recordings.erase(stream.id);
}

void stop(Sound sound) {
    each(sound, [](Playing& it) { let_go(std::move(it.voice)); });
    std::erase_if(playing, [=](const Playing& it) { return it.id == sound || it.recording == sound; });
}
void stop_all() {
    for (Playing& it : playing) let_go(std::move(it.voice));
    playing.clear();
}

void pause(Sound sound) {
    each(sound, [](Playing& it) { it.paused = true; });
}
void resume(Sound sound) {
    each(sound, [](Playing& it) { it.paused = false; });
}
bool is_playing(Sound sound) { return first(sound) != nullptr; }
bool is_paused(Sound sound) {
    const Playing* it = first(sound);
    return it && it->paused;
}

// --- Volume, pitch and position ------------------------------------------------------------------------------------

void gain(Sound sound, double gain, double milliseconds) {
    Level* level = level_of(sound);
    if (!level) return;
    level->goal = std::max(0.0, gain);
    level->remaining = milliseconds / 1000;
    if (milliseconds <= 0) level->gain = level->goal;
}
double gain(Sound sound) {
    const Level* level = level_of(sound);
    return level ? level->gain : 0;
}
void pitch(Sound sound, double pitch) {
    if (Level* level = level_of(sound)) level->pitch = std::max(0.0, pitch);
}
double pitch(Sound sound) {
    const Level* level = level_of(sound);
    return level ? level->pitch : 1;
}

double position(Sound sound) {
    const Playing* it = first(sound);
    return it ? it->position : 0;
}
void seek(Sound sound, double seconds) {
    each(sound, [=](Playing& it) {
        it.position = std::clamp(seconds, 0.0, length(it.recording));
        it.moved = true;
    });
}
double length(Sound sound) {
    const Playing* it = first(sound);
    Recording* recording = recording_of(it ? it->recording : sound);
    return recording ? length_of(*recording) : 0;
}

void group_gain(Group group, double gain) { (group == Group::effects ? effects : standard) = gain; }
void master_gain(double gain) { master = gain; }

std::string name(Sound sound) {
    const Playing* it = first(sound);
    const Recording* recording = recording_of(it ? it->recording : sound);
    return recording ? recording->name : "";
}

bool is_known(std::string_view name) { return recording_of(Sound(name)) || std::filesystem::exists(songs_folder / name); }

int times_heard(std::string_view name) { return static_cast<int>(std::ranges::count(all_heard(), name, &Heard::name)); }

std::vector<Heard> all_heard() {
    std::vector<Heard> all;
    for (const Playing& it : playing)
        if (const Recording* recording = recording_of(it.recording); recording && !it.paused && it.level.gain * recording->level.gain > 0)
            all.push_back({recording->name, it.level.pitch});
    return all;
}

// --- Only for the engine -------------------------------------------------------------------------------------------

bool open(Device device, const std::string& assets) {
    close();
    assets_folder = std::filesystem::absolute(assets);
    music_folder("mus/");
    std::error_code missing;
    for (const auto& file : std::filesystem::directory_iterator(assets_folder / "sounds", missing)) {
        const std::string name = file.path().stem();
        recordings[Sound(std::string_view(name)).id] = {.name = name, .file = file.path()};
    }
    has_speakers = device != Device::none && open_speakers(device == Device::memory);
    if (device != Device::none && !has_speakers) note_once("There are no speakers: the game is silent");
    return has_speakers || device == Device::none;
}

void close() {
    playing.clear();
    fading.clear();
    recordings.clear();
    if (has_speakers) close_speakers();
    has_speakers = false;
    master = standard = effects = 1;
}

std::string assets() { return assets_folder; }
void music_folder(const std::string& folder) { songs_folder = assets_folder / folder; }

static double last_frame = 0;  // seconds
double frame_duration() { return last_frame; }

void frame(double seconds) {
    last_frame = seconds;
    end_frame();
    if (has_speakers) mixed_samples = mix(seconds);
    for (auto& [id, recording] : recordings) recording.level.pass(seconds);
    std::erase_if(fading, [](const std::unique_ptr<Voice>& voice) { return voice->over(); });
    std::erase_if(playing, [=](Playing& it) {
        if (!pass(it, seconds)) return false;
        if (it.voice) fading.push_back(std::move(it.voice));  // its last few samples may still be playing
        return true;
    });
}

void end_frame() {
    hush_doubles();
    if (!has_speakers) return;
    std::vector<Voice*> start, halt;
    for (Playing& it : playing) {
        Recording& recording = *recording_of(it.recording);
        const double gain = master * (recording.group == Group::effects ? effects : standard) * recording.level.gain * it.level.gain;
        const double pitch = recording.level.pitch * it.level.pitch;
        const bool runs = !it.paused && pitch > 0;
        if (runs && (!it.voice || it.moved) && length_of(recording) > 0)
            if (auto tape = open_tape(recording.file)) {
                let_go(std::exchange(it.voice, std::make_unique<Voice>(std::move(tape), it.position, it.loop)));
                it.moved = false;
            }
        if (!it.voice) continue;
        it.voice->set(gain, pitch);
        if (runs != it.voice->runs()) (runs ? start : halt).push_back(it.voice.get());
    }
    Voice::run(start);
    Voice::halt(halt);
}

const float* last_mix(std::size_t& samples) {
    samples = mixed_samples.size();
    return mixed_samples.data();
}

}  // namespace audio
