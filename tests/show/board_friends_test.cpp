// Tests the friends who follow Rova on a board.
#include <doctest/doctest.h>

#include "board/controller.hpp"
#include "board/moves.hpp"
#include "board/piece.hpp"
#include "board/props/block.hpp"
#include "board/tools/grab.hpp"
#include "rooms/tests.hpp"
#include "tests/game.hpp"

TEST_CASE("after a blow, a fall or a throw, Duzazi's path to Rova begins at his new place") {
    const auto piece = [](const char* name, double x, double y) { return make<obj_mainchara_board>(x, y, [&](obj_mainchara_board& it) { it.name = name; }); };
    // The order of index is the order of the path: entry 0 is Rova's place and entry duzazi_target
    // is his own. With 17 steps, remx runs from 160 at index 0 to 400 at index 17.
    const Ref<obj_mainchara_board> rova = piece("rova", 160, 96), duzazi = piece("duzazi", 400, 224);
    for (const int steps : {10, 17, 20}) {
        duzazi->duzazi_target = steps;
        scr_board_caterpillar_interpolate(duzazi);
        const std::size_t index = static_cast<std::size_t>(steps);
        CHECK(duzazi->remx[index] == doctest::Approx(duzazi->x));
        CHECK(duzazi->remy[index] == doctest::Approx(duzazi->y));
        CHECK(duzazi->remx[0] == doctest::Approx(rova->x));
    }
    // The pieces were made straight in the world, so they are removed here before the next test.
    world::clear();
}

TEST_CASE("Duzazi sits down on the row that he covers most, never in a wall above his feet, and a thrown thing stays on its carrier's row") {
    const Game game;
    // A cell is 32 pixels high. At 15 below he covers 17 pixels of row 0 and 15 of row 1, so he
    // stays in row 0. At 16 it's a tie, and the lower row wins. The tie at -16 goes the same way,
    // to row 0 and not to the row above it.
    for (const auto& [lower, row] : {std::pair{-16, 0}, {-1, 0}, {0, 0}, {4, 0}, {15, 0}, {16, 1}}) {
        INFO(lower, " pixels below his cell");
        game.begin();
        world::go_to(room_battletest);
        world::run_frame();
        const double top = board::corner().y + 3 * board::cell;
        const Ref<obj_mainchara_board> duzazi =
            make<obj_mainchara_board>(board::corner().x + 160, top + lower, [](obj_mainchara_board& it) { it.name = "duzazi", it.dontteam = true; });
        world::run_frame();
        duzazi->goStoole = true;
        world::run_frame();
        // This must stop the case, because the next line reads through stool.
        REQUIRE(duzazi->stool);
        CHECK(duzazi->stool->y == top + row * board::cell);

        const Ref<obj_mainchara_board> rova =
            make<obj_mainchara_board>(board::corner().x + 64, top + lower, [](obj_mainchara_board& it) { it.dontteam = true; });
        rova->facing = facing::right;
        // The block starts at 0, 0, so an aimy in the expected row can only come from the place of
        // its carrier. Rova faces right, so the throw itself has no reason to change the row.
        const Ref<obj_board_grabobject> thrown = board_lift(rova, make<obj_pushableblock_board>(0, 0));
        world::run_frame();
        CHECK(thrown->aimy == top + row * board::cell);
    }
}

TEST_CASE("a friend who is nearly on the player's spot is drawn behind the player's piece") {
    const Game game;
    // Both distances must be small: 8 and 8 still count as the same spot, but 24 in either
    // direction is enough to end it. At 0, 8 Daroz stands lower than Rova and must be behind all
    // the same.
    for (const auto& [aside, lower, is_behind] : {std::tuple{0, 0, true}, {0, 8, true}, {8, 8, true}, {0, 24, false}, {24, 8, false}}) {
        INFO(aside, " pixels to the right, ", lower, " below");
        game.begin();
        world::go_to(room_battletest);
        world::run_frame();
        const double x = board::corner().x + 160, y = board::corner().y + 96;
        const Ref<obj_mainchara_board> rova = make<obj_mainchara_board>(x, y, [](obj_mainchara_board& it) { it.dontteam = true; });
        const Ref<obj_mainchara_board> daroz = make<obj_mainchara_board>(x + aside, y + lower, [](obj_mainchara_board& it) { it.name = "daroz"; });
        world::run_frame();
        // A greater depth is drawn further back.
        CHECK((daroz->depth > rova->depth) == is_behind);
    }
}

TEST_CASE("a friend who walks by herself looks where she walks") {
    const Game game;
    game.begin();
    world::go_to(room_battletest);
    world::run_frame();
    global::grid = PathGrid(640, 480, board::cell);
    const Ref<obj_mainchara_board> daroz = make<obj_mainchara_board>(256, 192, [](obj_mainchara_board& it) { it.name = "daroz", it.freeroam = true; });
    // The four legs go round a square and end where she began. Each is 64 pixels, two cells, along
    // one axis, so just one direction is right for it.
    for (const auto& [x, y, facing] : {std::tuple{320, 192, facing::right}, {320, 256, facing::down}, {256, 256, facing::left}, {256, 192, facing::up}}) {
        scr_pathfind_to_point("daroz", x, y);
        while (daroz->is_moving) world::run_frame();
        CHECK(daroz->x == x);
        // This is read after she has stopped, so she has to keep the direction of her last steps.
        CHECK(daroz->facing == facing);
    }
}
