/*
 * Starts the game in its window and drives it frame by frame. run() parses the options and either
 * carries out a command that needs no window, or opens drawing, sound and world in that order,
 * calls the game's start hook and enters run_frames(). Each frame gives the same device state to
 * the game and to the recording, if there is one, then runs the world and sleeps until the next
 * frame is due.
 */
#include "program.hpp"

#include <SDL2/SDL_filesystem.h>
#include <SDL2/SDL_messagebox.h>
#include <SDL2/SDL_stdinc.h>

#include <CLI/CLI.hpp>
#include <chrono>
#include <memory>
#include <optional>
#include <thread>

#include "files.hpp"
#include "input.hpp"
#include "maps.hpp"
#include "plays/fresh_start.hpp"
#include "plays/recording.hpp"
#include "sound.hpp"
#include "world.hpp"

static int slowdown = 1;  // set by slow_motion()
void slow_motion(int times) { slowdown = times; }

std::string folder_of_program() {
    // SDL allocates this text and wants it back through SDL_free. It gives null if it can't tell
    // the folder, and then the current folder serves.
    const std::unique_ptr<char, void (*)(void*)> path(SDL_GetBasePath(), SDL_free);
    return path ? path.get() : "./";
}

namespace {

struct Options {
    std::string assets = folder_of_program() + "assets", record, saves, tiled;
    int frames = -1;
    bool check = false;

    void add_to(CLI::App& app) {
        app.add_option("--assets", assets, "the folder with the built pictures, sounds and rooms");
        app.add_option("--saves", saves, "the folder for save files");
        app.add_option("--record", record, "writes what is pressed as a test play to this file");
        app.add_option("--frames", frames, "ends after so many frames");
        app.add_option("--tiled", tiled, "writes the Tiled project with all object types and their fields into this folder");
        app.add_flag("--check-maps", check, "says which maps hold objects or fields that the game doesn't know");
        app.allow_extras();
    }
};

// --- Commands that need no window --------------------------------------------------------------------------------------

int write_types(const Program& program, const Options& options) {
    draw::open(draw::Renderer::null, program.title, options.assets);  // loads the table of picture names
    write_tiled_project(options.tiled);
    return 0;
}

int check_maps(const Program& program, const Options& options) {
    draw::open(draw::Renderer::null, program.title, options.assets);
    audio::open(audio::Device::none, options.assets);
    world::open(options.assets);
    const std::vector<std::string> mistakes = mistakes_in_maps();
    for (const std::string& mistake : mistakes) fmt::print(stderr, "error: {}\n", mistake);
    return mistakes.empty() ? 0 : 1;
}

// --- The game ----------------------------------------------------------------------------------------------------------

bool open(const Program& program, const std::string& assets) {
    if (!draw::open(draw::Renderer::window, program.title, assets)) return false;
    audio::open(audio::Device::speakers, assets);
    world::open(assets);
    if (!world::rooms().empty()) return true;
    const std::string text = "There are no rooms in " + assets + ".\nThe game isn't whole: please install it again.";
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, program.title.c_str(), text.c_str(), nullptr);
    fmt::print(stderr, "{}\n", text);
    return false;
}

// Runs until the window is closed, the game ends, or `frames` frames are over.
void run_frames(const Program& program, int frames, std::optional<Recording>& recording) {
    using Clock = std::chrono::steady_clock;
    constexpr auto length = std::chrono::nanoseconds(1'000'000'000 / world::frames_per_second);
    auto due = Clock::now(), last = due;
    bool quit = false;
    // `frames` counts down to 0: 3 gives three frames, 0 gives none, and -1 moves away from 0 and
    // so sets no limit. When a quit is read inside the loop, that frame still runs to its end.
    while (!quit && !world::ended() && frames-- != 0) {
        const input::Devices devices = input::read_devices(quit);
        input::frame(devices);
        if (recording) recording->add(devices);
        // On a slow machine, sound follows real time instead of the frame count.
        const std::chrono::duration<double> since = Clock::now() - std::exchange(last, Clock::now());
        const double usual = 1.0 / world::frames_per_second;
        // Small delays are ignored: at 30 frames a second, a gap of 45 ms still counts as the
        // usual 33 ms, but one of 50 ms counts in full.
        audio::frame(since.count() > 1.4 * usual ? since.count() : usual);
        world::run_frame();
        if (world::asked_to_restart()) {
            world::clear();
            program.start(program);
        }
        // After a hitch, continues from now instead of running fast to catch up.
        due = std::max(due + length * slowdown, Clock::now() - length);
        // Returns at once if `due` has passed. As `due` lies at most one frame length in the past,
        // a long stall isn't followed by a burst of frames.
        std::this_thread::sleep_until(due);
    }
}

}  // namespace

int run(Program program, int argc, char** argv) {
    Options options;
    CLI::App app(program.title);
    options.add_to(app);
    // This macro returns from run() by itself after --help or a wrong option.
    CLI11_PARSE(app, argc, argv);
    // Must be filled in before the start hook receives `program`.
    program.arguments = app.remaining();
    if (!options.tiled.empty()) return write_types(program, options);
    if (options.check) return check_maps(program, options);

    std::optional<FreshStart> fresh;
    std::optional<Recording> recording;
    // `fresh` is made first and, being declared first, also outlives `recording`.
    if (!options.record.empty()) fresh.emplace(), recording.emplace(program);
    if (!options.saves.empty()) files::use_folder(options.saves);
    if (!open(program, options.assets)) return 1;
    program.start(program);
    run_frames(program, options.frames, recording);
    if (recording) recording->write(options.record);
    // Takes things down in the reverse order of open(): world, sound, drawing.
    world::clear();
    audio::close();
    draw::close();
    return 0;
}
