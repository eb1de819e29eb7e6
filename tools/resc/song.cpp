// *.song: a score, played by its instruments and mixed into music that loops without a seam.
#include <algorithm>
#include <cmath>
#include <map>
#include <span>
#include <tuple>
#include <utility>
#include <vector>

#include "audio.hpp"
#include "canvas.hpp"
#include "song_mouth.hpp"
#include "song_score.hpp"
#include "sound_space.hpp"

namespace resc {

namespace {

constexpr double highest_peak = -1;  // dB
constexpr double usual_note = -20;   // dB, of any instrument at volume 1
constexpr float ogg_quality = 0.4f;
constexpr double slide_ms = 70;  // duration of the slide from the note before to ~c5
// Different takes of a drum, and of a note. They take turns, because a single one would sound like a machine.
constexpr std::size_t drum_takes = 4, note_takes = 3;
constexpr double slowest_bow = 0.7;       // seconds until a recorded note is as loud as it gets
constexpr double long_note = 800;         // ms; longer notes get louder, then softer again
constexpr double deepest_levelled = 165;  // Hz; deeper notes get the gain of this pitch, because they would rumble if they were louder
constexpr double deep = 140;              // Hz; below it, notes make room for the kick

struct Desk {  // the buses of the mix
    Stereo sound, deep, into_room, into_echo;
};

bool is_sustained(const Tone& tone) { return tone.source != Tone::Source::pluck && (tone.fall <= 0 || tone.keep > 0); }

// The gain that makes a note sound as loud as all others, so that the score's volumes mean the same for every instrument and pitch. Without it, a
// voice would lose some notes, because a mouth doesn't let all pitches through equally.
class Levels {
public:
    double of(const Instrument& instrument, double pitch) {
        pitch = std::max(pitch, deepest_levelled);
        const auto [level, is_new] = levels.try_emplace({&instrument, std::lround(12 * std::log2(pitch / 440))});
        if (is_new) level->second = measure(instrument, pitch);
        return level->second;
    }

private:
    static double measure(const Instrument& instrument, double pitch) {
        const bool is_recorded = std::ranges::any_of(instrument, [](const Tone& tone) { return tone.recording && is_sustained(tone); });
        double seconds = is_recorded ? slowest_bow : 0.4;
        for (const Tone& tone : instrument) seconds = std::max(seconds, tone.attack / 1000 * 1.2);
        Stereo played;
        for (const Tone& tone : instrument) play(tone, {Glide(pitch), seconds, 1}, 1, played);
        if (is_recorded) played.resize(static_cast<std::size_t>(seconds * sample_rate));
        const double loudness = is_recorded ? loudness_of_song(played) : loudness_of_sound(played);  // a recorded tone varies too much for a single moment
        return std::pow(10, (usual_note - loudness) / 20);
    }
    std::map<std::pair<const Instrument*, long>, double> levels;
};

bool is_struck(const Instrument& instrument) {  // a drum with some noise in it
    const auto is_beaten = [](const Tone& tone) { return (tone.source == Tone::Source::noise || tone.recording) && tone.attack < 20 && tone.fall > 0; };
    return std::ranges::any_of(instrument, is_beaten) &&
           std::ranges::all_of(instrument, [](const Tone& tone) { return tone.source == Tone::Source::noise || tone.fixed_pitch.from > 0; });
}

// Returns for each note whether it follows one of another pitch without a gap, and so without a new breath. Notes of a chord don't.
std::vector<bool> slurred(const std::vector<ScoreNote>& notes) {
    const auto moment = [](double seconds) { return std::lround(seconds * 500); };
    std::map<long, int> begin;
    std::map<long, double> end;  // the pitch that ends there
    for (const ScoreNote& note : notes) begin[moment(note.start)]++, end[moment(note.end)] = note.pitch;
    std::vector<bool> joined;
    for (const ScoreNote& note : notes) {
        const auto before = end.find(moment(note.start));
        joined.push_back(begin[moment(note.start)] == 1 && before != end.end() && std::abs(before->second / note.pitch - 1) > 0.01);
    }
    return joined;
}

// Varies a tone as a musician would: no two notes are quite alike, low ones are a little to the left and high ones to the right.
Tone humanized(Tone tone, double pitch, bool joined, double loudness, Dice& chance) {
    constexpr double deepest_placed = 130;  // Hz: the bass stays in the middle
    const bool is_machine = tone.hold.from > 0, is_drum = tone.fixed_pitch.from > 0 || tone.source == Tone::Source::noise;
    if (is_drum) {  // struck softly, a skin is darker
        if (tone.recording) tone.tune += 0.2 * chance.noise();
        else if (loudness < 0.95) tone.filters.push_back({Filter::Kind::low, Glide(16000 * loudness)});
        return tone;
    }
    if (!is_machine) {
        tone.tune += 0.03 * chance.noise();
        tone.vibrato *= 1 + 0.06 * chance.noise();
        tone.vibrato_delay *= 1 + 0.3 * chance.noise();
        tone.attack *= 1 + 0.15 * chance.noise();
        if (pitch > deepest_placed) tone.pan += std::clamp(0.08 * std::log2(pitch / 400), -0.12, 0.12);
    }
    if (joined && is_sustained(tone)) {
        constexpr double joined_attack = 14, skipped_start = 90, full_vibrato = -300;  // ms
        tone.attack = tone.recording ? joined_attack : std::min(tone.attack, joined_attack);
        tone.skipped_ms += skipped_start;
        tone.vibrato_delay = full_vibrato;
        const double level = (1 + tone.keep) / 2;  // starts halfway between its accent and the level that it keeps
        if (tone.fall > 0) tone.volume *= level, tone.keep /= level;
    }
    return tone;
}

// Many notes of a song are equal. A few takes of each are played, then mixed in wherever the note occurs.
void play(const Track& track, Levels& levels, Desk& desk) {
    using Kind = std::tuple<std::size_t, double, double, double, double, bool>;
    std::map<Kind, std::vector<double>> starts;
    std::vector<const Instrument*> instruments;  // in the order in which they appear: an order by address would make a different song each time
    const std::vector<bool> joined = slurred(track.notes);
    for (std::size_t i = 0; i < track.notes.size(); i++) {
        const ScoreNote& note = track.notes[i];
        const double ms = std::round((note.end - note.start) * 1000);
        const auto which = static_cast<std::size_t>(std::ranges::find(instruments, note.instrument) - instruments.begin());
        if (which == instruments.size()) instruments.push_back(note.instrument);
        starts[{which, note.from, note.pitch, ms, note.volume, joined[i]}].push_back(note.start);
    }
    Dice dice(static_cast<std::uint32_t>(track.notes.size()));
    for (const auto& [note, places] : starts) {
        const auto& [which, from, pitch, ms, loudness, is_joined] = note;
        const Instrument* const instrument = instruments[which];
        std::vector<Stereo> takes(std::min(is_struck(*instrument) ? drum_takes : note_takes, places.size()));
        for (Stereo& take : takes)
            for (const Tone& written : *instrument) {
                Tone tone = humanized(written, pitch, is_joined, loudness, dice);
                tone.pan = std::clamp(tone.pan + track.pan, -1.0, 1.0);
                const double swell = is_sustained(tone) && tone.vibrato > 0 && ms > long_note ? 0.16 : 0;
                play(tone, {Glide(from, pitch, slide_ms), ms / 1000, loudness, swell}, dice.bits(), take);
            }
        for (std::size_t i = 0; i < places.size(); i++) {
            const double place = places[i];
            const Stereo& played = takes[i % takes.size()];
            const double start = std::max(0.0, place + dice.noise() * track.loose / 1000);
            const auto at = static_cast<std::size_t>(start * sample_rate);
            const auto volume = static_cast<float>(track.volume * levels.of(*instrument, pitch) * (1 + dice.noise() * std::min(0.12, track.loose / 100)));
            mix(played, at, volume, pitch < deep ? desk.deep : desk.sound);
            if (track.room > 0) mix(played, at, volume * static_cast<float>(track.room), desk.into_room);
            if (track.echo > 0) mix(played, at, volume * static_cast<float>(track.echo), desk.into_echo);
        }
    }
}

// Sings words, with one breath for all notes that follow each other without a gap.
class Singer {
public:
    Singer(const Track& track, Levels& levels, Desk& desk) : track(track), levels(levels), desk(desk), dice(static_cast<std::uint32_t>(track.notes.size())) {}

    void sing() {
        constexpr double gap = 0.02;  // seconds
        for (std::size_t i = 0, end = 0; i < track.notes.size(); i = end) {
            for (end = i + 1; end < track.notes.size() && track.notes[end].start < track.notes[end - 1].end + gap;) end++;
            sing_breath({track.notes.begin() + static_cast<std::ptrdiff_t>(i), track.notes.begin() + static_cast<std::ptrdiff_t>(end)});
        }
    }

private:
    void sing_breath(std::span<const ScoreNote> notes) {
        constexpr double longest_silence = 0.35;  // share of the previous syllable that consonants can silence
        const double start = notes[0].start, usual = levels.of(*notes[0].instrument, 440);
        std::vector<Syllable> words;
        double last_silence = 0;  // seconds in which the last consonants of the syllable before silence the voice
        for (const ScoreNote& note : notes) {
            const Spelling spelling = spell(note.syllable);
            const double volume = note.volume * usual;
            const double silence = length(spelling.before);
            const double most = words.empty() ? 1 : longest_silence * (note.start - start - words.back().start);
            words.push_back({note.start - start, note.pitch, volume, 0, spelling.vowel, spelling.last_vowel, std::min(most, last_silence + silence)});
            for (const Consonant& sound : spelling.before)
                if (sound.mouth != 0) words.back().first_mouth = sound.mouth;
            hiss(spelling.before, note.start - silence, volume);
            last_silence = length(spelling.after);
            const bool goes_on = &note != &notes.back();
            hiss(spelling.after, goes_on ? note.end - last_silence - next_silence(&note) : note.end, volume);
        }
        Stereo sung;
        for (const Tone& written : *notes[0].instrument) {
            Tone tone = humanized(written, notes[0].pitch, false, 1, dice);
            tone.pan = std::clamp(tone.pan + track.pan, -1.0, 1.0);
            play(tone, {Glide(notes[0].pitch), notes.back().end - start, 1, 0, words}, dice.bits(), sung);
        }
        add(sung, start, 1);
    }

    static double length(const std::vector<Consonant>& sounds) {
        double ms = 0;
        for (const Consonant& sound : sounds) ms += sound.silent_ms;
        return ms / 1000;
    }
    static double next_silence(const ScoreNote* note) { return length(spell(note[1].syllable).before); }

    void hiss(const std::vector<Consonant>& sounds, double at, double volume) {
        for (const Consonant& sound : sounds) {
            if (sound.ms > 0) {
                Tone noise;
                noise.source = Tone::Source::noise;
                noise.attack = sound.ms / 4;
                noise.release = 12;
                noise.pan = track.pan;
                noise.filters.push_back({Filter::Kind::band, Glide(sound.hz), false, 0.2});
                Stereo played;
                play(noise, {Glide(440), sound.ms / 1000, 1}, dice.bits(), played);
                add(played, at + std::max(0.0, sound.silent_ms - sound.ms) / 1000, volume * sound.volume);
            }
            at += sound.silent_ms / 1000;
        }
    }

    void add(const Stereo& played, double seconds, double volume) {
        const auto at = static_cast<std::size_t>(std::max(0.0, seconds) * sample_rate);
        const auto loud = static_cast<float>(volume * track.volume);
        mix(played, at, loud, desk.sound);
        mix(played, at, loud * static_cast<float>(track.room), desk.into_room);
        mix(played, at, loud * static_cast<float>(track.echo), desk.into_echo);
    }

    const Track& track;
    Levels& levels;
    Desk& desk;
    Dice dice;
};

// Ducking: lowers the bass during each kick, because both are in the same octave and would cover each other.
void duck_bass(Stereo& bass, const Score& score, const SongFile& file) {
    constexpr double for_ms = 110, to = 0.6;
    constexpr auto samples = static_cast<std::size_t>(for_ms / 1000 * sample_rate);
    for (const Track& track : score.tracks) {
        if (track.name != "kick" || !file.has(track.name)) continue;
        for (const ScoreNote& note : track.notes) {
            const auto start = static_cast<std::size_t>(note.start * sample_rate);
            for (std::size_t i = 0; i < samples && start + i < bass.size(); i++) {
                const double back = static_cast<double>(i) / samples, in = std::min(1.0, static_cast<double>(i) / 180);
                const auto gain = static_cast<float>(1 - (1 - to) * in * (1 - back) * std::min(1.0, note.volume));
                bass.left[start + i] *= gain;
                bass.right[start + i] *= gain;
            }
        }
    }
}

// Cuts off the song where the score ends, after fading out its last quarter second.
void fade_out(Stereo& sound, std::size_t length) {
    constexpr std::size_t fade = sample_rate / 4;
    sound.resize(length);
    for (std::size_t i = length - std::min(length, fade); i < length; i++) {
        const auto left = static_cast<float>(length - i) / fade;
        sound.left[i] *= left;
        sound.right[i] *= left;
    }
}

Stereo mix_down(const Score& score, const SongFile& file) {
    const auto length = static_cast<std::size_t>(std::lround(score.seconds * sample_rate));
    constexpr std::size_t longest_tail = 12 * sample_rate;  // samples that the last note can ring
    Desk desk;
    for (Stereo* bus : {&desk.sound, &desk.deep, &desk.into_room, &desk.into_echo}) bus->resize(length + longest_tail);
    Levels levels;
    for (const Track& track : score.tracks)
        if (!file.has(track.name)) continue;
        else if (!track.notes.empty() && !track.notes[0].syllable.empty()) Singer(track, levels, desk).sing();
        else play(track, levels, desk);
    duck_bass(desk.deep, score, file);
    mix(desk.deep, 0, 1, desk.sound);
    const auto uses = [&](double Track::*effect) { return std::ranges::any_of(score.tracks, [&](const Track& track) { return track.*effect > 0; }); };
    const auto add = [&](const Stereo& back, Stereo& to, float volume) {
        if (to.size() < back.size()) to.resize(back.size());
        mix(back, 0, volume, to);
    };
    if (uses(&Track::echo)) {
        const Stereo back = echoes(desk.into_echo, score.echo_beats * 60 / score.tempo, score.echo_kept);
        add(back, desk.sound, 1);
        add(back, desk.into_room, 0.3f);
    }
    if (uses(&Track::room)) add(room(desk.into_room, score.room_seconds, score.room_brightness), desk.sound, 1);
    if (score.once) fade_out(desk.sound, length);
    else fold(desk.sound, length);
    return std::move(desk.sound);
}

}  // namespace

void render_song(const path& source, const path& folder) {
    const Score score = read_score(source);
    Stereo whole = mix_down(score, {});
    const double gain = score.loudness - loudness_of_song(whole);  // the same for all stems: together they are the song
    for (const SongFile& file : score.files) {
        Stereo sound = file.only.empty() && file.without.empty() ? whole : mix_down(score, file);
        amplify(sound, gain);
        limit(sound, highest_peak);
        std::vector<float> both(sound.size() * 2);
        for (std::size_t i = 0; i < sound.size(); i++) both[i * 2] = sound.left[i], both[i * 2 + 1] = sound.right[i];
        write_ogg(folder / (file.name + ".ogg"), both, 2, ogg_quality);
    }
}

}  // namespace resc
