/*
 * Each case makes one change to a valid board, writes it to a temporary folder and renders it,
 * then compares the error's text with the expected part. The first case changes nothing and shows
 * that the board itself is accepted, so each mistake comes from its change.
 */
#include <doctest/doctest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "canvas.hpp"

using namespace resc;

TEST_CASE("mistakes in a board are reported") {
    const std::string board = R"(tiles board
start 0 0 4 4
.  dunes
X  cliff wall
1  stairs obj_board_warptouch to 0 0 6 5
K  dunes obj_board_pickup type=key
screens 0 0
XXXXXXXXXXXX
X..........X
X..1.......X
X..........X
X..........X
X......K...X
X..........X
XXXXXXXXXXXX
)";
    // Cells count from 0, column first. Opening the right end of the second row, for example, is
    // reported at cell 11 1, and the key K stands at 7 5, right beside the warp's goal 6 5.
    const struct {
        std::string from, to, told;  // `told` is empty if there is no mistake
    } cases[] = {
        {"", "", ""},
        {"to 0 0 6 5", "to 0 0 0 5", "obj_board_warptouch leads to screen 0 0, cell 0 5, where the player can't stand"},
        {"to 0 0 6 5", "to 0 0 7 5", "where the player can't stand"},  // the key is there
        {"to 0 0 6 5", "to 1 0 6 5", "where the player can't stand"},  // there is no such screen
        {" to 0 0 6 5", "", "obj_board_warptouch leads nowhere"},
        {"start 0 0 4 4", "start 0 0 0 0", "the board begins at screen 0 0, cell 0 0, where the player can't stand"},
        {"X..........X\nX..1", "X...........\nX..1", "the player can leave the board to the right at cell 11 1"},
        {"X......K...X", "X......Q...X", "the letter 'Q' has no meaning"},
        {"X......K...X", "X......K..X", "a row has 12 letters; that of screen 0 0 has 11"},
        {".  dunes\n", ".  dune\n", "the tile set board has no tile called dune"},
        {"K  dunes", "K  cliff wall", "the obj_board_pickup at cell 7 5 is in a wall"},
        {"X..........X\nXXXXXXXXXXXX\n", "X..........X\nXXXXXXXXXXXX\nscreen 0 0\nput obj_board_lock 11 3\n", "the obj_board_lock at cell 11 3 is in a wall"},
        {"cliff wall", "cliff wal", "'wal' is neither a wall, river or ford, nor a type"},
        {"X..........X\nXXXXXXXXXXXX\n", "X..........X\nXXXXXXXXXXXX\nscreen 0 0\nlay ribs 9 3\n", "screen 0 0: ribs extends beyond its edge"},
        {"X......K...X\nX..........X\nXXXXXXXXXXXX\n", "X......K...X\nX....Y.....X\nXXXXXXXXXXXX\nscreen 0 0\nY  dunes+cactus wall\nlay shells 5 6\n",
         "shells hides the cactus at cell 5 6"},
    };
    // The process number keeps test runs at the same time apart.
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / ("board-test-" + std::to_string(::getpid())),
                                source = folder / "rooms/room_try.board";
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder / "rooms");
    // The real tile sets are found relative to the working directory, so the test must start in
    // the project's root. Deleting the folder later removes only the link.
    std::filesystem::create_directory_symlink(std::filesystem::absolute("assets/tilesets"), folder / "tilesets");
    for (const auto& it : cases) {
        std::string text = board;
        // Catches a case whose text no longer occurs in the board; replace would throw
        // std::out_of_range.
        REQUIRE(text.find(it.from) != std::string::npos);
        // Only the first occurrence is replaced. The temporary stream closes at the end of the
        // statement, so the file is complete before render_board reads it.
        std::ofstream(source) << text.replace(text.find(it.from), it.from.size(), it.to);
        std::string told;
        try {
            render_board(source, folder);
        } catch (const std::runtime_error& mistake) {
            told = mistake.what();
        }
        CHECK_MESSAGE((it.told.empty() ? told.empty() : told.find(it.told) != std::string::npos), (it.to + ": " + told));
    }
    std::filesystem::remove_all(folder);
}
