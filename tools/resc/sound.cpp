// *.sfx: sounds as layers of tones. docs/music.md shows how they are written.
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>

#include "audio.hpp"
#include "canvas.hpp"
#include "sound_space.hpp"
#include "sound_words.hpp"

namespace resc {

namespace {

constexpr double usual_loudness = -16, highest_peak = -1;  // dB; a sound's `level` is relative to the first
constexpr float silence = 0.0003f;                         // softer samples at the end are cut off

using Chord = std::vector<Glide>;

// Chords one after the other, all of the same length: c5,e5+g5,c6>c5
std::vector<Chord> read_melody(const std::string& word) {
    std::vector<Chord> melody;
    for (const std::string& chord : split(word, ',')) {
        melody.emplace_back();
        for (const std::string& pitch : split(chord, '+')) melody.back().push_back(glide_of(pitch, pitch_of));
    }
    return melody;
}

// What one line adds to a sound. Noise is written without pitches and keeps the default melody,
// whose single chord makes add play it once per repetition.
struct Layer {
    Tone tone;
    std::vector<Chord> melody = {{Glide(440)}};
    double ms = 0, at = 0;
    int times = 1;                         // how often it is played
    // `times 3 100 0.5` plays at 0, 100 and 200 ms with the volumes 1, 0.5 and 0.25.
    double every = 0, softer = 1;          // ms from one time to the next, and the volume's factor
    double loose_ms = 0, loose_cents = 0;  // random differences in time and pitch
};

// After the tone come the melody, unless it is noise, and the length of each chord in ms. The
// settings behind them may stand in any order.
Layer read_layer(Words& words) {
    Layer layer;
    layer.tone = begin_tone(words);
    if (layer.tone.source != Tone::Source::noise) layer.melody = read_melody(words.word());
    layer.ms = words.number();
    while (words.more()) {
        // set_tone gets the first try at each word, and only what it refuses is looked up below. A
        // new setting here must not share its name with one of the tone's.
        if (set_tone(layer.tone, words)) continue;
        const std::string& word = words.word();
        if (word == "at") layer.at = words.number();
        else if (word == "times") layer.times = static_cast<int>(words.number()), layer.every = words.number(), layer.softer = words.number_or(1);
        else if (word == "loose") layer.loose_ms = words.number(), layer.loose_cents = words.number_or(0);
        else throw std::runtime_error(fmt::format("there is no setting called '{}'", word));
    }
    return layer;
}

// Each pitch of each chord is rendered by itself and mixed in at its own time. The order in which
// the dice are thrown is part of the result: one throw more or less changes the random values of
// the notes after it.
void add(const Layer& layer, Dice& dice, Stereo& sound) {
    for (int time = 0; time < layer.times; time++)
        for (std::size_t i = 0; i < layer.melody.size(); i++)
            for (Glide pitch : layer.melody[i]) {
                // 1200 cents are an octave, a factor of 2. Both ends of the glide get the same
                // factor, so its interval stays as written.
                const double detune = std::exp2(dice.noise() * layer.loose_cents / 1200);
                pitch.from *= detune;
                pitch.to *= detune;
                Stereo played;
                play(layer.tone, {pitch, layer.ms / 1000, std::pow(layer.softer, time)}, dice.bits(), played);
                // With `at` 10, `every` 100 and a length of 50 ms, the second chord of the third
                // time starts at 10 + 200 + 50 = 260 ms. Noise from -1 to 1 becomes a delay from 0
                // to loose_ms, so a note comes late but never early.
                const double ms = layer.at + layer.every * time + layer.ms * static_cast<double>(i) + (dice.noise() + 1) * layer.loose_ms / 2;
                const auto start = static_cast<std::size_t>(ms / 1000 * sample_rate);
                // What was rendered decides the new length, not layer.ms, so a note that rings on
                // isn't cut.
                if (sound.size() < start + played.size()) sound.resize(start + played.size());
                mix(played, start, 1, sound);
            }
}

void add(const Stereo& more, double amount, Stereo& sound) {
    if (sound.size() < more.size()) sound.resize(more.size());
    mix(more, 0, static_cast<float>(amount), sound);
}

// Reads the sound in steps of `speed` samples and blends the two neighbours: at speed 1.5, sample
// 3 lies at 4.5, halfway between samples 4 and 5. The length is divided by the speed.
Stereo at_speed(const Stereo& sound, double speed) {  // like a tape: faster is higher
    Stereo result;
    result.resize(static_cast<std::size_t>(static_cast<double>(sound.size()) / speed));
    for (std::size_t i = 0; i < result.size(); i++) {
        const double place = static_cast<double>(i) * speed;
        // Both neighbours stop at the last sample, so the end is held instead of read past.
        const std::size_t before = std::min(sound.size() - 1, static_cast<std::size_t>(place)), after = std::min(sound.size() - 1, before + 1);
        const auto between = static_cast<float>(place - static_cast<double>(before));
        result.left[i] = std::lerp(sound.left[before], sound.left[after], between);
        result.right[i] = std::lerp(sound.right[before], sound.right[after], between);
    }
    return result;
}

void cut_silence(Stereo& sound) {
    std::size_t end = sound.size();
    while (end > 0 && std::abs(sound.left[end - 1]) + std::abs(sound.right[end - 1]) < silence) end--;
    sound.resize(std::max<std::size_t>(1, end));
}

struct Sfx {
    Stereo sound;
    double level = 0;  // dB relative to the usual loudness
    double loop = 0;   // ms; 0: no loop
};

// The order matters: folding and mixing down to mono both change the loudness, so they come before
// it is measured, and limit comes after amplify because that can raise peaks above the highest.
std::vector<float> finish(Sfx sfx) {
    Stereo& sound = sfx.sound;
    if (sfx.loop > 0) fold(sound, static_cast<std::size_t>(sfx.loop / 1000 * sample_rate));
    for (std::size_t i = 0; i < sound.size(); i++) sound.left[i] = sound.right[i] = (sound.left[i] + sound.right[i]) / 2;
    if (std::ranges::any_of(sound.left, [](float sample) { return sample != 0; })) amplify(sound, usual_loudness + sfx.level - loudness_of_sound(sound));
    limit(sound, highest_peak);
    // A loop keeps its exact length, since silence at its end belongs to its rhythm.
    if (sfx.loop == 0) cut_silence(sound);
    return sound.left;
}

// The sounds of one file; a sound may start as a copy of one further up.
class Reader {
public:
    void read(const std::vector<std::string>& line) {
        Words words(line);
        if (line[0] == "sound") return begin(words);
        if (current == nullptr) throw std::runtime_error("this line must follow: sound NAME");
        // The words are passed on with the first one unread, because the tone begins with it. The
        // effects below skip it.
        if (is_tone(line[0])) return add(read_layer(words), dice, current->sound);
        words.word();
        if (line[0] == "room") {
            // Taken one by one into variables, because C++ doesn't fix the order in which the
            // arguments of a call are evaluated.
            const double amount = words.number(), seconds = words.number();
            // The effect is computed from what the sound holds so far, so layers further down in
            // the file stay dry.
            add(room(current->sound, seconds, words.number_or(0.5)), amount, current->sound);
        } else if (line[0] == "echo") {
            const double amount = words.number(), ms = words.number();
            // The amount is 1 here because `amount` has already scaled the echoes themselves.
            add(echoes(current->sound, ms / 1000, amount), 1, current->sound);
        } else if (line[0] == "level") current->level = words.number();
        else if (line[0] == "loop") current->loop = words.number();
        else throw std::runtime_error(fmt::format("there is no wave and no effect called '{}'", line[0]));
        if (words.more()) throw std::runtime_error(fmt::format("'{}' is a word too many", words.word()));
    }
    // Inserting into a map doesn't move its elements, so `current` stays valid while sounds are
    // added.
    std::map<std::string, Sfx> sounds;

private:
    void begin(Words& words) {
        words.word();
        const std::string& name = words.word();
        const auto [there, added] = sounds.try_emplace(name);
        if (!added) throw std::runtime_error(fmt::format("{} is defined further up already", name));
        current = &there->second;
        // The seed comes from the name alone, so a sound keeps its random values when others are
        // added or moved, but gets new ones when it is renamed. For "ab" it is 97 * 31 + 98 =
        // 3105; longer names wrap around in 32 bits.
        dice =
            Dice(std::accumulate(name.begin(), name.end(), 0u, [](std::uint32_t sum, char letter) { return sum * 31 + static_cast<unsigned char>(letter); }));
        if (!words.more()) return;
        if (words.word() != "like") throw std::runtime_error("a name may be followed by: like OTHER [SPEED]");
        const auto like = sounds.find(words.word());
        if (like == sounds.end()) throw std::runtime_error("the sound after `like` must be defined further up");
        *current = like->second;
        // The copy is taken before finish, so it is the raw mix with its effects. The speed
        // changes only the samples; `level` and `loop` are taken over as they are and can be set
        // anew below.
        current->sound = at_speed(current->sound, words.number_or(1));
    }
    Sfx* current = nullptr;
    Dice dice{1};
};

}  // namespace

// Sounds are finished only after the whole file has been read. Until then a later `like` may still
// need the raw samples, and a faulty line throws before a sound is written.
void render_sounds(const path& source, const path& folder) {
    Reader reader;
    each_line(source, [&](const std::string& text) {
        if (const auto order = words(text); !order.empty()) reader.read(order);
    });
    for (auto& [name, sfx] : reader.sounds) write_wav(folder / (name + ".wav"), finish(std::move(sfx)));
}

}  // namespace resc
