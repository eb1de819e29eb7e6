// Measures the arena with all kinds of enemies at once: kickers, gunners, dozers, the machine, and a whole ring of houses.
#include "minigames/arena/arena.hpp"
#include "minigames/arena/layouts.hpp"
#include "minigames/arena/statue.hpp"
#include "rooms/tests.hpp"
#include "tests/bench/bench.hpp"
#include "tests/bench/game.hpp"

// Declarations are enough for these four, because only the address of their type_of is used.
struct obj_zidoduduru_singlescreen_vezuroror;
struct obj_zidoduduru_singlescreen_vezuroror_with_gun;
struct obj_zidoduduru_singlescreen_vezuroror_in_dozer;
struct obj_zidoduduru_singlescreen_vezuroror_laser_machine;

static std::vector<double> crowded_arena(draw::Renderer renderer) {
    constexpr int frames = 300, warm_up = 60;
    constexpr int at_once = 10;  // frames per picture read back: reading takes as long as drawing, and the game never does it
    const Game here(room_houses_test, renderer);
    run_frame({});
    // The room comes with its own controller and statue. They go first, so that the game made
    // below is the only one running.
    destroy_all<obj_zidoduduru_gamecontroller>();
    destroy_all<obj_zidoduduru_statue>();
    const Ref<obj_zidoduduru_gamecontroller> game = make<obj_zidoduduru_gamecontroller>();
    game->setup(obj_zidoduduru_gamecontroller::protect_statue);
    game->start();
    // Well above the 85 enemies spawned below, so the limit can't keep any of them out.
    game->enemy_limit = 999;
    game->build(layout::ring);
    const auto spawn = [&](int many, Kind kind) {
        // The last argument runs from 1 to 30 and starts over: 60 enemies get each value twice.
        for (int i = 0; i < many; i++) game->spawn(chance::between(-500, 500), chance::between(-60, 80), kind, 1 + i % 30);
    };
    spawn(60, &type_of<obj_zidoduduru_singlescreen_vezuroror>);
    spawn(12, &type_of<obj_zidoduduru_singlescreen_vezuroror_with_gun>);
    spawn(12, &type_of<obj_zidoduduru_singlescreen_vezuroror_in_dozer>);
    spawn(1, &type_of<obj_zidoduduru_singlescreen_vezuroror_laser_machine>);
    // These frames run before the clock starts, so the times don't include the arena's first
    // moments.
    for (int i = 0; i < warm_up; i++) run_frame({});
    draw::Surface frame_copy;
    const auto play = [&] {
        // Refilled before each frame, so that the crowd can't wear the statue down and end the
        // game during the measurement.
        the<obj_zidoduduru_statue>()->hp = 200;
        run_frame({'Z'});
    };
    // Without drawing there is no picture to wait for, so each frame is timed on its own.
    if (renderer == draw::Renderer::null) return bench::times(frames, play);
    // Gives 300 / 10 = 30 samples of ten frames each, with one read-back per sample. The division
    // below turns a sample of 15 ms into 1.5 ms a frame.
    std::vector<double> took = bench::times(frames / at_once, [&] {
        for (int i = 0; i < at_once; i++) play();
        draw::copy_frame(frame_copy);
        draw::surface_pixel(frame_copy, 0, 0);  // waits until all frames are finished
    });
    for (double& time : took) time /= at_once;
    return took;
}

void bench_arena() {
    const std::vector<double> undrawn = crowded_arena(draw::Renderer::null), drawn = crowded_arena(draw::Renderer::offscreen);
    // Picking by position needs the times in ascending order: the middle one is the median. Of 300
    // times, the row below takes index 297.
    bench::row("85 enemies and 32 houses, without drawing", undrawn[undrawn.size() / 2], "ms", "at most 0.5");
    bench::row("the slowest of a hundred", undrawn[undrawn.size() * 99 / 100], "ms");
    // Only 30 values, each already an average of ten frames, so a slowest of a hundred would mean
    // little here.
    bench::row("the same, software renderer", drawn[drawn.size() / 2], "ms", "at most 2");
}
