/*
 * Sends food, fire and guests into the kitchen, at intervals that shrink as the game goes on. Each
 * spawner lives on alarm[0]: the handler arms it again before it creates anything, and stops for
 * good once the game is over. The first alarm has to be set from outside. While a guest eats, the
 * guest spawner's alarms are paused and the other guests stand still.
 */
#include "minigames/chef/spawners.hpp"

#include "core/instances.hpp"
#include "gfx/afterimages.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/food.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/guests.hpp"
#include "pictures/effects.hpp"

namespace {

// Rounds up, but a tiny calculation error above a whole number doesn't cost an extra frame.
int whole_frames(double frames) { return static_cast<int>(std::ceil(frames - tolerance)); }

// Returns the share of the time that is over. It stops growing when `least` seconds are left.
double progress(const obj_chefs_game& game, int least) {
    // With timer_max 60 and least 15, the result is 40 / 60 at 20 seconds and stays at 0.75 from
    // 15 on. The min keeps the clamp's limits in order when a game is shorter than `least`; the
    // result is then 0 throughout. timer_max must not be 0.
    return (game.timer_max - std::clamp(game.timer, std::min(least, game.timer_max), game.timer_max)) / static_cast<double>(game.timer_max);
}

}  // namespace

void obj_chefs_spawner::alarm0() {
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    if (game->gameover) return;
    if (game->microgame != kitchen::full_game) alarm[0] = freq;
    else alarm[0] = whole_frames(mode == food ? 57 - 30 * progress(*game, 15) : 210 - 130 * progress(*game, 0));
    // Food comes every 57 frames at first, and every 35 at a progress of 0.75. Fire goes from 210
    // down towards 80.
    if (mode == fire) {
        // The alarm is already set again, so fire resumes when no_fire is cleared.
        if (no_fire) return;
        const Ref<obj_chefs_fire> flame = make<obj_chefs_fire>(x, y);
        if (chance::whole(0, 5) > 3) flame->side = 1, flame->gravity_direction = 0;
        if (side != 0) flame->side = side;
    } else {
        make<obj_chefs_food>(x, y)->firedie = firedie;
    }
    puff();
}

void obj_chefs_spawner::puff() {
    constexpr int turn_time = 17, begins_to_shrink = 3, shrink_time = 16;  // frames
    for (int i = 0; i < 7; i++) {
        const Ref<obj_afterimage> smoke = scr_afterimage(this);
        smoke->sprite = spr_launchsmoke;
        smoke->y -= 10;
        smoke->depth = chefs_depth(11, 0);
        // Seven steps of 51 degrees go nearly round the circle, and the random part makes the ring
        // uneven.
        smoke->direction = i * 51 + chance::between(0, 90);
        smoke->speed = 4;
        // Uses up the speed of 4 in about 12 frames, before the smoke has shrunk away at frame 19.
        smoke->friction = 0.334;
        smoke->alpha = 0.8;
        smoke->xscale = smoke->yscale = 1;
        const double angle = chance::between(0, 360);
        scr_lerpvar(smoke, &Instance::angle, angle, angle + 30, turn_time, ease::quad, ease::in);
        // The lambda holds its own copy of the reference, because it runs after puff() has
        // returned.
        scr_script_delayed(smoke, begins_to_shrink, [smoke] {
            scr_lerpvar(smoke, &Instance::xscale, 1, 0, shrink_time, ease::quad, ease::in);
            scr_lerpvar(smoke, &Instance::yscale, 1, 0, shrink_time, ease::quad, ease::in);
        });
    }
}

// --- Guests -------------------------------------------------------------------------------------------------------------------

void obj_chefs_customer_spawner::alarm0() {
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    if (game->gameover) return;
    // Stops shrinking at 50 seconds left: a game of 60 seconds goes from 90 to 85 frames, one of
    // 50 or less stays at 90.
    alarm[0] = whole_frames(90 - 30 * progress(*game, 50));
    make<obj_chefs_customer>(world::room_width() + 32, world::room_height() - 100)->hspeed = -2;
    if (game->timer >= special_timer) return;
    // Sets the time of the next special guest 25 seconds later: 42 becomes 17, and 17 becomes -1,
    // which the clock doesn't fall below, so no other follows.
    special_timer = special_timer > 17 ? special_timer - 25 : -1;
    const Ref<obj_chefs_customer> star = make<obj_chefs_customer>(-32, world::room_height() - 60);
    star->special = true;
    star->hspeed = 4;
    star->depth -= 2;
    star->spriteset = chance::whole(1, 2);
}

// No guest comes while another one eats.
void obj_chefs_customer_spawner::step() {
    bool somebody_eats = false;
    // A running alarm[0] is the sign that a guest is eating.
    for (const obj_chefs_customer& it : each<obj_chefs_customer>()) somebody_eats |= it.alarm[0] > 0;
    if (!somebody_eats) return;
    scr_pause_alarms(this);
    for (obj_chefs_customer& it : each<obj_chefs_customer>())
        if (!it.leaving) it.speed = 0;
}
