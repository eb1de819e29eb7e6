// *.song: a score, played by its instruments and mixed into music that loops without a seam.
#include <algorithm>
#include <cmath>
#include <map>
#include <tuple>

#include "audio.hpp"
#include "canvas.hpp"
#include "song_score.hpp"
#include "sound_space.hpp"

namespace resc {

namespace {

constexpr double highest_peak = -1;  // dB
constexpr double usual_note = -20;   // dB, of any instrument at volume 1
constexpr float ogg_quality = 0.4f;
constexpr double slide_ms = 70;     // that ~c5 takes from the note before
constexpr std::size_t strokes = 4;  // of a drum that sounds alike all the time, a machine seems to play it: so many of them take turns

struct Desk {  // what the tracks are mixed on
    Stereo sound, into_room, into_echo;
};

// So much louder an instrument has to be to sound as loud as the others: the score's volumes then mean the same for all.
double evenness(const Instrument& instrument) {
    Stereo played;
    double seconds = 0.4;
    for (const Tone& tone : instrument) seconds = std::max(seconds, tone.attack / 1000 * 1.2);
    for (const Tone& tone : instrument) play(tone, {Glide(262), seconds, 1}, 1, played);
    return std::pow(10, (usual_note - loudness_of_sound(played)) / 20);
}

bool is_struck(const Instrument& instrument) {  // a drum with some noise in it
    return std::ranges::any_of(instrument, [](const Tone& tone) { return tone.source == Tone::Source::noise && tone.attack < 20 && tone.fall > 0; }) &&
           std::ranges::all_of(instrument, [](const Tone& tone) { return tone.source == Tone::Source::noise || tone.fixed_pitch.from > 0; });
}

// Songs are full of notes that sound alike: each of them is played once and then put wherever it stands.
void play(const Track& track, Desk& desk) {
    std::map<std::tuple<const Instrument*, double, double, double, double>, std::vector<double>> starts;
    for (const ScoreNote& note : track.notes) {
        const double ms = std::round((note.end - note.start) * 1000);
        starts[{note.instrument, note.from, note.pitch, ms, note.volume}].push_back(note.start);
    }
    std::map<const Instrument*, double> even;
    for (const ScoreNote& note : track.notes)
        if (!even.contains(note.instrument)) even[note.instrument] = evenness(*note.instrument);
    Dice dice(static_cast<std::uint32_t>(track.notes.size()));
    for (const auto& [note, places] : starts) {
        const auto& [instrument, from, pitch, ms, loudness] = note;
        std::vector<Stereo> takes(is_struck(*instrument) ? std::min(strokes, places.size()) : 1);
        for (Stereo& take : takes)
            for (Tone tone : *instrument) {
                tone.pan = std::clamp(tone.pan + track.pan, -1.0, 1.0);
                play(tone, {Glide(from, pitch, slide_ms), ms / 1000, loudness}, dice.bits(), take);
            }
        for (std::size_t i = 0; i < places.size(); i++) {
            const double place = places[i];
            const Stereo& played = takes[i % takes.size()];
            const double start = std::max(0.0, place + dice.noise() * track.loose / 1000);
            const auto at = static_cast<std::size_t>(start * sample_rate);
            const auto volume = static_cast<float>(track.volume * even.at(instrument) * (1 + dice.noise() * std::min(0.12, track.loose / 100)));
            mix(played, at, volume, desk.sound);
            if (track.room > 0) mix(played, at, volume * static_cast<float>(track.room), desk.into_room);
            if (track.echo > 0) mix(played, at, volume * static_cast<float>(track.echo), desk.into_echo);
        }
    }
}

Stereo mix_down(const Score& score, const SongFile& file) {
    const auto length = static_cast<std::size_t>(std::lround(score.seconds * sample_rate));
    constexpr std::size_t longest_tail = 12 * sample_rate;  // of a last note
    Desk desk;
    for (Stereo* bus : {&desk.sound, &desk.into_room, &desk.into_echo}) bus->resize(length + longest_tail);
    for (const Track& track : score.tracks)
        if (file.has(track.name)) play(track, desk);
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
    fold(desk.sound, length);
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
