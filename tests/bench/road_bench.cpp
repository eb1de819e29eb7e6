// Measures the slowest frames of the whole way through the game, drawn by the software renderer. The slowest frames count, not the median, because the game
// must never stutter. Each run plays the same frames, but other programs disturb it, so a frame's fastest run counts. It takes a quarter of an hour.
#include <epoxy/gl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <deque>
#include <filesystem>
#include <map>

#include "engine/draw/window.hpp"
#include "engine/engine.hpp"
#include "engine/plays/fresh_start.hpp"
#include "engine/plays/player.hpp"
#include "start/start.hpp"
#include "tests/bench/bench.hpp"
#include "tests/folder.hpp"
#include "tests/pilots/pilots.hpp"

namespace {

constexpr double wanted_time = 10;   // milliseconds
constexpr int turns = 4;             // at most; most frames are fast enough in the first run
constexpr long warm_up_frames = 75;  // frames after the program's start that don't count: the screen is black while pictures load, as in a room's first frame
constexpr const char* plays[] = {"opening_impatient",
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

struct Frame {
    std::string room;
    double took = 0;  // milliseconds
};

// A play can restart the program.
long started = 0;  // frame of the last start
void start(const Program& program) {
    started = world::frame();
    the_program().start(program);
}

// Writes a line for each frame: how long it took, and its room.
void time_frames(const std::string& play, std::FILE* to) {
    const std::filesystem::path assets = built_assets();
    const FreshStart fresh;
    Program program = played_by_pilots();
    program.start = start;
    if (!draw::open(draw::Renderer::offscreen, "bench", assets)) return;
    audio::open(audio::Device::none, assets);
    world::open(assets);
    Player player(program, "", {});
    std::string room;
    player.run_frame = [&] {
        draw::skip_drawing(draw::Skipped::none);
        const double took = bench::median(1, [] {
            Player::run_game();
            glFinish();
        });
        const bool begins = std::exchange(room, world::room_name(world::room())) != room;
        std::fprintf(to, "%f %s\n", begins || world::frame() < started + warm_up_frames ? 0 : took, room.c_str());
    };
    player.start();
    try {
        player.play(assets.parent_path().parent_path() / "tests/plays" / (play + ".play"));
    } catch (const std::exception& wrong) {
        std::fprintf(stderr, "%s\n", wrong.what());
    }
}

// Runs one part in a process of its own, so that each part begins with a newly started program.
class Turn {
public:
    explicit Turn(const char* part) {
        if (!output) return;
        game = fork();
        if (game != 0) return;
        time_frames(part, output.get());
        std::fflush(output.get());
        _exit(0);
    }

    std::vector<Frame> frames() const {
        if (game <= 0) return {};
        waitpid(game, nullptr, 0);
        std::rewind(output.get());
        std::vector<Frame> all;
        char room[100];
        for (double took = 0; std::fscanf(output.get(), "%lf %99s", &took, room) == 2;) all.push_back({room, took});
        return all;
    }

private:
    std::unique_ptr<std::FILE, int (*)(std::FILE*)> output{std::tmpfile(), std::fclose};
    pid_t game = 0;
};

// Runs each part once, several of them in parallel. Most frames are fast enough even so.
std::vector<std::vector<Frame>> first_turns() {
    constexpr std::size_t at_once = 4;
    std::vector<std::vector<Frame>> all;
    std::deque<Turn> running;
    for (const char* part : plays) {
        if (running.size() == at_once) all.push_back(running.front().frames()), running.pop_front();
        running.emplace_back(part);
    }
    for (const Turn& turn : running) all.push_back(turn.frames());
    return all;
}

bool is_slow(const Frame& frame) { return frame.took > wanted_time; }

}  // namespace

void bench_road() {
    constexpr std::size_t shown = 10;
    std::map<std::string, std::pair<double, std::string>> rooms;  // the slowest frame of each
    std::size_t all = 0;
    std::ptrdiff_t too_slow = 0;
    std::vector<std::vector<Frame>> parts = first_turns();
    for (std::size_t part = 0; part < parts.size(); part++) {
        std::vector<Frame>& frames = parts[part];
        if (frames.size() < warm_up_frames) fmt::print("{} failed: see its message above\n", plays[part]);
        for (int turn = 1; turn < turns && std::ranges::any_of(frames, is_slow); turn++) {
            const std::vector<Frame> again = Turn(plays[part]).frames();
            for (std::size_t i = 0; i < std::min(frames.size(), again.size()); i++) frames[i].took = std::min(frames[i].took, again[i].took);
        }
        all += frames.size();
        too_slow += std::ranges::count_if(frames, is_slow);
        for (std::size_t i = 0; i < frames.size(); i++)
            rooms[frames[i].room] = std::max(rooms[frames[i].room], {frames[i].took, fmt::format("{}, frame {} of {}", frames[i].room, i + 1, plays[part])});
    }
    bench::row("frames from the title to the credits", static_cast<double>(all), "");
    bench::row("of them slower than 10 ms", static_cast<double>(too_slow), "", "at most 0");
    std::vector<std::pair<double, std::string>> slowest;
    for (const auto& [room, frame] : rooms) slowest.push_back(frame);
    std::ranges::sort(slowest, std::greater{});
    for (std::size_t i = 0; i < std::min(slowest.size(), shown); i++) bench::row(slowest[i].second.c_str(), slowest[i].first, "ms", "at most 10");
}
