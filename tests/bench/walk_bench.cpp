// Measures a party of three that walks through a room with all kinds of obstacles, corners, belts and an enemy, and the largest board.
#include "board/camera.hpp"
#include "board/piece.hpp"
#include "engine/engine.hpp"
#include "rooms/board.hpp"
#include "rooms/tests.hpp"
#include "tests/bench/bench.hpp"
#include "tests/bench/game.hpp"

namespace {

constexpr int frames = 999;
}  // namespace

void bench_walking() {
    const Game game(room_plain_test);
    int frame = 0;
    const std::vector<double> times = bench::times(frames, [&] {
        // Walks in circles, along the walls and into the corners.
        const std::size_t keys[] = {39, 38, 37, 40};
        run_frame({keys[frame / 60 % 4], keys[frame / 90 % 4], 'X'});
        frame++;
    });
    bench::row("a party of three walks, the whole frame", times[frames / 2], "ms", "at most 0.05");
    bench::row("the slowest of a hundred", times[frames * 99 / 100], "ms");
}

// Only 12 x 8 cells are visible, but the whole board exists and moves.
void bench_boards() {
    const Game game(room_board_2);
    for (int i = 0; i < 200; i++) run_frame({});
    bench::row("things on the island", count<obj_board_parent>(), "");
    const std::vector<double> rests = bench::times(frames, [] { run_frame({}); });
    bench::row("a frame while it rests", rests[frames / 2], "ms", "at most 1");
    constexpr int crowd = 10000, map_width = 6000, map_height = 5000;
    for (int missing = crowd - count<obj_board_parent>(); missing > 0; missing--)
        setxy_board(make<obj_board_solid>(chance::below(map_width), chance::below(map_height)));
    const std::vector<double> crowded = bench::times(frames, [] { run_frame({}); });
    bench::row("with 10,000 things on it", crowded[frames / 2], "ms", "at most 1");
    std::vector<double> moves;
    for (int i = 0; i < 40; i++) {
        the<obj_board_camera>()->shift = i % 2 == 0 ? Shift::right : Shift::left;
        for (const double took : bench::times(18, [] { run_frame({}); })) moves.push_back(took);
        for (int rest = 0; rest < 5; rest++) run_frame({});
    }
    std::sort(moves.begin(), moves.end());
    bench::row("a frame while it scrolls", moves[moves.size() / 2], "ms", "at most 2");
    bench::row("the slowest of a hundred", moves[moves.size() * 99 / 100], "ms");
}
