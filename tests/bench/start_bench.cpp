// Starts the game as a separate program, as a player does. Measures the time until the first picture, and the memory.
#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <string>
#include <thread>

#include "tests/bench/bench.hpp"

namespace {

// Returns a running program's peak memory in kilobytes, or 0 if it has ended.
double peak_memory(pid_t of) {
    std::ifstream status("/proc/" + std::to_string(of) + "/status");
    for (std::string word; status >> word;)
        if (word == "VmHWM:") return status >> word, std::stod(word);
    return 0;
}

// Runs the game and returns its peak memory in megabytes. This includes all pictures, because the software renderer has no graphics memory. wait4()
// can't measure it: its figure includes this program's own memory from before the game's start.
double play(const std::string& room, const std::string& frames) {
    const std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    char saves[] = "/tmp/mossgrove-bench-XXXXXX";
    std::string words[] = {folder / "mossgrove", room, "--frames", frames, "--saves", mkdtemp(saves)};
    char* arguments[] = {words[0].data(), words[1].data(), words[2].data(), words[3].data(), words[4].data(), words[5].data(), nullptr};
    std::string silent[] = {"SDL_VIDEODRIVER=offscreen", "ALSOFT_DRIVERS=null"};
    char* environment[] = {silent[0].data(), silent[1].data(), nullptr};
    pid_t game = 0;
    double most = 0;
    if (posix_spawn(&game, arguments[0], nullptr, nullptr, arguments, environment) == 0)
        while (waitpid(game, nullptr, WNOHANG) == 0) {
            most = std::max(most, peak_memory(game));
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    std::filesystem::remove_all(saves);
    return most / 1024;
}

}  // namespace

void bench_start() {
    // The room is entered at the end of the first frame, and seen in the second.
    bench::row("start, first picture, and end of the program", bench::median(5, [] { play("room_dw_couch_overworld_01", "2"); }), "ms", "at most 1000");
    bench::row("memory after five seconds", play("room_dw_couch_overworld_01", "150"), "MB", "at most 400");
}
