// resc: makes the game's pictures, fonts, sounds, music and rooms from their sources in assets/.
#include <fmt/format.h>
#include <unistd.h>

#include <CLI/CLI.hpp>
#include <chrono>

#include "audio.hpp"
#include "build.hpp"
#include "examples.hpp"
#include "japanese.hpp"
#include "plot.hpp"
#include "room_plan.hpp"
#include "room_view.hpp"
#include "sheet.hpp"
#include "table.hpp"

namespace {

using resc::path;

// How many notes a normal build prints. With 11 notes it prints 8 and then a line that counts the
// other 3.
constexpr std::size_t notes_shown = 8;

// Returns the exit code: 1 if there was a mistake, else 0. Notes about Japanese texts are only
// warnings and don't change it. Mistakes and warnings go to stderr, so stdout has just the
// summary.
int build(const path& assets, const path& out) {
    const auto start = std::chrono::steady_clock::now();
    const resc::Report report = resc::build(assets, out);
    for (const std::string& mistake : report.mistakes) fmt::print(stderr, "{}\n", mistake);
    for (std::size_t note = 0; note < std::min(notes_shown, report.japanese.size()); note++) fmt::print(stderr, "warning: {}\n", report.japanese[note]);
    if (report.japanese.size() > notes_shown)
        fmt::print(stderr, "warning: {} more notes about Japanese texts: run build/resc japanese\n", report.japanese.size() - notes_shown);
    fmt::print("{} sources built, {} placeholders, {} mistakes, {:.1f} s\n", report.made.size(), report.missing, report.mistakes.size(),
               std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
    return report.mistakes.empty() ? 0 : 1;
}

// Builds, and counts notes about Japanese texts as failures. The normal build only warns of them.
int japanese(const path& assets, const path& built) {
    const std::vector<std::string> notes = resc::build(assets, built).japanese;
    for (const std::string& note : notes) fmt::print("{}\n", note);
    // The check as a whole counts as one pass: no notes give "1 passed, 0 failed", three notes
    // give "0 passed, 3 failed".
    fmt::print("{} passed, {} failed\n", notes.empty() ? 1 : 0, notes.size());
    return notes.empty() ? 0 : 1;
}

// A list of examples has its own kind of sheet, for which `scale` isn't used. Anything else is
// left to resc::draw, and an empty result is an error rather than an empty sheet.
void sheet(const path& assets, const std::string& what, const path& png, int scale) {
    if (path(what).extension() == ".examples") return write_png(png, resc::example_sheet(what, assets));
    const std::vector<resc::Picture> pictures = resc::draw(assets, what);
    if (pictures.empty()) throw std::runtime_error(fmt::format("no drawn picture, family or source is called {}", what));
    write_png(png, contact_sheet(pictures, resc::Palette(assets / "palette.txt"), scale));
}

// Returns the file of a sound or a song. `name`: the file itself, or a name in the built folder.
path sound_file(const path& built, const std::string& name) {
    // The order decides between equal names: a file at the given path comes first, then a built
    // sound, then a song. Folders don't count, so one called like a sound doesn't hide it.
    for (const path& file : {path(name), built / "sounds" / (name + ".wav"), built / "mus" / (name + ".ogg")})
        if (std::filesystem::is_regular_file(file)) return file;
    throw std::runtime_error(fmt::format("there is no sound called {} in {}; build first", name, built.string()));
}

// A successful execlp replaces this process and never returns, so each further line runs only if
// the program before it couldn't be started. The order is therefore the order of preference, and
// the exception means that all three failed. Whatever must happen before playing has to be done
// before this call.
void play(const path& file) {
    execlp("play", "play", "-q", file.c_str(), nullptr);
    execlp("ffplay", "ffplay", "-nodisp", "-autoexit", "-loglevel", "error", file.c_str(), nullptr);
    execlp("aplay", "aplay", "-q", file.c_str(), nullptr);
    throw std::runtime_error("there is no program to play it with: install sox, ffmpeg or alsa-utils");
}

// Prints rows in the order of the file, which write_list has already sorted. `kind` is compared
// with two columns, so one argument can name a kind or a family; an empty one lets all rows
// through.
void list_missing(const path& built, const std::string& kind) {
    const resc::Table missing(built / "placeholders.tsv");
    for (const auto& row : missing)
        if (kind.empty() || row["kind"] == kind || row["family"] == kind)
            fmt::print("{:>4} {:8} {:14} {}\n", row["first"], row["kind"], row["family"], row["name"]);
}

}  // namespace

int main(int count, char** words) {
    CLI::App app("Makes the game's pictures, fonts, sounds, music and rooms from their sources.");
    // Exactly one subcommand must be given.
    app.require_subcommand(1);
    // The options below write into these variables, and the callbacks read them by reference.
    // Subcommands can share `what`, `out` and `built` because only one of them runs; a default set
    // here holds for all that use the variable.
    path assets = "assets", built = "build/assets", out;
    std::string what, chart;
    resc::Stretch stretch;
    bool art_only = false;
    int scale = 3, code = 0;
    app.add_option("--assets", assets, "the folder with the sources")->capture_default_str();
    app.add_option("--built", built, "the folder of the last build")->capture_default_str();

    auto* command = app.add_subcommand("build", "build everything that has changed");
    command->add_option("OUTDIR", built, "the folder that the game reads")->capture_default_str();
    // Callbacks run inside app.parse, after the options have been stored. That is why their
    // exceptions reach the handlers at the end, and why a result has to leave through `code`.
    command->callback([&] { code = build(assets, built); });

    command = app.add_subcommand("missing", "list all placeholders, in the order in which a player needs them");
    command->add_option("KIND", what, "only this kind (picture, sound, song, room) or family");
    command->callback([&] { list_missing(built, what); });

    std::vector<std::string> keys;
    bool marks = false;
    command = app.add_subcommand("japanese", "list missing and wrong Japanese texts");
    command->add_flag("--mark", marks, "before that, record all new texts, or KEYS, as translations of the current English texts");
    // Without --mark, KEYS are refused instead of being silently ignored.
    command->add_option("KEYS", keys)->needs("--mark");
    command->callback([&] {
        // Marking comes first, so that the build which follows already sees the new records.
        if (marks) resc::mark_japanese(assets, keys);
        code = japanese(assets, built);
    });

    command = app.add_subcommand("sheet", "draw a labelled contact sheet");
    command->add_option("WHAT", what, "the start of a picture's name, a family, a source file, or a list of examples")->required();
    command->add_option("PNG", out)->required();
    command->add_option("--scale", scale)->capture_default_str();
    command->callback([&] { sheet(assets, what, out, scale); });

    command = app.add_subcommand("room", "draw a whole room");
    command->add_option("ROOM", what, "a name or a map file")->required();
    command->add_option("PNG", out)->required();
    command->add_flag("--art", art_only, "without walls and objects");
    // An extension tells a file from a name: "cave.tmj" is taken as a path, while "cave" becomes
    // rooms/cave.tmj in the built folder.
    command->callback([&] { write_png(out, resc::room_view(path(what).has_extension() ? path(what) : built / "rooms" / (what + ".tmj"), built, !art_only)); });

    command = app.add_subcommand("plan", "make a room's first map from a floor plan; later changes belong into the map");
    command->add_option("PLAN", what)->required();
    command->add_option("MAP", out)->required();
    command->callback([&] { resc::write_text(out, resc::map_from_plan(what, built)); });

    command = app.add_subcommand("plot", "draw a sound's wave");
    command->add_option("SOUND", what, "a name or a file")->required();
    command->add_option("PNG", out)->required();
    command->add_option("--from", stretch.from, "where to begin, in seconds");
    command->add_option("--for", stretch.length, "how many seconds");
    command->add_option("--chart", chart, "the notes of assets/music/CHART.chart below it");
    command->callback([&] {
        // Without --chart the list stays empty, and plot then adds no lanes below the wave.
        const auto notes = chart.empty() ? std::vector<resc::ChartNote>() : resc::read_chart(assets / "music" / (chart + ".chart"));
        write_png(out, resc::plot(resc::read_sound(sound_file(built, what)), what, stretch, notes));
    });

    command = app.add_subcommand("play", "play a sound or a piece of music");
    command->add_option("SOUND", what, "a name or a file")->required();
    command->callback([&] { play(sound_file(built, what)); });

    // ParseError is itself a std::exception, so it must be caught first. It also carries --help,
    // for which app.exit prints the help and returns 0.
    try {
        app.parse(count, words);
    } catch (const CLI::ParseError& error) {
        return app.exit(error);
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
    // Only `build` and `japanese` set this. The other commands leave it at 0 and report failure by
    // throwing.
    return code;
}
