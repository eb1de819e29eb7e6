// What walking costs: a party of three in the room with everything that feet can meet, with its corners, belts and enemy.
#include <filesystem>

#include "engine/engine.hpp"
#include "party/party.hpp"
#include "rooms/tests.hpp"
#include "start/start.hpp"
#include "tests/bench/bench.hpp"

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

    input::Devices held;
    int frame = 0;
    const std::vector<double> times = bench::times(frames, [&] {
        // Round and round, along the walls and into the corners.
        const std::size_t keys[] = {39, 38, 37, 40};
        held.keys.reset();
        held.keys[keys[frame / 60 % 4]] = held.keys[keys[frame / 90 % 4]] = held.keys['X'] = true;
        input::frame(held);
        world::run_frame();
        frame++;
    });
    bench::row("a party of three walks, the whole frame", times[frames / 2], "ms", "at most 0.05");
    bench::row("the slowest of a hundred", times[frames * 99 / 100], "ms");

    world::clear();
    audio::close();
    draw::close();
    std::filesystem::remove_all(saves);
}
