/*
 * Carries out the requests of one crossing in a fixed order: it collects those of the reset tiles,
 * takes planks back, lays planks, and then looks for water that is still open. Whether a tile is
 * covered is read from its `occupied`, which nothing here sets. Once `solved` is true, requests
 * are no longer carried out.
 */
#include "board/props/bridge_puzzle.hpp"

#include "board/piece.hpp"
#include "board/props/bridge.hpp"
#include "board/props/plates.hpp"
#include "board/props/water_tile.hpp"
#include "pictures/board.hpp"

void obj_board_event_bridgepuzzle::step() {
    if (!active) return;
    for (obj_board_resettile& tile : each<obj_board_resettile>()) {
        // The number is compared first, so a tile of another puzzle keeps its request.
        if (tile.puzzleid != puzzleid || !std::exchange(tile.reset, false)) continue;
        reset = true;
        resetcount = tile.resetcount;
    }
    if (solved) return;
    if (std::exchange(reset, false)) take_planks_back();
    if (std::exchange(dosolve, false)) lay_planks();
    bool is_water = false, is_open = false;
    for (const obj_board_watertile& water : each<obj_board_watertile>()) {
        if (!water.active) continue;
        is_water = true;
        is_open = is_open || !water.occupied;
    }
    // Without is_water, a screen with no active water would count as solved.
    solved = is_water && !is_open;
}

// Removes all planks except those under a piece, and makes new ones.
void obj_board_event_bridgepuzzle::take_planks_back() {
    for (obj_board_bridge_placed& plank : each<obj_board_bridge_placed>())
        if (plank.puzzleid == puzzleid && !touching<obj_mainchara_board>(plank)) plank.destroy();
    // replace_plank() makes planks only because `solved` is still false here: is_built() would
    // stop it otherwise.
    for (obj_board_bridgespawner& it : each<obj_board_bridgespawner>())
        if (it.active && it.puzzleid == puzzleid) it.replace_plank();
}

void obj_board_event_bridgepuzzle::lay_planks() {
    for (const obj_board_watertile& water : each<obj_board_watertile>()) {
        if (!water.active || water.occupied) continue;
        const Ref<obj_board_bridge_placed> plank = make<obj_board_bridge_placed>(water.x, water.y);
        plank->sprite = spr_board_bridge_1x;
        plank->frame = 1;
        plank->puzzleid = puzzleid;
    }
}

Ref<obj_board_event_bridgepuzzle> bridge_puzzle(int puzzleid) {
    for (obj_board_event_bridgepuzzle& it : each<obj_board_event_bridgepuzzle>())
        if (it.puzzleid == puzzleid) return it;
    return {};
}
