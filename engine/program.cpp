#include "program.hpp"

#include <SDL2/SDL_messagebox.h>

#include <CLI/CLI.hpp>
#include <chrono>
#include <filesystem>
#include <thread>

#include "files.hpp"
#include "input.hpp"
#include "maps.hpp"
#include "plays/fresh_start.hpp"
#include "plays/recording.hpp"
#include "sound.hpp"
#include "world.hpp"

static int frames_last = 1;  // times as long
void slow_motion(int times) { frames_last = times; }

int run(Program program, int argc, char** argv) {
    CLI::App options(program.title);
    std::string assets = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets", record, saves, tiled;
    int frames = -1;
    bool check = false;
    options.add_option("--assets", assets, "the folder with the built pictures, sounds and rooms");
    options.add_option("--saves", saves, "the folder for save files");
    options.add_option("--record", record, "writes what is pressed as a test play to this file");
    options.add_option("--frames", frames, "ends after so many frames");
    options.add_option("--tiled", tiled, "writes the Tiled project with all object types and their fields into this folder");
    options.add_flag("--check-maps", check, "says which maps hold objects or fields that the game doesn't know");
    options.allow_extras();
    CLI11_PARSE(options, argc, argv);
    program.arguments = options.remaining();
    if (!tiled.empty()) {
        draw::open(draw::Renderer::null, program.title, assets);  // the pictures' names stand in its table
        return write_tiled_project(tiled), 0;
    }
    if (check) {
        draw::open(draw::Renderer::null, program.title, assets);
        audio::open(audio::Device::none, assets);
        world::open(assets);
        const std::vector<std::string> mistakes = mistakes_in_maps();
        for (const std::string& mistake : mistakes) fmt::print(stderr, "error: {}\n", mistake);
        return mistakes.empty() ? 0 : 1;
    }
    std::optional<FreshStart> fresh;
    if (!record.empty()) fresh.emplace();
    if (!saves.empty()) files::use_folder(saves);

    if (!draw::open(draw::Renderer::window, program.title, assets)) return 1;
    audio::open(audio::Device::speakers, assets);
    world::open(assets);
    if (world::rooms().empty()) {
        const std::string text = "There are no rooms in " + assets + ".\nThe game isn't whole: please install it again.";
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, program.title.c_str(), text.c_str(), nullptr);
        return fmt::print(stderr, "{}\n", text), 1;
    }
    program.start(program);

    Recording recording(program);
    using Clock = std::chrono::steady_clock;
    constexpr auto length = std::chrono::nanoseconds(1'000'000'000 / world::frames_per_second);
    auto due = Clock::now(), last = due;
    bool quit = false;
    while (!quit && !world::ended() && frames-- != 0) {
        const input::Devices devices = input::read_devices(quit);
        input::frame(devices);
        if (!record.empty()) recording.add(devices);
        // A song doesn't wait for a machine that is too slow.
        const std::chrono::duration<double> since = Clock::now() - std::exchange(last, Clock::now());
        const double usual = 1.0 / world::frames_per_second;
        audio::frame(since.count() > 1.4 * usual ? since.count() : usual);
        world::run_frame();
        if (world::asked_to_restart()) {
            world::clear();
            program.start(program);
        }
        // After a hitch the game goes on from now instead of hurrying after the clock.
        due = std::max(due + length * frames_last, Clock::now() - length);
        std::this_thread::sleep_until(due);
    }
    if (!record.empty()) recording.write(record);
    world::clear();
    audio::close();
    draw::close();
    return 0;
}
