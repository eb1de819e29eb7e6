#include "battle/back.hpp"

#include "core/numbers.hpp"
#include "pictures/battle.hpp"
#include "rooms/board.hpp"

namespace {
constexpr double shown_in = 10, gone_in = 10;  // frames
constexpr double drift = 0.5;                  // pixels a frame
constexpr double strength = 0.6;               // of the pattern: whoever fights before it has to be seen first
// From the upper left, as everywhere; one for each of bgtype. It shines through the pattern.
constexpr Colour light[] = {rgb(115, 82, 160), rgb(45, 160, 200), rgb(210, 90, 65), rgb(45, 110, 160)};
}  // namespace

obj_battleback::obj_battleback() {
    depth = 10000;  // the room is behind it, who runs into the battle in front
    alpha = 0;
    if (world::room() == room_board_1) bgtype = dunes;
    if (world::room() == room_board_2) bgtype = waves;
}

void obj_battleback::draw() {
    alpha = leaving ? alpha - 1 / gone_in : std::min(1.0, alpha + 1 / shown_in);
    if (alpha <= 0) return destroy();
    drifted += drift;
    const draw::Keep keep;
    draw::state().alpha = alpha;
    draw::rectangle(camerax(), cameray(), camerax() + draw::frame_width, cameray() + draw::frame_height, {light[bgtype], colour::black, colour::black, colour::black});
    draw::sprite_tiled(spr_battleback, bgtype, camerax() - drifted, cameray() - drifted, {2, 2, 0, colour::white, alpha * strength});
}
