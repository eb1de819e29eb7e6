// The host's figure in battle, drawn in eight parts that sway.
#include "battle/bullets/box.hpp"
#include "core/numbers.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/darud/lights.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "pictures/host.hpp"

// Switches the host's figure between single posed pictures, set with take(), and a dance put
// together from separate parts. Each draw asks is_in_battle() first, and in an ordinary battle a
// pose keeps the dance off until dance_again() clears is_posing. The dance does more than draw: it
// moves its own counters on, carries the target along with the head and counts down both flashes,
// so all of these stand still while it is skipped.
struct obj_darud_board4_enemy;

namespace {
constexpr Colour pink = rgb(248, 173, 227);
}

bool obj_darud_fighter::is_in_battle() const {
    // A pose only rules out the first case. While obj_tvturnoff_reroriz exists, the second case
    // holds even if is_posing is set, unless there is an obj_darud_board4_enemy.
    return (exists<obj_darud_enemy>() && !is_posing) || (exists<obj_tvturnoff_reroriz>() && !exists<obj_darud_board4_enemy>());
}

// Draws the host in front of the darkness that covers the room.
void obj_darud_fighter::step() {
    Parent::step();
    const Ref<obj_darkener> darkness = the<obj_darkener>();
    if (auto_walk && auto_depth && darkness && !exists<obj_tvturnoff_reroriz>()) depth = darkness->depth - 10;
}

// The fewer hit points, the redder.
Colour obj_darud_fighter::battle_colour() const {
    const Ref<obj_darud_target> target = the<obj_darud_target>();
    if (!target) return colour::white;
    // The share of white never falls below 0.2, so he is not pure red even at zero hit points. The
    // added 0.3 is counted in hit points: with a maximum of 300 it raises the share by 0.001.
    return merge_colour(colour::red, colour::white, std::clamp(target->hp_share() + 0.3 / target->darudhpmax, 0.2, 1.0));
}

void obj_darud_fighter::take(Sprite pose) {
    sprite = pose;
    frame = frame_speed = 0;
    wobblestate = wobble::none;
    is_posing = true;
}
void obj_darud_fighter::dance_again() {
    preset = stance::pointing_up;
    is_posing = false;
}

bool obj_darud_fighter::draw_in_battle() {
    if (!is_in_battle()) return false;
    const Ref<obj_darud_target> target = the<obj_darud_target>();
    const bool plays = exists<obj_lightemup_controller>() && target;
    if (!exists<obj_lightemup_controller>() || lightemupcon <= light::wait) dance();
    if (plays) play_light_game();
    return true;
}

void obj_darud_fighter::dance() {
    // loop swings between 0 and 3. The far arm takes 3 - loop, so the two arms run through their
    // pictures in opposite directions.
    const double a = ++animsiner, picture = a / 6, loop = 1.5 + 1.5 * std::sin(picture);
    const double body_x = 5 * std::sin(a / 6), body_y = -5 * std::abs(std::cos(a / 4));
    const double arm_x = 9 * std::sin(a / 6), arm_y = 6 * std::cos(a / 6);
    const double head_x = 8 * std::sin(a / 6), head_y = 6 * std::sin(a / 6) + 4;
    const double leg_x = 5 * std::sin((a + 4) / 6), leg_y = 2 * std::cos(a / 6);
    armshake = -armshake;
    // The value before the clamp is above zero only while the sine exceeds 2/3, and it peaks at
    // 0.5, so the tremble is off for the greater part of the wave. armshake changes its sign at
    // each call, which throws jerk from one side to the other.
    const double quiver = std::clamp(1.5 * std::sin(++armshakesiner / 18 - 1) - 1, 0.0, 4.0);  // a short tremble now and then
    const double jerk = quiver * armshake;

    struct Part {
        Sprite sprite;
        double frame, dx, dy;
    };
    const Part head{spr_darud_battle_head, 2 - 5 * quiver, body_x - head_x + 2 + jerk / 2, body_y + head_y - 2 - jerk / 2};
    const Part near_arm{spr_darud_battle_near_arm, loop, body_x - arm_x + jerk, body_y + arm_y + jerk};
    // The order is the drawing order, so the head and the near arm end up on top. The head has a
    // name of its own because the target's position and the white flash use it again.
    const Part parts[] = {{spr_darud_battle_leg, picture, -leg_x, leg_y},
                          {spr_darud_battle_other_leg, picture, leg_x, -leg_y / 4},
                          {spr_darud_battle_tails, picture, body_x / 2 - 4, body_y},
                          {spr_darud_battle_far_arm, 3 - loop, body_x - 1.5 * arm_x + 12, body_y - arm_y},
                          {spr_darud_battle_body, 0, body_x, body_y},
                          {spr_darud_battle_shirt, 0, body_x, body_y},
                          head,
                          near_arm};
    const auto put = [&](const Part& part, double opacity, double turned = 0) {
        draw::sprite(part.sprite, part.frame, x + part.dx, y + part.dy, {xscale, yscale, angle + turned, battle_colour(), opacity});
    };
    const auto put_solid = [&](const Part& part, Colour solid, double opacity, double turned = 0) {
        const draw::Keep keep;
        draw::state().solid = true;
        draw::state().solid_colour = solid;
        put(part, opacity, turned);
    };
    for (const Part& part : parts) {
        put(part, alpha);
        // The glow's opacity moves between 0 and 0.4.
        if (is_chosen) put_solid(part, battle_colour(), 0.2 + 0.2 * std::sin(animsiner / 4));
    }
    if (const Ref<obj_darud_target> target = the<obj_darud_target>()) {
        constexpr double face = 176;  // pixels above the host's feet
        target->x = x + head.dx;
        target->y = y - face + head.dy;
    }
    if (hitflash > 0) {
        put_solid(head, colour::white, 1, -0.2 * nose_rotation);
        hitflash--;
    }
    if (pinkflash > 0) {
        for (const Part& part : parts) put_solid(part, pink, pinkflash / 30.0);
        // From 30, the pink starts at full opacity and is gone after 15 draws.
        pinkflash -= 2;
    }
}
