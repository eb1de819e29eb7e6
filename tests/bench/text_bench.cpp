// Measures ten text boxes that type at once, with faces and colours.
#include "engine/engine.hpp"
#include "tests/bench/bench.hpp"
#include "tests/frame.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"

void bench_texts() {
    constexpr int boxes = 10;
    TestWorld world;
    scr_speaker("daroz");
    msgset(0, "\\E2* \\cYThree long lines\\c0^1, so that there is much to draw^1, and something left to type until the very end^1. That should do!/%");
    for (int i = 0; i < boxes; i++) d_make();
    bench::row("10 boxes typing, undrawn", bench::median(99, [&] { world.run(); }), "ms", "at most 0.2");
}
