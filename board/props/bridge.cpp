#include "board/props/bridge.hpp"

#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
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

void obj_board_bridgespawner::step() {
    if (!active || made) return;
    made = true;
    bridge = make<obj_board_bridge>(x, y);
    bridge->puzzleid = puzzleid, bridge->xoff = xoff, bridge->size = size;
    bridge->daddy = this;
    if (size == 2) bridge->sprite = spr_board_bridge_2x;
    for (int i = 0; i < size && board_idle(); i++) board_puff(x + i * board::cell, y, wood);  // it comes back before one's eyes
}

void obj_board_bridgespawner::screen_shown() {
    obj_board_parent::screen_shown();
    if (!active) make_anew();
}
void obj_board_bridgespawner::make_anew() {
    if (bridge) bridge->destroy();
    made = false;
}
