/*
 * Moves three spikes up and down by a tween of `frame`, together with an invisible-to-the-tween
 * wall that blocks the way at once.
 */
#include "show/floor_quiz/spikes.hpp"

#include "core/instances.hpp"
#include "overworld/scenery/solids.hpp"
#include "pictures/props.hpp"

namespace {
constexpr int tiles = 3, moves_for = 6;  // frames
constexpr double tile = 40;
constexpr double out_of_reach = -10000;
constexpr int rising[] = {1, 2, 3, 0}, highest = 3;  // its pictures, from the hole to the tip
}  // namespace

obj_dw_ch3_teevie_spikes::obj_dw_ch3_teevie_spikes() {
    sprite = spr_spiketile;
    xscale = yscale = 2;
    frame_speed = 0;
}
void obj_dw_ch3_teevie_spikes::create() {
    // The wall takes its x here and later changes only its y. While the spikes are down it is
    // parked far outside the room, not destroyed.
    wall = make<obj_solidblocksized>(x, out_of_reach);
    wall->yscale = tiles;
}
void obj_dw_ch3_teevie_spikes::move(double to) { scr_lerpvar(this, &Instance::frame, frame, to, moves_for); }
void obj_dw_ch3_teevie_spikes::show() {
    up = true;
    wall->y = y;
    move(highest);
}
void obj_dw_ch3_teevie_spikes::hide() {
    up = false;
    wall->y = out_of_reach;
    move(0);
}
void obj_dw_ch3_teevie_spikes::draw() {
    // Going down, they are still drawn until the tween reaches 0.
    if (!up && frame <= 0) return;
    // At frame 0 this gives picture 1, and at frame 3 picture 0.
    const int picture = rising[static_cast<std::size_t>(std::clamp(frame, 0.0, 3.0))];
    for (int i = 0; i < tiles; i++) draw::sprite(sprite, picture, x, y + tile * i, look());
}
