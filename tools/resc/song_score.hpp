// The score of a song: *.song read into notes with their times. docs/music.md shows how it is written.
//
// Tracks keep their names, so that a test can compare the charts of the rhythm games with the notes that are heard.
#pragma once

#include <map>

#include "files.hpp"
#include "sound_words.hpp"

namespace resc {

using Instrument = std::vector<Tone>;  // its layers sound together

struct ScoreNote {
    double start = 0, end = 0;   // seconds
    double pitch = 0, from = 0;  // Hz; from: where it slides up or down from, mostly its own pitch
    double volume = 1;
    const Instrument* instrument = nullptr;
    std::string syllable;  // of a song with words
};

struct Track {
    std::string name;
    std::string instrument;
    double volume = 1, pan = 0;
    double room = 0, echo = 0;    // volume of its reverb and of its echo, as a factor
    double loose = 0, strum = 0;  // ms: largest random shift of a note; delay between the notes of a chord
    std::vector<ScoreNote> notes;
};

struct SongFile {  // the whole song, or some of its tracks as a stem that fits the others to the sample
    std::string name;
    std::vector<std::string> only, without;
    bool has(const std::string& track) const;
};

struct Score {
    double tempo = 120, beats_per_bar = 4, swing = 0.5;  // beats per minute; beats per bar; where the second half of a beat begins
    double seconds = 0;
    double loudness = -18;
    bool once = false;  // true: it doesn't loop, so its end isn't mixed into its beginning
    double room_seconds = 2, room_brightness = 0.5;
    double echo_beats = 0.75, echo_kept = 0.4;
    std::map<std::string, Instrument> instruments;
    std::vector<Track> tracks;
    std::vector<SongFile> files;
};

Score read_score(const path& source);

}  // namespace resc
