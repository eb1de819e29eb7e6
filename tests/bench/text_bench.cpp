// Ten boxes that type at once, with faces and colours.
#include <fmt/core.h>

#include <chrono>

#include "engine/engine.hpp"
#include "tests/frame.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"

void bench_texts() {
    constexpr int boxes = 10, frames = 99;
    TestWorld world;
    scr_speaker("daroz");
    msgset(0, "\\E2* \\cYThree long lines\\c0^1, so that there is much to draw^1, and something left to type until the very end^1. That should do!/%");
    for (int i = 0; i < boxes; i++) d_make();
    std::vector<double> times;
    for (int frame = 0; frame < frames; frame++) {
        const auto began = std::chrono::steady_clock::now();
        world.run();
        times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - began).count());
    }
    std::sort(times.begin(), times.end());
    fmt::print("{:<48}{:>8.3f} ms   at most 0.2\n", "10 boxes typing, undrawn", times[frames / 2]);
}
