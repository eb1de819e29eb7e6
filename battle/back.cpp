#include "battle/back.hpp"

#include "core/numbers.hpp"
#include "pictures/battle.hpp"

namespace {
constexpr double shown_in = 10, gone_in = 10;  // frames
constexpr double drift = 0.5;                  // pixels a frame
}  // namespace

obj_battleback::obj_battleback() {
    depth = 10000;  // the room is behind it, who runs into the battle in front
    alpha = 0;
}

void obj_battleback::draw() {
    alpha = leaving ? alpha - 1 / gone_in : std::min(1.0, alpha + 1 / shown_in);
    if (alpha <= 0) return destroy();
    drifted += drift;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = alpha;
    draw::rectangle(camerax(), cameray(), camerax() + draw::frame_width, cameray() + draw::frame_height);
    draw::sprite_tiled(spr_battleback, bgtype, camerax() - drifted, cameray() - drifted, {2, 2, 0, colour::white, alpha / 2});
    draw::sprite_tiled(spr_battleback, bgtype, camerax() + drifted, cameray() + drifted, {2, 2, 0, colour::white, alpha / 2});
}
