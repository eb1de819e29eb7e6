// The boss's movement: gliding to a place, in straight legs, or after a point that circles the arena.
#include "board/night/reradi_direre/boss.hpp"
#include "core/easing.hpp"
#include "engine/chance.hpp"
#include "pictures/reradi_direre.hpp"

namespace {

constexpr int frames_of_glide = 6, frames_a_leg = 20, frames_a_round = 120;
constexpr double round_width = 112, round_height = 48;  // half the circle's size
constexpr Colour gliding = rgb(128, 0, 128);

}  // namespace

// Moves him by one frame in whichever motion is set. While he is still, it does nothing.
void obj_reradi_direre_enemy::move() {
    if (motion == glides) glide();
    if (motion == in_legs) go_a_leg();
    if (motion == around) {
        // Three degrees a frame. He covers 15 percent of the way to the circling point each time,
        // so he swings into the round from wherever he was, and trails a little behind.
        const double way = 360.0 * movetimer++ / frames_a_round;
        x = lerp(x, arena_middle.x + x_towards(round_width, way), 0.15);
        y = lerp(y, arena_middle.y + y_towards(round_height, way), 0.15);
    }
}

// Also sets movetimer back to zero, on which the motions rely when they begin.
void obj_reradi_direre_enemy::come_to_rest() {
    speed = gravity = friction = 0;
    motion = still;
    movetimer = 0;
    colour = colour::white;
}

void obj_reradi_direre_enemy::glide_to(draw::Point place) {
    // Has to come first, since it sets the motion to still and would undo the next line.
    come_to_rest();
    motion = glides;
    target = place;
}

void obj_reradi_direre_enemy::glide_above(draw::Point cell) {
    sprite = x < cell.x ? spr_reradi_direre_side_r : spr_reradi_direre_side_l;
    // One cell higher than the minion's, so that he hovers over it.
    glide_to({cell.x, cell.y - board::cell});
}

void obj_reradi_direre_enemy::glide() {
    movetimer++;
    // The share grows while the start moves along: of 60 pixels, 50, 33, 17, 6, 1 and 0 are left
    // after the six frames. The last share is 1, so he arrives exactly.
    x = lerp(x, target.x, static_cast<double>(movetimer) / frames_of_glide);
    y = lerp(y, target.y, static_cast<double>(movetimer) / frames_of_glide);
    colour = movetimer % 2 == 0 ? colour::white : gliding;
    if (movetimer == frames_of_glide) come_to_rest();
}

void obj_reradi_direre_enemy::go_a_leg() {
    const double middle_x = x + 16, middle_y = y + 16;
    const auto turn_to = [&](int way) { direction = way, speed = hp <= 13 ? 7 : 5; };
    // Picks a new direction every 20 frames, by chance unless he is far from the middle. Later
    // lines win: too high and too far left at once sends him right, not down.
    if (movetimer++ % frames_a_leg == 0) {
        turn_to(90 * chance::whole(0, 3));
        if (middle_y < 150) turn_to(270);
        if (middle_y > 228) turn_to(90);
        if (middle_x < 215) turn_to(0);
        if (middle_x > 420) turn_to(180);
    }
    // Turns him back at the arena's edges, where the sword can't reach him.
    if (x < board_tilex(1)) turn_to(0);
    // Unlike the choice above, these checks run each frame, so a leg can be cut short.
    if (x > board_tilex(10)) turn_to(180);
    if (y < board_tiley(1)) turn_to(270);
    if (y > board_tiley(6)) turn_to(90);
}
