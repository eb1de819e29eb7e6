/*
 * Plays single notes of a sound font through FluidSynth and hands them out sample by sample.
 * find_recording turns a name into bank and number; a Musician selects these on the synthesizer of
 * its thread, strikes the nearest key, bends it to the exact pitch and renders blocks that next()
 * reads. All Musicians of a thread share one synthesizer and one channel, so one must be finished
 * with before the next is made, and it must be used on the thread that made it.
 */
#include "sound_recording.hpp"

#include <fluidsynth.h>
#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <cmath>
#include <fstream>
#include <map>
#include <memory>
#include <mutex>
#include <stdexcept>

#include "audio.hpp"

namespace resc {

namespace {

constexpr char font_file[] = "/usr/share/sounds/sf3/MuseScore_General_Lite.sf3";
constexpr int channel = 0, widest_bend = 24;  // half tones
constexpr double usual_force = 96;            // of 127, with which a note of loudness 1 is struck

class Synth {
public:
    Synth() {
        const std::scoped_lock one_by_one(creation);  // FluidSynth's own tables are made with the first one
        settings.reset(new_fluid_settings());
        fluid_settings_setnum(settings.get(), "synth.sample-rate", sample_rate);
        fluid_settings_setnum(settings.get(), "synth.gain", 1);
        // Without FluidSynth's reverb and chorus the notes come out dry.
        fluid_settings_setint(settings.get(), "synth.reverb.active", 0);
        fluid_settings_setint(settings.get(), "synth.chorus.active", 0);
        fluid_settings_setint(settings.get(), "synth.dynamic-sample-loading", 1);  // only what is played
        synth.reset(new_fluid_synth(settings.get()));
        font = fluid_synth_sfload(synth.get(), font_file, 0);
        if (font == FLUID_FAILED) throw std::runtime_error(fmt::format("{} can't be read; tools/build installs it", font_file));
        // bend divides by the same constant; if the two differed, every bent note would be out of
        // tune.
        fluid_synth_pitch_wheel_sens(synth.get(), channel, widest_bend);
    }
    fluid_synth_t* get() const { return synth.get(); }
    fluid_sfont_t* instruments() const { return fluid_synth_get_sfont_by_id(synth.get(), font); }
    void choose(const Recording& recording) {
        fluid_synth_pin_preset(synth.get(), font, recording.bank, recording.number);  // without this it would be read again for each note
        fluid_synth_program_select(synth.get(), channel, font, recording.bank, recording.number);
    }

private:
    static inline std::mutex creation;
    // Declared before `synth` and so destroyed after it: a synthesizer needs its settings as long
    // as it lives.
    std::unique_ptr<fluid_settings_t, decltype(&delete_fluid_settings)> settings{nullptr, delete_fluid_settings};
    std::unique_ptr<fluid_synth_t, decltype(&delete_fluid_synth)> synth{nullptr, delete_fluid_synth};
    int font = FLUID_FAILED;
};

// Made when a thread first needs it, which loads the font once per thread, and deleted when the
// thread ends.
Synth& synth() {
    thread_local Synth own;
    return own;
}

std::map<std::string, Recording> read_names() {
    std::map<std::string, Recording> names;
    fluid_sfont_t* const font = synth().instruments();
    fluid_sfont_iteration_start(font);
    while (fluid_preset_t* const preset = fluid_sfont_iteration_next(font)) {
        std::string name = fluid_preset_get_name(preset);
        std::ranges::transform(name, name.begin(), [](unsigned char letter) { return letter == ' ' ? '-' : static_cast<char>(std::tolower(letter)); });
        // If two presets end up with the same name, the first one in the font's order is kept.
        names.try_emplace(name, Recording{fluid_preset_get_banknum(preset), fluid_preset_get_num(preset)});
    }
    return names;
}

// The MIDI key with its fraction: 440 Hz gives 69, 880 Hz gives 81, 450 Hz about 69.39.
double key_at(double hz) { return 69 + 12 * std::log2(hz / 440); }

}  // namespace

const Recording& find_recording(const std::string& name) {
    // Read once, by the first thread that asks, and never changed after that, so the returned
    // reference stays valid and threads can share it.
    static const std::map<std::string, Recording> names = read_names();
    const auto found = names.find(name);
    if (found == names.end()) {
        std::string all;
        for (const auto& [other, recording] : names) all += (all.empty() ? "" : ", ") + other;
        throw std::runtime_error(fmt::format("there is no recording called '{}', only {}", name, all));
    }
    return found->second;
}

std::string sound_font_version() {
    std::string head(4096, '\0');  // it contains the sound font's size, name, version and date
    std::ifstream(font_file, std::ios::binary).read(head.data(), static_cast<std::streamsize>(head.size()));
    return head;
}

Musician::Musician(const Recording& recording, double hz, double loudness, double ms_ago) : key(static_cast<int>(std::lround(key_at(hz)))) {
    fluid_synth_all_sounds_off(synth().get(), channel);
    do play_on();  // until the note before has ended
    while (fluid_synth_get_active_voice_count(synth().get()) > 0);
    synth().choose(recording);
    // Before the note is struck, so that it doesn't start at the key's own pitch and then jump.
    bend(hz);
    // The force is at least 1, because MIDI takes a note struck with 0 as its end.
    fluid_synth_noteon(synth().get(), channel, std::clamp(key, 0, 127), std::clamp(static_cast<int>(usual_force * std::sqrt(loudness)), 1, 127));
    play_on();  // a millisecond in which the loudness of the note before still fades
    for (double played = 0; played < ms_ago / 1000 * sample_rate; played += step) play_on();
    // Drops the block rendered last, so next() starts with a fresh one and a bend made before it
    // is already heard.
    place = step;
}

// The bend is measured from the struck key: 450 Hz is 0.389 half tones above key 69, which gives
// 8192 * (1 + 0.389 / 24), about 8325. 8192 means no bend, and the full bend up would be 16384,
// one more than MIDI allows. It is heard from the next block on.
void Musician::bend(double hz) {
    const double offset = std::clamp((key_at(hz) - key) / widest_bend, -1.0, 1.0);
    fluid_synth_pitch_bend(synth().get(), channel, std::min(16383, static_cast<int>(std::lround(8192 * (1 + offset)))));
}

void Musician::play_on() {
    fluid_synth_write_float(synth().get(), step, left.data(), 0, 1, right.data(), 0, 1);
    place = 0;
}

}  // namespace resc
