/*
 * Dishes fly up, come down again at a random place, join Rova's stack and end on a guest, on the
 * floor or below the room. begin_step() moves a dish by its flags, and lose() counts the wasted
 * ones. The dishes of a thrown stack follow one obj_chefs_stackbox through `fixate`. When the box
 * meets a guest, alarm1() feeds it dish by dish, and destroyed() shows twinkles for an eaten dish
 * or leaves a fire for a lost one.
 */
#include "minigames/chef/food.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sound_restart.hpp"
#include "gfx/animations.hpp"
#include "minigames/chef/cook.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/guests.hpp"
#include "minigames/chef/popups.hpp"
#include "pictures/chef.hpp"
#include "pictures/host.hpp"
#include "sounds/chef.hpp"

namespace {

constexpr double floor_below_rova = 40;
constexpr int burns_on = 12;       // frames
constexpr double below_room = 30;  // pixels below the room at which a thrown dish is lost

// Returns the points for a meal of `foods` dishes.
double worth(int foods) {
    static constexpr double small_meals[] = {0, 3, 7, 12, 18, 24};
    // Table and formula agree at 5 dishes, as 8 * 5 - 16 = 24, and 6 dishes are worth 32. `foods`
    // must not be negative, as it is an index.
    return foods <= 5 ? small_meals[foods] : 8 * foods - 16;
}

}  // namespace

void obj_chefs_food::create() {
    sprite = spr_chefs_food;
    frame = chance::whole(0, 2);
    frame_speed = 0;
    xscale = yscale = 2;
    depth = chefs_depth(10, 20);
    vspeed = -12;
}

void obj_chefs_food::begin_step() {
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    const Ref<obj_chefs_rova> rova = the<obj_chefs_rova>();
    if (game->gameover) {
        speed = gravity = 0;
        return;
    }
    // Sideways speed fades by 1 a step and stops at 0 without changing sign: 2.5, 1.5, 0.5, 0.
    if (!on_fire) hspeed = hspeed > 0 ? std::max(0.0, hspeed - 1) : std::min(0.0, hspeed + 1);
    if (thrown && fixate) {
        x = fixate->x;
        y = fixate->y + fixate_y;
    }
    const double floor_y = rova->ystart + floor_below_rova;
    // A thrown dish passes the floor, because the guests walk below it; a burning or a falling one
    // ends here.
    if (y >= floor_y && (!thrown || on_fire || falling)) {
        y = floor_y;
        return lose();
    }
    if (thrown && y > world::room_height() + below_room) return lose();
    if (caught) return;
    if (!falling && y < -16) turn_round();
    if (!falling) return;
    // Dishes fall faster as the timer runs down: with 30 seconds left it is 3 + 60 / 60 = 4 pixels
    // a step.
    fallspeed = 3 + (90 - game->timer) / 60.0;
    vspeed = fallspeed;
}

void obj_chefs_food::lose() {
    the<obj_chefs_game>()->foodwasted++;
    destroy();
}

void obj_chefs_food::turn_round() {
    falling = true;
    x = 320 + randomsign() * chance::between(0, 112);
    y = -16;
    make<obj_chefs_foodnotice>(x, 20);
}

void obj_chefs_food::collisions(Touch<obj_chefs_food>& when) { when.touches<&obj_chefs_food::touch_food>(); }

// A dish that falls onto the stack becomes a part of it.
void obj_chefs_food::touch_food(obj_chefs_food& other) {
    if (the<obj_chefs_game>()->gameover || caught || thrown || on_fire) return;
    if (!other.caught || other.on_fire || other.thrown) return;
    const Ref<obj_chefs_rova> rova = the<obj_chefs_rova>();
    if (!rova->food.empty() && rova->food.back()) rova->add_to_stack(*this);
}

void obj_chefs_food::draw() {
    draw_self();
    if (on_fire) draw::sprite(spr_chefs_fire, img = (img + 1) % 4, x, y + 10, {2, 2});
}

void obj_chefs_food::destroyed() {
    // Code that removes a dish without a loss must clear firedie first, else a fire burns here for
    // 12 frames.
    if (eaten == 0 && firedie) {
        const Ref<obj_chefs_fire> fire = make<obj_chefs_fire>(x, y);
        fire->speed = fire->gravity = 0;
        fire->stationary = true;
        fire->alarm[0] = burns_on;
    }
    for (int i = 0; i < eaten; i++) {
        const Ref<obj_vfx_twinkle> spark = make<obj_vfx_twinkle>(x, y);
        spark->depth = depth - 1;
        spark->xscale *= randomsign();
        spark->speed = chance::between(4, 7);
        spark->direction = chance::between(-45, 225);
    }
    if (eaten != 0) return;
    const Ref<obj_flickerdie> rest = make<obj_flickerdie>(x, y);
    scr_image_copy(rest, this);
    rest->frame_speed = 0;
}

// --- Thrown -------------------------------------------------------------------------------------------------------------------

void obj_chefs_stackbox::create() {
    sprite = spr_chefs_stackbox;
    depth = layer::cards;
    visible = the<obj_chefs_game>()->hbx_visible;
}

void obj_chefs_stackbox::step() {
    if (the<obj_chefs_game>()->gameover) {
        speed = 0;
        return;
    }
    if (box().top >= world::room_height() + below_room * static_cast<double>(food.size())) destroy();
}

void obj_chefs_stackbox::collisions(Touch<obj_chefs_stackbox>& when) { when.touches<&obj_chefs_stackbox::land_on>(); }

void obj_chefs_stackbox::land_on(obj_chefs_customer& guest) {
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    if (game->gameover) return;
    // Setting alarm[1] begins the bites. `eating` keeps a guest from being counted twice in
    // customersfed when a second stack lands during the meal.
    if (!target && !guest.leaving) {
        target = guest;
        alarm[1] = 1;
        speed = 0;
        x = guest.x;
        y = guest.box().top - 30;
        guest.sprite = guest.pictures().eats;
        if (!guest.eating) game->customersfed++;
        guest.eating = true;
    }
    game->maxstack = std::max(game->maxstack, static_cast<int>(food.size()));
}

void obj_chefs_stackbox::alarm1() {
    if (food.empty()) return destroy();
    if (target) feed(*target);
    food.pop_back();
    ticks++;
    // Long stacks are eaten more slowly towards the end. The gap of at most 4 frames stays below
    // the 5 frames that feed() gives the guest's alarm0, so the guest pays only after the last
    // bite.
    alarm[1] = ticks >= 16 ? 4 : ticks >= 12 ? 3 : ticks >= 8 ? 2 : 1;
}

void obj_chefs_stackbox::feed(obj_chefs_customer& guest) {
    if (food.size() % 2 == 1 || ticks >= 8) {
        const Ref<obj_chefs_vfx> white = flash(guest);
        if (guest.darud) white->sprite = spr_darud_grasp_chef, white->frame = 1;
    }
    guest.speed = 0;
    guest.foods_needed--;
    snd_restart(snd_food_bite, 1, 1 + guest.foods / 20.0 + (guest.special ? 1 : 0));
    guest.foods++;
    guest.alarm[0] = 5;
    // The worth is taken from the total, not added up: stacks of 2 and 3 dishes give worth(5) =
    // 24, not 7 + 12 = 19.
    guest.foodscore = worth(guest.foods);
    if (const Ref<obj_chefs_food>& top = food.back()) {
        // destroyed() reads `eaten`, so it must be set before destroy().
        top->eaten = guest.special ? 2 : 1;
        top->destroy();
    }
}
