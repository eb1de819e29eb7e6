// Pictures that fade, grow and move: what a battle leaves behind when much happens at once.
#include "engine/engine.hpp"
#include "gfx/afterimages.hpp"
#include "tests/bench/bench.hpp"
#include "tests/frame.hpp"

void bench_effects() {
    constexpr int pictures = 500;
    TestWorld world;
    const double median = bench::median(99, [&] {
        while (count<obj_afterimage>() + count<obj_afterimage_grow>() < pictures) {
            Ref<> copy;
            if (chance::whole(0, 1)) copy = make<obj_afterimage>(320, 240);
            else copy = make<obj_afterimage_grow>(320, 240);
            copy->sprite = Sprite("spr_test4");
            copy->direction = chance::below(360);
            copy->speed = 3;
        }
        world.run();
    });
    bench::row("500 fading pictures, undrawn", median, "ms", "at most 1");
}
