// A tone: one layer of a sound, or of an instrument of a song.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "sound_recording.hpp"
#include "sound_wave.hpp"

namespace resc {

struct Stereo {
    std::vector<float> left, right;
    std::size_t size() const { return left.size(); }
    void resize(std::size_t samples) {
        left.resize(samples);
        right.resize(samples);
    }
};

// A value that may move while the tone sounds: `800`, `800>200` during the whole of it, `800>200:150` within 150 ms.
struct Glide {
    double from = 0, to = 0, ms = 0;
    Glide() = default;
    Glide(double value) : from(value), to(value) {}
    Glide(double from, double to, double ms) : from(from), to(to), ms(ms) {}
    double at(double seconds, double whole) const;
};

struct Filter {
    enum class Kind { low, high, band } kind;  // what it lets through
    Glide cutoff;
    bool times_pitch = false;  // `6x`: the cutoff follows the note
    double ring = 0;           // 0 to 1: how much it emphasises its cutoff
};

struct Vowel {
    char from = 0, to = 0;
    double ms = 0;
};

struct Tone {
    enum class Source { wave, noise, pluck, recording } source = Source::wave;
    const Wave* wave = nullptr;
    const Recording* recording = nullptr;
    double skipped_ms = 0;  // ms of a recording that are left out: a breath, a bow's first touch
    double volume = 1, pan = 0;

    double attack = 2, fall = 0, keep = 1;  // ms to full volume; ms of the fall after it to the level `keep`, 0: none
    double release = 0;                     // ms after the note is let go; 0: short, or ringing on if it falls to nothing

    Glide fixed_pitch;               // of drums; 0: the note's
    double tune = 0;                 // half tones
    double slide = 0, slide_ms = 0;  // half tones from its pitch at the beginning; ms until it has reached it
    double vibrato = 0, vibrato_cents = 0, vibrato_delay = 0;
    double waver = 0;  // cents by which the pitch wavers, like that of a worn tape

    Glide width = 0.5;  // of a pulse
    bool pulse = false;
    int voices = 1;                 // number of copies, out of tune with each other
    double detune = 0, spread = 0;  // cents between the middle copy and the outer ones; 0 to 1: stereo width
    double fm = 0;                  // frequency modulation: frequency of the second wave, as a multiple of the first
    Glide fm_depth;
    double bright = 0.5;  // of a plucked string

    std::vector<Filter> filters;
    double touch = 0;                  // how much darker soft notes are, and soft moments of a note
    double gusts = 0, gust_depth = 0;  // random changes of loudness and filters, such as of wind: times per second; octaves of the filters
    Vowel vowel;
    double throat = 1;  // higher than 1: a smaller creature
    double drive = 0;
    Glide hold;                     // samples per second, for the sound of an old machine; 0: unchanged
    bool hold_times_pitch = false;  // `32x`: samples per period, so that the steps are in tune
    int crush = 0;                  // bits per sample; 0: unchanged
    double tremolo = 0, tremolo_depth = 0;
};

struct Syllable {                  // a part of a sung breath
    double start = 0;              // seconds from the breath's beginning
    double pitch = 0, volume = 1;  // Hz
    char first_mouth = 0;          // the mouth's shape at the beginning; 0: that of the vowel before
    char vowel = 'a', last_vowel = 'a';
    double silence = 0;  // seconds before it without a voice, for consonants such as t
};

struct Note {
    Glide pitch;  // Hz
    double seconds = 0;
    double volume = 1;
    double swell = 0;  // additional loudness in its middle
    std::span<const Syllable> words;
};

double half_tones(double count);  // the ratio of frequencies for an interval
bool is_mouthed(char sound);      // one that a voice can make: a e i o u m

// Adds the tone and its fading to `sound`, from the first sample on. `sound` gets longer if necessary.
void play(const Tone&, const Note&, std::uint32_t seed, Stereo& sound);
void mix(const Stereo& sound, std::size_t at, float volume, Stereo& into);

}  // namespace resc
