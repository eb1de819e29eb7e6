// The whole way through the game, drawn by the software renderer: its slowest frames. Nothing may halt, so the worst counts, not the usual one.
// Each part of the way runs in a process of its own. A frame's time is what its thread worked, so other programs hardly matter.
#include <epoxy/gl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <map>

#include "engine/draw/window.hpp"
#include "engine/engine.hpp"
#include "engine/plays/fresh_start.hpp"
#include "engine/plays/player.hpp"
#include "tests/bench/bench.hpp"
#include "tests/pilots/pilots.hpp"

namespace {

constexpr double wanted = 10;  // milliseconds
constexpr const char* way[] = {"opening_impatient",    "parts/road/show",    "parts/road/board",   "parts/road/desert",  "parts/road/kitchen",
                               "parts/road/backstage", "parts/road/island",  "parts/road/concert", "parts/road/closets", "parts/road/encore",
                               "into_the_west",        "far_halls",          "finale"};

double worked() {  // milliseconds
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

struct Slow {
    double milliseconds = 0;
    long frame = 0;
};

// Writes how many frames there were and how many too slow, then "room frame milliseconds" for the slowest of each room.
void time_frames(const std::string& play, std::FILE* to) {
    setenv("LP_NUM_THREADS", "0", 1);  // the renderer works in our thread, too
    const std::filesystem::path assets = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets";
    const FreshStart fresh;
    const Program program = played_by_pilots();
    if (!draw::open(draw::Renderer::offscreen, "bench", assets)) return;
    audio::open(audio::Device::none, assets);
    world::open(assets);
    Player player(program, "", {});
    int frames = 0, too_slow = 0;
    std::map<std::string, Slow> slowest;
    player.run_frame = [&] {
        draw::rest(false);
        const double began = worked();
        Player::run_game();
        glFinish();
        const double took = worked() - began;
        frames++;
        too_slow += took > wanted;
        if (Slow& it = slowest[world::room_name(world::room())]; took > it.milliseconds) it = {took, world::frame()};
    };
    player.start();
    try {
        player.play(assets.parent_path().parent_path() / "tests/plays" / (play + ".play"));
    } catch (const std::exception& wrong) {
        std::fprintf(stderr, "%s\n", wrong.what());
    }
    std::fprintf(to, "%d %d\n", frames, too_slow);
    for (const auto& [room, it] : slowest) std::fprintf(to, "%s %ld %f\n", room.c_str(), it.frame, it.milliseconds);
}

}  // namespace

void bench_road() {
    constexpr std::size_t shown = 10;
    std::vector<std::FILE*> parts;
    for (const char* play : way) {
        int ends[2];
        if (pipe(ends) != 0) return;
        if (fork() == 0) {
            std::FILE* const to = fdopen(ends[1], "w");
            time_frames(play, to);
            std::fflush(to);
            _exit(0);
        }
        ::close(ends[1]);
        parts.push_back(fdopen(ends[0], "r"));
    }
    std::map<std::string, std::pair<double, std::string>> rooms;  // the slowest frame of each
    int frames = 0, too_slow = 0;
    for (std::size_t i = 0; i < parts.size(); i++) {
        int some = 0, some_slow = 0;
        if (std::fscanf(parts[i], "%d %d", &some, &some_slow) != 2) fmt::print("{} didn't end\n", way[i]);
        frames += some, too_slow += some_slow;
        char room[100];
        Slow it;
        while (std::fscanf(parts[i], "%99s %ld %lf", room, &it.frame, &it.milliseconds) == 3)
            rooms[room] = std::max(rooms[room], {it.milliseconds, fmt::format("{}, frame {} of {}", room, it.frame, way[i])});
        std::fclose(parts[i]);
    }
    while (wait(nullptr) > 0) {
    }
    bench::row("frames from the title to the credits", frames, "");
    bench::row("of them slower than 10 ms", too_slow, "", "at most 0");
    std::vector<std::pair<double, std::string>> slowest;
    for (const auto& [room, frame] : rooms) slowest.push_back(frame);
    std::ranges::sort(slowest, std::greater{});
    for (std::size_t i = 0; i < std::min(slowest.size(), shown); i++) bench::row(slowest[i].second.c_str(), slowest[i].first, "ms", "at most 10");
}
