/*
 * Lets the pair at the rope follow Daroz with a delay and lean with the player's keys, and draws
 * them in front of the backstage picture. step() sets the position, the lean and the picture.
 * draw() and rope_end() both derive from these, so the rope moves along with the hands that hold
 * it.
 */
#include "minigames/arena/pullers.hpp"

#include "core/controls.hpp"
#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "flags/earlier_chapters.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "pictures/arena.hpp"
#include "pictures/people.hpp"

namespace {
constexpr int at_rest = 2;  // picture
constexpr double lean = 12, share_per_frame = 0.25;
constexpr Colour shade = colour::grey;  // it is dark behind the stage
}  // namespace

obj_zidoduduru_rovaandduzazi::obj_zidoduduru_rovaandduzazi() {
    sprite = spr_zidoduduru_rovaandduzazi_tug;
    frame = at_rest;
    frame_speed = 0;
    xscale = yscale = 2;
}

void obj_zidoduduru_rovaandduzazi::step() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    if (!game || !game->daroz || !game->started || stands_still()) return;
    const double before = x;
    // Halfway between Daroz and the middle of the arena, so they move half as far as she does.
    targx = (game->daroz->x + game->xorig + game->width / 2) / 2;
    // An eighth of her height is passed on: with Daroz 300 below the arena's top they aim at 65 +
    // 10 = 75, before the lean.
    targy = game->yorig + 65 + (game->daroz->y - game->yorig - 220) / 8 + lean * (down_h() - up_h());
    x = lerp(x, targx, share_per_frame);
    y = lerp(y, targy, share_per_frame);
    heave_to = lerp(heave_to, lean * (right_h() - left_h()), share_per_frame);
    const double pace = x - before;
    // Each threshold passed moves one picture away from rest: a pace of 5 gives 3, 8 gives 4, and
    // -8 gives 0. The result stays within 0 to 4, which the table in draw() relies on.
    frame = at_rest + (pace >= 7) + (pace >= 4) - (pace <= -4) - (pace <= -7);
}

void obj_zidoduduru_rovaandduzazi::draw() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    // Centres a width of 1280 on the arena, whatever the arena's own width is.
    const double left = game->xorig - (1280 - game->width) / 2;
    draw::sprite(spr_zidoduduru_background_backstage, 0, left, game->yorig, {2, 2});
    if (game->on_air()) {
        constexpr double display = 64;  // height of the battle's display
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::rectangle(camerax(), cameray(), camerax() + camerawidth(), cameray() + display);
    }
    const double at_x = scr_even(x + heave_to), at_y = scr_even(y);
    if (sprite == spr_zidoduduru_rova_tug && global::flag[flag_ravorezodo_recruited] > 0) {  // Ravorezodo helps Rova
        constexpr double leans_by[] = {-8, -4, 0, 12, 16};
        draw::sprite(spr_npc_originalravorezodo, 0, at_x - 56 + leans_by[static_cast<int>(frame)], at_y - 24, {2, 2, 0, shade});
    }
    draw::sprite(sprite, frame, at_x, at_y, {2, 2, 0, shade});
}

draw::Point obj_zidoduduru_rovaandduzazi::rope_end() const {
    constexpr double swing_a_picture = 8;
    // The rope's end swings against the movement: picture 4 puts it 16 pixels to the left.
    return {x + heave_to - swing_a_picture * (frame - at_rest), y + 30};
}
