/*
 * Turns the text of a score into notes with times in seconds, pitches and volumes. Reader handles
 * one line of text after another, so tracks, instruments and parts have to be written above the
 * lines that name them. LineReader turns a row of notes into events measured in beats and appends
 * them to a Line that outlives it, so that a track can go on in the next row. After everything is
 * read, finish() walks through the parts in their order, repeats short lines, and applies swing,
 * tempo, accents and marks.
 */
#include "song_score.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <list>
#include <stdexcept>

namespace resc {

// An empty 'only' lets all tracks in, and 'without' then takes some away, so a file with two empty
// lists has the whole song.
bool SongFile::has(const std::string& track) const {
    const auto names = [&](const std::vector<std::string>& list) { return std::ranges::find(list, track) != list.end(); };
    return (only.empty() || names(only)) && !names(without);
}

namespace {

constexpr double accent = 1.3, aside = 0.55;                 // c5! and (c5)
constexpr double softest = 5, loudest = 300;                 // percent, for marks such as @60
constexpr double deepest_heard = 20, highest_heard = 16000;  // Hz
constexpr double slowest = 20, fastest = 400;                // beats per minute

struct Event {  // in beats from the line's beginning
    double start = 0, length = 0;
    double pitch = 0, from = 0;
    double volume = 1;
    int place = 0;  // index in its chord
    std::string syllable;
};

struct Mark {  // @60, or @60>, from which the loudness moves towards the next mark
    double beat = 0, level = 1;
    bool moving = false;
};

// What one track plays in one part. It can gather several rows, so whatever the next row has to
// continue, such as a held chord or the pitch to slide from, is kept here and not in LineReader.
struct Line {
    std::vector<Event> events;
    std::vector<Mark> marks;
    double beats = 0;
    std::size_t held_events = 0;  // number of the last events that a '-' makes longer, even in the next row
    double last_pitch = 440;      // where ~c5 slides from
    bool has_strokes = false;     // true: it has strokes (x.x.), which have no pitch
    std::string instrument;       // "": the track's own

    // The last mark at or before the beat counts; before the first one, the level is 1. A moving
    // mark heads for the next one in a straight line, or for 1 at the end of the line if it is the
    // last. With @60> on beat 0 and @100 on beat 4, beat 1 gets 0.6 + 0.4 * 0.25 = 0.7.
    double level(double beat) const {
        const Mark next_part{beats, 1};
        double level = 1;
        for (std::size_t i = 0; i < marks.size() && marks[i].beat <= beat + 0.0001; i++) {
            const Mark& next = i + 1 < marks.size() ? marks[i + 1] : next_part;
            level = marks[i].level;
            if (marks[i].moving) level = std::lerp(level, next.level, std::min(1.0, (beat - marks[i].beat) / (next.beat - marks[i].beat)));
        }
        return level;
    }
};

// --- One line of notes -------------------------------------------------------------------------------------------------

// True for the durations that songs use: a beat, a dotted beat or a third of a beat, doubled or halved any number of times. Any other duration, such as a
// seventh of a bar, means that the bar has a cell too few or too many.
bool is_counted(double beats) {
    // A duration passes if its ratio to 1, 3 or 1/3 is a power of two, because the logarithm is
    // then a whole number. 0.75 passes as 3 / 4, but 4 / 7 gives no whole number with any of the
    // three.
    return std::ranges::any_of(std::initializer_list<double>{1, 3, 1.0 / 3}, [beats](double whole) {
        const double halvings = std::log2(beats / whole);
        return std::abs(halvings - std::round(halvings)) < 0.0001;
    });
}

// Each bar is divided evenly among its cells; a cell in [ ] is divided again.
class LineReader {
public:
    // The seed comes from the beats read so far: scattered notes fall the same way whenever the
    // song is read, but a row further on in the line gets another seed.
    LineReader(Line& line, double bar) : line(line), bar(bar), dice(static_cast<std::uint32_t>(line.beats * 7 + 3)) {}

    // words[0] is the track's name. Options with their values may follow up to the first '|':
    // set() moves `next` on to the value, and the loop steps past it. Bars without cells are
    // skipped, so the closing '|' adds nothing.
    void read(const std::vector<std::string>& words) {
        std::size_t next = 1;
        for (; next < words.size() && words[next] != "|"; next++) set(words, next);
        if (next == words.size())
            throw std::runtime_error(fmt::format("'{}' is neither a word for songs nor followed by bars: {} | c4 e g - |", words[0], words[0]));
        while (++next < words.size()) {
            std::vector<std::string> cells;
            for (; next < words.size() && words[next] != "|"; next++) cells.push_back(words[next]);
            if (!cells.empty()) read_bar(cells);
        }
    }

private:
    void set(const std::vector<std::string>& words, std::size_t& next) {
        const std::string& word = words[next];
        if (next + 1 >= words.size()) throw std::runtime_error(fmt::format("'{}' needs another word", word));
        const std::string& value = words[++next];
        if (word == "broken") broken = figure(value);
        else if (word == "by") line.instrument = value;
        else if (word == "up") transposition = std::exp2(decimal(value) / 12);
        else throw std::runtime_error(fmt::format("'{}' can't stand before the bars, only: broken 1232, by INSTRUMENT, up HALFTONES", word));
    }

    static const std::string& figure(const std::string& word) {
        if (word[0] == '-' || word.find_first_not_of("123456789.-") != std::string::npos)
            throw std::runtime_error(fmt::format("'{}' should be a figure like 1.32: 1 is the lowest note of each chord, '.' a rest, '-' holds", word));
        return word;
    }

    static int opened(const std::string& cell) { return static_cast<int>(std::ranges::count(cell, '[') - std::ranges::count(cell, ']')); }

    // Takes the marks out first, because they take no time, then shares the bar among the other
    // cells. `count` grows when the brackets are balanced again, so a whole [ ] counts as one
    // cell, and a mark inside it lands on its beginning.
    void read_bar(std::vector<std::string> cells) {
        const std::size_t first_mark = line.marks.size();
        int depth = 0, count = 0;
        std::erase_if(cells, [&](const std::string& cell) {
            if (cell[0] != '@') {
                count += (depth += opened(cell)) == 0;
                return false;
            }
            const bool moving = cell.back() == '>';
            line.marks.push_back({static_cast<double>(count), decimal(cell.substr(1, cell.size() - 1 - moving), softest, loudest) / 100, moving});
            return true;
        });
        // Until here, a mark's beat is the number of cells before it, because the length of a cell
        // is known only after all are counted. Behind two of four cells in a bar of 4 beats, it
        // becomes 2 * 4 / 4 = 2 beats into the bar. A bar with nothing but marks takes no time, so
        // they apply from the next bar's beginning.
        for (std::size_t i = first_mark; i < line.marks.size(); i++) line.marks[i].beat = line.beats + line.marks[i].beat * bar / std::max(1, count);
        if (cells.empty()) return;
        if (cells.size() == 1 && cells[0] == "%") {
            if (line.beats < bar) throw std::runtime_error("'%' repeats the bar before, but this is the first");
            // A copy, because push_back may move the events while they are being read. The marks
            // of the repeated bar aren't copied.
            const std::vector<Event> before = line.events;
            for (Event event : before)
                if (event.start >= line.beats - bar - 0.0001) event.start += bar, line.events.push_back(event);
        } else {
            divide(cells, 0, cells.size(), line.beats, bar);
        }
        line.beats += bar;
    }

    // Splits the cells from `first` up to `last` into parts of equal length, and calls itself for
    // a part in brackets. 'c4 [d4 e4] f4 g4' in 4 beats gives three notes of 1 beat and two of
    // 0.5.
    void divide(const std::vector<std::string>& cells, std::size_t first, std::size_t last, double start, double length) {
        std::vector<std::pair<std::size_t, std::size_t>> parts;
        for (std::size_t i = first; i < last; i++) {
            const std::size_t begin = i;
            for (int depth = 0; i < last; i++) {
                depth += opened(cells[i]);
                if (depth == 0) break;
            }
            if (i == last) throw std::runtime_error("a '[' isn't closed within its bar");
            parts.emplace_back(begin, i + 1);
        }
        const double each = length / static_cast<double>(parts.size());
        // Checks the division of whole bars, not of shorter brackets, so five notes in a bracket
        // of one beat are allowed. A single cell may fill a bar of any length.
        if (length == bar && parts.size() > 1 && !is_counted(each))
            throw std::runtime_error(fmt::format("a bar of {} beats has {} cells: one is missing, or too many", bar, parts.size()));
        for (std::size_t i = 0; i < parts.size(); i++) {
            const double at = start + each * static_cast<double>(i);
            const auto [begin, end] = parts[i];
            if (cells[begin][0] != '[') {
                cell(cells[begin], at, each);
                continue;
            }
            std::vector<std::string> inside(cells.begin() + static_cast<std::ptrdiff_t>(begin), cells.begin() + static_cast<std::ptrdiff_t>(end));
            // Strips just the outer pair of brackets. Brackets that stand apart, as in '[ c4 d4
            // ]', leave empty words, which would otherwise take a share of the time.
            inside.front().erase(0, 1);
            inside.back().pop_back();
            std::erase(inside, "");
            divide(inside, 0, inside.size(), at, each);
        }
    }

    // Takes the word apart in a fixed order: first the syllable, then '!', the parentheses and
    // '~'. So 'c5!:nait' is c5 at volume 1.3 with the syllable nait, and '(~c5)' is a soft slide.
    void cell(std::string word, double start, double length) {
        if (word == ".") return void(line.held_events = 0);
        if (word == "-") return hold(length);
        if (word.find_first_not_of("xXo.-") == std::string::npos) return hits(word, start, length);
        std::string syllable;
        if (const std::size_t colon = word.find(':'); colon != std::string::npos) syllable = word.substr(colon + 1), word.resize(colon);
        double volume = 1;
        if (word.back() == '!') volume = accent, word.pop_back();
        if (word.front() == '(' && word.back() == ')') volume = aside, word = word.substr(1, word.size() - 2);
        const bool sliding = word.front() == '~';
        if (sliding) word.erase(0, 1);
        const std::size_t star = word.find('*');
        const std::vector<double> chord = read_chord(word.substr(0, star));
        if (star != std::string::npos) return scatter(chord, static_cast<int>(decimal(word.substr(star + 1))), start, length);
        if (!broken.empty()) return break_up(chord, start, length, volume);
        line.held_events = chord.size();
        for (std::size_t i = 0; i < chord.size(); i++)
            line.events.push_back({start, length, chord[i], sliding ? line.last_pitch : chord[i], volume, static_cast<int>(i), syllable});
        line.last_pitch = chord[0];
    }

    // Lengthens events in place: 'c4 - -' with cells of 1 beat becomes a single note of 3 beats.
    // This needs held_events to match the end of the list, so whatever adds events must also set
    // it. A rest sets it to 0, and a '-' behind one is an error.
    void hold(double length) {
        if (line.held_events == 0) throw std::runtime_error("'-' holds the note before, but there is none");
        for (std::size_t i = 0; i < line.held_events; i++) line.events[line.events.size() - 1 - i].length += length;
    }

    void hits(const std::string& word, double start, double length) {  // x.x.X.o. of an instrument that has its own pitch
        // With this flag, read_line() checks that the instrument has noise or a pitch of its own,
        // because the 440 Hz below are there just to fill the fields.
        line.has_strokes = true;
        const double each = length / static_cast<double>(word.size());
        if (word.size() > 1 && !is_counted(each)) throw std::runtime_error(fmt::format("'{}' has {} places for {} beats", word, word.size(), length));
        for (std::size_t i = 0; i < word.size(); i++) {
            const double volume = word[i] == 'X' ? accent : word[i] == 'o' ? aside : 1;
            if (word[i] == '-') hold(each);
            else if (word[i] == '.') line.held_events = 0;
            else line.events.push_back({start + each * static_cast<double>(i), each, 440, 440, volume}), line.held_events = 1;
        }
    }

    void scatter(const std::vector<double>& chord, int count, double start, double length) {  // x*200: that many notes at random times in the cell
        // Each note lasts 0.1 beats, however long the cell is, and the events aren't in order of
        // time. With noise() between -1 and 1, they spread over the whole cell, at volumes from
        // 0.3 to 1.
        for (int i = 0; i < count; i++) {
            const double when = (dice.noise() + 1) / 2, volume = 0.65 + 0.35 * dice.noise();
            const double pitch = chord[dice.bits() % chord.size()];
            line.events.push_back({start + when * length, 0.1, pitch, pitch, volume});
        }
        line.held_events = 0;
    }

    void break_up(const std::vector<double>& chord, double start, double length, double volume) {  // broken 1232: the chord's notes in that order
        const double each = length / static_cast<double>(broken.size());
        for (std::size_t i = 0; i < broken.size(); i++) {
            if (broken[i] == '-') hold(each);
            else if (broken[i] == '.') line.held_events = 0;
            else {
                // In a chord of three notes, '4' becomes 3: 3 % 3 = 0 and 3 / 3 = 1, so it is the
                // first note, one octave higher.
                const auto note = static_cast<std::size_t>(broken[i] - '1');
                const double pitch = chord[note % chord.size()] * std::exp2(static_cast<double>(note / chord.size()));  // after its last note, an octave higher
                line.events.push_back({start + each * static_cast<double>(i), each, pitch, pitch, volume});
                line.held_events = 1;
            }
        }
    }

    // d3+a+f: each note is the next one of its name above the one before. A first note without octave has that of the last cell.
    std::vector<double> read_chord(const std::string& word) {
        std::vector<double> chord;
        for (std::string name : split(word, '+')) {
            if (name.empty()) throw std::runtime_error(fmt::format("'{}' has a + too many", word));
            if (name == "x") return line.has_strokes = true, std::vector<double>{440};
            const bool given = std::isdigit(static_cast<unsigned char>(name.back()));
            // In 'd3+a+f', a3 is above d3 and stays, but f3 is below a3 and is doubled to f4. The
            // chord holds transposed pitches, so the comparison divides by the transposition
            // again. Its factor 1.001 absorbs rounding and makes 'c4+c' climb to c5.
            double pitch = pitch_of(given ? name : name + std::to_string(octave));
            // Only the first note of a chord sets the octave for later cells, so a wide chord
            // doesn't pull the next one upwards. Each row begins with octave 4 again.
            if (given && chord.empty()) octave = name.back() - '0';
            while (!given && !chord.empty() && pitch <= chord.back() / transposition * 1.001) pitch *= 2;
            chord.push_back(pitch * transposition);
            if (chord.back() < deepest_heard || chord.back() > highest_heard)
                throw std::runtime_error(fmt::format("'{}' is too low or too high to be heard", word));
        }
        return chord;
    }

    Line& line;
    double bar;
    Dice dice;
    std::string broken;
    double transposition = 1;
    int octave = 4;
};

// --- The whole score ---------------------------------------------------------------------------------------------------

struct Part {
    std::string name;
    double tempo = 0, last_tempo = 0;  // beats per minute at its beginning and at its end
    std::map<std::string, Line> lines;
    std::vector<std::string> new_lines;  // written for this part, not taken over from the one it is like

    double beats() const {
        double most = 0;
        for (const auto& [track, line] : lines) most = std::max(most, line.beats);
        return most;
    }
    // Time from the part's beginning to a beat. The tempo changes evenly from beat to beat, and
    // adding up 60 / tempo along the way gives a logarithm. From 120 to 60 in 8 beats, `change` is
    // -7.5 and the part lasts -8 * ln(0.5) = 5.5 seconds, between the 4 of the fast tempo and the
    // 8 of the slow one. A steady tempo needs its own formula, because this one would divide by
    // zero.
    double seconds(double beat) const {
        const double change = (last_tempo - tempo) / beats();
        return std::abs(change) < 1e-9 ? beat * 60 / tempo : 60 / change * std::log(1 + change * beat / tempo);
    }
};

// Reads a song and the band files it names into one score. Some settings take effect where they
// stand: a part begins with the tempo written above it, and a row is divided by the bar length
// that holds at that moment.
class Reader {
public:
    explicit Reader(const path& source) : source(source) { read_file(source); }

    Score finish() {
        if (parts.empty()) throw std::runtime_error(fmt::format("{}: a song needs at least one part", source.string()));
        if (order.empty())
            for (const Part& part : parts) order.push_back(part.name);
        for (const std::string& name : order) add(find_part(name));
        if (score.files.empty()) score.files.push_back({source.stem().string(), {}, {}});
        // Moved, not copied: the notes point to the score's instruments, and those of a copy would
        // still point into this Reader.
        return std::move(score);
    }

private:
    void read_file(const path& file) {
        each_line(file, [this](const std::string& text) {
            if (const auto line = words(text); !line.empty()) read(line);
        });
    }

    void read(const std::vector<std::string>& line) {
        Words rest(line, 1);
        const std::string& first = line[0];
        if (first == "band") return read_file(source.parent_path() / rest.word());
        if (first == "instrument") return read_instrument(rest);
        if (first == "+") return read_layer(rest);
        if (first == "track") return read_track(rest);
        if (first == "part") return read_part(rest);
        if (first == "order") return read_order(line);
        if (first == "file") return read_stem(rest);
        // A track's name wins over the settings below: if a track is called echo, a line that
        // begins with 'echo' holds its notes.
        if (has_track(first)) return read_line(line);
        if (first == "tempo") score.tempo = rest.number(slowest, fastest);
        else if (first == "bar") score.beats_per_bar = rest.number(1, 32);
        else if (first == "swing") score.swing = rest.number(0.2, 0.8);
        else if (first == "once") score.once = true;
        else if (first == "loudness") score.loudness = rest.number(-60, -6);
        else if (first == "room") score.room_seconds = rest.number(0.1, 20), score.room_brightness = rest.more() ? rest.number(0, 1) : 0.5;
        else if (first == "echo") score.echo_beats = rest.number(0.1, 32), score.echo_kept = rest.number(0, 0.9);
        else throw std::runtime_error(fmt::format("there is no track called '{}'", first));
        if (rest.more()) throw std::runtime_error(fmt::format("'{}' is a word too many", rest.word()));
    }

    void read_instrument(Words& rest) {
        current = &score.instruments[rest.word()];
        current->clear();
        read_layer(rest);
    }
    void read_layer(Words& rest) {
        if (current == nullptr) throw std::runtime_error("'+' adds a layer to the instrument above it");
        Tone tone = begin_tone(rest);
        while (rest.more())
            if (!set_tone(tone, rest)) throw std::runtime_error(fmt::format("instruments have no '{}'", rest.word()));
        current->push_back(tone);
    }

    void read_track(Words& rest) {
        Track track;
        track.name = rest.word();
        if (has_track(track.name)) throw std::runtime_error(fmt::format("there is a track called '{}' already", track.name));
        track.instrument = rest.word();
        find_instrument(track.instrument);
        while (rest.more()) {
            const std::string& word = rest.word();
            if (word == "volume") track.volume = rest.number(0, 4);
            else if (word == "pan") track.pan = rest.number(-1, 1);
            else if (word == "room") track.room = rest.number(0, 2);
            else if (word == "echo") track.echo = rest.number(0, 2);
            else if (word == "loose") track.loose = rest.number(0, 100);
            else if (word == "strum") track.strum = rest.number(0, 500);
            else throw std::runtime_error(fmt::format("tracks have no '{}'", word));
        }
        score.tracks.push_back(track);
    }

    void read_part(Words& rest) {
        Part part;
        part.name = rest.word();
        if (std::ranges::find(parts, part.name, &Part::name) != parts.end())
            throw std::runtime_error(fmt::format("there is a part called '{}' already", part.name));
        part.tempo = part.last_tempo = score.tempo;
        while (rest.more()) {
            const std::string& word = rest.word();
            if (word == "like") {
                const Part& other = find_part(rest.word());
                // Takes over the lines, but not the tempo. new_lines stays empty, which marks
                // these lines as ones that the part may replace.
                part.lines = other.lines;
            } else if (word == "tempo") {
                const Glide tempo = glide_of(rest.word(), [](const std::string& beats) { return decimal(beats, slowest, fastest); });
                part.tempo = tempo.from;
                part.last_tempo = tempo.to;
            } else throw std::runtime_error(fmt::format("a part's name may be followed by: like OTHER, tempo BEATS, not '{}'", word));
        }
        parts.push_back(part);
    }

    void read_line(const std::vector<std::string>& words) {
        if (parts.empty()) throw std::runtime_error("notes belong to a part: part NAME");
        Part& part = parts.back();
        // The first row of a track in this part replaces the line taken over by 'like'; further
        // rows continue it.
        if (std::ranges::find(part.new_lines, words[0]) == part.new_lines.end()) {
            part.new_lines.push_back(words[0]);
            part.lines[words[0]] = {};
        }
        Line& line = part.lines[words[0]];
        const std::string player = line.instrument;
        const bool has_begun = line.beats > 0;
        LineReader(line, score.beats_per_bar).read(words);
        // add() looks up one instrument for the whole line, so a later row may repeat the 'by' of
        // the first, but not change it.
        if (has_begun && line.instrument != player)
            throw std::runtime_error(fmt::format("'by {}' belongs to the first row of '{}'", line.instrument, words[0]));
        const std::string& name = line.instrument.empty() ? std::ranges::find(score.tracks, words[0], &Track::name)->instrument : line.instrument;
        const bool has_pitch =
            std::ranges::any_of(find_instrument(name), [](const Tone& tone) { return tone.source == Tone::Source::noise || tone.fixed_pitch.from > 0; });
        if (line.has_strokes && !has_pitch) throw std::runtime_error(fmt::format("'{}' has no pitch of its own: it needs notes instead of x", name));
    }

    void read_order(const std::vector<std::string>& line) {
        order.assign(line.begin() + 1, line.end());
        for (const std::string& name : order) find_part(name);
    }

    void read_stem(Words& rest) {
        SongFile file{rest.word(), {}, {}};
        if (rest.more()) {
            const std::string& word = rest.word();
            if (word != "only" && word != "without") throw std::runtime_error("a file may be followed by: only TRACKS, without TRACKS");
            auto& list = word == "only" ? file.only : file.without;
            while (rest.more())
                if (const std::string& track = rest.word(); has_track(track)) list.push_back(track);
                else throw std::runtime_error(fmt::format("there is no track called '{}'", track));
        }
        score.files.push_back(file);
    }

    bool has_track(const std::string& name) const { return std::ranges::find(score.tracks, name, &Track::name) != score.tracks.end(); }
    const Instrument& find_instrument(const std::string& name) const {
        const auto found = score.instruments.find(name);
        if (found == score.instruments.end()) throw std::runtime_error(fmt::format("there is no instrument called '{}'", name));
        return found->second;
    }
    const Part& find_part(const std::string& name) const {
        const auto found = std::ranges::find(parts, name, &Part::name);
        if (found == parts.end()) throw std::runtime_error(fmt::format("there is no part called '{}'", name));
        return *found;
    }

    // Moves the middle of each beat to `swing` and stretches both halves to fit, while whole beats
    // stay in place. With a swing of 0.6, 0.25 becomes 0.3, 0.5 becomes 0.6 and 0.75 becomes 0.8.
    // The 1e-6 keeps a beat that rounding left just below a whole number from counting as the end
    // of the beat before.
    double swung(double beat) const {
        const double whole = std::floor(beat + 1e-6), rest = std::max(0.0, beat - whole);
        return whole + (rest < 0.5 ? rest * 2 * score.swing : score.swing + (rest - 0.5) * 2 * (1 - score.swing));
    }

    // Returns the accent of a note, a factor for its volume: strongest on the bar's first beat, weakest between the halves of a beat. A note that is
    // held over the next beat is as strong as one on a beat.
    double weight(double start, double length) const {
        const auto on = [start](double every) { return std::abs(std::remainder(start, every)) < 0.001; };
        if (on(score.beats_per_bar)) return 1;
        // A note from 1.5 to 2.5 sounds across beat 2 and gets 0.95; one from 1.5 to 2 ends there
        // and gets 0.86.
        if (on(1) || start + length > std::ceil(start) + 0.001) return 0.95;
        return on(0.5) ? 0.86 : 0.78;
    }

    void add(const Part& part) {
        const double beats = part.beats();
        for (Track& track : score.tracks) {
            const auto found = part.lines.find(track.name);
            if (found == part.lines.end() || found->second.beats == 0) continue;
            const Line& line = found->second;
            // The longest line sets the length of the part, and the others must fit into it a
            // whole number of times: in 8 bars, a line of 2 bars is played four times, and one of
            // 3 bars is an error.
            if (std::abs(std::remainder(beats, line.beats)) > 0.001)
                throw std::runtime_error(fmt::format("{}: in part {}, {} has {} bars; that doesn't fit into {}", source.string(), part.name, track.name,
                                                     line.beats / score.beats_per_bar, beats / score.beats_per_bar));
            const Instrument& instrument = find_instrument(line.instrument.empty() ? track.instrument : line.instrument);
            for (double repeat_start = 0; repeat_start < beats - 0.001; repeat_start += line.beats)  // a short line is repeated until the part ends
                for (const Event& event : line.events) {
                    // Strumming delays the beginning of a note, but not its end. At 15 ms, the
                    // third note of a chord begins 0.03 seconds late.
                    const double start = repeat_start + event.start, strummed = track.strum / 1000 * event.place;
                    // Swing is applied in beats, before the tempo turns them into seconds. level()
                    // gets the beat within the line, so the marks start anew with each repeat,
                    // while weight() gets the beat within the part. An accented note on a bar's
                    // second beat at @60 has the volume 1.3 * 0.95 * 0.6 = 0.74.
                    track.notes.push_back({score.seconds + part.seconds(swung(start)) + strummed, score.seconds + part.seconds(swung(start + event.length)),
                                           event.pitch, event.from, event.volume * weight(start, event.length) * line.level(event.start), &instrument,
                                           event.syllable});
                }
        }
        // Comes after the loop, because all tracks of the part count from the same beginning.
        score.seconds += part.seconds(beats);
    }

    const path source;
    Score score;
    Instrument* current = nullptr;
    std::list<Part> parts;
    std::vector<std::string> order;
};

}  // namespace

Score read_score(const path& source) { return Reader(source).finish(); }

}  // namespace resc
