/*
 * Turns falling tears into a water level: step() compares the tears it remembered above the basin
 * with those that still exist, adds the vanished ones to amt and drains it in dry spells, while
 * draw() shows the level until a full basin becomes shallow water for good.
 */
#include "scenes/consoles/basin.hpp"

#include "board/effects.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "pictures/board.hpp"
#include "pictures/consoles.hpp"
#include "pictures/shapes.hpp"
#include "sounds/board_places.hpp"
#include "sounds/moves.hpp"

obj_dw_b3bs_idcardpuzzle_pond::obj_dw_b3bs_idcardpuzzle_pond() {
    mask = shape_cell;
    xscale = columns, yscale = rows;
    depth = layer::marks;  // planks lie on it
}

void obj_dw_b3bs_idcardpuzzle_pond::step() {
    constexpr int holds_for = 15, leaks_every = 6;  // frames
    if (is_full()) return;
    // A remembered tear whose reference is now empty has fallen in. This has to be counted before
    // the list is built anew.
    const int fallen = static_cast<int>(std::ranges::count_if(tears, [](const Ref<>& it) { return !it; }));
    tears.clear();
    for (const Ref<obj_board_crytear>& it : all_touching<obj_board_crytear>(*this)) tears.emplace_back(it);
    timer++;
    dry_for++;
    if (fallen > 0) {
        dry_for = 0;
        snd_restart(snd_splash, 0.6, 1.4);
    }
    // After more than 15 frames without a tear, one unit is lost every sixth frame. The clamp
    // below stops this at 0.
    if (dry_for > holds_for && timer % leaks_every == 0) amt--;
    amt = std::clamp(amt + fallen, 0, full);
    // A full basin returns at the top of step(), so this sounds once; fill() makes no sound.
    if (is_full()) snd_play(snd_board_chime);
}

void obj_dw_b3bs_idcardpuzzle_pond::draw() {
    ripples += 0.125;
    if (!is_full()) {
        if (amt > 0) draw::sprite(spr_board_basin_water, amt / 2, x, y, {2, 2});
        return;
    }
    for (int i = 0; i < columns; i++)
        for (int j = 0; j < rows; j++) draw::sprite(spr_board_shallowwater, ripples, x + board::cell * i, y + board::cell * j, {2, 2});
}
