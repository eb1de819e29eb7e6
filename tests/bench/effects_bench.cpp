// Pictures that fade, grow and move: what a battle leaves behind when much happens at once.
#include <fmt/core.h>

#include <chrono>

#include "engine/engine.hpp"
#include "gfx/afterimages.hpp"
#include "tests/frame.hpp"

void bench_effects() {
    constexpr int pictures = 500, frames = 99;
    TestWorld world;
    std::vector<double> times;
    for (int frame = 0; frame < frames; frame++) {
        while (count<obj_afterimage>() + count<obj_afterimage_grow>() < pictures) {
            Ref<> copy;
            if (chance::whole(0, 1)) copy = make<obj_afterimage>(320, 240);
            else copy = make<obj_afterimage_grow>(320, 240);
            copy->sprite = Sprite("spr_test4");
            copy->direction = chance::below(360);
            copy->speed = 3;
        }
        const auto began = std::chrono::steady_clock::now();
        world.run();
        times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - began).count());
    }
    std::sort(times.begin(), times.end());
    fmt::print("{:<48}{:>8.2f} ms   at most 1\n", "500 fading pictures, undrawn", times[frames / 2]);
}
