/*
 * Renders one note of a tone and adds it to a stereo sound. A player made for that note works in
 * blocks of 32 samples: a source (wave table, noise, plucked strings or a recording) fills them,
 * then drive, filters, mouth and rounding shape them, and a volume that moves in a straight line
 * across the block brings them into the sound. Pitch, cutoffs and vowels are worked out once per
 * block. Phases, filter memories and string loops carry over between blocks, so these must be
 * computed in order. Random numbers come from one generator per note, so another order of draws
 * changes the sound.
 */
#include "sound_tone.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <complex>
#include <map>
#include <numbers>
#include <optional>

#include "audio.hpp"

namespace resc {

namespace {

constexpr double rate = sample_rate;
constexpr std::size_t block = 32;      // samples between two updates of changing values
constexpr double decay = 4.6;          // exponent with which fall and release end at a hundredth (-40 dB)
constexpr double usual_release = 30;   // ms
constexpr double cut_off_after = 1.4;  // multiple of their length after which the rest is cut off

// --- Loudness over time ------------------------------------------------------------------------------------------------

class Loudness {
public:
    Loudness(const Tone& tone, double seconds) : tone(tone), held(seconds), release(tone.release > 0 ? tone.release : usual_release) {
        const bool struck = tone.fall > 0 && tone.keep <= 0;
        const double ring_end = (tone.attack + cut_off_after * tone.fall) / 1000;
        // With a fall of 1000 ms and neither attack nor release, a note of 0.2 s is held until 1.4
        // s and ends there. If the tone has a release, the fading starts at 0.2 s instead.
        if (struck && tone.release <= 0) held = std::max(held, ring_end);  // a bell isn't held: it rings until it has faded
        end = held + cut_off_after * release / 1000;
        if (struck) end = std::min(end, ring_end);
    }
    double at(double seconds) const {
        if (seconds >= end) return 0;
        if (seconds <= held) return before_release(seconds);
        const double since = (seconds - held) * 1000 / release;
        // The release starts from the level reached so far, so a note let go during its attack
        // doesn't jump. The exponential alone would still be at 0.0016 at the cut; the straight
        // factor brings it to exactly 0.
        return before_release(held) * std::exp(-decay * since) * (1 - since / cut_off_after);
    }
    double end;

private:
    double before_release(double seconds) const {
        const double ms = seconds * 1000;
        // An attack of 0 never gets to this division, because no time is below 0.
        if (ms < tone.attack) return ms / tone.attack;
        if (tone.fall <= 0) return 1;
        return tone.keep + (1 - tone.keep) * std::exp(-decay * (ms - tone.attack) / tone.fall);
    }
    const Tone& tone;
    double held, release;
};

// --- Filters -----------------------------------------------------------------------------------------------------------

struct Resonator {  // a state variable filter: low, band and high pass use the same two memories
    struct Settings {
        float a1 = 0, a2 = 0, a3 = 0, k = 0;
        Settings() = default;
        Settings(double cutoff, double q) {
            // The tangent grows without bound towards half the sample rate, so the cutoff stops at
            // 45% of it.
            const double g = std::tan(std::numbers::pi * std::clamp(cutoff, 16.0, rate * 0.45) / rate), damping = 1 / q;
            k = static_cast<float>(damping);
            a1 = static_cast<float>(1 / (1 + g * (g + damping)));
            a2 = static_cast<float>(g) * a1;
            a3 = static_cast<float>(g) * a2;
        }
    };
    float low = 0, band = 0;
    // Advances by one sample and leaves the results in `low` and `band`. The settings are separate
    // from the memories, so they can change between blocks without a click from cleared memories.
    void run(float in, const Settings& s) {
        const float change = in - memory2;
        band = s.a1 * memory1 + s.a2 * change;
        low = memory2 + s.a2 * memory1 + s.a3 * change;
        memory1 = 2 * band - memory1;
        memory2 = 2 * low - memory2;
    }

private:
    float memory1 = 0, memory2 = 0;
};

double sharpness(double ring) { return 0.7 + ring * ring * 18; }

void run_filter(Filter::Kind kind, const Resonator::Settings& settings, Resonator& state, float* samples) {
    for (std::size_t i = 0; i < block; i++) {
        const float in = samples[i];
        state.run(in, settings);
        // The band's peak is as high as the filter is sharp; multiplied by `k`, the inverse of the
        // sharpness, it passes its centre at unchanged volume. The high pass is what remains of
        // the input without the other two.
        samples[i] = kind == Filter::Kind::low ? state.low : kind == Filter::Kind::band ? state.band * settings.k : in - settings.k * state.band - state.low;
    }
}

// The formants of a voice: the mouth's three resonances for each vowel.
struct Mouth {
    std::array<double, 3> hz, loudness;
};
constexpr double formant_sharpness = 7;
// Lookups use `at`, which throws for a letter that isn't listed here. `is_mouthed` tells
// beforehand whether one is.
const std::map<char, Mouth> mouths = {
    {'a', {{800, 1200, 2600}, {1, 0.6, 0.18}}}, {'e', {{480, 1900, 2600}, {1, 0.45, 0.25}}}, {'i', {{300, 2300, 3100}, {1, 0.35, 0.25}}},
    {'o', {{480, 850, 2500}, {1, 0.55, 0.08}}}, {'u', {{330, 700, 2300}, {1, 0.35, 0.05}}},  {'m', {{260, 1000, 2200}, {1, 0.08, 0.03}}},
};

Mouth mouth_between(const Mouth& from, const Mouth& to, double t) {
    Mouth now;
    for (std::size_t i = 0; i < now.hz.size(); i++) {
        now.hz[i] = std::lerp(from.hz[i], to.hz[i], t);
        now.loudness[i] = std::lerp(from.loudness[i], to.loudness[i], t);
    }
    return now;
}

// With 200 ms, the mouth is a quarter of the way after 50 ms and stays at the second vowel from
// 200 ms on. Without a time, the change takes the whole note.
Mouth mouth_of(const Vowel& vowel, double seconds, double whole) {
    const double time = vowel.ms > 0 ? vowel.ms / 1000 : whole;
    return mouth_between(mouths.at(vowel.from), mouths.at(vowel.to), time > 0 ? std::min(1.0, seconds / time) : 1);
}

// How much of a voice comes through the mouth. Without correction, a mouth that opens across a strong overtone would shout for a moment.
double let_through(const Mouth& mouth, double hz, double throat) {
    constexpr int overtones = 10;
    double power = 0;
    for (int i = 1; i <= overtones; i++) {
        std::complex<double> sum = 0;
        for (std::size_t part = 0; part < mouth.hz.size(); part++) {
            const double place = i * hz / (mouth.hz[part] * throat);
            sum += mouth.loudness[part] / std::complex<double>(1, formant_sharpness * (place - 1 / place));
        }
        power += std::norm(sum) / (i * i);
    }
    return std::sqrt(power);
}

// One breath of a singer, in which the syllables run into each other.
class Breath {
public:
    Breath(std::span<const Syllable> words, double seconds) : words(words), end(seconds) {}
    bool is_sung() const { return !words.empty(); }
    double since(double seconds) const { return seconds - words[at(seconds)].start; }
    double pitch(double seconds) const {
        constexpr double glide = 0.055;
        const std::size_t now = at(seconds);
        // Glides from the pitch before as a ratio: from 220 to 440 Hz it is at 311 Hz halfway.
        // Silence before the syllable counts as part of the glide, so after 55 ms of it the voice
        // starts right on its pitch. The first syllable has itself as predecessor and doesn't
        // glide.
        return words[now].pitch * std::pow(before(now).pitch / words[now].pitch, 1 - eased((since(seconds) + words[now].silence) / glide));
    }
    double level(double seconds, double throat) const {
        constexpr double evenness = 0.85, hum = 0.5, shutting = 0.008, opening = 0.014;
        const std::size_t now = at(seconds);
        double level = words[now].volume * std::pow(before(now).volume / words[now].volume, 1 - eased(since(seconds) / lips));
        // Evens out most of the difference between mouths, measured against an `a` at 440 Hz. An
        // exponent of 1 would remove it completely.
        level *= std::pow(let_through(mouths.at('a'), 440, throat) / let_through(mouth(seconds), pitch(seconds), throat), evenness);
        if (words[now].first_mouth != 0) level *= std::lerp(hum, 1, eased(since(seconds) / lips));
        // The syllable before sinks to the same hum at which the next one starts, so the level has
        // no step where they meet.
        if (now + 1 < words.size() && words[now + 1].first_mouth != 0) level *= std::lerp(1, hum, eased(1 - (words[now + 1].start - seconds) / lips));
        if (words[now].silence > 0 && now > 0) level *= eased(since(seconds) / opening);
        // With a next start at 1 s and 0.05 s of silence, the voice shuts from 0.950 to 0.958 s,
        // stays silent until 1 s and is open again at 1.014 s.
        if (now + 1 < words.size() && words[now + 1].silence > 0) level *= 1 - eased((seconds - (words[now + 1].start - words[now + 1].silence)) / shutting);
        return level;
    }
    Mouth mouth(double seconds) const {
        constexpr double late = 0.45;  // share of the syllable after which a second vowel begins
        const std::size_t now = at(seconds);
        const Syllable& word = words[now];
        const double length = (now + 1 < words.size() ? words[now + 1].start : end) - word.start, elapsed = since(seconds);
        // In a syllable of 1 s, the second vowel begins at 0.45 s, is halfway at 0.725 s and
        // complete at the end.
        const Mouth vowel = mouth_between(mouths.at(word.vowel), mouths.at(word.last_vowel), eased((elapsed / length - late) / (1 - late)));
        const Mouth opened = mouth_between(mouths.at(word.first_mouth != 0 ? word.first_mouth : before(now).last_vowel), vowel, eased(elapsed / lips));
        if (now + 1 == words.size() || words[now + 1].first_mouth == 0) return opened;
        // The lips move early, so that they have the next syllable's first shape just when it
        // starts. Without such a shape, the next syllable itself sets out from this one's last
        // vowel.
        return mouth_between(opened, mouths.at(words[now + 1].first_mouth), eased(1 - (length - elapsed) / lips));
    }

private:
    static constexpr double lips = 0.07;  // seconds from one shape to the next
    static double eased(double t) {
        t = std::clamp(t, 0.0, 1.0);
        // Flat at both ends, so movements start and stop without a jerk. Because of the clamping,
        // callers may pass times before the beginning or after the end.
        return t * t * (3 - 2 * t);
    }
    // The last syllable that has begun, or the first if none has.
    std::size_t at(double seconds) const {
        std::size_t now = 0;
        while (now + 1 < words.size() && words[now + 1].start <= seconds) now++;
        return now;
    }
    const Syllable& before(std::size_t now) const { return words[now > 0 ? now - 1 : 0]; }
    std::span<const Syllable> words;
    double end;
};

// The gain that noise needs to sound as strong as a wave, because it loses most of its power in a filter.
double strength_of_noise(const std::vector<Filter>& filters) {
    double width = 20000;
    for (const Filter& filter : filters) {
        if (filter.times_pitch) continue;
        const double cutoff = std::max(filter.cutoff.from, filter.cutoff.to);
        if (filter.kind == Filter::Kind::low) width = std::min(width, cutoff * 1.5);
        if (filter.kind == Filter::Kind::band) width = std::min(width, cutoff * 1.5 / sharpness(filter.ring));
    }
    return std::sqrt(8000 / width);
}

// --- Sources -----------------------------------------------------------------------------------------------------------

struct String {  // Karplus-Strong algorithm: a loop as long as one period, which gets smoother in each round
    String(double hz, const Tone& tone, Dice& dice) {
        const double swing = rate / hz;
        softness = static_cast<float>(0.5 * (1 - tone.bright) + 0.02);
        // The smoothing in `next` delays by `softness` samples, which the loop has to be shorter
        // by. For a period of 100.5 samples and a softness of 0.27, 100.23 remain: 99 in the loop
        // and 1.23 in the tuning filter.
        const double whole = swing - softness;
        // Subtracting 0.3 keeps the filter's share between 0.3 and 1.3 samples. Close to 0, its
        // coefficient would approach 1 and it would ring itself.
        const auto length = static_cast<std::size_t>(std::max(2.0, std::floor(whole - 0.3)));
        const double rest = whole - static_cast<double>(length);
        tuning = static_cast<float>((1 - rest) / (1 + rest));
        // The loss per round that leaves a hundredth after the fall: at 100 Hz and 1000 ms these
        // are 100 rounds, each keeping 0.955.
        loss = static_cast<float>(std::pow(0.01, 1000 / (hz * std::max(1.0, tone.fall > 0 ? tone.fall : 2000))));
        loop.resize(length);
        // The string is plucked at a fifth of its length. This gives the loop an edge, which a soft finger rounds.
        const std::size_t corner = std::max<std::size_t>(1, length / 5);
        const auto edge = static_cast<float>(0.06 + 0.9 * tone.bright * tone.bright);
        float round = 0, sum = 0;
        for (std::size_t i = 0; i < 2 * length; i++) {  // two rounds, so that the edge at its beginning is soft, too
            // A fifth at 1.6 and four fifths at -0.4 cancel out on average.
            const float pulled = i % length < corner ? 1.6f : -0.4f;
            loop[i % length] = round += (pulled + 0.2f * dice.noise() - round) * edge;
        }
        for (const float sample : loop) sum += sample;
        // The smoothing doesn't weaken a constant offset, so what noise and rounding leave of one
        // would linger in the loop.
        for (float& sample : loop) sample -= sum / static_cast<float>(length);
    }
    float next() {
        const float out = loop[place];
        const float softer = loss * ((1 - softness) * out + softness * last);
        last = out;
        // An all-pass filter: it delays by the fraction of a sample that the loop can't represent,
        // without changing the loudness of any overtone.
        const float tuned = tuning * (softer - before_out) + before_in;
        before_in = softer;
        before_out = tuned;
        loop[place] = tuned;
        if (++place == loop.size()) place = 0;
        return out;
    }

private:
    std::vector<float> loop;
    std::size_t place = 0;
    float softness, tuning, loss, last = 0, before_in = 0, before_out = 0;
};

// A whole period is 2^32 in these phases, so the overflow of the unsigned numbers is the step into
// the next period.
struct Voice {
    std::uint32_t phase = 0, bend_phase = 0;
    double detune = 1;
    float left = 1, right = 1;
};

// Less than half a period per sample, so neither a high pitch nor a negative one can leave the
// range of the conversion.
std::uint32_t step_of(double hz) { return static_cast<std::uint32_t>(std::clamp(hz / rate, 0.0, 0.49) * 4294967296.0); }

class Player {
public:
    Player(const Tone& tone, const Note& note, std::uint32_t seed)
        : tone(tone), note(note), dice(seed + 77), loudness(tone, note.seconds), breath(note.words, note.seconds) {
        // Must come before the strings are made, because `pitch_at` already uses these phases.
        for (double& phase : wander) phase = (dice.noise() + 1) * std::numbers::pi;
        const int count = std::max(1, tone.voices);
        for (int i = 0; i < count; i++) {
            Voice voice;
            const double place = count == 1 ? 0 : 2.0 * i / (count - 1) - 1;  // -1 to 1
            // Three voices with a detune of 10 are at -10, 0 and 10 cents.
            voice.detune = half_tones(place * tone.detune / 100);
            if (count > 1) voice.phase = count < 4 ? dice.bits() / 4 : dice.bits();          // a few begin nearly in phase
            const double even = (count > 2 ? 1.4 - std::abs(place) : 1) / std::sqrt(count);  // a louder middle one can't be cancelled by its neighbours
            // The sign alternates, so that neighbours in pitch don't all gather on one side. With
            // four voices and full spread, the outer two are on the left and the inner two lean to
            // the right.
            voice.left = static_cast<float>(even * std::min(1.0, 1 - place * tone.spread * (i % 2 == 0 ? 1 : -1)));
            voice.right = static_cast<float>(even * std::min(1.0, 1 + place * tone.spread * (i % 2 == 0 ? 1 : -1)));
            voices.push_back(voice);
            // A string gets its length here, so it keeps the pitch of the note's beginning. Slides
            // and vibrato don't move it later.
            if (tone.source == Tone::Source::pluck) strings.emplace_back(pitch_at(0) * voice.detune, tone, dice);
        }
        if (tone.source == Tone::Source::noise) strength = strength_of_noise(tone.filters);
        // Otherwise both sides are equal, and the right one is copied after shaping instead of
        // being computed.
        wide = tone.spread > 0 && (count > 1 || tone.source == Tone::Source::noise || tone.recording);
        if (tone.recording) {
            const Glide& pitch = tone.fixed_pitch.from > 0 ? tone.fixed_pitch : note.pitch;
            musician.emplace(*tone.recording, pitch.to * half_tones(tone.tune), note.volume, tone.skipped_ms);
            // `level_at` multiplies by the note's volume, which this cancels. The lower bound
            // avoids a division by 0.
            strength = 1 / std::max(0.01, note.volume);  // the musician has already played it that softly
        }
        // Two memories per filter, left and right next to each other.
        states.resize(tone.filters.size() * 2);
    }

    void play(Stereo& sound) {
        // Rounded to whole blocks beyond the end, where the loudness is 0, so the last ramp
        // arrives at silence.
        const std::size_t samples = static_cast<std::size_t>(loudness.end * rate / block + 1) * block;
        if (sound.size() < samples) sound.resize(samples);
        // The middle is at full volume on both sides, and panning only lowers the opposite one:
        // 0.5 gives 0.5 on the left and 1 on the right.
        const double left = std::min(1.0, 1 - tone.pan), right = std::min(1.0, 1 + tone.pan);
        // Starting from 0 gives even a tone without attack a ramp of one block instead of a click.
        double level = 0;
        for (std::size_t start = 0; start < samples; start += block) {
            const double seconds = static_cast<double>(start) / rate;
            std::array<float, block> l{}, r{};
            source(seconds, l.data(), r.data());
            shape(seconds, l.data(), 0);
            if (wide) shape(seconds, r.data(), 1);
            else r = l;
            const double next = level_at(seconds + block / rate);
            const double change = (next - level) / block;
            for (std::size_t i = 0; i < block; i++, level += change) {
                sound.left[start + i] += l[i] * static_cast<float>(level * left);
                sound.right[start + i] += r[i] * static_cast<float>(level * right);
            }
        }
    }

private:
    // Uses two neighbouring phases of `wander`. Gusts take the first pair for both loudness and
    // filters, so these move together, and the waver takes the second.
    double moving(std::size_t which, double times_a_second, double seconds) const {  // -1 to 1, without a noticeable period
        const double turn = 2 * std::numbers::pi * times_a_second * seconds;
        return (std::sin(turn + wander[which]) + std::sin(turn * 0.37 + wander[which + 1])) / 2;
    }
    double level_at(double seconds) const {
        double level = tone.volume * note.volume * strength * loudness.at(seconds);
        // Starts at full volume and is lowest after half a period.
        if (tone.tremolo > 0) level *= 1 - tone.tremolo_depth * (0.5 - 0.5 * std::cos(2 * std::numbers::pi * tone.tremolo * seconds));
        if (tone.gusts > 0) level *= 1 + 0.5 * moving(0, tone.gusts, seconds);
        if (breath.is_sung()) level *= breath.level(seconds, tone.throat);
        if (note.swell > 0 && seconds < note.seconds) level *= 1 + note.swell * std::sin(std::numbers::pi * seconds / note.seconds);
        return level;
    }
    double brightness_at(double seconds) const {  // a factor: soft notes are darker, and so are a note's beginning and end
        // At full loudness, a volume of 0.25 with a touch of 0.5 halves the cutoff. The lower
        // bound keeps a fading note from closing its filters completely.
        return tone.touch > 0 ? std::pow(note.volume * std::max(0.02, loudness.at(seconds)), tone.touch) : 1;
    }
    double pitch_at(double seconds) const {
        double hz = tone.fixed_pitch.from > 0 ? tone.fixed_pitch.at(seconds, note.seconds) : note.pitch.at(seconds, note.seconds);
        if (breath.is_sung()) hz = breath.pitch(seconds);
        double offset = tone.tune;
        // A slide of -12 over 100 ms is at -1.2 half tones after 50 ms.
        if (tone.slide != 0) offset += tone.slide * std::exp(-decay * seconds * 1000 / tone.slide_ms);
        if (tone.vibrato > 0) {
            const double held = breath.is_sung() ? breath.since(seconds) : seconds;
            // The delay starts anew with each syllable, and then the vibrato grows for 300 ms:
            // after a delay of 200 ms it has half its depth at 350 ms.
            const double in = std::clamp((held * 1000 - tone.vibrato_delay) / 300, 0.0, 1.0);
            offset += in * tone.vibrato_cents / 100 * std::sin(2 * std::numbers::pi * tone.vibrato * seconds);
        }
        if (tone.waver > 0) offset += tone.waver / 100 * moving(2, 0.9, seconds);
        return hz * half_tones(offset);
    }

    void source(double seconds, float* left, float* right) {
        if (tone.source == Tone::Source::noise) {
            for (std::size_t i = 0; i < block; i++) left[i] = dice.noise();
            for (std::size_t i = 0; i < block; i++) right[i] = wide ? dice.noise() : left[i];
        } else if (tone.source == Tone::Source::pluck) {
            for (std::size_t v = 0; v < voices.size(); v++)
                for (std::size_t i = 0; i < block; i++) add(strings[v].next(), voices[v], left[i], right[i]);
        } else if (musician) {
            musician->bend(pitch_at(seconds));
            const auto spread = static_cast<float>(tone.spread);
            for (std::size_t i = 0; i < block; i++) {
                const auto [l, r] = musician->next();
                // A spread of 0 makes the recording mono, 1 leaves its width as it is.
                const float middle = (l + r) / 2, side = (l - r) / 2 * spread;
                left[i] = middle + side;
                right[i] = middle - side;
            }
        } else {
            const double hz = pitch_at(seconds);
            // One table serves all voices, chosen by the pitch in the middle.
            const float* table = tone.wave->table(hz);
            for (Voice& voice : voices) swing(voice, table, hz * voice.detune, seconds, left, right);
        }
        if (tone.hold.from > 0) hold(step_of(tone.hold.at(seconds, note.seconds) * (tone.hold_times_pitch ? pitch_at(seconds) : 1)), left, right);
    }
    void add(float sample, const Voice& voice, float& left, float& right) const {
        left += sample * voice.left;
        if (wide) right += sample * voice.right;
    }
    void swing(Voice& voice, const float* table, double hz, double seconds, float* left, float* right) {
        const std::uint32_t step = step_of(hz);
        if (tone.fm > 0) {
            static const float* const sine = find_wave("sine")->table(20);
            const std::uint32_t bend_step = step_of(hz * tone.fm);
            // From radians to phase units: a depth of 1 is 2^32 / 2π. Quieter moments also get
            // less of it and thus fewer overtones.
            const auto depth = static_cast<float>(tone.fm_depth.at(seconds, note.seconds) * brightness_at(seconds) / (2 * std::numbers::pi) * 4294967296.0);
            for (std::size_t i = 0; i < block; i++, voice.phase += step, voice.bend_phase += bend_step) {
                // Through a signed integer, because converting a negative float directly to an
                // unsigned one is undefined. The second conversion wraps as the phase does.
                const auto bend = static_cast<std::uint32_t>(static_cast<std::int64_t>(depth * Wave::at(sine, voice.bend_phase)));
                add(Wave::at(table, voice.phase + bend), voice, left[i], right[i]);
            }
        } else if (tone.pulse) {  // a saw minus the same saw a little later
            // Near 0 or 1 the two saws would coincide and cancel to silence.
            const auto width = static_cast<std::uint32_t>(std::clamp(tone.width.at(seconds, note.seconds), 0.02, 0.98) * 4294967296.0);
            for (std::size_t i = 0; i < block; i++, voice.phase += step)
                add(Wave::at(table, voice.phase) - Wave::at(table, voice.phase + width), voice, left[i], right[i]);
        } else {
            for (std::size_t i = 0; i < block; i++, voice.phase += step) add(Wave::at(table, voice.phase), voice, left[i], right[i]);
        }
    }
    void hold(std::uint32_t step, float* left, float* right) {
        for (std::size_t i = 0; i < block; i++) {
            // Takes a new sample when the phase overflows: with a step of 2^30, every fourth one.
            // The phase starts at its highest value, so the very first sample is taken at once.
            if (held_phase + step < held_phase || step == 0) held_left = left[i], held_right = right[i];
            held_phase += step;
            left[i] = held_left;
            right[i] = held_right;
        }
    }

    // The drive comes before the filters, so that they can soften the overtones it adds. The
    // rounding comes last, so that nothing smooths its steps. `side` selects the memories, which
    // the two channels mustn't share.
    void shape(double seconds, float* samples, std::size_t side) {
        if (tone.drive > 0) {
            const auto drive = static_cast<float>(tone.drive);
            for (std::size_t i = 0; i < block; i++) {
                const float x = std::clamp(samples[i] * (1 + drive), -3.0f, 3.0f);
                // Close to a hyperbolic tangent, and exactly 1 at 3, so the clamping causes no
                // kink in the level.
                samples[i] = x * (27 + x * x) / (27 + 9 * x * x);
            }
        }
        for (std::size_t i = 0; i < tone.filters.size(); i++) {
            const Filter& filter = tone.filters[i];
            double cutoff = filter.cutoff.at(seconds, note.seconds) * (filter.times_pitch ? pitch_at(seconds) : 1);
            cutoff *= brightness_at(seconds);
            if (tone.gusts > 0) cutoff *= std::exp2(tone.gust_depth * moving(0, tone.gusts, seconds));
            run_filter(filter.kind, Resonator::Settings(cutoff, sharpness(filter.ring)), states[i * 2 + side], samples);
        }
        if (tone.vowel.from != 0) speak(seconds, samples, side);
        if (tone.crush > 0) {
            // 8 bits give 128 steps on each side of 0.
            const float levels = std::exp2(static_cast<float>(tone.crush) - 1);
            for (std::size_t i = 0; i < block; i++) samples[i] = std::round(samples[i] * levels) / levels;
        }
    }
    void speak(double seconds, float* samples, std::size_t side) {
        const Mouth mouth = breath.is_sung() ? breath.mouth(seconds) : mouth_of(tone.vowel, seconds, note.seconds);
        // The three resonances work side by side on the same input, so it can't be overwritten
        // until the last one has read it.
        std::array<float, block> out{};
        for (std::size_t part = 0; part < mouth.hz.size(); part++) {
            const Resonator::Settings settings(mouth.hz[part] * tone.throat, formant_sharpness);
            for (std::size_t i = 0; i < block; i++) {
                mouth_states[side][part].run(samples[i], settings);
                out[i] += mouth_states[side][part].band * settings.k * static_cast<float>(mouth.loudness[part]) * 2.5f;
            }
        }
        std::copy(out.begin(), out.end(), samples);
    }

    // Tone and note are only referred to. `play` finishes within one call, so its arguments live
    // long enough.
    const Tone& tone;
    const Note& note;
    Dice dice;
    Loudness loudness;
    Breath breath;
    std::array<double, 4> wander{};
    std::vector<Voice> voices;
    std::vector<String> strings;
    std::optional<Musician> musician;
    std::vector<Resonator> states;
    std::array<std::array<Resonator, 3>, 2> mouth_states;
    std::uint32_t held_phase = 0xffffffff;
    float held_left = 0, held_right = 0;
    double strength = 1;
    bool wide = false;
};

}  // namespace

double half_tones(double count) { return std::exp2(count / 12); }

bool is_mouthed(char sound) { return mouths.contains(sound); }

double Glide::at(double seconds, double whole) const {
    if (from == to) return from;
    const double time = ms > 0 ? ms / 1000 : whole, t = time > 0 ? std::min(1.0, seconds / time) : 1;
    // `800>200:150` is at 400 after 75 ms and stays at 200 from 150 ms on. A ratio is impossible
    // with 0 or a negative end, so such values move in a straight line.
    return from > 0 && to > 0 ? from * std::pow(to / from, t) : std::lerp(from, to, t);  // pitches are heard as ratios
}

void play(const Tone& tone, const Note& note, std::uint32_t seed, Stereo& sound) { Player(tone, note, seed).play(sound); }

void mix(const Stereo& sound, std::size_t at, float volume, Stereo& into) {
    // Whatever would go beyond the end of `into` is dropped, since this doesn't lengthen it as
    // `play` does. Checking `at` first keeps the unsigned subtraction from wrapping.
    const std::size_t samples = at >= into.size() ? 0 : std::min(sound.size(), into.size() - at);
    for (std::size_t i = 0; i < samples; i++) into.left[at + i] += sound.left[i] * volume;
    for (std::size_t i = 0; i < samples; i++) into.right[at + i] += sound.right[i] * volume;
}

}  // namespace resc
