/*
 * Tests the way from written songs and sound effects to audio, at two levels. Where the notes
 * matter, a test reads the score and compares pitches, times and volumes. Where the sound matters,
 * it renders to a temporary folder, reads the file back and measures the power of a stretch or
 * counts oscillations. Most songs are a few lines long, with a tempo that makes the expected times
 * easy to work out; the test of the charts reads the real songs from assets.
 */
#include <doctest/doctest.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>

#include "audio.hpp"
#include "canvas.hpp"
#include "song_mouth.hpp"
#include "song_score.hpp"

using namespace resc;

namespace {

// A folder that is deleted with its contents at the end of the scope. Its name depends only on the
// process, so two of these alive at once would share their files, and the first to go would delete
// them for both.
struct Folder {
    path folder = std::filesystem::temp_directory_path() / ("resc-sound-" + std::to_string(::getpid()));
    ~Folder() { std::filesystem::remove_all(folder); }
    path write(const std::string& file, const std::string& text) const {
        write_text(folder / file, text);
        return folder / file;
    }
    std::vector<float> heard(const std::string& file) const { return read_sound(folder / file); }
};

// The mean square of the samples from `from` up to, but not including, `to`. The range mustn't be
// empty, as its length is the divisor. Samples that are all 0.5 have a power of 0.25.
double power(const std::vector<float>& samples, std::size_t from, std::size_t to) {
    double sum = 0;
    for (std::size_t i = from; i < to; i++) sum += samples[i] * samples[i];
    return sum / static_cast<double>(to - from);
}

// Returns the notes of a line at 60 beats per minute as PITCH:START-END, in half tones above c4 and hundredths of a second.
std::string notes(const std::string& line) {
    // At tempo 60 a beat lasts one second, so the second beat starts at 100. The name of the track
    // is put before the line; a further row in the same line must name it itself.
    const Folder folder;
    const Score score = read_score(folder.write("a.song", "tempo 60\ninstrument i sine\ntrack t i\npart p\nt " + line));
    std::string text;
    for (const ScoreNote& note : score.tracks[0].notes) {
        const auto place = [](double seconds) { return std::to_string(std::lround(seconds * 100)); };
        // An octave doubles the frequency, and log2 makes that 1, so c5 is 12. Rounding hides the
        // small errors of the calculation.
        text += std::to_string(std::lround(12 * std::log2(note.pitch / pitch_of("c4")))) + ":" + place(note.start) + "-" + place(note.end) + " ";
    }
    return text;
}

// Counts how often the wave rises through zero, which a plain tone does once per oscillation. For
// one second of sound this is the frequency in hertz.
int pitch_changes(const std::vector<float>& samples) {
    int count = 0;
    for (std::size_t i = 1; i < samples.size(); i++) count += samples[i - 1] < 0 && samples[i] >= 0;
    return count;
}

}  // namespace

TEST_CASE("a line of notes is played as it is written") {
    CHECK(notes("| c4 d - . |") == "0:0-100 2:100-300 ");
    // Notes in brackets share one beat. A note without an octave is taken near the one before, so
    // the g after f5 is g5, 19 half tones above c4.
    CHECK(notes("| c4 [d e] f5 g |") == "0:0-100 2:100-150 4:150-200 17:200-300 19:300-400 ");
    // A hold at the beginning of a bar extends the last note of the bar before: four beats and one
    // make 500.
    CHECK(notes("| c4 - - - | - c c c |") == "0:0-500 0:500-600 0:600-700 0:700-800 ");
    CHECK(notes("| b3+d+f - |") == "-1:0-400 2:0-400 5:0-400 ");  // each note of a chord is above the one before
    // The figure's digits pick notes of the chord, counted from the lowest, and a dot is a rest.
    // Each chord lasts two beats here and the figure has four places, so each place is half a
    // second: c, e, c and a rest from 150 to 200.
    CHECK(notes("broken 121. | c4+e c+g |") == "0:0-50 4:50-100 0:100-150 0:200-250 7:250-300 0:300-350 ");
    // The % repeats the bar before it, so the c returns four seconds later.
    CHECK(notes("| c4 . . . | % |") == "0:0-100 0:400-500 ");
    CHECK(notes("| . . . c4 |\nt | - . . . |") == "0:300-500 ");  // held into the next row
}

TEST_CASE("sung syllables join into one breath, which only voiceless consonants interrupt") {
    // The three consonants before the vowel are s, t and r.
    CHECK(spell("strit").before.size() == 3);
    CHECK(spell("nait").last_vowel == 'i');
    CHECK_THROWS_WITH(spell("hello"), doctest::Contains("two syllables"));
    const Folder folder;
    const auto sung = [&](const std::string& words) {
        // Two beats at tempo 120 give two syllables of half a second each.
        render_song(folder.write("s.song", "tempo 120\nbar 2\nonce\ninstrument i saw attack 20 vowel a\ntrack t i\npart p\nt | " + words + " |\n"),
                    folder.folder);
        return folder.heard("s.ogg");
    };
    const std::size_t join = sample_rate / 2, near = sample_rate / 50;  // the second syllable begins there
    // Compares the last 20 ms before the second syllable with 20 ms from well inside it, 100 ms
    // after its beginning. The ratio is independent of the overall loudness. It is measured before
    // the beat, because a consonant's interruption falls there.
    const auto share = [&](const std::vector<float>& sound) { return power(sound, join - near, join) / power(sound, join + 5 * near, join + 6 * near); };
    CHECK(share(sung("c4:la d:o")) > 0.3);   // the voice goes on
    CHECK(share(sung("c4:la d:to")) < 0.1);  // a t interrupts the voice
}

// The band's game asks for the notes that are heard, so a note must be moved in the song and in the chart.
TEST_CASE("each note of a chart starts and ends with a note of its song") {
    using Tracks = std::vector<std::string>;
    const Tracks voice{"voice"}, drums{"kick", "snare", "clap", "hat", "ride", "tom", "cymbal"};
    // Each chart with its song and the tracks that its lane may follow. A lane with several
    // tracks, like the drums, accepts a note from any of them.
    const struct {
        std::string chart, song;
        Tracks tracks;
    } lanes[] = {{"karaoke_lead", "ch3_karaoke", {"guitar"}},
                 {"karaoke_solo_easy", "ch3_karaoke", {"guitar"}},
                 {"karaoke_solo_medium", "ch3_karaoke", {"guitar"}},
                 {"karaoke_solo_hard", "ch3_karaoke", {"guitar"}},
                 {"karaoke_finale", "ch3_karaoke", {"guitar"}},
                 {"karaoke_drums", "ch3_karaoke", drums},
                 {"karaoke_vocals", "ch3_karaoke", voice},
                 {"practice_lead", "ch3-practice_song", {"guitar"}},
                 {"practice_drums", "ch3-practice_song", {"drum"}},
                 {"practice_vocals", "ch3-practice_song", {"voice"}},
                 {"tutorial_lead", "ch3_tvtime", {"guitar"}},
                 {"tutorial_drums", "ch3_tvtime", drums},
                 {"tutorial_vocals", "ch3_tvtime", {"lead", "high"}},
                 {"darud_lead", "darud_battle", {"guitar"}},
                 {"darud_drums", "darud_battle", drums},
                 {"darud_vocals", "darud_battle", {"voices"}},
                 {"brashbuster_boss_lead", "brashbuster_boss", {"lead"}},
                 {"vapor_lead", "battle_vapor", {"sax"}}};
    constexpr double unheard = 0.03;  // seconds; a smaller difference isn't noticeable
    for (const auto& lane : lanes) {
        // If no track has one of the lane's names this stays empty, and every row of the chart
        // fails.
        std::vector<ScoreNote> played;
        for (const Track& track : read_score("assets/music/" + lane.song + ".song").tracks)
            if (std::ranges::find(lane.tracks, track.name) != lane.tracks.end()) played.insert(played.end(), track.notes.begin(), track.notes.end());
        each_line("assets/music/" + lane.chart + ".chart", [&](const std::string& line) {
            if (line.empty()) return;
            const std::vector<std::string> row = split(line, ',');
            // The first column is the start and the third the end. An end before the start, such
            // as 0, marks a note without length, which then ends where it starts.
            const double start = std::stod(row.at(0)), end = std::max(start, std::stod(row.at(2)));
            CAPTURE(lane.chart);
            CAPTURE(line);
            CHECK(std::ranges::any_of(played, [&](const ScoreNote& note) { return std::abs(note.start - start) < unheard; }));
            // The end needn't be a note's exact end: a note must be sounding then, or have stopped
            // less than 0.03 seconds before. For an end at 2.00, a note from 1.50 to 1.98 is
            // enough, one to 1.96 isn't.
            CHECK(std::ranges::any_of(played, [&](const ScoreNote& note) { return note.start < end + unheard && note.end > end - unheard; }));
        });
    }
}

TEST_CASE("a short line repeats until the longest one ends, and a line that doesn't fit is an error") {
    const Folder folder;
    const std::string band = "tempo 60\ninstrument i sine\ntrack a i\ntrack b i\npart p\na | c4 | d4 | e4 | f4 |\n";
    // One bar of b goes four times into the four bars of a, which makes four notes. Three bars
    // don't divide four.
    CHECK(read_score(folder.write("a.song", band + "b | c4 |\n")).tracks[1].notes.size() == 4);
    CHECK_THROWS_WITH(read_score(folder.write("b.song", band + "b | c4 | d4 | e4 |\n")), doctest::Contains("b has 3 bars; that doesn't fit into 4"));
}

TEST_CASE("a mistake in a song is reported with its line") {
    const struct {
        const char *line, *told;
    } cases[] = {
        {"tune | h4 |", "'h4' should be a note"},
        {"tune | c4 e g c5 . e4 g |", "a bar of 4 beats has 7 cells"},
        {"drum | x..x..x |", "'x..x..x' has 7 places for 4 beats"},
        {"tune broken 0232 | c4+e+g |", "'0232' should be a figure like 1.32"},
        {"tune broken -232 | c4+e+g |", "'-232' should be a figure"},
        {"tune | c4 . - - |", "'-' holds the note before, but there is none"},
        {"drum | x...x.-. |", "'-' holds the note before, but there is none"},
        {"tune | c4++e |", "'c4++e' has a + too many"},
        {"tune | c45 |", "'c45' is too low or too high"},
        {"tune | @0.8 c4 |", "'0.8' should be between 5 and 300"},
        {"tune | x.x. |", "'flute' has no pitch of its own"},
        {"tune by oboe | c4 |", "there is no instrument called 'oboe'"},
        {"tune | c4 |\ntune by reed | d4 |", "'by reed' belongs to the first row of 'tune'"},
        {"order verse chorus", "there is no part called 'chorus'"},
        {"part verse", "there is a part called 'verse' already"},
        {"track tune reed", "there is a track called 'tune' already"},
        {"track low reed pan 40", "'40' should be between -1 and 1"},
        {"file stem only tuen", "there is no track called 'tuen'"},
        {"swing 56", "'56' should be between 0.2 and 0.8"},
        {"loudness 18", "'18' should be between -60 and -6"},
        {"tempo 104 120", "'120' is a word too many"},
    };
    const Folder folder;
    const std::string song = "instrument flute sine\ninstrument reed saw\ninstrument kick noise\ntrack tune flute\ntrack drum kick\npart verse\n";
    for (const auto& [line, told] : cases) {
        CAPTURE(line);
        // In a case of two rows the mistake is in the last one, so each line break moves the
        // expected number on by one.
        const std::string last = std::to_string(7 + std::ranges::count(std::string_view(line), '\n'));
        CHECK_THROWS_WITH(read_score(folder.write("a.song", song + line)), doctest::Contains(("a.song:" + last + ": " + told).c_str()));
    }
}

TEST_CASE("@ sets the loudness of the following notes, and > moves it towards the next mark or part") {
    const Folder folder;
    const auto levels = [&](const std::string& bars) {
        // With one beat to a bar, each bar that holds a single x has its note on the beat, where
        // it has its full volume.
        const Score score = read_score(folder.write("a.song", "bar 1\ninstrument snare noise\ntrack t snare\npart p\nt " + bars));
        std::string text;
        for (const ScoreNote& note : score.tracks[0].notes) text += std::to_string(std::lround(note.volume * 100)) + ' ';
        return text;
    };
    // From 60 to 80 in two beats gives 70 halfway. The mark at 80 has no >, so the level stays
    // there.
    CHECK(levels("| x | @60> x | x | @80 x | x |") == "100 60 70 80 80 ");
    // Without a further mark the goal is the usual 100 at the end of the part, four beats later:
    // 60, 70, 80, 90.
    CHECK(levels("| x | @60> x | x | x | x |") == "100 60 70 80 90 ");
    // Four cells share one beat, so only the first note is on it. The other two have 0.78 of their
    // level: 78 of 100, and 156 of 200.
    CHECK(levels("| [x x] @200 x . . |") == "100 78 156 ");  // notes between the beats are softer
}

TEST_CASE("a song loops with its last notes still ringing, and stems fit each other to the sample") {
    const Folder folder;
    // One bar of four seconds. The late bell is struck in the last second and rings past the end;
    // the early one begins after a second. The two stems divide the tracks between them without
    // overlap.
    const path song = folder.write("s.song", R"(tempo 60
instrument bell sine fall 1500
track early bell
track late bell
part p
early | . c4 . . |
late  | . . . c5 |
file s
file s_early only early
file s_late without early
)");
    render_song(song, folder.folder);
    const auto all = folder.heard("s.ogg"), early = folder.heard("s_early.ogg"), late = folder.heard("s_late.ogg");
    // The length is that of the notes alone; what rings longer is added at the beginning and not
    // at the end.
    CHECK(all.size() == 4 * sample_rate);
    CHECK(early.size() == all.size());
    CHECK(late.size() == all.size());
    CHECK(power(late, 0, 4000) > 0.2 * power(late, late.size() - 4000, late.size()));  // the end is heard at the beginning
    // The early bell has faded by the end, so its stem begins in silence. This shows that the
    // sound at the start of the other one comes from the late bell.
    CHECK(power(early, 0, 4000) < 1e-6);
    // Subtracts both stems from the whole song. A shift by a few samples or a different loudness
    // would leave much more than the thousandth allowed below.
    std::vector<float> rest = all;
    for (std::size_t i = 0; i < rest.size(); i++) rest[i] -= early[i] + late[i];
    CHECK(power(rest, 0, rest.size()) < 0.001 * power(all, 0, all.size()));
}

TEST_CASE("a song doesn't depend on the order in which its instruments are defined") {
    const Folder folder;
    // Both songs have the same tracks and parts and differ only in the order of the instrument
    // lines. Each part plays the track with another instrument, so that all four are heard.
    std::string forwards, backwards, song = "tempo 240\ntrack t i0 loose 20\n";
    for (const char name : {'0', '1', '2', '3'}) {
        const std::string instrument = std::string("instrument i") + name + " saw\n";
        forwards += instrument;
        backwards = instrument + backwards;
        song += std::string("part p") + name + "\nt by i" + name + " | c4 d e f |\n";
    }
    render_song(folder.write("a.song", forwards + song), folder.folder);
    render_song(folder.write("b.song", backwards + song), folder.folder);
    // Compares sample by sample, so that even a slightly different timing of the loose notes would
    // show.
    CHECK(folder.heard("a.ogg") == folder.heard("b.ogg"));
}

TEST_CASE("recorded instruments keep the pitch, the time and the loudness, and sound the same each time") {
    const Folder folder;
    // Eight seconds: the a4 sounds from 1 to 3, slides up to a5 until 4, and the drum is struck at
    // 6, in the second part. The stretches between are silent and show whether a note begins early
    // or rings too long.
    const path song = folder.write("s.song", R"(tempo 60
instrument ocarina recorded ocarina release 60
instrument drum recorded standard pitch c2 fall 400
+ recorded grand-piano spread 1 fall 400
track tune ocarina
track drum drum
part p
tune | . a4 - ~a5 |
drum | . . . . |
part q like p
tune | . . . . |
drum | . . x . |
)");
    render_song(song, folder.folder);
    const auto heard = folder.heard("s.ogg");
    render_song(song, folder.folder);  // the result must not depend on what was rendered before
    CHECK(folder.heard("s.ogg") == heard);
    const auto second = [&](int from) { return std::vector<float>(heard.begin() + from * sample_rate, heard.begin() + (from + 1) * sample_rate); };
    // The a4 is held throughout this second, so nearly 440 oscillations are expected. The next
    // second allows more, as it includes the slide.
    CHECK(std::abs(pitch_changes(second(2)) - 440) <= 3);
    CHECK(std::abs(pitch_changes(second(3)) - 880) <= 60);  // the pitch slides there
    // Both silent stretches end 900 samples before the next note's beat, which leaves some room
    // for its onset.
    const double silence = power(heard, 0, sample_rate - 900), struck = power(heard, 6 * sample_rate, 6 * sample_rate + 4000);
    CHECK(silence < 1e-6);
    CHECK(power(heard, 5 * sample_rate, 6 * sample_rate - 900) < 1e-6);
    CHECK(struck > 1e-3);
    CHECK_THROWS_WITH(read_score(folder.write("t.song", "instrument i recorded kazoo")),
                      doctest::Contains("there is no recording called 'kazoo', only 12-string-guitar"));
}

TEST_CASE("sounds have their pitch, their length and no clipping") {
    const Folder folder;
    // Four sounds in one source, each rendered to a file of its own name. The second is the first
    // one played at double speed, and the last has no content.
    render_sounds(folder.write("a.sfx", R"(sound loop
sine a4 1000 release 1
loop 1000
sound octave like loop 2
sound loud
noise 100 drive 9
level 40
sound nothing
)"),
                  folder.folder);
    const auto loop = folder.heard("loop.wav");
    // 1000 ms of loop must be exactly one second of samples; a longer tail would be heard as a gap
    // at each repetition.
    CHECK(loop.size() == sample_rate);
    CHECK(std::abs(pitch_changes(loop) - 440) <= 1);
    CHECK(std::abs(pitch_changes(folder.heard("octave.wav")) - 440) <= 1);  // as many oscillations in half the time
    // REQUIRE stops at the first sample that is too loud, where CHECK would report thousands.
    for (const float sample : folder.heard("loud.wav")) REQUIRE(std::abs(sample) < 0.95);
    // A sound without content still gives a file, with a single sample.
    CHECK(folder.heard("nothing.wav").size() == 1);
}
