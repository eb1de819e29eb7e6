#include "song_score.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <list>
#include <stdexcept>

namespace resc {

bool SongFile::has(const std::string& track) const {
    const auto names = [&](const std::vector<std::string>& list) { return std::ranges::find(list, track) != list.end(); };
    return (only.empty() || names(only)) && !names(without);
}

namespace {

constexpr double accent = 1.3, aside = 0.55;  // c5! and (c5)

struct Event {  // in beats from the line's beginning
    double start = 0, length = 0;
    double pitch = 0, from = 0;
    double volume = 1;
    int place = 0;  // in its chord, from below
    std::string syllable;
};

struct Mark {  // @60 and @60>, where the loudness goes on to the next mark
    double beat = 0, level = 1;
    bool moving = false;
};

struct Line {
    std::vector<Event> events;
    std::vector<Mark> marks;
    double beats = 0;
    std::size_t sounding = 0;  // how many of the last events a '-' makes longer, also in the next row
    std::string instrument;    // when it isn't the track's own

    double level(double beat) const {
        double level = 1;
        for (std::size_t i = 0; i < marks.size() && marks[i].beat <= beat + 0.0001; i++) {
            level = marks[i].level;
            if (marks[i].moving && i + 1 < marks.size())
                level = std::lerp(level, marks[i + 1].level, std::min(1.0, (beat - marks[i].beat) / (marks[i + 1].beat - marks[i].beat)));
        }
        return level;
    }
};

// --- One line of notes -------------------------------------------------------------------------------------------------

// Each bar is divided evenly among its cells; a cell in [ ] is divided again.
class LineReader {
public:
    LineReader(Line& line, double bar) : line(line), bar(bar), dice(static_cast<std::uint32_t>(line.beats * 7 + 3)) {}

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
        if (word == "broken") broken = value;
        else if (word == "by") line.instrument = value;
        else if (word == "up") up = std::exp2(decimal(value) / 12);
        else throw std::runtime_error(fmt::format("'{}' can't stand before the bars, only: broken 1232, by INSTRUMENT, up HALFTONES", word));
    }

    void read_bar(std::vector<std::string> cells) {
        std::erase_if(cells, [&](const std::string& cell) {
            if (cell[0] != '@') return false;
            const bool moving = cell.back() == '>';
            line.marks.push_back({line.beats, decimal(cell.substr(1, cell.size() - 1 - moving)) / 100, moving});
            return true;
        });
        if (cells.empty()) return;
        if (cells.size() == 1 && cells[0] == "%") {
            if (line.beats < bar) throw std::runtime_error("'%' repeats the bar before, but this is the first");
            const std::vector<Event> before = line.events;
            for (Event event : before)
                if (event.start >= line.beats - bar - 0.0001) event.start += bar, line.events.push_back(event);
        } else {
            divide(cells, 0, cells.size(), line.beats, bar);
        }
        line.beats += bar;
    }

    void divide(const std::vector<std::string>& cells, std::size_t first, std::size_t last, double start, double length) {
        std::vector<std::pair<std::size_t, std::size_t>> parts;
        for (std::size_t i = first; i < last; i++) {
            const std::size_t begin = i;
            for (int depth = 0; i < last; i++) {
                depth += static_cast<int>(std::ranges::count(cells[i], '[')) - static_cast<int>(std::ranges::count(cells[i], ']'));
                if (depth == 0) break;
            }
            if (i == last) throw std::runtime_error("a '[' isn't closed within its bar");
            parts.emplace_back(begin, i + 1);
        }
        const double each = length / static_cast<double>(parts.size());
        for (std::size_t i = 0; i < parts.size(); i++) {
            const double at = start + each * static_cast<double>(i);
            const auto [begin, end] = parts[i];
            if (cells[begin][0] != '[') {
                cell(cells[begin], at, each);
                continue;
            }
            std::vector<std::string> inside(cells.begin() + static_cast<std::ptrdiff_t>(begin), cells.begin() + static_cast<std::ptrdiff_t>(end));
            inside.front().erase(0, 1);
            inside.back().pop_back();
            std::erase(inside, "");
            divide(inside, 0, inside.size(), at, each);
        }
    }

    void cell(std::string word, double start, double length) {
        if (word == ".") return void(line.sounding = 0);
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
        line.sounding = chord.size();
        for (std::size_t i = 0; i < chord.size(); i++)
            line.events.push_back({start, length, chord[i], sliding ? last_pitch : chord[i], volume, static_cast<int>(i), syllable});
        last_pitch = chord[0];
    }

    void hold(double length) {
        if (line.events.empty()) throw std::runtime_error("'-' holds the note before, but there is none");
        for (std::size_t i = 0; i < line.sounding; i++) line.events[line.events.size() - 1 - i].length += length;
    }

    void hits(const std::string& word, double start, double length) {  // x.x.X.o. of an instrument that has its own pitch
        const double each = length / static_cast<double>(word.size());
        for (std::size_t i = 0; i < word.size(); i++) {
            const double volume = word[i] == 'X' ? accent : word[i] == 'o' ? aside : 1;
            if (word[i] == '-') hold(each);
            else if (word[i] != '.') line.events.push_back({start + each * static_cast<double>(i), each, 440, 440, volume}), line.sounding = 1;
        }
    }

    void scatter(const std::vector<double>& chord, int count, double start, double length) {  // x*200: that many anywhere in the cell
        for (int i = 0; i < count; i++) {
            const double when = (dice.noise() + 1) / 2, volume = 0.65 + 0.35 * dice.noise();
            const double pitch = chord[dice.bits() % chord.size()];
            line.events.push_back({start + when * length, 0.1, pitch, pitch, volume});
        }
        line.sounding = 0;
    }

    void break_up(const std::vector<double>& chord, double start, double length, double volume) {  // broken 1232: its notes in that order
        const double each = length / static_cast<double>(broken.size());
        for (std::size_t i = 0; i < broken.size(); i++) {
            if (broken[i] == '.') continue;
            if (broken[i] == '-') {
                line.events.back().length += each;
                continue;
            }
            const auto note = static_cast<std::size_t>(broken[i] - '1');
            const double pitch = chord[note % chord.size()] * std::exp2(static_cast<double>(note / chord.size()));  // above the chord it starts again
            line.events.push_back({start + each * static_cast<double>(i), each, pitch, pitch, volume});
        }
        line.sounding = 1;
    }

    // d3+a+f: each note is the next one of its name above the one before. A note without octave stays in that of the last cell.
    std::vector<double> read_chord(const std::string& word) {
        std::vector<double> chord;
        for (std::string name : split(word, '+')) {
            if (name == "x") return {440};
            const bool given = !name.empty() && std::isdigit(static_cast<unsigned char>(name.back()));
            double pitch = pitch_of(given ? name : name + std::to_string(octave));
            if (given && chord.empty()) octave = name.back() - '0';
            while (!given && !chord.empty() && pitch <= chord.back() / up * 1.001) pitch *= 2;
            chord.push_back(pitch * up);
        }
        return chord;
    }

    Line& line;
    double bar;
    Dice dice;
    std::string broken;
    double up = 1;
    int octave = 4;
    double last_pitch = 440;
};

// --- The whole score ---------------------------------------------------------------------------------------------------

struct Part {
    std::string name;
    double tempo = 0, last_tempo = 0;  // 0: the song's
    std::map<std::string, Line> lines;
    std::vector<std::string> new_lines;  // written for this part, not taken over from the one it is like

    double beats() const {
        double most = 0;
        for (const auto& [track, line] : lines) most = std::max(most, line.beats);
        return most;
    }
    double seconds(double beat) const {
        const double change = (last_tempo - tempo) / beats();
        return std::abs(change) < 1e-9 ? beat * 60 / tempo : 60 / change * std::log(1 + change * beat / tempo);
    }
};

class Reader {
public:
    explicit Reader(const path& source) : source(source) { read_file(source); }

    Score finish() {
        if (parts.empty()) throw std::runtime_error(fmt::format("{}: a song needs at least one part", source.string()));
        if (order.empty())
            for (const Part& part : parts) order.push_back(part.name);
        for (const std::string& name : order) add(find_part(name));
        if (score.files.empty()) score.files.push_back({source.stem().string(), {}, {}});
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
        if (first == "order") return void(order.assign(line.begin() + 1, line.end()));
        if (first == "file") return read_stem(rest);
        if (std::ranges::find(score.tracks, first, &Track::name) != score.tracks.end()) return read_line(line);
        if (first == "tempo") score.tempo = rest.number();
        else if (first == "bar") score.beats = rest.number();
        else if (first == "swing") score.swing = rest.number();
        else if (first == "once") score.once = true;
        else if (first == "loudness") score.loudness = rest.number();
        else if (first == "room") score.room_seconds = rest.number(), score.room_brightness = rest.number_or(0.5);
        else if (first == "echo") score.echo_beats = rest.number(), score.echo_kept = rest.number();
        else throw std::runtime_error(fmt::format("there is no track called '{}'", first));
    }

    void read_instrument(Words& rest) {
        now = &score.instruments[rest.word()];
        now->clear();
        read_layer(rest);
    }
    void read_layer(Words& rest) {
        if (now == nullptr) throw std::runtime_error("'+' adds a layer to the instrument above it");
        Tone tone = begin_tone(rest);
        while (rest.more())
            if (!set_tone(tone, rest)) throw std::runtime_error(fmt::format("instruments have no '{}'", rest.word()));
        now->push_back(tone);
    }

    void read_track(Words& rest) {
        Track track;
        track.name = rest.word();
        track.instrument = rest.word();
        find_instrument(track.instrument);
        while (rest.more()) {
            const std::string& word = rest.word();
            const double value = rest.number();
            if (word == "volume") track.volume = value;
            else if (word == "pan") track.pan = value;
            else if (word == "room") track.room = value;
            else if (word == "echo") track.echo = value;
            else if (word == "loose") track.loose = value;
            else if (word == "strum") track.strum = value;
            else throw std::runtime_error(fmt::format("tracks have no '{}'", word));
        }
        score.tracks.push_back(track);
    }

    void read_part(Words& rest) {
        Part part;
        part.name = rest.word();
        part.tempo = part.last_tempo = score.tempo;
        while (rest.more()) {
            const std::string& word = rest.word();
            if (word == "like") {
                const Part& other = find_part(rest.word());
                part.lines = other.lines;
            } else if (word == "tempo") {
                const Glide tempo = glide_of(rest.word());
                part.tempo = tempo.from;
                part.last_tempo = tempo.to;
            } else throw std::runtime_error(fmt::format("a part's name may be followed by: like OTHER, tempo BEATS, not '{}'", word));
        }
        parts.push_back(part);
    }

    void read_line(const std::vector<std::string>& words) {
        if (parts.empty()) throw std::runtime_error("notes belong to a part: part NAME");
        Part& part = parts.back();
        if (std::ranges::find(part.new_lines, words[0]) == part.new_lines.end()) {
            part.new_lines.push_back(words[0]);
            part.lines[words[0]] = {};
        }
        LineReader(part.lines[words[0]], score.beats).read(words);
    }

    void read_stem(Words& rest) {
        SongFile file{rest.word(), {}, {}};
        if (rest.more()) {
            const std::string& word = rest.word();
            if (word != "only" && word != "without") throw std::runtime_error("a file may be followed by: only TRACKS, without TRACKS");
            auto& list = word == "only" ? file.only : file.without;
            while (rest.more()) list.push_back(rest.word());
        }
        score.files.push_back(file);
    }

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

    double swung(double beat) const {
        const double whole = std::floor(beat + 1e-6), rest = std::max(0.0, beat - whole);
        return whole + (rest < 0.5 ? rest * 2 * score.swing : score.swing + (rest - 0.5) * 2 * (1 - score.swing));
    }

    // How heavily a player leans on a note: most on the bar's first, least between the halves of a beat. A note that is held over
    // the next beat has taken that beat's weight along.
    double weight(double start, double length) const {
        const auto on = [start](double every) { return std::abs(std::remainder(start, every)) < 0.001; };
        if (on(score.beats)) return 1;
        if (on(1) || start + length > std::ceil(start) + 0.001) return 0.95;
        return on(0.5) ? 0.86 : 0.78;
    }

    void add(const Part& part) {
        const double beats = part.beats();
        for (Track& track : score.tracks) {
            const auto found = part.lines.find(track.name);
            if (found == part.lines.end() || found->second.beats == 0) continue;
            const Line& line = found->second;
            if (std::abs(std::remainder(beats, line.beats)) > 0.001)
                throw std::runtime_error(fmt::format("{}: in part {}, {} has {} bars; that doesn't fit into {}", source.string(), part.name, track.name,
                                                     line.beats / score.beats, beats / score.beats));
            const Instrument& instrument = find_instrument(line.instrument.empty() ? track.instrument : line.instrument);
            for (double again = 0; again < beats - 0.001; again += line.beats)  // a short line goes round until the part is over
                for (const Event& event : line.events) {
                    const double start = again + event.start, strummed = track.strum / 1000 * event.place;
                    track.notes.push_back({score.seconds + part.seconds(swung(start)) + strummed, score.seconds + part.seconds(swung(start + event.length)),
                                           event.pitch, event.from, event.volume * weight(start, event.length) * line.level(event.start), &instrument,
                                           event.syllable});
                }
        }
        score.seconds += part.seconds(beats);
    }

    const path source;
    Score score;
    Instrument* now = nullptr;
    std::list<Part> parts;
    std::vector<std::string> order;
};

}  // namespace

Score read_score(const path& source) { return Reader(source).finish(); }

}  // namespace resc
