/*
 * Turns the words of a command into a Tone. begin_tone reads the source first; set_tone then reads
 * one setting per call, by looking the next word up in a table and letting the handler found there
 * take its arguments. They all read through one Words, whose position only moves forward, so the
 * order of the reads in a handler is the order of the words in a command. A word that can't be
 * read ends in a runtime_error.
 */
#include "sound_words.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <map>
#include <stdexcept>

namespace resc {

namespace {

// Reads `800>200`, or `6x`: six times the note's pitch.
Glide following(Words& words, bool& times_pitch) {
    // The x ends the whole word, so it counts for both ends of a glide: `8>2x` goes from 8 to 2
    // times the pitch. It has to go before glide_of, because decimal refuses letters after a
    // number.
    std::string value = words.word();
    times_pitch = value.ends_with('x');
    if (times_pitch) value.pop_back();
    return glide_of(value);
}

void add_filter(Tone& tone, Filter::Kind kind, Words& words) {
    Filter filter{kind, {}};
    filter.cutoff = following(words, filter.times_pitch);
    // number_or takes the next word only if it begins like a number. In `low 800 high 200` the
    // ring is 0, and `high` is left for the next set_tone.
    filter.ring = words.number_or(0);
    tone.filters.push_back(filter);
}

Vowel vowel_of(const std::string& word) {  // a, a>o, a>o:60
    // Checks the index as well as the letter, so an empty word or `a>` gets the message too.
    const auto known = [&](std::size_t i) {
        if (i >= word.size() || !is_mouthed(word[i])) throw std::runtime_error(fmt::format("'{}' should be one of the sounds a e i o u m, or two: a>o", word));
        return word[i];
    };
    // A single letter is both the beginning and the end, so the vowel stays the same.
    Vowel vowel{known(0), known(0)};
    if (word.size() > 1) vowel.to = known(2);
    // In `a>o:60` the letters are at 0 and 2, and the number begins at 4.
    if (word.size() > 3) vowel.ms = decimal(word.substr(4));
    return vowel;
}

// The commas inside the handlers are operators, which work from left to right, so several numbers
// are read in their written order. Most settings replace an earlier value, while low, high and
// band each add one more filter. `width` also replaces the wave that begin_tone has chosen.
const std::map<std::string, void (*)(Tone&, Words&)> settings = {
    {"volume", [](Tone& t, Words& w) { t.volume = w.number(); }},
    {"pan", [](Tone& t, Words& w) { t.pan = w.number(); }},
    {"attack", [](Tone& t, Words& w) { t.attack = w.number(); }},
    {"fall", [](Tone& t, Words& w) { t.fall = w.number(), t.keep = w.number_or(0); }},
    {"release", [](Tone& t, Words& w) { t.release = std::max(1.0, w.number()); }},
    {"begun", [](Tone& t, Words& w) { t.skipped_ms = w.number(); }},
    {"pitch", [](Tone& t, Words& w) { t.fixed_pitch = glide_of(w.word(), pitch_of); }},
    {"tune", [](Tone& t, Words& w) { t.tune = w.number(); }},
    {"slide", [](Tone& t, Words& w) { t.slide = w.number(), t.slide_ms = w.number(); }},
    {"vibrato", [](Tone& t, Words& w) { t.vibrato = w.number(), t.vibrato_cents = w.number(), t.vibrato_delay = w.number_or(0); }},
    {"waver", [](Tone& t, Words& w) { t.waver = w.number(); }},
    {"width", [](Tone& t, Words& w) { t.width = glide_of(w.word()), t.pulse = true, t.wave = find_wave("saw"); }},
    {"voices", [](Tone& t, Words& w) { t.voices = static_cast<int>(w.number()), t.detune = w.number(); }},
    {"spread", [](Tone& t, Words& w) { t.spread = w.number(); }},
    {"fm", [](Tone& t, Words& w) { t.fm = w.number(), t.fm_depth = glide_of(w.word()); }},
    {"bright", [](Tone& t, Words& w) { t.bright = w.number(); }},
    {"low", [](Tone& t, Words& w) { add_filter(t, Filter::Kind::low, w); }},
    {"high", [](Tone& t, Words& w) { add_filter(t, Filter::Kind::high, w); }},
    {"band", [](Tone& t, Words& w) { add_filter(t, Filter::Kind::band, w); }},
    {"touch", [](Tone& t, Words& w) { t.touch = w.number(); }},
    {"gusts", [](Tone& t, Words& w) { t.gusts = w.number(), t.gust_depth = w.number(); }},
    {"vowel", [](Tone& t, Words& w) { t.vowel = vowel_of(w.word()); }},
    {"throat", [](Tone& t, Words& w) { t.throat = w.number(); }},
    {"drive", [](Tone& t, Words& w) { t.drive = w.number(); }},
    {"hold", [](Tone& t, Words& w) { t.hold = following(w, t.hold_times_pitch); }},
    {"crush", [](Tone& t, Words& w) { t.crush = static_cast<int>(w.number()); }},
    {"tremolo", [](Tone& t, Words& w) { t.tremolo = w.number(), t.tremolo_depth = w.number(); }},
};

}  // namespace

const std::string& Words::word() {
    // All words are used up here, so the last one is the one that lacks something: `slide 3` says
    // that '3' needs another word.
    if (!more()) throw std::runtime_error(fmt::format("'{}' needs another word", words.back()));
    return words[next++];
}

double Words::number() { return decimal(word()); }
double Words::number(double least, double most) { return decimal(word(), least, most); }

double decimal(const std::string& word) {
    double value = 0;
    const char* end = word.data() + word.size();
    const auto [stopped, error] = std::from_chars(word.data(), end, value);
    // from_chars stops at the first character that doesn't fit. Comparing the place with the end
    // refuses `12ms`, which would otherwise count as 12.
    if (error != std::errc() || stopped != end) throw std::runtime_error(fmt::format("'{}' should be a number", word));
    return value;
}

double decimal(const std::string& word, double least, double most) {
    const double value = decimal(word);
    if (value < least || value > most) throw std::runtime_error(fmt::format("'{}' should be between {} and {}", word, least, most));
    return value;
}

double pitch_of(const std::string& word) {
    if (!word.empty() && std::isdigit(static_cast<unsigned char>(word[0]))) return decimal(word);
    // Octaves begin at c, but the letters at a, so a and b have the highest numbers.
    constexpr int half_tones_above_c[] = {9, 11, 0, 2, 4, 5, 7};  // a to g
    if (word.size() < 2 || word[0] < 'a' || word[0] > 'g')
        throw std::runtime_error(fmt::format("'{}' should be a note (a4, f#3, eb5) or a number of Hz", word));
    int note = half_tones_above_c[word[0] - 'a'];
    std::size_t octave = 1;
    // Only the second letter can be a flat, so `bb3` is b flat. The octave's number then begins
    // one place later.
    if (word[1] == '#') note++, octave++;
    else if (word[1] == 'b') note--, octave++;
    note += 12 * static_cast<int>(decimal(word.substr(octave)));
    // a4 is 4 * 12 + 9 = 57 half tones above c0, and is 440 Hz. `eb5` is 4 - 1 + 60 = 63, so 6
    // half tones above it.
    return 440 * half_tones(note - (12 * 4 + 9));
}

Glide glide_of(const std::string& word, double (*value)(const std::string&)) {
    const std::size_t arrow = word.find('>'), colon = word.find(':');
    if (arrow == std::string::npos) return value(word);
    // In `800>200:60` the arrow is at 3 and the colon at 7, so the second value is the 3 letters
    // from 4. Without a colon, npos takes everything to the end. The time is read by decimal even
    // if the ends are notes, as in `a4>e4:60`.
    return {value(word.substr(0, arrow)), value(word.substr(arrow + 1, colon == std::string::npos ? colon : colon - arrow - 1)),
            colon == std::string::npos ? 0 : decimal(word.substr(colon + 1))};
}

bool is_tone(const std::string& word) { return word == "noise" || word == "pluck" || word == "recorded" || find_wave(word); }

Tone begin_tone(Words& words) {
    const std::string& name = words.word();
    Tone tone;
    // The last condition of this chain also stores the wave; for the three other sources that line
    // isn't reached.
    if (name == "noise") tone.source = Tone::Source::noise;
    else if (name == "pluck") tone.source = Tone::Source::pluck;
    else if (name == "recorded") tone.source = Tone::Source::recording, tone.recording = &find_recording(words.word());
    else if (!(tone.wave = find_wave(name)))
        throw std::runtime_error(fmt::format("there is no wave called '{}', only {}, noise, pluck and recorded", name, wave_names()));
    return tone;
}

bool set_tone(Tone& tone, Words& words) {
    // There must be a word left: peek doesn't check it, unlike word().
    const auto setting = settings.find(words.peek());
    // The unknown word isn't used up, so the caller can still read it as something else.
    if (setting == settings.end()) return false;
    words.word();
    setting->second(tone, words);
    return true;
}

}  // namespace resc
