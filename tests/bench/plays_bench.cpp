// Plays without pictures: a party of three walks through a typical room, for a minute of the game's time.
#include <filesystem>

#include "engine/engine.hpp"
#include "engine/plays/player.hpp"
#include "start/start.hpp"
#include "tests/bench/bench.hpp"
#include "tests/folder.hpp"

// Writes a play into a temporary folder, runs it once without pictures or sound, and compares the
// game time that passed with the real time it took. The frame counter is read after the player's
// start, so only the play itself counts.
void bench_plays() {
    constexpr int rounds = 15;
    const std::string assets = built_assets();
    const TestFolder folder;
    std::string play = "room room_dw_couch_overworld_02 entrance A with plot = 60, party[1] = 2, party[2] = 3\n";
    // A round takes 40 + 20 + 40 + 20 = 120 frames, so 15 rounds make 1,800.
    for (int i = 0; i < rounds; i++) play += "hold right 40\nhold down 20\nhold left + cancel 40\nhold up 20\n";
    files::use_folder(folder);
    files::write(folder / "minute.play", play);

    draw::open(draw::Renderer::null, "bench", assets);
    audio::open(audio::Device::none, assets);
    world::open(assets);
    const Program program = the_program();
    Player player(program, "", {});
    player.start();
    const long first = world::frame();
    const double milliseconds = bench::median(1, [&] { player.play(folder / "minute.play"); });
    const double played = static_cast<double>(world::frame() - first) * 1000 / world::frames_per_second;
    bench::row("faster than the clock", played / milliseconds, "times", "at least 200");

    world::clear();
    audio::close();
    draw::close();
}
