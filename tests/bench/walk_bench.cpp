// What walking costs: a party of three in the room with everything that feet can meet, with its corners, belts and enemy.
#include <fmt/core.h>

#include <chrono>
#include <filesystem>

#include "engine/engine.hpp"
#include "party/party.hpp"
#include "rooms.hpp"
#include "start/start.hpp"

void bench_walking() {
    constexpr int frames = 999;
    const std::string assets = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets";
    char saves[] = "/tmp/mossgrove-bench-XXXXXX";
    files::use_folder(mkdtemp(saves));
    draw::open(draw::Renderer::null, "bench", assets);
    audio::open(audio::Device::none, assets);
    world::open(assets);
    const Program program = the_program();
    program.start(program);
    global::party = {who::rova, who::daroz, who::duzazi};
    world::go_to(room_GMS2_test);

    std::vector<double> times;
    input::Devices held;
    for (int frame = 0; frame < frames; frame++) {
        // Round and round, along the walls and into the corners.
        const std::size_t keys[] = {39, 38, 37, 40};
        held.keys.reset();
        held.keys[keys[frame / 60 % 4]] = held.keys[keys[frame / 90 % 4]] = held.keys['X'] = true;
        input::frame(held);
        const auto began = std::chrono::steady_clock::now();
        world::run_frame();
        times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - began).count());
    }
    std::sort(times.begin(), times.end());
    fmt::print("{:<48}{:>8.3f} ms   at most 0.05\n", "a party of three walks, the whole frame", times[frames / 2]);
    fmt::print("{:<48}{:>8.3f} ms\n", "the slowest of a hundred", times[frames * 99 / 100]);

    world::clear();
    audio::close();
    draw::close();
    std::filesystem::remove_all(saves);
}
