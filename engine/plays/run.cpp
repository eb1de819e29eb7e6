/*
 * Runs several plays at the same time, each play and manner in a forked process, and counts how
 * they exit. In such a process, run_alone first calls rehearse, which forks once more: that child
 * plays without drawing and sends back through a pipe which frames the pictures need. The real run
 * then skips drawing the others. Runs that take no pictures have no rehearsal. Children leave with
 * _exit, so their output has to be flushed before.
 */
#include <sys/wait.h>
#include <unistd.h>

#include <CLI/CLI.hpp>
#include <chrono>
#include <filesystem>
#include <thread>

#include "../program.hpp"
#include "../sound.hpp"
#include "../world.hpp"
#include "copy.hpp"
#include "fresh_start.hpp"
#include "player.hpp"
#include "sheets.hpp"

namespace {

// run_alone unpacks these fields by position, not by name. Most are strings, so a changed order
// would still compile and mix up the folders.
struct Options {
    std::string assets, pictures, sheets, sums, story, watch;
    std::vector<long> frames;
    bool renew = false;
};

void play(Player& player, const std::string& file, const std::string& assets) {
    audio::open(audio::Device::none, assets);
    world::open(assets);
    player.start();
    player.play(file);
}

// Sorts and removes duplicates, because Player::step looks up the frames with a binary search. The
// count goes first and tells receive how much follows.
void send(int pipe, std::vector<long> frames) {
    std::ranges::sort(frames);
    frames.erase(std::unique(frames.begin(), frames.end()), frames.end());
    const std::size_t count = frames.size();
    if (write(pipe, &count, sizeof count) > 0) write(pipe, frames.data(), count * sizeof(long));
}
std::vector<long> receive(int pipe) {
    std::size_t count = 0;
    // If the child dies early, the pipe ends and the list comes back empty.
    if (read(pipe, &count, sizeof count) != sizeof count) return {};
    std::vector<long> frames(count);
    for (long& frame : frames)
        if (read(pipe, &frame, sizeof frame) != sizeof frame) return {};
    return frames;
}

// Runs the play without drawing, to learn which frames its pictures need. Drawing takes nearly all of a play's time.
Player::Moments rehearse(const Program& program, const std::string& file, const std::string& manner, const Options& options) {
    int ends[2];
    if (pipe(ends) != 0) return {};
    if (fork() == 0) {
        std::freopen("/dev/null", "w", stdout);
        std::freopen("/dev/null", "w", stderr);
        Player player(program, "", {});
        player.manner = manner;
        player.shown_frames = options.frames;
        Sheets unsaved;
        if (!options.sheets.empty()) player.sheets = &unsaved;
        try {
            const FreshStart fresh;
            draw::open(draw::Renderer::null, program.title, options.assets);
            play(player, file, options.assets);
        } catch (const std::exception&) {  // the real run will fail again and report it
            // The frame of the failure counts as a picture, so that the real run draws it and can
            // save it as `failed ...png`.
            player.needed.pictures.push_back(world::frame());
        }
        send(ends[1], player.needed.pictures);
        send(ends[1], player.needed.painted);
        _exit(0);
    }
    ::close(ends[1]);
    // Braces evaluate from left to right, so the lists arrive in the order in which the child
    // sends them. The writing end has to be closed before, or a read would wait forever for a
    // child that died. Reading comes before waiting, as a child with a long list can be stuck on a
    // full pipe until someone reads.
    const Player::Moments moments{receive(ends[0]), receive(ends[0])};
    ::close(ends[0]);
    ::wait(nullptr);
    return moments;
}

// Called in a process of its own, so that plays can neither disturb nor crash each other.
int run_alone(const Program& program, const std::string& file, const std::string& manner, const Options& options) {
    const auto& [assets, pictures, sheets, sums, story, watch, frames, renew] = options;
    const auto began = std::chrono::steady_clock::now();
    const std::string title = std::filesystem::path(file).stem().string() + (manner.empty() ? "" : ", " + manner);
    // A manner takes pictures just if a folder for pictures or sheets is given. This also decides
    // about `trace` lines: without a picture folder, the Player doesn't compare them.
    const bool takes_pictures = sums.empty() && story.empty() && watch.empty() && (manner.empty() || !pictures.empty() || !sheets.empty());
    const Player::Moments moments = takes_pictures ? rehearse(program, file, manner, options) : Player::Moments();
    const std::string folder = !takes_pictures ? "" : pictures.empty() ? (std::filesystem::path(file).parent_path() / "pictures").string() : pictures;
    const std::string last_frame = fmt::format("{}/failed {}.png", folder, title);
    // A picture left there would look like a failure of this run.
    if (!folder.empty()) std::filesystem::remove(last_frame);  // of an earlier run
    // Stays 1 if anything throws, so a play passes only by getting to its end.
    int result = 1;
    // The rehearsal has one, too. Its frame numbers fit only if both runs go the same way.
    const FreshStart fresh;
    try {
        // Each needed frame is listed among `pictures`, so an empty list means that nothing has to
        // be drawn.
        if (!draw::open(moments.pictures.empty() ? draw::Renderer::null : draw::Renderer::offscreen, program.title, assets)) return 1;
        std::optional<Sums> recorded_sums;
        if (!sums.empty()) recorded_sums.emplace(fmt::format("{}/{}.txt", sums, std::filesystem::path(file).stem().string()));
        std::ofstream story_file;
        if (!story.empty()) story_file.open(fmt::format("{}/{}.txt", story, title));
        std::ofstream watch_log;
        if (!watch.empty()) watch_log.open(fmt::format("{}/{}.txt", watch, title));
        if (!folder.empty()) std::filesystem::create_directories(folder);
        Player player(program, folder, moments);
        player.manner = manner;
        player.shown_frames = frames;
        player.renews_traces = renew;
        Sheets sheets_of_play(fmt::format("{}/{}", sheets, title));
        if (!sheets.empty()) player.sheets = &sheets_of_play;
        if (story_file.is_open()) player.story = &story_file;
        if (watch_log.is_open()) player.watch_log = &watch_log;
        if (recorded_sums) player.sums = &*recorded_sums;
        play(player, file, assets);
        const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - began).count();
        result = failed_copies() > 0 || player.faults > 0;
        if (result == 0 && !is_copy()) fmt::print("passed  {} ({} frames in {:.2f} s)\n", title, world::frame(), seconds);
    } catch (const std::exception& wrong) {
        fmt::print("FAILED  {}{}\n", manner.empty() ? "" : "manner " + manner + ": ", wrong.what());
        if (!folder.empty()) draw::save_frame_png(last_frame);
        failed_copies();  // waits for the copies, which may report failures, too
    }
    // The caller ends this process with _exit, which doesn't flush, so the report would be lost.
    std::fflush(stdout);
    return result;
}

}  // namespace

int run_plays(Program program, int argc, char** argv) {
    CLI::App options("Plays the game from text files");
    Options chosen;
    chosen.assets = folder_of_program() + "assets";
    std::vector<std::string> plays, manners;
    // hardware_concurrency may return 0 if the number isn't known.
    unsigned jobs = std::max(1u, std::thread::hardware_concurrency());
    options.add_option("--assets", chosen.assets, "the folder with the built pictures, sounds and rooms");
    options.add_option("--pictures", chosen.pictures, "the folder for pictures (usually beside the plays)");
    options.add_option("--sheets", chosen.sheets, "a folder for sheets of small pictures, which show all that moves like a film");
    options.add_option("--sums", chosen.sums, "a folder for checksums of what is seen (sum.hpp); no pictures are taken");
    options.add_option("--story", chosen.story, "a folder for lists of events and spoken lines; no pictures are taken");
    options.add_option("--watch", chosen.watch, "a folder for logs of what is seen and heard; reports figures that leap, and the like; no pictures are taken");
    // Takes all the words that follow as values, so `--` has to end the list before the plays.
    options.add_option("--frames", chosen.frames, "also saves pictures of the frames with these numbers: `--frames 1233 1234 --`");
    options.add_option("--manners", manners, "imitates other players: `--manners runs saves --` runs each play in both manners");
    options.add_option("--jobs", jobs, "the number of plays that run at the same time");
    options.add_flag("--renew", chosen.renew, "writes the files of `trace` lines instead of comparing them");
    options.add_option("plays", plays, "the plays")->required();
    CLI11_PARSE(options, argc, argv);
    // Player searches them with a binary search.
    std::ranges::sort(chosen.frames);
    for (const std::string& folder : {chosen.sheets, chosen.sums, chosen.story, chosen.watch})
        if (!folder.empty()) std::filesystem::create_directories(folder);
    for (const std::string& manner : manners)
        if (!program.manners.contains(manner)) {
            fmt::print("there is no manner '{}', only", manner);
            for (const auto& [name, play] : program.manners) fmt::print(" {}", name);
            fmt::print("\n");
            return 1;
        }
    // The empty manner plays the lines as they are, and lets the loop below run once for each
    // play.
    if (manners.empty()) manners.emplace_back();

    unsigned running = 0;
    int passed = 0, failed = 0;
    // Waits for whichever child ends first. A child that was ended by a signal counts as failed,
    // too.
    const auto collect = [&] {
        int status = 0;
        if (::wait(&status) < 0) return;
        running--;
        (WIFEXITED(status) && WEXITSTATUS(status) == 0 ? passed : failed)++;
        if (WIFSIGNALED(status)) fmt::print("FAILED  a play crashed the game with signal {}\n", WTERMSIG(status));
    };
    for (const std::string& play : plays)
        for (const std::string& manner : manners) {
            // A forked child inherits text that is still in the buffer and would print it a second
            // time when it flushes.
            std::fflush(stdout);
            if (const pid_t child = fork(); child == 0) _exit(run_alone(program, play, manner, chosen));
            // With four jobs, the fifth play starts when one of the first four has ended.
            if (++running >= jobs) collect();
        }
    while (running > 0) collect();
    fmt::print("{} passed, {} failed\n", passed, failed);
    return failed == 0 ? 0 : 1;
}
