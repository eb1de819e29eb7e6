/*
 * Guests cross the screen below the stage, stop to eat what lands on them, and turn the meal into
 * coins. The thrown stack sets `eating`, counts the foods and renews alarm[0] with each bite. When
 * that alarm runs out, alarm0() either lets a hungry guest go on, or pays and sends it down out of
 * the room. In step(), game over, leaving and eating each come before the usual movement and
 * prevent it.
 */
#include "minigames/chef/guests.hpp"

#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/popups.hpp"
#include "pictures/chef.hpp"
#include "pictures/host.hpp"
#include "sounds/chef.hpp"

namespace {

constexpr double walking_speed = -2, gone_at = -24;
constexpr obj_chefs_customer::Pictures usual_ones[] = {{spr_chefs_guest_walk, spr_chefs_guest_eat, spr_chefs_guest_leave},
                                                       {spr_chefs_guest_green_walk, spr_chefs_guest_green_eat, spr_chefs_guest_green_leave},
                                                       {spr_chefs_guest_violet_walk, spr_chefs_guest_violet_eat, spr_chefs_guest_violet_leave}};
constexpr obj_chefs_customer::Pictures special_ones[] = {{spr_chefs_star_walk, spr_chefs_star_eat, spr_chefs_star_leave},
                                                         {spr_chefs_critic_walk, spr_chefs_critic_eat, spr_chefs_critic_leave}};
constexpr double pictures_a_frame = 0.2;

}  // namespace

// spriteset must be 0, 1 or 2, as 1 picks the first special set and 2 the second.
const obj_chefs_customer::Pictures& obj_chefs_customer::pictures() const { return spriteset == 0 ? usual_ones[colour_of_set] : special_ones[spriteset - 1]; }

void obj_chefs_customer::create() {
    xscale = yscale = 2;
    frame_speed = pictures_a_frame;
    depth = chefs_depth(20, 10);
    sprite = pictures().walks;
}

void obj_chefs_customer::step() {
    // `special` can be set after create(), so the sound waits for the first step and plays once.
    if (!std::exchange(has_entered, true) && special) snd_play(snd_guest_special);
    if (darud) mask = spr_darud_grasp_chef;
    if (the<obj_chefs_game>()->gameover) return;
    if (leaving) {
        if (y > world::room_height() + 40) destroy();
        return;
    }
    if (eating) {
        speed = 0;
        return;
    }
    sprite = alarm[0] > 0 ? pictures().eats : pictures().walks;
    if (movetype == 1) swing();
    else if (special) run_about();
    else walk();
}

void obj_chefs_customer::swing() {
    t++;
    const double before = x;
    // Worked out from xstart, so no error adds up. With f = 0.04 and a = 160 the guest swings 160
    // pixels to each side, and one period takes about 157 steps.
    x = xstart + std::cos(t * f) * a;
    xscale = x < before ? 2 : -2;
}

void obj_chefs_customer::walk() {
    if (x <= gone_at) return destroy();
    hspeed = walking_speed;
}

void obj_chefs_customer::run_about() {
    const double quarter = world::room_width() / 4;
    if (moves > 0 && ((side > 0 && x > 3 * quarter) || (side < 0 && x < quarter))) {
        moves--;
        side = -side;
    }
    // Only the right edge is checked, so the last run must go to the right: a start with side = 1
    // needs an even number of moves, such as 4.
    if (moves <= 0 && x > world::room_width() + 32) return destroy();  // leaves after the last turn
    hspeed = side * movespeed;
    xscale = side * (spriteset == 0 ? -2 : 2);
    frame_speed = 2 * pictures_a_frame;
}

// --- Payment ------------------------------------------------------------------------------------------------------------------

void obj_chefs_customer::alarm0() {
    if (leaving) return;
    if (foods_needed > 0) {
        // foods and foodscore are kept, so the next stack adds to the same meal.
        eating = false;
        return;
    }
    pay();
    go_down(10);
    if (special) snd_play_pitch(snd_guest_pays, 1.3);
    else snd_play_pitch(snd_food_catch, 1.9);
}

void obj_chefs_customer::go_down(double down) {
    leaving = true;
    hspeed = 0;
    vspeed = down;
    sprite = pictures().leaves;
}

void obj_chefs_customer::pay() {
    // Three dishes have a foodscore of 12: a usual guest pays 12, a special one 40 + 1.25 * 12 =
    // 55.
    const double payment = special ? 40 + round_even(1.25 * foodscore) : foodscore;
    const Ref<obj_chefs_scoretxt> text = make<obj_chefs_scoretxt>(x, y);
    text->blurb = fmt::format("+{}", payment);
    if (special) {
        text->blurb = stringsetloc("BONUS", "chef_bonus") + " " + text->blurb;
        text->alarm[0] += 10;
    }
    // One coin for each point. scorepoints isn't changed here, and the game treats coins in flight
    // as pending.
    for (int i = 0; i < payment; i++) {
        const Ref<obj_chefs_coinvfx> coin = make<obj_chefs_coinvfx>(x - 30 + chance::between(0, 60), y + chance::between(0, 24));
        coin->sprite = chance::one_of({spr_chefs_coin, spr_chefs_coin_red, spr_chefs_coin_teal});
        coin->frame = chance::whole(0, 3);
        coin->vspeed = -chance::one_of({4, 6, 3, 5});
        coin->gravity = 0.2;
        // For a payment of 12 the alarm is 10 to 16 frames; for big payments the first bound keeps
        // it at 30 or less.
        coin->alarm[0] = static_cast<int>(std::ceil(std::min(20 + chance::between(0, 10), 10 + chance::between(0, payment / 2))));
    }
}

void obj_chefs_customer::draw() {
    if (!darud) return draw_self();
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::rectangle(camerax(), cameray() + 404, camerax() + camerawidth(), cameray() + 504);
    draw::sprite(spr_darud_grasp_chef, sprite == pictures().eats ? 1 : 0, x, y, look());
}
