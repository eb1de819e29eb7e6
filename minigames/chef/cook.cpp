/*
 * Moves Rova through walking, crouching and flying, with a second state for throwing and timers
 * for fire, blinking and stun, all advanced by step(). Caught dishes go into food, and its height
 * slows the walk, delays the jump and weakens it. The stack leaves in one piece: release() hands
 * it to a falling box, or burn_stack() flings it up in flames. Until then draw() sets the dishes'
 * positions anew from Rova's, so nothing else needs to move them.
 */
#include "minigames/chef/cook.hpp"

#include "core/controls.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "gfx/shadows.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/food.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/popups.hpp"
#include "pictures/battle_poses.hpp"
#include "pictures/chef.hpp"
#include "pictures/heroes.hpp"
#include "sounds/chef.hpp"
#include "sounds/moves.hpp"

namespace {

// Rova's way goes from x 192 to 448.
constexpr double home_x = 320, floor_y = 280, reach = 128;  // pixels to each side
constexpr double feet = 36, shadow = 32;
constexpr double top_speed = 8, jump_speed = -12, speed_in_air = 4;
constexpr double hat = 44, dish = 12;  // above Rova's centre; height of a dish
constexpr int freeze = 40, blink_time = 60;
constexpr double pictures_a_step = 0.35, pictures_a_turn = 0.5;

}  // namespace

void obj_chefs_rova::create() {
    x = xstart = home_x;
    y = ystart = floor_y;
    xscale = yscale = 2;
    depth = chefs_depth(10, 20);
    sprite = spr_rova_chef;
}

// Gives 1 for no dishes, 3/7 for four and 3/13 for ten. The 3 on top of the height keeps it above
// 0, so Rova can always move a little.
double obj_chefs_rova::load() const {
    const double most = std::max(4, stack_height()) + 3;
    return (most - stack_height()) / most;
}

void obj_chefs_rova::step() {
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    if (!game->gamestart) return;
    t++;
    // Must be taken before any points change in this frame, because burn_stack() measures the loss
    // against it.
    pointsprev = game->scorepoints;
    if (firewait > 0 && --firewait == 0) invincible = blink_time;
    alpha = 1;
    if (invincible > 0 && --invincible % 2 == 1) alpha = 0.3;
    // run() limits only the walk. In the air this stops Rova at the end of the way, and the fall
    // goes on straight down.
    const double inside = std::clamp(x, xstart - reach, xstart + reach);
    if (!same(x, inside)) x = inside, hspeed = 0;
    if (game->gameover) return stop();

    // The order matters: each state can pass on to the next in the same frame. Without dishes
    // jumpwait is 1, so the press, the crouch and the leap all happen in one frame.
    if (jumping == on_the_ground) run();
    if (jumping == crouching) crouch();
    if (jumping == in_the_air) fly();
    land();
    if (stun > 0) lie();
    if (throwing == 0 && game->microgame != kitchen::dodge_fire && button1_p()) throw_food();
    if (throwing == winding_up && --throwwait <= 0 && !food.empty()) release();
}

// Undoes the frame's movement as well as the speeds, so Rova freezes on the spot, even in mid-air.
void obj_chefs_rova::stop() {
    frame_speed = speed = gravity = 0;
    x = xprevious, y = yprevious;
    alpha = 1;
}

void obj_chefs_rova::run() {
    const bool can_move = throwing == 0 && firewait == 0 && stun == 0;
    const int input = !can_move ? 0 : right_h() ? 1 : left_h() ? -1 : 0;
    const double f = load();
    // Without dishes the speed goes up to 8 in steps of 5.3, so it takes two frames. With four
    // dishes the limit is 3.4.
    hspeed = scr_approach(hspeed, input * f * top_speed, (f + 1) * top_speed / 3);
    hspeed = std::clamp(x + hspeed, xstart - reach, xstart + reach) - x;  // at the end of the way Rova stands
    if (throwing == 0) {
        const bool stands = std::abs(hspeed) <= 0.5;
        sprite = stands ? spr_rova_chef : spr_rova_chef_walk;
        frame_speed = stands ? 0.1 : input * f * pictures_a_step;
    }
    const bool any_button = the<obj_chefs_game>()->short_part;  // there is nothing to throw, so both buttons jump
    if (!can_move || !(button2_p() || (any_button && button1_p()))) return;
    jumping = crouching;
    // The crouch stands still, so the speed of the run is kept here until crouch() gives it back,
    // limited to 4 to each side.
    jumphspeed = hspeed;
    hspeed = 0;
    jumpwait = 1 + stack_height();
}

void obj_chefs_rova::crouch() {
    jumpwait--;
    if (throwing == 0) sprite = spr_rova_chef_squat;
    if (jumpwait > 0) return;
    hspeed = std::clamp(jumphspeed, -speed_in_air, speed_in_air);
    snd_play(snd_jump);
    gravity_direction = 270;
    gravity = 1;
    // The leap starts at -12 without dishes and at about -9.1 with four.
    vspeed = jump_speed + (1 - load()) * 5;
    jumping = in_the_air;
    jump_spinspd = (0.5 + 0.05 * (10 - std::min(stack_height(), 10))) * (hspeed < 0 ? -1 : 1);
}

void obj_chefs_rova::fly() {
    // A throw in the air keeps its own picture.
    if (throwing != 0) return;
    sprite = spr_rovab_pirouette_plate;
    frame_speed = jump_spinspd * pictures_a_turn;
}

void obj_chefs_rova::land() {
    // Lands one step early, when the next one would reach the floor: at a vspeed of 6 from y 274
    // on. The test of stun lets in a Rova thrown up by the fire, who isn't in_the_air.
    if ((jumping != in_the_air && stun == 0) || vspeed <= 0 || y < ystart - vspeed) return;
    jumping = on_the_ground;
    gravity = vspeed = 0;
    y = ystart;
}

// Has to come after run(), which has just set a standing picture in the same frame.
void obj_chefs_rova::lie() {
    stun--;
    sprite = spr_chefs_rova_stun;
    frame_speed = 0;
    frame = y < ystart ? 0 : 1;
    if (frame > 0) y = ystart, vspeed = 0;
}

// --- The stack ----------------------------------------------------------------------------------------------------------------

void obj_chefs_rova::add_to_stack(obj_chefs_food& dish) {
    // touch_food() skips caught dishes, so a dish can't enter the stack twice.
    dish.caught = true;
    dish.falling = false;
    dish.vspeed = 0;
    food.push_back(dish);
    if (jumping != in_the_air) return void(snd_play_pitch(snd_food_catch, 1.3));
    snd_play_pitch(snd_food_catch, 1.5);
    make<obj_chefs_jumpcatchtxt>(x, y);
    the<obj_chefs_game>()->score(1);
}

void obj_chefs_rova::throw_food() {
    if (throwing != 0 || food.empty()) return;
    throwing = winding_up;
    sprite = spr_rovab_throwplate;
    frame = frame_speed = 0;
    // Up to two dishes take 3 frames, six take 7, and from twelve on it stays at 13.
    throwwait = 3 + std::clamp(stack_height() - 2, 0, 10);
    if (stack_height() >= 6) snd_play_pitch(snd_food_heavy, 1.2);
}

// Needs at least one dish, since the box starts at the lowest. Box and dishes get the same speed,
// and each dish keeps its distance from the box in fixate_y.
void obj_chefs_rova::release() {
    const Ref<obj_chefs_stackbox> box = make<obj_chefs_stackbox>(x, food[0]->y);
    box->vspeed = obj_chefs_stackbox::fall_speed;
    box->yscale = std::clamp(stack_height(), 1, 5) / 5.0;
    snd_play_pitch(snd_food_throw, 0.8);
    for (const Ref<obj_chefs_food>& it : food) {
        it->thrown = true;
        it->vspeed = obj_chefs_stackbox::fall_speed;
        it->x = x;
        it->fixate = box;
        it->fixate_y = it->y - box->y;
    }
    // Empties Rova's stack at once; otherwise draw() would pull the thrown dishes back onto the
    // hat.
    box->food = std::exchange(food, {});
    throwing = letting_go;
    frame = frame_speed = 1;
}

// The picture stands still while Rova winds up, so the animation ends only after release() has set
// it going.
void obj_chefs_rova::animation_end() { throwing = 0; }

void obj_chefs_rova::burn_stack() {
    // Dishes burn even if Rova is invincible, so callers test that first, as touch_fire() does.
    // With an empty stack, stun prevents a second hit during the fall.
    if (food.empty() && (invincible > 0 || stun > 0)) return;
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    for (const Ref<obj_chefs_food>& it : food) {
        it->gravity = 0.8;
        it->speed = 6;
        it->direction = chance::between(80, 100);
        it->on_fire = true;
    }
    // Has to come before the stack is cleared: four dishes cost 7 points, an empty stack 3.
    game->score(-stack_height() - 3);
    food.clear();
    if (const double lost = pointsprev - game->scorepoints; lost > 0 && !game->short_part) {
        destroy_all<obj_chefs_scoretxt>();
        const Ref<obj_chefs_scoretxt> loss = make<obj_chefs_scoretxt>(x, y - 2 * hat);  // far above Rova, because the fire throws Rova up
        loss->red = true;
        loss->blurb = fmt::format("-{}", lost);
        loss->depth -= 10;
    }
    snd_play_pitch(snd_food_burn, 1.2);
    snd_play_pitch(snd_food_burn, 0.8);
    if (game->microgame == kitchen::dodge_fire) {  // Rova doesn't fall
        firewait = 10;
        invincible = 45;
        return;
    }
    // When firewait runs out, step() adds 60 frames of blinking, so Rova can get away from the
    // fire.
    firewait = stun = freeze;
    hspeed = 0;
    vspeed = -8;
    gravity_direction = 270;
    gravity = 1;
    y -= 2;
    sprite = spr_chefs_rova_stun;
    frame = frame_speed = 0;
    // Rova is thrown up but doesn't count as jumping: while stun lasts, land() and lie() bring
    // Rova down.
    jumping = on_the_ground;
    throwing = 0;
}

// --- Collisions ---------------------------------------------------------------------------------------------------------------

void obj_chefs_rova::collisions(Touch<obj_chefs_rova>& when) {
    when.touches<&obj_chefs_rova::touch_food>();
    when.touches<&obj_chefs_rova::touch_fire>();
}

void obj_chefs_rova::touch_food(obj_chefs_food& dish) {
    if (the<obj_chefs_game>()->gameover || firewait > 0 || stun > 0 || dish.caught) return;
    // Only a dish above Rova's centre lands on the hat.
    if (dish.y < y || dish.on_fire || dish.thrown) return add_to_stack(dish);
    snd_restart(snd_food_bump);  // too low: it is kicked away
    dish.hspeed = dish.x < x ? -14 : 14;
}

void obj_chefs_rova::touch_fire(obj_chefs_fire& fire) {
    // A flamewhip misses Rova from the crouch on, not just in the air.
    if (the<obj_chefs_game>()->gameover || invincible > 0 || (fire.flamewhip && jumping != on_the_ground)) return;
    burn_stack();
}

void obj_chefs_rova::draw() {
    // In the throw's first picture the stack is in Rova's hands, lower and to the side.
    const bool holds_it = throwing != 0 && frame < 1;
    const double left = x + (holds_it ? 24 : 0), top = y + (holds_it ? 40 : 0) - hat;
    const double sway = 1.125 + stack_height() / 3.0;
    for (int i = 0; i < stack_height(); i++) {
        const Ref<obj_chefs_food> it = food[static_cast<std::size_t>(i)];
        if (!it) continue;
        // The lowest dish stays still, and each higher one swings wider and a little later. In a
        // stack of three the top one moves about 2 pixels to each side.
        it->x = left + std::sin((t - 2 * i) * 0.2) * i * sway / 2;
        it->y = top - dish * i;
        it->depth = depth - i - 1;
    }
    // Once the lowest dish no longer exists, the rest of the stack is given up too.
    if (!food.empty() && !food[0]) food.clear();
    draw_standing_shadow(x, shadow, floor_y + feet, 1);  // the shadow stays on the floor when Rova jumps
    draw_self();
}
