/*
 * Keeps a grid of tile numbers for the arena's floor, draws it, and sets the room's light to
 * match. A change adds two to the tiles, either at once or diagonal by diagonal as a coroutine
 * that step() moves on. The upper left tile doubles as the count of changes, from which the light
 * is chosen, so it has to be raised before the light is set.
 */
#include "board/night/reradi_direre/floor.hpp"

#include "board/layers.hpp"
#include "board/night/night_room.hpp"
#include "pictures/reradi_direre.hpp"

namespace {

// 0 a slab, 1 one with a rune. Each change adds two.
constexpr std::string_view runes[board::rows] = {"111111111111", "110000000001", "100101010101", "101000010001",
                                                 "100010000101", "101010101001", "100000000011", "111111111111"};
constexpr int glows_at = 6;

// The room's light after each change: violet, purple, red, and after the boss's defeat wine, violet, blue.
constexpr Colour lights[] = {rgb(51, 37, 94), rgb(83, 28, 83), rgb(107, 21, 9), rgb(94, 23, 52), rgb(90, 30, 93), rgb(0, 51, 255)};

}  // namespace

obj_reradi_direre_bg::obj_reradi_direre_bg() {
    depth = layer::board_floor + 1;
    for (int row = 0; row < board::rows; row++)
        for (int column = 0; column < board::columns; column++) tile_grid[row][column] = runes[row][column] - '0';
}

// Adding two keeps a tile odd or even, so a rune stays a rune: 1 becomes 3, then 5.
void obj_reradi_direre_bg::brighten() {
    for (auto& row : tile_grid)
        for (int& tile : row) tile += 2;
    light_room();
}

// Tiles on a diagonal share row + column. With 8 rows and 12 columns that makes 19 diagonals, one
// a frame.
Sequence obj_reradi_direre_bg::brighten_by_diagonals() {
    for (int diagonal = 0; diagonal < board::rows + board::columns - 1; diagonal++) {
        for (int row = 0; row < board::rows; row++)
            if (const int column = diagonal - row; column >= 0 && column < board::columns) tile_grid[row][column] += 2;
        // The first diagonal is the corner tile alone, the one that light_room() reads, so the
        // light already eases while the rest of the floor follows.
        if (diagonal == 0) light_room();
        co_await frames(1);
    }
}

void obj_reradi_direre_bg::light_room() {
    // The corner begins as 1, so after the first change it is 3, and 3 / 2 = 1 picks lights[0].
    // Needs at least one change before it, and the table has room for six.
    const int changes = tile_grid[0][0] / 2;
    the<obj_gameshow_swordroute>()->ease_glow(lights[changes - 1], 5);
}

void obj_reradi_direre_bg::draw() {
    index += 0.05;
    for (int row = 0; row < board::rows; row++)
        for (int column = 0; column < board::columns; column++) {
            const int tile = tile_grid[row][column];
            // Tiles 6 and 7, reached by the third change, are animated pictures that run on index.
            // The others are single frames of one sprite, chosen by the tile's own number.
            const Sprite picture = tile == glows_at       ? spr_reradi_direre_new_tiles_glow1
                                   : tile == glows_at + 1 ? spr_reradi_direre_new_tiles_glow2
                                                          : spr_reradi_direre_new_tiles;
            draw::sprite(picture, picture == spr_reradi_direre_new_tiles ? tile : index, board_tilex(column), board_tiley(row), {2, 2});
        }
}
