// The whole way through the game, drawn by the software renderer: its slowest frames. Nothing may halt, so the worst counts, not the usual one.
// Each part of the way runs in a process of its own, one after the other. It takes some minutes and wants a quiet machine.
#include <epoxy/gl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <map>

#include "engine/draw/window.hpp"
#include "engine/engine.hpp"
#include "engine/plays/fresh_start.hpp"
#include "engine/plays/player.hpp"
#include "tests/bench/bench.hpp"
#include "tests/pilots/pilots.hpp"

namespace {

constexpr double wanted = 10;     // milliseconds
constexpr int settled_from = 30;  // a part that begins in the middle of the game has everything to load that its player has seen before
constexpr const char* way[] = {"opening_impatient",
                               "parts/road/show",
                               "parts/road/board",
                               "parts/road/desert",
                               "parts/road/kitchen",
                               "parts/road/backstage",
                               "parts/road/island",
                               "parts/road/concert",
                               "parts/road/closets",
                               "parts/road/encore",
                               "into_the_west",
                               "far_halls",
                               "finale"};

struct Slow {
    double milliseconds = 0;
    long frame = 0;
};

// Writes how many frames there were and how many too slow, then "room frame milliseconds" for the slowest of each room.
void time_frames(const std::string& play, std::FILE* to) {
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
        const double took = bench::median(1, [] {
            Player::run_game();
            glFinish();
        });
        if (++frames < settled_from) return;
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
    std::map<std::string, std::pair<double, std::string>> rooms;  // the slowest frame of each
    int frames = 0, too_slow = 0;
    for (const char* part : way) {
        const std::unique_ptr<std::FILE, int (*)(std::FILE*)> found(std::tmpfile(), std::fclose);
        if (!found) return;
        if (fork() == 0) {
            time_frames(part, found.get());
            std::fflush(found.get());
            _exit(0);
        }
        wait(nullptr);
        std::rewind(found.get());
        int some = 0, some_slow = 0;
        if (std::fscanf(found.get(), "%d %d", &some, &some_slow) != 2) fmt::print("{} didn't end\n", part);
        frames += some, too_slow += some_slow;
        char room[100];
        Slow it;
        while (std::fscanf(found.get(), "%99s %ld %lf", room, &it.frame, &it.milliseconds) == 3)
            rooms[room] = std::max(rooms[room], {it.milliseconds, fmt::format("{}, frame {} of {}", room, it.frame, part)});
    }
    bench::row("frames from the title to the credits", frames, "");
    bench::row("of them slower than 10 ms", too_slow, "", "at most 0");
    std::vector<std::pair<double, std::string>> slowest;
    for (const auto& [room, frame] : rooms) slowest.push_back(frame);
    std::ranges::sort(slowest, std::greater{});
    for (std::size_t i = 0; i < std::min(slowest.size(), shown); i++) bench::row(slowest[i].second.c_str(), slowest[i].first, "ms", "at most 10");
}
