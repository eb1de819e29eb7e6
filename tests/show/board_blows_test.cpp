// Tests what hurts a piece on a board, and where the piece is afterwards.
#include <doctest/doctest.h>

#include "board/hazard.hpp"
#include "board/health.hpp"
#include "board/levels/walks.hpp"
#include "board/moves.hpp"
#include "board/piece.hpp"
#include "board/props/plants.hpp"
#include "core/globals.hpp"
#include "rooms/tests.hpp"
#include "tests/game.hpp"

namespace {

// Begins the game anew, so each case starts with the same place and health. The piece stands 160
// to the right of the board's corner and 128 below it, and control is freed only after it has had
// its first frame.
Ref<obj_mainchara_board> rova_on_board(const Game& game) {
    game.begin();
    world::go_to(room_battletest);
    world::run_frame();
    const auto [left, top] = board::corner();
    const Ref<obj_mainchara_board> rova = make<obj_mainchara_board>(left + 160, top + 128, [](obj_mainchara_board& it) { it.dontteam = it.controlled = true; });
    world::run_frame();
    global::interact = 0;
    return rova;
}

}  // namespace

TEST_CASE("a blow knocks a piece away from the hazard, along a wall if there is one, and never into a wall") {
    const Game game;
    for (const int from : {facing::down, facing::right, facing::up, facing::left})
        for (int walls = 0; walls < 16; walls++) {  // a bit for each side
            INFO("hit from ", from, ", walls ", walls);
            const Ref<obj_mainchara_board> rova = rova_on_board(game);
            const double x = rova->x, y = rova->y;
            // The hazard is only 8 pixels away and gets the piece's own mask below, so the two
            // overlap from the start.
            const auto [dx, dy] = board::ahead(from, 8);
            for (int side = 0; side < 4; side++) {
                const auto [to_x, to_y] = board::ahead(side);
                // Bit 0 is side 0, and so on: walls = 5 puts one on sides 0 and 2, and 15 encloses
                // the piece.
                if ((walls >> side & 1) != 0) make<obj_board_solid>(x + to_x, y + to_y);
            }
            const Ref<obj_board_hazard> hazard = make<obj_board_hazard>(x + dx, y + dy);
            hazard->mask = rova->mask;
            hazard->active = true;
            bool is_in_wall = false;
            for (int frame = 0; frame < 10; frame++) {
                world::run_frame();
                // Looked at in every frame, because a piece could pass through a wall and be out
                // of it again at the end.
                is_in_wall = is_in_wall || touching<obj_board_solid>(*rova);
            }
            CHECK(rova->myhealth == rova->maxhealth - 1);
            CHECK_FALSE(is_in_wall);
            CHECK(rova->canfreemove);
            // Opposite sides are two numbers apart, so for a hit from side 3 it is (3 + 2) % 4 = 1
            // that must be free.
            const bool is_free_behind = (walls >> (from + 2) % 4 & 1) == 0;
            // The product is negative if the piece has moved away from the hazard: with the hazard
            // at (0, 8) and a move of (0, -32), it is -256. With a wall behind the piece, the
            // direction isn't checked here.
            if (is_free_behind) CHECK((rova->x - x) * dx + (rova->y - y) * dy < 0);
        }
}

TEST_CASE("with a wall behind it, a piece hit from above is knocked to the hazard's side, and one hit from the left away from it") {
    const Game game;
    // Negative y is up. A hazard at (-6, -12) hits from above and a little to the left, and with a
    // wall below the piece goes 32 to the left. One at (-12, 6) hits from the left and a little
    // below, and with a wall on the right the piece goes 32 up.
    constexpr struct {
        int wall;
        draw::Point hazard, knocked;  // from the piece
    } cases[] = {
        {facing::down, {-6, -12}, {-32, 0}}, {facing::down, {6, -12}, {32, 0}}, {facing::right, {-12, 6}, {0, -32}}, {facing::right, {-12, -6}, {0, 32}}};
    for (const auto& it : cases) {
        INFO("hazard at ", it.hazard.x, ", ", it.hazard.y);
        const Ref<obj_mainchara_board> rova = rova_on_board(game);
        const double x = rova->x, y = rova->y;
        const auto [wall_x, wall_y] = board::ahead(it.wall);
        make<obj_board_solid>(x + wall_x, y + wall_y);
        const Ref<obj_board_hazard> hazard = make<obj_board_hazard>(x + it.hazard.x, y + it.hazard.y);
        hazard->mask = rova->mask;
        hazard->active = true;
        for (int frame = 0; frame < 10; frame++) world::run_frame();
        CHECK(rova->x - x == it.knocked.x);
        CHECK(rova->y - y == it.knocked.y);
    }
}

// The cacti are side by side, one above the other, across a corner, and against a wall. Wherever a cactus throws the
// player, the next one must not sting, too.
TEST_CASE("a player who stands still between cacti is stung only once") {
    const Game game;
    const Ref<obj_mainchara_board> rova = rova_on_board(game);
    // Columns and rows are counted from one cell to the left of the piece and one above it, so it
    // starts in cell (1, 1).
    const double left = rova->x - board::cell, top = rova->y - board::cell;
    constexpr draw::Point cacti[] = {{0, 0}, {2, 0}, {3, 0}, {0, 1}, {3, 1}, {1, 2}, {3, 2}}, walls[] = {{-1, 1}, {4, 0}, {0, 3}, {1, 3}};
    for (const auto& [column, row] : cacti) make<obj_board_cactus>(left + column * board::cell, top + row * board::cell)->active = true;
    for (const auto& [column, row] : walls) make<obj_board_solid>(left + column * board::cell, top + row * board::cell);
    int stung = 0;
    for (double y = top - board::cell; y < top + 4 * board::cell; y += 4)
        for (double x = left - board::cell; x < left + 5 * board::cell; x += 4) {
            // Only places that touch a cactus and no wall are tried.
            if (touching_at<obj_board_solid>(*rova, x, y) || !touching_at<obj_board_cactus>(*rova, x, y)) continue;
            INFO("at ", x - left, ", ", y - top);
            rova->x = x, rova->y = y, rova->myhealth = rova->maxhealth;
            for (int frame = 0; frame < 50; frame++) world::run_frame();
            CHECK(rova->myhealth == rova->maxhealth - 1);
            CHECK_FALSE(touching<obj_board_solid>(*rova));
            // A player who is still invincible from a sting can get into a cactus. The cactus must not sting when the invincibility ends.
            rova->x = x, rova->y = y, rova->iframes = 5;
            for (int frame = 0; frame < 50; frame++) world::run_frame();
            // Health wasn't refilled for this second part, so the same number means no further
            // sting.
            CHECK(rova->myhealth == rova->maxhealth - 1);
            stung++;
        }
    // Fails if nearly all places were skipped, in which case the checks above would have proved
    // little.
    CHECK(stung > 100);
}

TEST_CASE("a cactus doesn't sting a piece that overlaps it by only a few pixels") {
    const Game game;
    for (const auto& [aside, hearts] : {std::pair{26, 0}, {22, 0}, {16, 1}, {-16, 1}, {-22, 0}}) {
        INFO(aside, " pixels beside it");
        const Ref<obj_mainchara_board> rova = rova_on_board(game);
        // The cactus is one and a half cells further down, so the piece walks into it. A positive
        // number puts the piece to the right of the cactus, a negative one to the left. The limit
        // lies between 16 and 22 pixels.
        make<obj_board_cactus>(rova->x - aside, rova->y + 1.5 * board::cell)->active = true;
        scr_play_recording("rova", walk_of("down 20"));
        for (int frame = 0; frame < 21; frame++) world::run_frame();
        CHECK(rova->myhealth == rova->maxhealth - hearts);
    }
}

// With 120 as the maximum, the rows fit one heart for 10 hp: 60 gives 6 and 120 gives 12. 1 hp, 0
// and -60 all give the single heart that is the least.
TEST_CASE("a hero who fell in a battle has at least one heart on the board") {
    const Game game;
    const Ref<obj_mainchara_board> rova = rova_on_board(game);
    for (const auto& [hp, left] : {std::pair{-60.0, 1}, {0.0, 1}, {1.0, 1}, {60.0, 6}, {120.0, 12}}) {
        global::hp[who::rova] = hp, global::maxhp[who::rova] = 120;
        scr_board_boardhealth();
        CHECK(rova->myhealth == left);
    }
}
