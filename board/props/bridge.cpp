#include "board/props/bridge.hpp"

#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/props/bridge_puzzle.hpp"
#include "board/props/water_tile.hpp"
#include "pictures/board.hpp"

static constexpr Colour wood = rgb(180, 106, 55);

obj_board_bridge::obj_board_bridge() {
    sprite = spr_board_bridge_1x;
    depth = layer::board_marks;
    lift = 2;
    aim = plank;
}

void obj_board_bridge::landed() {
    const Ref<obj_board_bridge_placed> laid = make<obj_board_bridge_placed>(x, y);
    laid->sprite = sprite;
    laid->frame = 1;
    laid->puzzleid = puzzleid;
    laid->depth = depth - 1;
    destroy();
}

// True while a finished bridge still has its planks: then the spawners make no new ones.
static bool is_built(int puzzleid) {
    const Ref<obj_board_event_bridgepuzzle> puzzle = bridge_puzzle(puzzleid);
    if (!puzzle || !puzzle->solved) return false;
    for (const obj_board_bridge_placed& plank : each<obj_board_bridge_placed>())
        if (plank.puzzleid == puzzleid) return true;
    return false;
}

void obj_board_bridgespawner::step() {
    if (!active || made || is_built(puzzleid)) return;
    made = true;
    bridge = make<obj_board_bridge>(x, y);
    bridge->puzzleid = puzzleid, bridge->xoff = xoff, bridge->size = size;
    bridge->daddy = this;
    if (size == 2) bridge->sprite = spr_board_bridge_2x;
    for (int i = 0; i < size && board_idle(); i++) board_puff(x + i * board::cell, y, wood);  // only if the player sees it come back
}

void obj_board_bridgespawner::screen_shown() {
    obj_board_parent::screen_shown();
    if (!active) replace_plank();
}
void obj_board_bridgespawner::replace_plank() {
    if (bridge) bridge->destroy();
    made = false;
    step();  // makes the new one at once, or none would be seen for a frame
}
