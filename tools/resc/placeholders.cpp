/*
 * Finds the names in the tables for which nothing has been made and prepares a simple substitute
 * for each: a click for a sound, a metronome for a song, a grey room for a room. The substitutes
 * aren't written here at once. Each is a step with a hash of what it depends on and a function
 * that writes the file into a given folder later. The collected list is sorted by when a player
 * needs the things, and write_list saves it as a table.
 */
#include "placeholders.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <numbers>

#include "audio.hpp"
#include "makers.hpp"

namespace resc {

namespace {

constexpr int off_the_story = 100;                       // `first` of rooms that the story doesn't lead through
constexpr std::string_view unseen = "shapes";            // a family that only gives objects their size
constexpr double usual_tempo = 120, usual_seconds = 16;  // 8 bars, for songs without a tempo or a length in their table

// Adds a decaying sine to what is already in the buffer and stops at its end. It lasts a fiftieth
// of a second, by which time exp(-0.02 * 300) has faded it to about 0.25 %, so that it ends
// without a crack.
void click(std::vector<float>& samples, std::size_t at, double pitch, double loudness) {
    constexpr std::size_t length = sample_rate / 50;
    for (std::size_t i = 0; i < length && at + i < samples.size(); i++) {
        const double t = static_cast<double>(i) / sample_rate;
        samples[at + i] += static_cast<float>(loudness * std::exp(-t * 300) * std::sin(2 * std::numbers::pi * pitch * t));
    }
}

// Only an empty cell gives the default; text that doesn't start with a number makes std::stod
// throw.
double given(const std::string& cell, double otherwise) { return cell.empty() ? otherwise : std::stod(cell); }

Placeholder sound(const Table::Row& row) {
    const std::string name = row["name"];
    const std::string hash = (Hash() << makers::sounds << name).text();
    // The function captures copies, because it runs later, when the table's row is gone.
    return {"sound", name, "sounds", number(row["first"]), {name, hash, "sounds", [=](const path& into) { write_tick(into / (name + ".wav")); }}};
}

Placeholder song(const Table::Row& row) {
    const std::string name = row["name"];
    const double tempo = given(row["tempo"], usual_tempo), seconds = given(row["seconds"], usual_seconds);
    // The tempo and length cells are part of the hash, so changing either makes the song's
    // placeholder a different one.
    const std::string hash = (Hash() << makers::sounds << name << row["tempo"] << row["seconds"]).text();
    return {
        "song", name, "music", number(row["first"]), {name, hash, "mus", [=](const path& into) { write_metronome(into / (name + ".ogg"), tempo, seconds); }}};
}

// The step keeps a reference to `rooms`, which must therefore outlive it; the name is copied. A
// room whose story number is 0 or less is listed with 100.
Placeholder room(const std::string& name, const Rooms& rooms, const std::string& rules_hash) {
    const int story = rooms.at(name).story;
    const std::string hash = (Hash() << makers::all << rules_hash << name).text();
    return {"room", name, "rooms", story > 0 ? story : off_the_story, {name, hash, "rooms", [&rooms, name](const path& into) {
                                                                           write_text(into / (name + ".tmj"), grey_room(name, rooms));
                                                                       }}};
}

}  // namespace

void write_tick(const path& wav) {
    // A twentieth of a second: the click fills the first 20 ms, and the other 30 ms are silent.
    std::vector<float> samples(sample_rate / 20);
    click(samples, 0, 900, 0.05);
    write_wav(wav, samples);
}

void write_metronome(const path& ogg, double beats_a_minute, double seconds) {
    std::vector<float> samples(static_cast<std::size_t>(std::lround(seconds * sample_rate)));
    const double beat = 60 / beats_a_minute;
    // At 120 beats a minute a beat is 0.5 s, so 16 s hold 32 clicks, and each fourth one, from the
    // first on, is higher. Multiplying i by the beat keeps rounding errors from adding up.
    for (int i = 0; i * beat < seconds; i++) click(samples, static_cast<std::size_t>(i * beat * sample_rate), i % 4 == 0 ? 1200 : 800, 0.08);
    write_ogg(ogg, samples, 1, -0.1f);
}

std::vector<Placeholder> placeholders(const path& assets, const Registry& registry, const Rooms& rooms, const std::set<std::string>& existing) {
    std::vector<Placeholder> missing;
    for (const auto& [name, row] : registry)
        if (!existing.contains(name) && row.family != unseen) missing.push_back({"picture", name, row.family, row.first, {}});
    // The table is declared in the loop's head so that it lives as long as its rows are used.
    for (const Table sounds(tables_in(assets / "sounds")); const Table::Row& row : sounds)
        if (!existing.contains("sounds/" + row["name"])) missing.push_back(sound(row));
    for (const Table songs(assets / "music/registry.tsv"); const Table::Row& row : songs)
        if (!existing.contains("mus/" + row["name"])) missing.push_back(song(row));
    const std::string rules = rules_hash(assets);
    for (const auto& [name, room_rules] : rooms)
        if (!existing.contains("rooms/" + name)) missing.push_back(room(name, rooms, rules));
    // Stable, so that things with an equal `first` stay in the order pictures, sounds, songs,
    // rooms.
    std::ranges::stable_sort(missing, {}, &Placeholder::first);
    return missing;
}

void write_list(const std::vector<Placeholder>& missing, const path& file) {
    // The `missing` command reads these columns by name, so a new name has to be changed there
    // too.
    std::string text = "first\tkind\tfamily\tname\n";
    for (const Placeholder& one : missing) text += fmt::format("{}\t{}\t{}\t{}\n", one.first, one.kind, one.family, one.name);
    write_text(file, text);
}

}  // namespace resc
